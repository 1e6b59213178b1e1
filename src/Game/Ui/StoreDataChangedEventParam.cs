using Game.Shop;

namespace Game.Ui;

public class StoreDataChangedEventParam : ISimpleEventParam
{
    public Store2Data? storeData;
}
