namespace Game;

/// <summary>
/// Tells the player that his saved game was damaged or missing, and whether the game goes on with a copy or from the beginning.
/// </summary>
public class SavedGameLossPopup : Popup
{
    private const string ShownLossKey = "SavedGameLoss";

    public LocalizedText descrText = null!;

    /// <summary>Shows where the damaged file is kept.</summary>
    public Node filePanel = null!;

    public Label fileText = null!;

    /// <summary>Shows each loss only once, although every profile reports it until the server ends.</summary>
    public static void ShowOnce(SavedGameLoss? loss)
    {
        if (loss == null || LocalStorageController.settings.GetInt(ShownLossKey) == loss.time)
            return;
        LocalStorageController.settings.Set(ShownLossKey, loss.time);
        News.Add(PopupType.SAVED_GAME_LOSS, loss);
    }

    public override void OnLoad()
    {
        if (popupData?.Get<SavedGameLossOpenData>() is { } data)
        {
            descrText.SetKey(data.Loss.has_copy ? "Popup.SavedGameLoss.Label_copy" : "Popup.SavedGameLoss.Label_anew");
            filePanel.Active = data.Loss.file.Length > 0;
            fileText.Text = data.Loss.file;
        }
        CompleteLoad();
    }
}

public class SavedGameLossOpenData(SavedGameLoss loss) : OpenDataPopup
{
    public SavedGameLoss Loss => loss;
}
