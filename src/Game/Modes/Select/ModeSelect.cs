namespace Game;

/// <summary>A game mode's tile on the screen where modes are chosen, with its state and progress.</summary>
public abstract class ModeSelect : Component
{
    /// <summary>Names the level from which on the mode is open.</summary>
    public Label blockedText = null!;

    // Shown depending on the mode's state.
    public Node blockedBlock = null!;
    public Node initBlock = null!;
    public Node playBlock = null!;
    public Node resultBlock = null!;

    public Button battleButton = null!;
    public TimerItem timerItem = null!;
    public Node notification = null!;

    /// <summary>Called after the mode's screen was opened.</summary>
    public Action? selectAction;

    public enum ModeState { none = 0, blocked = 1, init = 2, play = 3, finished = 4 }

    /// <summary>The player's level from which on the mode is open.</summary>
    public abstract int BlockedLevel { get; }

    public ModeState modeState
    {
        get;
        set
        {
            field = value;
            blockedBlock.Active = value == ModeState.blocked;
            initBlock.Active = value == ModeState.init;
            playBlock.Active = value == ModeState.play;
            resultBlock.Active = value == ModeState.finished;
            battleButton.Node.Active = value != ModeState.blocked;
        }
    }

    public abstract PopupType Screen { get; }

    protected static MainData Data => AppData.profileData;

    public void UpdateModeState()
    {
        notification.Active = false;
        if (Data.profile.level >= BlockedLevel)
        {
            ShowState();
            return;
        }
        blockedText.Text = JsonLocalization.Localize("Main.Hint_low_level", BlockedLevel);
        modeState = ModeState.blocked;
    }

    public void OnClickButton()
    {
        PopupManager.Instance.Open(Screen);
        selectAction?.Invoke();
    }

    /// <summary>Shows the state of an open mode.</summary>
    protected abstract void ShowState();

    /// <summary>Shows that the mode is running, and updates the tile when the time is over.</summary>
    protected void ShowRunning(Countdown time)
    {
        modeState = ModeState.play;
        timerItem.updateTime(time.Left, UpdateModeState);
    }
}
