namespace LocalServer;

internal sealed partial class Player
{
    public int Level = 1;

    /// <summary>All experience since the first level.</summary>
    public int Experience;

    /// <summary>What the last levels brought, until the game has shown it.</summary>
    public LevelupData? LevelUp;

    /// <summary>Adds experience, and the levels it is enough for.</summary>
    public void AddExperience(int experience, int now)
    {
        Experience += experience;
        while (Level <= AppSettings.expa.max_lvl && Experience >= Misc.expaFormulaRow(Level)!.nextlev)
            AddLevel(now);
    }

    /// <summary>Gives him whole levels, as far as there are any. The game shows them by itself.</summary>
    public void AddLevels(int levels, int now)
    {
        var news = LevelUp;
        for (; levels > 0 && Level <= AppSettings.expa.max_lvl; levels--)
        {
            Experience = Math.Max(Experience, Misc.expaFormulaRow(Level)!.nextlev);
            LevelUp = null;
            AddLevel(now);
        }
        LevelUp = news;
    }

    private void AddLevel(int now)
    {
        Level++;
        TriggerOffer("level_up", now);
        var global = AppSettings.global;
        var brought = LevelUp ??= new LevelupData { flag = global.levelup_energy_type };
        var coins = Misc.getLevelupCoinsValue(AppSettings.levelUp.coins, Level);
        brought.level = Level;
        brought.coins += coins;
        brought.tal_pts += AppSettings.levelUp.tal_pts;
        Wallet.coins += coins;
        Wallet.tal_pts += AppSettings.levelUp.tal_pts;
        // The smith lets nobody stand before him with empty hands.
        if (Level == AppSettings.permits.lvl_workshop)
            foreach (var part in Fields.Of<WorkshopPartsData>())
                Wallet[part.Name] += (int)part.Get(AppSettings.workshop.welcome)!;
        switch (brought.flag)
        {
            case 2:
                brought.energy += global.levelup_type2_energy;
                Energy.Add(global.levelup_type2_energy, now);
                break;
            case < 2:
                Energy.Fill(now);
                break;
        }
    }
}
