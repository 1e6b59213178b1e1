namespace Game.Ui;

/// <summary>The layer that a screen is placed in; the layer's node has the same name.</summary>
public enum PopupContainerType { Default, Campaing, Guide, Screen, System }
