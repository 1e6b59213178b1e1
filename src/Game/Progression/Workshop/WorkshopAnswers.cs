using System.Globalization;

namespace Game;

/// <summary>What the smith's work costs and brings. A balance below 0 is not in the answer.</summary>
internal static class WorkshopAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["workshopData"] = static answer => answer.Send<WorkshopData>(static data =>
        {
            OwnHero.Load(data);
            EventHolder<GemsHandlerData>.Send(new(data.gems));
            if (data.parts is not { } parts) return;
            foreach (var part in Fields.Of<WorkshopPartsData>()) AppData.myResources[part.Name] = (int)part.Get(parts)!;
        }),
        ["upgradeItem"] = static answer => answer.Send<WorkshopUpgradeItemData>(data =>
        {
            Pay("Upgrade item", data.coins, data.ruby, data.part);
            if (data.item_id == 0) data.item_id = answer.Number("id");
            if (OwnHero.FindItem(data.item_id) is not { } item) return;
            (data.gain, item.stars, item.value) = (data.value - item.value, data.stars, data.value);
            Renew(item);
        }),
        ["upgradeRune"] = static answer => answer.Send<WorkshopUpgradeItemData>(static data =>
        {
            Pay("Upgrade rune", data.coins, data.ruby, data.part);
            if (OwnHero.FindRune(data.rune) is not { } rune) return;
            rune.level = data.new_lvl;
            AppData.updateRune(rune);
            if (rune.is_wearing) OwnHero.RequestStats();
        }),
        ["upgradePet"] = static answer => answer.Send<WorkshopUpgradeItemData>(static data =>
        {
            Pay("Upgrade pet", data.coins, data.ruby, data.part);
            if (OwnHero.FindPet(data.pet) is not { } pet) return;
            pet.level = data.new_lvl;
            AppData.updatePet(pet);
            if (pet.is_wearing) OwnHero.RequestStats();
        }),
        ["rerollItem"] = static answer => answer.Send<WorkshopRerollItemData>(data =>
        {
            data.replaced = answer.Echo("var_name");
            if (data.item_id == 0) data.item_id = answer.Number("id");
            Pay("Reroll item", data.coins, -1, data.part);
            if (data.item_reroll >= 0) Misc.getStoreData("item_reroll", "")?.var = data.item_reroll;
            if (OwnHero.FindItem(data.item_id) is { } item) Reroll(item, data);
        }),
        ["createItem"] = static answer => answer.Send<WorkshopCreateItemData>(static data =>
        {
            Pay("Create item", data.coins, -1, [.. data.parts]);
            TellMain(data.timeleft);
        }),
        ["speedupCreate"] = static answer =>
        {
            TellMain(-1);
            ItemScreen.Reveal(answer.Read<WorkshopSpeedupData>(), "Workshop", "Award", statSpendDescr: "Create speedup");
        },
        ["collectItem"] = static answer => answer.Send<WorkshopCollectItemData>(static data =>
        {
            TellMain(-1);
            if (data.item != null) AppData.updateItem(data.item);
        }),
        ["meltParts"] = static answer => answer.Send<WorkshopMeltPartsData>(static data => Pay("Melt", data.coins, -1, data.part)),
        ["speedupMelt"] = static answer => ItemScreen.Reveal(answer.Read<WorkshopSpeedupData>(), "Workshop", "Award", statSpendDescr: "Melt speedup"),
        ["collectGorvinium"] = static answer => answer.Send<WorkshopCollectGorviniumData>(static data => Pay("Create", -1, -1, data.part)),
    };

    private static void Pay(string descr, int coins, int ruby, params ReadOnlySpan<WorkshopPartData?> parts)
    {
        if (coins >= 0) AppData.setCoins(coins, "Workshop", descr);
        if (ruby >= 0) AppData.setRuby(ruby, "Workshop", descr);
        foreach (var part in parts)
        {
            if (part is not { key.Length: > 0 }) continue;
            var count = part.add != 0 ? AppData.getParts(part.key) + part.add : part.value;
            if (part.key == "gorvinium") AppData.setGorvinium(count, "Workshop", descr);
            else AppData.setParts(part.key, count, "Workshop", descr);
        }
    }

    /// <summary>The main screen counts along.</summary>
    private static void TellMain(int seconds)
    {
        if (AppData.profileData.indicators is { } jobs) (jobs.workshop_create_exp, jobs.workshop_start_exp) = (seconds, (int)Time.Real);
    }

    private static void Renew(CharacterItemData item)
    {
        AppData.updateItem(item);
        if (item.is_wearing) OwnHero.RequestStats();
    }

    private static void Reroll(CharacterItemData item, WorkshopRerollItemData drawn)
    {
        // The hero's figures still have the old item in them: with that one the new one is compared.
        var after = item.Copy();
        if (!TryApply(after, drawn))
        {
            // So nobody shows it.
            drawn.item_id = 0;
            return;
        }
        drawn.gain = drawn.ext_var.Length > 0
            ? Misc.GetGainWith(after) - Misc.GetGainWith(item)
            : after.value - item.value + after.skill.prcnt - item.skill.prcnt;
        (item.value, item.skill, item.ext_vars) = (after.value, after.skill, after.ext_vars);
        Renew(item);
    }

    /// <summary>What can't be read changes nothing.</summary>
    private static bool TryApply(CharacterItemData item, WorkshopRerollItemData drawn)
    {
        if (drawn.value > 0) item.value = drawn.value;
        if (drawn.skill.Length > 0)
        {
            if (drawn.skill.Split(',', ':') is not [var key, var effect, var percent] || !int.TryParse(percent, CultureInfo.InvariantCulture, out var prcnt))
                return Complain(drawn.skill);
            item.skill = new() { key = key, effect = effect, prcnt = prcnt, isRune = item.skill.isRune };
        }
        if (drawn.ext_var.Length == 0) return true;
        var place = item.ext_vars.vars?.FindIndex(stat => stat.name == drawn.replaced) ?? -1;
        if (place < 0 || drawn.ext_var.Split(':') is not [var name, var text] || !float.TryParse(text, CultureInfo.InvariantCulture, out var value)
            || !Fields.Of<CharacterExtVars>().TryFind(name, out _)) return Complain(drawn.ext_var);
        item.ext_vars = new() { count = item.ext_vars.count, vars = [.. item.ext_vars.vars!] };
        item.ext_vars.vars[place] = new() { name = name, value = value };
        return true;
    }

    private static bool Complain(string text)
    {
        Log.Exception(new FormatException($"\"{text}\" is no reroll"));
        return false;
    }
}
