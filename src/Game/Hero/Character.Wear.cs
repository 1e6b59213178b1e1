using Engine;
using Engine.Animation;
using Engine.Art;
using Game.Core;

namespace Game.Hero;

/// <summary>What the hero wears. Each thing hangs on the anchors of its slot, drawn in the hero's own coordinates.</summary>
public partial class Character
{
    private static readonly (string Slot, string Anchor, string Suffix)[] places =
    [
        ("weapon", "weapon_slot", ""),
        ("weapon2", "weapon2_slot", ""),
        ("helmet", "helmet_slot", ""),
        ("chest", "chest_slot", ""),
        ("shield", "shield_slot", ""),
        ("gloves", "gloves_l_slot", "_l"),
        ("gloves", "gloves_r_slot", "_r"),
        ("shoulders", "shoulders_l_slot", "_l"),
        ("shoulders", "shoulders_r_slot", "_r"),
        ("pants", "pants_c_slot", "_c"),
        ("pants", "pants_l_slot", "_l"),
        ("pants", "pants_r_slot", "_r"),
        ("boots", "boots_dl_slot", "_dl"),
        ("boots", "boots_dr_slot", "_dr"),
        ("boots", "boots_ul_slot", "_ul"),
        ("boots", "boots_ur_slot", "_ur"),
    ];

    /// <summary>What each anchor is to carry. A part that arrives when something else is wanted is dropped.</summary>
    private readonly Dictionary<Node, string> wanted = [];

    private PetSlotTypes petSlotType;

    /// <summary>Brings a drawing to this device, if there is one of that name.</summary>
    internal static Func<string, Task<bool>> Bring { get; set; } = static path => Task.FromResult(Assets.Has(path));

    /// <summary>The pet's model.</summary>
    public Node? pet { get; private set; }

    /// <summary>Other skins, or none.</summary>
    public Task SetSkinAsync(List<CharacterItemData>? skins)
    {
        this.skins = skins;
        return Dress();
    }

    /// <summary>Changes what one slot carries. The caller keeps the list in its own record of slots.</summary>
    public async Task WearSlotAsync(string slotName, List<string>? itemData)
    {
        if (slotName == "pet") await WearPet(itemData);
        else await Task.WhenAll(Array.ConvertAll(places, place => place.Slot == slotName ? Wear(place, itemData) : Task.CompletedTask));
    }

    public void removePet()
    {
        pet?.Destroy();
        pet = null;
    }

    private Task Dress()
    {
        wanted.Clear();
        return Task.WhenAll([.. places.Select(place => Wear(place, slotsData?.GetValue<List<string>>(place.Slot))), WearPet(slotsData?.pet)]);
    }

    private async Task Wear((string Slot, string Anchor, string Suffix) place, List<string>? item)
    {
        if (slot(place.Anchor) is not { } anchor) return;
        var name = getItemName(place.Slot == "weapon2" ? "weapon" : place.Slot, item);
        var worn = await Hang(anchor, name.Length > 0 ? "models/items/" + name + place.Suffix : "");
        if (place.Slot.StartsWith("weapon") && item is [_, { Length: > 0 } effect, ..] && worn?.Find("magic_slot") is { } magic)
            await Hang(magic, "models/effects/magic_" + effect);
    }

    private async Task WearPet(List<string>? keys)
    {
        removePet();
        if (petSlotType == PetSlotTypes.none || keys is not [{ Length: > 0 } key, ..]) return;
        var path = "models/pets/" + key;
        if (!await Bring(path)) return;
        var walks = Assets.Drawing(path)?.Root.Pieces is [Part { Data: var data }] && data.GetValueOrDefault("move") == "ground";
        var anchor = petSlotType == PetSlotTypes.battle ? "pet_slot" : walks ? "pet_slot_ground_UI" : "pet_slot_UI";
        if (slot(anchor) is not { } place) return;
        removePet();
        pet = await Hang(place, path);
    }

    /// <summary>A worn skin dresses its slots in its own look, whether or not there is an item.</summary>
    private string getItemName(string slot, List<string>? item)
    {
        var group = slot is "shield" or "weapon" ? slot : "armor";
        return skins?.Find(skin => skin.slottype == group) is { keyword.Length: > 0 } worn ? $"{slot}_{worn.keyword}"
            : item is [var name, ..] ? name : "";
    }

    /// <summary>Puts a model on an anchor in place of what hung there; an empty path leaves it bare.</summary>
    private async Task<Node?> Hang(Node anchor, string path)
    {
        wanted[anchor] = path;
        var there = path.Length > 0 && await Bring(path);
        if (!anchor.Exists || wanted.GetValueOrDefault(anchor) != path) return null;
        anchor.DestroyChildren();
        if (!there) return null;
        var worn = new Node(Path.GetFileName(path), anchor) { Layer = layer };
        worn.Add(new Model { Drawing = path });
        return worn;
    }
}
