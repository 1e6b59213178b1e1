using Engine.Art;

namespace Game;

/// <summary>The player's settings. What he changes holds at once here, and the server keeps it for his other devices.</summary>
public partial class SettingsPopup : Popup
{
    public Toggle sfx = null!;
    public Toggle music = null!;
    public LocalizedText language = null!;
    public Image languageFlag = null!;
    public LocalizedText id = null!;
    public Label version = null!;

    /// <summary>The language that the server has for the player: the next login brings it.</summary>
    private string kept = "";

    private static ProfileData profile => AppData.profileData.profile;

    public override void OnLoad()
    {
        this.ListenToAnswer("gameCenterSignIn", answer => FinishLink(answer.dataBuffer));
        this.ListenToAnswer("languageChange", answer =>
        {
            kept = answer.SentText("lang");
            // The session had ended: the new login brought the old language back before the server heard of the new one.
            if (kept != LocalStorageController.getLanguage()) Speak(kept);
        });
        this.ListenToRefusal("languageChange", _ => Speak(kept));
        this.Listen(JsonLocalization.Instance.LocalizationChanged, ShowLanguage);
        kept = LocalStorageController.getLanguage();
        show();
        CompleteLoad();
    }

    public void switchSfx(bool isOn)
    {
        profile.sfx = isOn;
        SwitchSound("sfx", isOn);
    }

    public void switchMusic(bool isOn)
    {
        profile.music = isOn;
        SwitchSound("music", isOn);
    }

    /// <summary>The list of languages calls it with a language's code.</summary>
    public void SelectLanguage(string langIdx)
    {
        Speak(langIdx);
        var code = new Dictionary<string, string> { ["lang"] = langIdx };
        networkController?.doRequest("languageChange", "main/set_langauge", code, sendData: code);
    }

    public void CopyId() => Misc.copyIdToClipboard(profile.id_enc);

    public void onPrivacyPolicyClick() => Misc.openAddress(AppSettings.global.PrivacyPolicyUrl);

    private void show()
    {
        sfx.SetSilently(profile.sfx);
        music.SetSilently(profile.music);
        id.setValue("#" + profile.id_enc);
        version.Text = "V " + Const.appVersion;
        ShowLanguage();
        ShowAccount();
        ShowLinks();
        development.Active = Const.is_dev;
    }

    private void SwitchSound(string type, bool isOn)
    {
        EventManager.TriggerEvent("onSoundState", new SoundStateEventParam { type = type, isOn = isOn });
        networkController?.DoBackgroundRequest("soundState", "main/sound_trigger", new() { ["type"] = type, ["state"] = isOn ? "on" : "off" }, subject: type);
    }

    /// <summary>All texts on the screen follow by themselves.</summary>
    private void Speak(string code)
    {
        LocalStorageController.saveLanguage(code);
        JsonLocalization.Instance.switchLanguage(Config.getLanguageName(code));
    }

    private void ShowLanguage()
    {
        var code = LocalStorageController.getLanguage();
        languageFlag.Sprite = Assets.Sprite("sprites/icons/Flags/" + Config.getLanguageFlag(code));
        language.SetKey("Lang." + code);
    }
}
