namespace Game;

/// <summary>A service that can be used later: a picture, and how often it works.</summary>
public class CustomOfferItem : OfferCustomContent;
