namespace Game;

/// <summary>A game mode on the screen where one is chosen: whether it can be played, and how far it is.</summary>
public abstract class ModeSelect : Component
{
    /// <summary>Says from which level on the mode can be played.</summary>
    public Label? blockedText;

    // What is seen in each state.
    public Node? blockedBlock;
    public Node? initBlock;
    public Node? playBlock;
    public Node? resultBlock;

    public Button? battleButton;
    public TimerItem? timerItem;
    public Node? notification;

    /// <summary>Runs when the mode has been opened.</summary>
    public Action? selectAction;

    private ModeState state;

    public enum ModeState { none = 0, blocked = 1, init = 2, play = 3, finished = 4 }

    /// <summary>The player's level that opens the mode.</summary>
    public abstract int BlockedLevel { get; }

    public ModeState modeState
    {
        get => state;
        set
        {
            state = value;
            blockedBlock?.Active = value == ModeState.blocked;
            initBlock?.Active = value == ModeState.init;
            playBlock?.Active = value == ModeState.play;
            resultBlock?.Active = value == ModeState.finished;
            battleButton?.Node.Active = value != ModeState.blocked;
        }
    }

    /// <summary>The mode's own screen.</summary>
    public abstract PopupType Screen { get; }

    protected static MainData Data => AppData.profileData;

    protected bool Notification { set => notification?.Active = value; }

    /// <summary>Brings the tile up to date.</summary>
    public void UpdateModeState()
    {
        Notification = false;
        if (Data.profile.level >= BlockedLevel)
        {
            ShowState();
            return;
        }
        blockedText?.Text = JsonLocalization.Localize("Main.Hint_low_level", BlockedLevel);
        modeState = ModeState.blocked;
    }

    public void OnClickButton()
    {
        PopupManager.Instance.Open(Screen);
        selectAction?.Invoke();
    }

    /// <summary>Shows a mode that the player can play.</summary>
    protected abstract void ShowState();

    /// <summary>The mode is running, and will be looked at again when its time is over.</summary>
    protected void Play(Countdown time)
    {
        modeState = ModeState.play;
        timerItem?.updateTime(time.Left, UpdateModeState);
    }
}
