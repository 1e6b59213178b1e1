namespace Game;

/// <summary>Tells the player that his saved game was damaged or missing, and what he goes on with.</summary>
public class SavedGameLossPopup : Popup
{
    private const string Told = "SavedGameLoss";

    public LocalizedText descrText = null!;

    /// <summary>Where the damaged file is kept.</summary>
    public Node filePanel = null!;

    public Label fileText = null!;

    /// <summary>Each profile tells of it until the server ends; the player hears of it once.</summary>
    public static void Tell(SavedGameLoss? loss)
    {
        if (loss == null || LocalStorageController.settings.GetInt(Told) == loss.time) return;
        LocalStorageController.settings.Set(Told, loss.time);
        PopupManager.Instance.Open(PopupType.SAVED_GAME_LOSS, new SavedGameLossOpenData(loss));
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
