namespace LocalServer;

/// <summary>What the hero has learnt. The points that are left are in the wallet.</summary>
internal sealed partial class Player
{
    /// <summary>"id:level" joined by commas.</summary>
    public string Talents = "";

    /// <summary>The points in all that he has learnt.</summary>
    public int TalentPointsUsed => Misc.talentPointsUsed(Talents);

    public void SetTalent(int id, int level) => Talents = Misc.setTalentLevel(Talents, id, level);

    /// <summary>The smith hurries for his friends.</summary>
    public int CraftHours(string rarity) =>
        Math.Max(0, AppSettings.workshop.create.GetValue<SettingsWorkshopCreateItemData>(rarity)!.time - CraftHoursSaved);

    public int CraftHoursSaved => Misc.getTalentValue(Talents, "reduce_create_time");

    /// <summary>What a fight brings to somebody who knows where to look.</summary>
    public int CoinsWithTalent(int coins) => coins + coins * Misc.getTalentValue(Talents, "coins") / 100;
}
