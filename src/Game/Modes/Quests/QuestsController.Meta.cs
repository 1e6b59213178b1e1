using Engine.Animation;

namespace Game;

/// <summary>The big quest of the day ("meta"), which counts the other quests collected.</summary>
public partial class QuestsController
{
    public Node metaAwards = null!;
    public ProgressBarNew metaBar = null!;
    public Node metaProgress = null!;
    public Node metaCollect = null!;
    public Node metaDone = null!;
    public Animator metaPanel = null!;

    private QuestData? Meta => data.data.Find(static quest => Misc.getQuestById(quest.qst_id)?.keyword == "meta");

    public void takeMetaReward()
    {
        if (Meta is { } quest)
            takeReward(quest.qst_id);
    }

    private void ShowMeta()
    {
        if (Meta is not { } quest)
            return;
        AddRewards(Misc.getQuestById(quest.qst_id)!, metaAwards);
        metaBar.Need = quest.limit;
        metaBar.changeValueTo(quest.progress, withoutAnimation: true);
        ShowMetaState(quest);
    }

    private void AdvanceMeta()
    {
        if (Meta is not { } quest)
            return;
        if (quest.state != 1)
            quest.progress++;
        if (quest.state == 0 && quest.progress >= quest.limit)
            quest.state = 1;
        metaBar.changeValueTo(Math.Min(quest.progress, quest.limit));
        ShowMetaState(quest);
    }

    private void ShowMetaState(QuestData quest)
    {
        metaProgress.Active = quest.state == 0;
        metaCollect.Active = quest.state == 1;
        metaDone.Active = quest.state == 2;
        metaPanel.Set("done", quest.state == 1);
    }
}
