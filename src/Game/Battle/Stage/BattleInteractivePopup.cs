namespace Game;

/// <summary>The screen that holds a fight. It covers its own loading until everything stands.</summary>
public class BattleInteractivePopup : Popup, IGuidedScreen
{
    public BattleInteractive battle => Node.Get<BattleInteractive>()!;

    protected override string ScreenName => "BattlePopup";

    public override void OnLoad() => Play();

    /// <summary>Another fight, or the same once more.</summary>
    public override void OnUpdateData() => Play();

    public bool startGuide(SettingsGuideItem step) => battle.showGuideArrow(step);

    private void Play()
    {
        // Without a document it waits for one.
        if (popupData?.Get<BattleOpenData>() is not { dataBuffer: { Length: > 0 } document }) return;
        if (battle.SetDataBuffer(document))
        {
            CompleteLoad();
            return;
        }
        Log.Error("the document has no fight in it");
        hintsController?.show(JsonLocalization.Localize("Err.No_fight"));
        if (popupData.IsLoading) popupData.FailLoad();
        else Close();
    }
}
