namespace LocalServer;

/// <summary>Who meets whom: made by a game type, the same for the duel screen and for the fight.</summary>
internal sealed class Match
{
    public Match(Side hero, Side opponent)
    {
        (Hero, Opponent) = (hero, opponent);
        hero.Contender.Weaken(opponent.Contender);
        opponent.Contender.Weaken(hero.Contender);
    }

    public Side Hero { get; }

    public Side Opponent { get; }

    /// <summary>The level, where there are levels.</summary>
    public string Key { get; init; } = "";

    public string Location { get; init; } = "lab";

    /// <summary>What the duel screen shows.</summary>
    public List<ArenaDuelPlayer> Players() => [Hero.Describe(), Opponent.Describe()];
}

/// <param name="Name">A nick, or the text key of an animal's name.</param>
internal sealed record Side(string Name, string Skin, int Level, Contender Contender)
{
    /// <summary>The player's number; animals have none.</summary>
    public int Id { get; init; }

    public string Country { get; init; } = "";

    public string Amplifications { get; init; } = "";

    public static Side Of(Player player, int now)
    {
        var contender = player.ToContender(now);
        player.ApplySkins(contender.Figures.slots!);
        return new(player.Nick, player.Skin, player.Level, contender)
        {
            Id = player.Id,
            Country = player.Country,
            Amplifications = player.Amplifications,
        };
    }

    public static Side Of(CampaignItem level, int round) => new($"Bot.{level.skin}", level.skin,
        Opponents.CampaignLevel(AppSettings.campaignList.Number(level, round), round), Opponents.Campaign(level, round));

    public ArenaDuelPlayer Describe() => new()
    {
        id = Id,
        name = Name,
        skin = Skin,
        country = Country,
        level = Level,
        player_params = Contender.Figures,
        amp_data = Amplifications,
    };

    /// <summary>How the stage shows him.</summary>
    public PlayerParams Look() => new()
    {
        name = Id == 0 ? null : Name,
        bot_name = Id == 0 ? Name : null,
        hp = (int)Contender.Figures.base_vars.health,
        skin = Skin,
        country = Country,
        slots = Contender.Figures.slots,
    };
}
