namespace Game;

/// <summary>The reward for several battles together.</summary>
public partial class MineBattleJoinPopup
{
    /// <summary>Hidden if the configuration has no such reward.</summary>
    public Node progressPanel = null!;

    public ProgressBarNew progressBar = null!;
    public ValuePad progressAward = null!;
    public LocalizedText progressText = null!;

    private void DrawProgress()
    {
        var award = AppSettings.gems.GetRotationAward(mineData.award_idx);
        progressPanel.Active = award != null;
        if (award == null)
            return;
        progressText.setValue(award.limit.ToString());
        progressAward.stringData = $"{award.type}:{award.value}";
        progressBar.Need = award.limit;
        progressBar.onValueChangedAction = null;
        progressBar.changeValueTo(mineData.progress, withoutAnimation: true);
        switch (mineData.new_progress)
        {
            // The last battle has completed the reward.
            case 0:
                progressBar.AddCallback(() => ShowRotationAward(award));
                progressBar.changeValueTo(award.limit);
                break;
            case > 0:
                progressBar.onValueChangedAction = () =>
                    GuideController.Instance?.doGuide(GetPopupConfig(), "mine_progress_done");
                progressBar.changeValueTo(mineData.new_progress);
                break;
        }
    }

    private void ShowRotationAward(MineRotationAward award)
    {
        var rewards = new CollectedAwardsData { rewards = [.. mineData.rewards, .. ToAwards(award.type, award.value)] };
        mineData.progress = mineData.new_progress;
        mineData.award_idx = mineData.new_award_idx;
        mineData.new_progress = mineData.new_award_idx = -1;
        mineData.rewards = [];
        ItemScreen.Reveal(rewards, "Mine battle", "Award");
        DrawProgress();
    }
}
