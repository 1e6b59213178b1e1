using Engine.Art;

namespace Game;

/// <summary>Lets the player choose a country by its flag. The choice is sent as the event "onFlagSelect".</summary>
public class FlagSelectPopup : Popup
{
    private const string AnyCountry = "ALL";

    public Node itemsContainer = null!;
    public Template flagPrefab = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<FlagSelectOpenData>() is { isAllFlags: true })
            addFlagButton(AnyCountry);
        foreach (var code in AppSettings.country.codes)
            addFlagButton(code);
        CompleteLoad();
    }

    private void addFlagButton(string countryCode)
    {
        if (flagPrefab.Create<SelectableButton>(itemsContainer) is not { } button)
            return;
        button.Node.Name = countryCode;
        button.image?.Sprite = Assets.Sprite("sprites/icons/Flags/" + countryCode);
        button.caption = countryCode;
        button.action = () => onFlagClick(countryCode);
    }

    private void onFlagClick(string countryCode)
    {
        EventManager.TriggerEvent("onFlagSelect", new SimpleEventParam { name = countryCode });
        closePopup();
    }
}

public class FlagSelectOpenData : OpenDataPopup
{
    /// <summary>Whether "any country" can be chosen, too.</summary>
    public bool isAllFlags;
}
