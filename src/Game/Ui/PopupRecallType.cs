namespace Game.Ui;

/// <summary>What becomes of a screen that another one covers.</summary>
public enum PopupRecallType
{
    /// <summary>It is destroyed, and loaded again when its turn comes back.</summary>
    BUFFER,

    /// <summary>It is hidden and keeps its state.</summary>
    HIDE,

    /// <summary>It is destroyed and forgotten.</summary>
    DELETE,

    /// <summary>It stays as it is.</summary>
    NONE,
}
