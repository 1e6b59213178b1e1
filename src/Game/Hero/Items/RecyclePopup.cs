namespace Game;

/// <summary>Asks for a confirmation before something precious is recycled, and tells how many parts are left.</summary>
public class RecyclePopup : Popup
{
    private ItemRecycleOpenData data = new();

    public ItemSlot itemSlot = null!;
    public ValuePad valuePad = null!;

    public override void OnLoad()
    {
        OnUpdateData();
        CompleteLoad();
    }

    public override void OnUpdateData()
    {
        data = popupData?.Get<ItemRecycleOpenData>() ?? data;
        if (data.itemData.id <= 0)
            return;
        itemSlot.itemData = data.itemData;
        valuePad.resourceType = "parts_" + data.itemData.rarity;
        valuePad.value = $"x{AppSettings.workshop.recycle.GetValue<int>(data.itemData.rarity)}";
    }

    public override void OnShow() => GuideController.Instance?.doNextGuideStep(GetPopupConfig());

    public void onRecycleClick()
    {
        data.action?.Invoke();
        closePopup();
    }
}
