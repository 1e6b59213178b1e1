namespace Game.Ui;

/// <summary>What a screen announces itself as.</summary>
public enum PopupTypes { Popup, Screen }
