namespace Rules;

/// <summary>"event_fortune_wheel.json": what a spin costs and what it may bring.</summary>
public class SettingsEventWheel
{
    public int evt_spin_price;
    public int evt_ads_tokens;

    /// <summary>What a boss has in his pockets when he is beaten.</summary>
    public int evt_boss_tokens;

    /// <summary>Seconds from one video for tokens to the next.</summary>
    public int evt_ads_time;

    /// <summary>Spins from one bonus to the next.</summary>
    public int evt_bonus_spins;

    /// <summary>
    /// Pieces of the puzzle that the event's main award takes; 0 for a wheel without one. They lie on the wheel in the place
    /// of energy.
    /// </summary>
    public int evt_award_pieces;

    public SettingsEventWheelPrice evt_spin_types_price = new();
    public List<SettingsEventWheelPrize> evt_prizes = [];
}

/// <summary>A prize of the wheel. Several kinds of parts share a sector.</summary>
public class SettingsEventWheelPrize
{
    public string key = "";
    public string value = "";

    /// <summary>In percent.</summary>
    public int chance;
}

public class SettingsEventWheelPrice
{
    public int ruby;
    public int tokens;
}

/// <summary>"events_awards.json": the awards the fortune wheel can hold.</summary>
public class SettingsEventsAwards
{
    public List<SettingsEventsAwardsItem> items = [];
}

public class SettingsEventsAwardsItem
{
    public string keyword = "";
    public string type = "";
    public SettingsEventsAwardsConfig config = new();
}

/// <summary>The details of an award; an item is made at the player's level plus <c>level_shift</c>.</summary>
public class SettingsEventsAwardsConfig
{
    public string key = "";
    public string keyword = "";
    public string value = "";
    public string slottype = "";
    public string itemkey = "";
    public string skill = "";
    public string rarity = "";
    public string ext_vars = "";
    public int level_shift;
}

/// <summary>Answer of "event_fortune_wheel": how the wheel stands for the player.</summary>
public class EventWheelData
{
    public int spins;
    public int award_progress;
    public int award_progress_limit;
    public int award_complete;
    public int award_complete_limit;
    public int award_taken;
    public int tokens;
    public int bonus_spins_progress;
    public int bonus_spins_limit;

    // What helps the next spin: above 0 it is there.
    public int bon_freespin;
    public int bon_double;
    public int bon_superchance;

    /// <summary>Seconds until the next video for tokens, counted from <see cref="ads_spin_exp_start"/>.</summary>
    public int ads_spin_exp;

    public int ads_spin_exp_start;
}

/// <summary>Answer of a spin and of a video for tokens. What is -1 hasn't changed; balances are those before the prize.</summary>
public class SpinWheelData
{
    public int ruby = -1;
    public int tokens = -1;
    public int coins_add;
    public int ruby_add;
    public int ads_spin_exp = -1;
    public int bonus_spins_progress;
    public int bon_freespin = -1;
    public int bon_double;
    public int bon_superchance;
    public int award_complete = -1;
    public int award_progress = -1;
    public string win_key = "";
    public int win_value;
    public string win_sector = "";
    public EnergyData energy = new();

    /// <summary>The chest, if one was won.</summary>
    public string chest = "";

    public List<CharacterItemData>? chest_items;

    /// <summary>The game's own mark: a video has paid for the spin.</summary>
    public bool adsSpin;
}
