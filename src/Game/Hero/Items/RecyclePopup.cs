namespace Game;

/// <summary>Asks before something precious is broken up, and tells what is left of it.</summary>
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
        if (data.itemData.id <= 0) return;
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
