using System.Globalization;

namespace LocalServer;

internal sealed partial class ClanRoom
{
    private static SettingsClans Settings => AppSettings.clans;

    /// <summary>Its text says how much has come and how much is asked for.</summary>
    public ClanMessage AskEnergy(Clan clan, int player) => Tell(clan, "energy", player, text: $"0,{Settings.clan_req_enrg_max}");

    /// <summary>Whether a player can still give something to a request. Each gives once.</summary>
    public bool CanGive(ClanMessage message, int player) =>
        message.Type == "energy" && message.Player != player && !message.Givers.Contains(player)
        && now - message.Time < Player.ClanEnergyPause && Progress(message) is var (have, need) && have < need;

    /// <summary>Those of the computer have always enough to give.</summary>
    /// <returns>How much has come now.</returns>
    public int GiveEnergy(Clan clan, ClanMessage message, int player)
    {
        var value = Settings.clan_snd_enrg_value;
        if (store.FindPlayer(player) is { } giver)
        {
            giver.Energy.Spend(value, now);
            giver.Wallet.coins += Settings.clan_snd_enrg_coins;
        }
        store.FindPlayer(message.Player)?.Energy.Add(value, now);

        var (have, need) = Progress(message);
        have = Math.Min(have + value, need);
        message.Text = $"{have},{need}";
        message.Givers.Add(player);
        TellAll(clan, new() { type = "energy", cms_id = message.Id, prf_id_to = message.Player, value = message.Text });
        return have;
    }

    private static (int Have, int Need) Progress(ClanMessage message) =>
        message.Text.Split(',') is [var have, var need] ? (int.Parse(have, CultureInfo.InvariantCulture), int.Parse(need, CultureInfo.InvariantCulture)) : (0, 0);
}
