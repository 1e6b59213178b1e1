using System.Text.Json.Nodes;

namespace Game;

/// <summary>Stands in for the stage until it is built: the fight is over at once, as the engine would have it end.</summary>
public class BattleInteractivePopup : Popup
{
    public override void OnShow()
    {
        var document = popupData?.Get<BattleOpenData>()?.dataBuffer ?? "";
        LocalStorageController.setBattleData("");
        if (Json.Read<BattleData>(document) is not { players.Count: 2 } data)
        {
            Close();
            return;
        }
        data.battleType = AppSettings.global.battle_modes.getMode(data.gameType ?? "");
        var (won, health, hash) = data.battleType == "interactive" ? Fight(document) : (data.win, 1, "");
        Open(won ? PopupType.WIN : PopupType.LOSE, new BattleFinalOpenData(won, health, data, hash));
        Close();
    }

    private static (bool Won, int Health, string Hash) Fight(string document)
    {
        var fighters = Json.Tree(document)!["players_arr"] as JsonObject;
        var fight = new BattleProcessor(MiscChance.Random) { dataBuffer = document };
        var health = new BattleHealth(Fighter.Read(fighters?["1"]), Fighter.Read(fighters?["2"]));
        var (full, heals) = (health.Hero, 2);
        while (!health.IsOver)
        {
            health.Take(fight.Strike());
            // As a player does who watches his hero.
            if (health.IsOver || health.Hero > full / 2 || heals-- <= 0) continue;
            health.Change(BattleProcessor.PLAYER_IDX, full * 3 / 10);
        }
        return (health.Won, health.Winner, fight.battleHash);
    }
}
