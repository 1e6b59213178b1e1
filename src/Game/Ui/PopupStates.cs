namespace Game.Ui;

public enum PopupStates { Init = 0, Show = 1, Close = 2 }
