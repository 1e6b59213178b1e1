namespace Game;

public class OfferOpenData : OpenDataPopup
{
    public int id;
    public Offer2Data? offer2Data;
}
