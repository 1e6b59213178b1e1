namespace LocalServer;

/// <summary>What the hero has learnt. The points that are left are in the wallet.</summary>
internal sealed partial class Player
{
    /// <summary>"id:level" joined by commas.</summary>
    public string Talents = "";

    /// <summary>The points in all that he has learnt.</summary>
    public int TalentPointsUsed => Misc.talentLevels(Talents).Sum(static learnt => Misc.getTalentData(learnt.Key)?.points_arr.Take(learnt.Value).Sum() ?? 0);

    /// <summary>Whether he has the points for anything that he could learn now.</summary>
    public bool CanLearn => AppSettings.talents.items.Exists(talent => talent.state == "on" && NextPrice(talent) <= Wallet.tal_pts);

    /// <summary>What the talent's next level costs; none if it is closed or full.</summary>
    public int? NextPrice(TalentData talent)
    {
        var level = Misc.talentLevels(Talents).GetValueOrDefault(talent.id);
        return TalentPointsUsed >= talent.open_pts && level < Math.Min(talent.max_lvl, talent.points_arr.Length) ? talent.points_arr[level] : null;
    }

    public void SetTalent(int id, int level)
    {
        var levels = Misc.talentLevels(Talents);
        levels[id] = level;
        Talents = string.Join(',', levels.Select(static learnt => $"{learnt.Key}:{learnt.Value}"));
    }

    /// <summary>The smith hurries for his friends.</summary>
    public int CraftHours(string rarity) =>
        Math.Max(0, AppSettings.workshop.create.GetValue<SettingsWorkshopCreateItemData>(rarity)!.time - CraftHoursSaved);

    public int CraftHoursSaved => Misc.getTalentValue(Talents, "reduce_create_time");

    /// <summary>What a fight brings to somebody who knows where to look.</summary>
    public int Plunder(int coins) => coins + coins * Misc.getTalentValue(Talents, "coins") / 100;
}
