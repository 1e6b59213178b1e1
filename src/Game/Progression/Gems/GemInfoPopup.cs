namespace Game;

/// <summary>A gem, or a stack of free gems alike.</summary>
public class GemInfoPopup : Popup
{
    public GemSlotSelect panel = null!;

    public override void OnLoad()
    {
        if (popupData?.Get<GemInfoOpenData>() is { } data)
        {
            if (data.isShowButton) AllowActions(data.gemsHandlerData);
            else data.gemData.is_new = false;
            if (!data.isShowButton || data.isSingle) panel.picture.AddGemData(data.gemData);
            else data.gemsHandlerData?.GetFreeDuplicate(data.gemData).ForEach(panel.picture.AddGemData);
            panel.ShowIn(this);
        }
        this.Listen<GemDiffuseData>(ListenerGemDiffuse);
        CompleteLoad();
    }

    private void AllowActions(GemsHandlerData? gems)
    {
        panel.GemRecycleAction = gem => Open(PopupType.RECYCLE_GEM, new RecycleGemOpenData { gemData = gem, gemsHandlerData = gems });
        panel.GemUpgradeAction = Workplaces.Upgrade;
    }

    private void ListenerGemDiffuse(GemDiffuseData answer)
    {
        panel.picture.RemoveGem(answer.id);
        if (panel.picture.CountGems == 0) Close();
        else panel.UpdateSlot(panel.picture);
    }
}
