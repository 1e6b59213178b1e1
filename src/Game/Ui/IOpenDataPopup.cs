namespace Game.Ui;

/// <summary>What a screen is opened with.</summary>
public interface IOpenDataPopup;
