namespace Game;

/// <summary>Tells what premium is wherever a player comes upon it. A fight waits meanwhile.</summary>
public class PremiumInfoPopup : Popup;
