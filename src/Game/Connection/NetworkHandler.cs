using System.Globalization;

namespace Game;

/// <summary>
/// Turns the answers that several screens share into records, does what they change of the player's state, and sends
/// each record to the screens that show it.
/// </summary>
public partial class NetworkHandler
{
    /// <summary>The player's own hero: the last one that was sent may be another player's.</summary>
    private CharacterData? hero;

    public NetworkHandler() => EventManager.StartListening("onDataReceived", OnDataReceived);

    public void DeInit() => EventManager.StopListening("onDataReceived", OnDataReceived);

    private void OnDataReceived(ISimpleEventParam? payload)
    {
        if (payload is not NetworkDataParam answer) return;
        // The profile's offers come with the profile.
        if (answer.name != "profileData" && Json.Read<Offers2Data>(answer.dataBuffer) is { offers2.Count: > 0 } offers)
            EventHolder<Offers2Data>.Send(offers);

        switch (answer.name)
        {
            case "characterData":
                hero = Read<CharacterData>(answer);
                SendHero(hero, isMy: true);
                break;
            case "characterEnemyData":
                SendHero(Read<CharacterData>(answer), isMy: false);
                break;
            case "wearCharacterItem":
                Send<CharacterWearData>(answer, data => data.idWear = Number(answer, "idWear"));
                break;
            case "wearSkin":
                Send<SkinWearData>(answer, data => data.idWear = Number(answer, "id"));
                break;
            case "takeoffSkin":
                Send<SkinUnwearData>(answer, data => data.idUnwear = Number(answer, "id"));
                break;
            case "wearRune":
                Send<RuneWearData>(answer);
                break;
            case "unwearRune":
                Send<RuneWearData>(answer, static data => data.unwear = true);
                break;
            case "hirePet":
                Send<HirePetPetData>(answer);
                break;
            case "dismissPet":
                Send<DismissPetData>(answer);
                break;
            case "clearNewItem":
                Send<ClearNewItemData>(answer, data => data.id = Number(answer, "id"));
                break;
            case "clearNewSkin":
                Send<ClearNewSkinData>(answer, data => data.id = Number(answer, "id"));
                break;
            case "clearNewRune":
                Send<ClearNewRuneData>(answer, data => data.key = Echo(answer, "key"));
                break;
            case "clearNewPet":
                Send<ClearNewPetData>(answer, data => data.key = Echo(answer, "key"));
                break;
            case "breakItemToParts":
                Send<BreakToPartsData>(answer, data => (data.idBreak, data.rarity) = (Number(answer, "idBreak"), Echo(answer, "rarity")));
                break;
            case "buyExtraSlots":
                Send<BuyExtraSlotsData>(answer);
                break;
            case "buyMineKey":
                BuyMineKey(answer);
                break;
            case "topDailyCheck":
                if (Read<TopDailyUpdateData>(answer).top_daily is { } daily) EventHolder<TopDailyData>.Send(daily);
                break;
            case "refreshTournamentData":
                RefreshTournament(answer, isPopup: true);
                break;
            case "refreshTournamentData_main":
                RefreshTournament(answer, isPopup: false);
                break;
            default:
                ReceiveGems(answer);
                break;
        }
    }

    private static void SendHero(CharacterData data, bool isMy)
    {
        data.gemsData = new GemsHandlerData(data.gems);
        data.isMy = isMy;
        EventHolder<GemsHandlerData>.Send(data.gemsData);
        EventHolder<CharacterData>.Send(data);
    }

    private static void BuyMineKey(NetworkDataParam answer)
    {
        var data = Read<BuyKeyData>(answer);
        data.key = Echo(answer, "key");
        if (data.key_add <= 0) return;
        if (data.ruby >= 0) AppData.setRuby(data.ruby, "Mine", "Buy key");
        EventHolder<BuyKeyData>.Send(data);
    }

    private static void RefreshTournament(NetworkDataParam answer, bool isPopup)
    {
        var data = Read<Tournament2Data>(answer);
        data.isPopup = isPopup;
        var known = AppData.profileData.tournament;
        (known.exp_time, known.exp_start, known.place, known.wins) = (data.exp_time, (int)Time.Real, data.place, data.wins);
        EventHolder<Tournament2Data>.Send(data);
    }

    private static void Send<T>(NetworkDataParam answer, Action<T>? complete = null) where T : class
    {
        var data = Read<T>(answer);
        complete?.Invoke(data);
        EventHolder<T>.Send(data);
    }

    private static T Read<T>(NetworkDataParam answer) where T : class =>
        Json.Read<T>(answer.dataBuffer) ?? throw new FormatException($"the answer to {answer.name} can't be read");

    /// <summary>What the sender of the request left for its answer.</summary>
    private static string Echo(NetworkDataParam answer, string key) =>
        answer.sendData?.GetValueOrDefault(key) ?? throw new KeyNotFoundException($"{answer.name} was sent without \"{key}\"");

    private static int Number(NetworkDataParam answer, string key) => int.Parse(Echo(answer, key), CultureInfo.InvariantCulture);
}
