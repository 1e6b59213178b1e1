namespace Game;

/// <summary>The guide begins most of what it teaches here.</summary>
public partial class MainPopup
{
    private static readonly PopupType[] joys = [PopupType.NEW_LEVEL, PopupType.DAILY_BONYS, PopupType.RETURN_BONUS];

    private bool HasDailyBonus;

    /// <summary>Tells the guide what there is to do. The first step that starts holds up all others.</summary>
    public void checkGuide()
    {
        // A player who is only passing through has something else in mind.
        if (MainController.fistOpenPopup != PopupType.NONE || GuideController.Instance is not { } guide) return;
        // First the joy, then the lesson.
        if (Array.Exists(joys, static kind => PopupManager.Instance.GetDataPopup(kind) != null)) return;
        var (data, permits, row) = (AppData.profileData, AppSettings.permits, GetPopupConfig());
        guide.doGuide(row, "show_intro");
        guide.doNextGuideStep(row);
        if (OwnHero.HasBetterItem) guide.doGuide(row, "bag_open");
        guide.doGuide(row, "campaign_open", profile.cam_id.ToString());
        // Once he has learnt a talent by himself, the lesson would only make him take the first one.
        if (OwnHero.CanLearnTalent && !OwnHero.HasTalents) guide.doGuide(row, "talent_open");
        if (profile.level >= permits.lvl_jewelry)
        {
            if (Misc.getEnergyFromTopBar().currentCount >= AppSettings.global.energy_spending.mine) guide.doGuide(row, "mine_open", data.mine.timeleft.ToString());
            guide.doGuide(row, "jewelry_open");
        }
        if (profile.level >= permits.lvl_boss_battle) guide.doGuide(row, "bossbattle_open", profile.bbt_id.ToString());
        if (profile.level >= permits.lvl_tournament && PopupManager.Instance.Has(PopupType.TOURNAMENT)) guide.doGuide(row, "tournament_open");
        if (OwnTournament.IsTourOver) guide.doGuide(row, "tournament_fin");
        if (data.clan.id == 0 && AppSettings.clans.clan_is_visible) guide.doGuide(row, "clan_open");
        if (profile.level >= permits.lvl_workshop) guide.doGuide(row, "workshop_open");
        if (profile.level >= permits.lvl_events && data.current_event.keyword.Length > 0) guide.doGuide(row, "event_open");
        if (profile.level < 1 || HasDailyBonus) return;
        HasDailyBonus = true;
        guide.doGuide(row, "daily_bonus", data.daily_bonus.day.ToString());
    }
}
