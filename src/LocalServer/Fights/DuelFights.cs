namespace LocalServer;

/// <summary>Fights among friends, for nothing but the honour.</summary>
internal sealed class DuelFights : GameType
{
    public static int Energy => AppSettings.global.energy_spending.duel;

    public static Match Meet(Request request) =>
        request.Number("id") is var id && id != request.Player.Id && request.Store.FindHero(id) is { } rival
            ? new(Side.Of(request.Player, request.Now), Side.Of(rival, request.Now)) { Location = request.Player.Campaign.LocationForOpponent(id) }
            : throw new Refused(Code.NoSuchRival);

    public override Match Begin(Request request)
    {
        request.Player.SpendEnergy(Energy, request.Now);
        return Meet(request);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health) => new();
}
