namespace Game;

/// <summary>
/// The campaign without its map: shows what the last win has brought, and leads to the level that comes next. It is gone
/// before it is seen.
/// </summary>
public class CampaignPopup : Popup
{
    public override void OnLoad()
    {
        this.ListenToAnswer("campaignData", answer => PopupManager.Instance.OpenTogether(() => GoOn(answer.Read<CampaignData>())));
        networkController?.doRequest("campaignData", "campaign");
    }

    private void GoOn(CampaignData campaign)
    {
        // There is no level to point at: the guide takes that step as done.
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
        // Bonus levels lie beside the way.
        var level = campaign.data?.FindLast(static level => level.key.StartsWith('C'))?.key ?? "";
        if (campaign.chest_items is not { Count: > 0 } || !ItemScreen.Reveal(campaign, "Campaign", "Award", Fight)) Fight();
        Close(forced: true);

        void Fight() => PopupManager.Instance.Open(PopupType.DUEL, new DuelOpenData { typeDuel = DuelOpenData.TypeDuel.campaign, levelName = level });
    }
}
