namespace Balance;

/// <summary>
/// Someone who plays every day and pays nothing: fights on in the campaign, and after a defeat earns experience and
/// items in the other modes before the next try.
/// </summary>
public partial class Player
{
    private const int EnergyInDay = 100;
    private const int CoinsInDay = 800;
    private const float OtherModes = 0.5f;

    /// <summary>Talents, gems, amplifications and the like, in percent for each level.</summary>
    private const float BonusByLevel = 0.5f;

    /// <summary>What the action buttons are worth in hands of middling skill, in strength.</summary>
    private const float Skill = 1.22f;

    /// <summary>How much a little more strength decides. Fights by themselves are twice as steep, but hands aren't always alike.</summary>
    private const int Steepness = 10;

    private readonly Dictionary<string, CharacterItemData> worn = [];
    private readonly Dictionary<string, int> parts = [];
    private readonly Random random;
    private int expa;
    private int energy;

    public Player(Random random)
    {
        this.random = random;
        foreach (var slot in new[] { "weapon", "boots", "chest", "helmet" })
            Take(Loot.Make(slot, "common", Level, random));
    }

    public int Level { get; private set; } = 1;

    public int Days { get; private set; }

    public int Fights { get; private set; }

    public int CoinsEarned { get; private set; }

    public int Coins { get; private set; }

    public float Attack => Sum("attack") * (1 + Bonus("attack") / 100);

    public float Health => Sum("health") * (1 + Bonus("health") / 100);

    /// <summary>The part of the worn items that is at least rare, in percent.</summary>
    public int Rare => worn.Values.Count(item => Array.IndexOf(Misc.rarities, item.rarity) >= 2) * 100 / Wardrobe.Slots.Length;

    private CharacterExtVars Stats
    {
        get
        {
            var stats = AppSettings.extVars.init_vars.Copy();
            foreach (var stat in Fields.Of<CharacterExtVars>())
                stats.Add(stat.Name, Bonus(stat.Name));
            return stats;
        }
    }

    /// <summary>Plays a level until it is won, and tells the chance of the first try.</summary>
    public float Beat(CampaignItem level, int number)
    {
        var first = Chance(level, number);
        var spending = level.boss ? AppSettings.global.energy_spending.campaign_boss : AppSettings.global.energy_spending.campaign_common;
        for (var chance = first; ; chance = Chance(level, number))
        {
            Spend(spending[0]);
            var won = random.NextSingle() < chance;
            var shares = level.boss ? AppSettings.expa.mod_campaign_boss : AppSettings.expa.mod_campaign_common;
            Learn(Misc.getExpaForBattle(AppSettings.expa, Level, Opponents.CampaignLevel(number), shares[won ? 0 : 2]));
            if (won)
                break;
            Spend(AppSettings.global.energy_spending.tournament);
            Learn((int)(Misc.expaFormulaRow(Level)!.rival * OtherModes));
            Take(Loot.Make(Wardrobe.Slots[random.Next(8)], "uncommon", Level, random));
        }
        Earn(level.coins);
        Open(level.rewards);
        return first;
    }

    /// <summary>The chance to win.</summary>
    private float Chance(CampaignItem level, int number)
    {
        var opponent = Opponents.Campaign(number, level.boss);
        var against = Strength.Of(opponent.base_vars, opponent.ext_vars, Opponents.Skill);
        return 1 / (1 + MathF.Pow(against / Strength.Of(worn.Values, Stats) / Skill, Steepness));
    }

    private float Sum(string stat) => worn.Values.Where(item => Misc.getSlotType(item.slottype) == stat).Sum(item => item.value);

    private float Bonus(string stat) => (stat is "attack" or "health" ? BonusByLevel * Level : 0)
        + worn.Values.Sum(item => item.ext_vars.vars!.Where(extra => extra.name == stat).Sum(extra => extra.value));

    private void Spend(int cost)
    {
        Fights++;
        energy -= cost;
        if (energy > 0)
            return;
        energy += EnergyInDay;
        Days++;
        Earn(CoinsInDay);
        Open("daily");
    }

    private void Learn(int experience)
    {
        expa += experience;
        while (expa >= Misc.expaFormulaRow(Level)!.nextlev)
            Earn(Misc.getLevelupCoinsValue(AppSettings.levelUp.coins, ++Level));
    }

    private void Earn(int coins)
    {
        CoinsEarned += coins;
        Coins += coins;
        var chest = AppSettings.shop2.shop2_chests.Find(chest => chest.key == "equipment")!;
        for (; Coins >= chest.price * 2; Coins -= chest.price)
            Open(chest.key);
    }

    private void Open(string chest)
    {
        foreach (var item in Loot.Open(chest, Level, random))
            Take(item);
    }

    /// <summary>Wears the better item, breaks the other into parts and makes stars of them.</summary>
    private void Take(CharacterItemData item)
    {
        var old = worn.GetValueOrDefault(item.slottype);
        var (better, other) = old == null || Strength.Gain(worn.Values, Stats, item) > 0 ? (item, old) : (old, item);
        worn[item.slottype] = better;
        if (other != null)
            parts[other.rarity] = parts.GetValueOrDefault(other.rarity) + AppSettings.workshop.recycle.GetValue<int>(other.rarity);
        AddStar(better);
    }

    private void AddStar(CharacterItemData item)
    {
        if (Level < AppSettings.permits.lvl_workshop || item.stars >= AppSettings.lut.max_stars)
            return;
        var price = AppSettings.itemsUpgrade.GetValue<object>(item.rarity)!.GetValue<int[]>($"lvl_{item.stars + 1}")!;
        if (parts.GetValueOrDefault(item.rarity) < price[0] || Coins < price[1])
            return;
        parts[item.rarity] -= price[0];
        Coins -= price[1];
        item.value = Misc.lutItemsUpgradeToStar(item.slottype, item.level, item.stars, item.stars + 1, item.value);
        item.stars++;
    }
}
