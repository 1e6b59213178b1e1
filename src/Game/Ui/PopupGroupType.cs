namespace Game.Ui;

/// <summary>The rank of a screen: one of a higher group is shown above those of lower groups, whichever is newer.</summary>
public enum PopupGroupType { Default, Guide, Screen, System }
