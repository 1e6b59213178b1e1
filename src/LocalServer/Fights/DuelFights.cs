namespace LocalServer;

/// <summary>Fights between friends or members of a clan, without rewards.</summary>
internal sealed class DuelFights : GameType
{
    public static int EnergyPrice => AppSettings.global.energy_spending.duel;

    public static Match CreateMatch(Request request) =>
        request.Number("id") is var id && id != request.Player.Id && request.Store.FindHero(id) is { } opponent
            ? new(Side.Of(request.Player, request.Now), Side.Of(opponent, request.Now)) { Location = request.Player.Campaign.LocationForOpponent(id) }
            : throw new Refused(ErrorCode.NoSuchOpponent);

    public override Match Begin(Request request)
    {
        request.Player.SpendEnergy(EnergyPrice, request.Now);
        return CreateMatch(request);
    }

    public override BattleRewards End(Request request, Fight fight, bool won, float health) => new();
}
