namespace Game;

/// <summary>Congratulates the player on a complete set.</summary>
public class TopFullSetPopup : Popup
{
    public Label title = null!;
    public Label description = null!;
    public Image petImage = null!;

    protected override string ScreenName => "FullSetPopup";

    public override void OnShow()
    {
        AddressablesUtility.InstantiateSpriteAsync(petImage, "pet_vampire");
        var set = Misc.UppercaseFirst(popupData?.Get<TopFullSetOpenData>()?.setName ?? "");
        title.Text = JsonLocalization.Localize("Popup.FullSet.Title_" + set);
        description.Text = JsonLocalization.Localize("Popup.FullSet.Label_" + set);
    }
}

public class TopFullSetOpenData : OpenDataPopup
{
    public string setName = "";
}
