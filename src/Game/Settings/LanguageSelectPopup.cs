using Engine.Art;

namespace Game;

/// <summary>Lets the player choose a language. The settings screen below applies it.</summary>
public class LanguageSelectPopup : Popup
{
    public Node languagesList = null!;

    /// <summary>A button with the nodes "Flag", "Text" and "CurrentSwitch".</summary>
    public Template languageLi = null!;

    public override void OnLoad()
    {
        foreach (var code in Config.getLanguagesList())
            Add(code);
        CompleteLoad();
    }

    private void Add(string code)
    {
        var item = languageLi.Create(languagesList);
        item.Name = code;
        item.Find("Flag")?.Get<Image>()?.Sprite = Assets.Sprite("sprites/icons/Flags/" + Config.GetLanguageFlag(code));
        item.Find("Text")?.Get<Label>()?.Text = JsonLocalization.Localize("Lang." + code);
        item.Find("CurrentSwitch")?.Active = code == LocalStorageController.getLanguage();
        item.Get<Button>()?.Click.Add(() =>
        {
            PopupManager.Instance.GetPopup<SettingsPopup>()?.SelectLanguage(code);
            Close();
        });
    }
}
