using System.Globalization;

namespace Game;

public partial class NetworkController
{
    /// <summary>Fetches the document of a fight. It comes as "battleData" and stays in the storage until the next one.</summary>
    /// <param name="gameId">The level, if the fight has one.</param>
    /// <param name="prfId">The opponent, if it is a player.</param>
    public void getBattleData(string gameType, string gameId, int prfId)
    {
        var path = "battle/" + gameType + (AppSettings.global.battle_modes.getMode(gameType) == "interactive" ? "_init" : "");
        // Kept for a repetition of the fight.
        var session = LocalStorageController.session;
        session.Set("gameType", gameType);
        if (gameId != "") session.Set("gameId", gameId);
        if (prfId > 0) session.Set("gamePrfId", prfId);

        var form = new Dictionary<string, string>();
        if (gameId != "") form["key"] = gameId;
        if (prfId > 0) form["id"] = prfId.ToString(CultureInfo.InvariantCulture);
        var request = new RequestData("battleData", path, form, false, null, null);
        FetchBattle(request);
    }

    private void FetchBattle(RequestData request)
    {
        if (ConnectionReady(() => FetchBattle(request))) Run(steps => FetchBattle(steps, request));
    }

    private async Task FetchBattle(Steps steps, RequestData request)
    {
        if (await Ask(steps, request, () => FetchBattle(request)) is not { } text) return;
        if (text is "" or "[]")
        {
            LocalStorageController.setBattleData("");
            TellLost(request);
        }
        else if (Json.Read<ErrorData>(text) is { error: not 0 } error)
        {
            parseNetworkError(error, () => FetchBattle(request));
            TellTrouble(request, error.error);
            if (error.error != SessionEnded) TellRefused(request, error.error);
            return;
        }
        else if (Json.Read<BattleData>(text) == null)
        {
            Log.Error($"the answer to {request.rqUrl} is no battle");
            TellLost(request);
            TellRefused(request);
            return;
        }
        else LocalStorageController.setBattleData(text);
        Announce(request.rqName, text);
    }
}
