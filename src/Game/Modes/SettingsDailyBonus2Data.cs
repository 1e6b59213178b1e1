namespace Game.Modes;

/// <summary>"daily_bonus2.json": the awards of the days, and the mega awards.</summary>
public class SettingsDailyBonus2Data
{
    public List<SettingsDailyBonusAwardItem> daily_bonus2_awards = [];
    public List<SettingsDailyBonusMegaAwardItem> daily_bonus2_awards_mega = [];
}

public class SettingsDailyBonusAwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}

public class SettingsDailyBonusMegaAwardItem
{
    public string key = "";
    public string type = "";
    public string value = "";
}
