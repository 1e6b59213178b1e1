namespace Game;

/// <summary>Explains premium, for example to a player without it who taps the button for fast fights.</summary>
public class PremiumInfoPopup : Popup;
