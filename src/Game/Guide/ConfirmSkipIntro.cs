namespace Game;

/// <summary>Asks whether to skip the comic, which is paused meanwhile.</summary>
public class ConfirmSkipIntro : Popup
{
    private IntroPopup? introPopup;

    protected override string ScreenName => "ConfirmSkipIntroPopup";

    public override void OnShow()
    {
        introPopup = PopupManager.Instance.GetPopup<IntroPopup>();
        if (introPopup == null)
        {
            Close(forced: true);
            return;
        }
        introPopup.ShowButton(false);
        Time.Scale = 0;
    }

    public void onAllowClick()
    {
        var comic = introPopup;
        Close(forced: true);
        comic?.Skip();
    }

    public void onCencelClick() => Close(forced: true);

    /// <summary>The comic goes on, however this dialog was closed.</summary>
    protected override void OnDisable()
    {
        if (introPopup.IfExists() is not { } comic)
            return;
        Time.Scale = 1;
        comic.ShowButton(true);
    }
}
