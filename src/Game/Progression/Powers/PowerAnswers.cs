namespace Game;

/// <summary>The answers that give the hero a power or improve one. His own figures grow with it at once.</summary>
internal static class PowerAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["ampUpgradeButton"] = static answer => answer.Send<PlayerAmpUpgrade>(Gain),
        ["ampUpgrade"] = static answer => answer.Send<PlayerAmpUpgrade>(Gain),
    };

    /// <summary>Balances below 0 are not in the answer.</summary>
    public static void SetBalances(PlayerAmpUpgrade answer, string descr)
    {
        const string popup = "Character amplifications";
        if (answer.coins >= 0) AppData.setCoins(answer.coins, popup, descr);
        if (answer.ruby >= 0) AppData.setRuby(answer.ruby, popup, descr);
        if (answer.crystals >= 0) AppData.setCrystals(answer.crystals, popup, descr);
    }

    private static void Gain(PlayerAmpUpgrade answer)
    {
        SetBalances(answer, answer.level == 0 ? "Buy" : "Upgrade");
        var player = AppData.profileData;
        var before = Misc.getAmpVars(player.amp_data);
        Misc.setAmpLevel(answer.amp_id, answer.level);
        var after = Misc.getAmpVars(player.amp_data);
        foreach (var stat in Fields.Of<CharacterExtVars>())
            player.player_params.ext_vars.Add(stat.Name, (float)stat.Get(after)! - (float)stat.Get(before)!);
        if (AppData.hero is not { } hero) return;
        (hero.amp_data, hero.amp_data_arr, hero.crystals) = (player.amp_data, player.amp_data_arr, AppData.crystals);
    }
}
