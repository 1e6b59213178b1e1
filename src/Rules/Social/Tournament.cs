namespace Rules;

/// <summary>
/// The tournament season: its track of levels, the league, the tour that runs, and the season before
/// until its awards are taken. The texts of rewards list the levels collected, joined by commas.
/// </summary>
public class Tournament2Data
{
    public int season;
    public int exp_time;
    public int season_exp;
    public int league;
    public int rating;
    public int season_pass;
    public int season_level;
    public int season_medals;
    public string rewards_common = "";
    public string rewards_pass = "";
    public int prev_finished;

    /// <summary>Its number: others may have gone by since. 0 stands for the one just before.</summary>
    public int prev_season;

    public int prev_league;
    public int prev_rating;
    public int prev_season_pass;
    public int prev_season_level;
    public int prev_season_medals;
    public string prev_rewards_common = "";
    public string prev_rewards_pass = "";
    public int prev_coins_bank;

    /// <summary>The group of the tour, best first.</summary>
    public List<TournamentDataItem> ulist = [];

    public int place;
    public int wins;

    // When the two countdowns arrived, in seconds since start-up, and who asked; the client's own.
    public float season_exp_start;
    public float exp_start;
    public bool isPopup;
}

/// <summary>The tournament in the profile.</summary>
public class TournamentData
{
    public int place;
    public int league;
    public int season_level;
    public int wins;

    /// <summary>Seconds left of the tour, counted from <see cref="exp_start"/>.</summary>
    public int exp_time;

    public int exp_start;
    public List<TournamentDataItem> ulist = [];
}

/// <summary>A member of a tour's group.</summary>
public class TournamentDataItem
{
    public int id;
    public string nick = "";
    public string country = "";
    public int wins;
    public bool can_play;
    public int cln_id;
    public string cln_name = "";
    public string cln_icon = "";
}

/// <summary>Answer of collecting a season award or the coins bank.</summary>
public class TournamentAwardData
{
    public string rewards_common = "";
    public string rewards_pass = "";
    public string prev_rewards_common = "";
    public string prev_rewards_pass = "";
    public int new_league;
    public int coins_add;
    public int ruby_add;
    public int crystals_add;
    public int tal_pcs_add;
    public int tal_pts_add;
    public int gorvinium_add;
    public int premium_exp;
    public int premium_days;
    public ShopPartItem? part;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public int prev_coins_bank = -1;
}

/// <summary>Answer of taking the award of a finished tour.</summary>
public class TournamentFinishAwardData
{
    public int place;
    public int rating;
    public int new_rating;
    public int medals;
    public int new_medals;
    public int new_level;
    public int new_league;
    public int coins_add;
    public int ruby_add;
    public int energy_add;
    public EnergyData? energy;
    public string chest = "";
    public List<CharacterItemData>? chest_items;
    public List<TournamentDataItem>? ulist;
}

public class TournamentSeasonPassData
{
    public int season_pass;
    public int season_level;
    public int prev_season_pass;
    public int prev_season_level;

    /// <summary>The pass came with an offer.</summary>
    public bool isOffer;
}

public class TournamentSkipLevelData
{
    public int ruby = -1;
    public int season_level;
    public int prev_season_level;
}

public class TournamentTopData
{
    public List<SocialPlayerItem>? list;
    public string winner_skin = "gorvin";
    public SlotsData? winner_slots;
}
