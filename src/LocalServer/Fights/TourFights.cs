using System.Globalization;

namespace LocalServer;

/// <summary>Fights for a place in the group of a tour. Each victory is a medal.</summary>
internal sealed class TourFights : GameType
{
    public static int Energy => AppSettings.global.energy_spending.tournament;

    public static Match Meet(Request request)
    {
        var (player, rival) = (request.Player, request.Number("id"));
        if (request.FindTour()?.CanFight(player.Id, rival, request.Now) != true || request.Store.FindHero(rival) is not { } hero)
            throw new Refused(Code.NoSuchRival);
        return new(Side.Of(player, request.Now), Side.Of(hero, request.Now))
        {
            Key = rival.ToString(CultureInfo.InvariantCulture),
            Location = player.Campaign.LocationForOpponent(rival),
        };
    }

    public static int Experience(Player player, int rivalLevel, bool won) =>
        Misc.getExpaForBattle(AppSettings.expa, player.Level, rivalLevel, Misc.getArrayValue(AppSettings.expa.mod_tournament, won ? 0 : 2));

    public override Match Begin(Request request)
    {
        request.Player.SpendEnergy(Energy, request.Now);
        return Meet(request);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health)
    {
        var (player, rival) = (request.Player, int.Parse(fight.Key, CultureInfo.InvariantCulture));
        var rewards = new BattleRewards { expa = Experience(player, request.Store.FindHero(rival)?.Level ?? player.Level, won) };
        player.AddExperience(rewards.expa, request.Now);
        // It counts if it was begun in time, even if the tour has ended meanwhile.
        if (won && request.FindTour() is { } tour && tour.IsUnbeaten(player.Id, rival))
            tour.Find(player.Id)!.Beaten.Add(rival);
        return rewards;
    }
}
