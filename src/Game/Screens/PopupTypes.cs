namespace Game;

/// <summary>What a screen announces itself as.</summary>
public enum PopupTypes { Popup, Screen }
