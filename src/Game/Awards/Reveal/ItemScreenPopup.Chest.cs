using Engine.Animation;

namespace Game;

/// <summary>
/// Chests. An opened one stays beside its things until the last is out, and comes back to the middle when it has something
/// rare: so players learn to hope for it.
/// </summary>
public partial class ItemScreenPopup
{
    /// <summary>Seconds for each colour of the light in which something rare comes.</summary>
    private const double ColorSeconds = 0.14;

    /// <summary>Closed, with its name and what may be in it.</summary>
    private ChestScreen? chestScreen;

    private Animator? chest;
    private bool isChestOpening;

    /// <summary>See <see cref="WonChests"/>.</summary>
    private int wonChest;

    private Steps? chestLighting;
    private string lastChestName = "";

    /// <summary>What was in the chest, in the order in which it comes out.</summary>
    private List<CharacterItemData> chestItems = [];

    /// <summary>Where the chest's picture stands.</summary>
    public Node chestSpriteContainer = null!;

    /// <summary>"3/6" beside the open chest.</summary>
    public Label countText = null!;

    /// <summary>Brings the chest to the middle or puts it aside.</summary>
    public Animator chestPlace = null!;

    /// <summary>Has the colour of what comes.</summary>
    public Image promiseLight = null!;

    /// <summary>Darkens the room for it.</summary>
    public Node dusk = null!;

    private void ShowChestScreen(ChestOpenData data)
    {
        var opened = data.chestType.Length > 0 ? new Chest { chest = data.chestType, chest_items = data.items ?? [] } : Json.Read<Chest>(data.dataBuffer);
        if (opened is not { chest_items.Count: > 0 })
        {
            closePopup();
            return;
        }
        items.AddRange(opened.chest_items);
        if (opened.tokens_add > 0)
        {
            items.Add(ItemScreen.createItem("Tokens", opened.tokens_add)!);
            AppData.setTokens(AppData.tokens + opened.tokens_add, "Chest open", "Award");
        }
        if (opened.chest == "test") ShowNextItem();
        else BringChest(opened.chest, isGift: false);
    }

    /// <summary>A chest among other rewards: its things follow it.</summary>
    private void ShowChestOpenScreen(CharacterItemData item)
    {
        wonChest = item.id;
        BringChest(item.rarity, item.value == 1);
    }

    private void BringChest(string name, bool isGift)
    {
        lastChestName = name;
        chestItems = [.. items.TakeWhile(static item => Misc.getSlotIdx(item.slottype) > 0 || item.slottype == "tokens")];
        SetStage("");
        chestSpriteContainer.DestroyChildren();
        chestPlace.Set("aside", 0);
        (chestPlace.Node.Opacity, countText.Node.Opacity) = (1, 0);
        chest = BigChest.Create(name, chestSpriteContainer);
        chestScreen = Layouts.Find("Awards/Reveal/Chest")?.Create<ChestScreen>(chestContainer);
        chestScreen?.Show(name, isGift);
        chestScreen?.onOpen = OpenChest;
        soundManager?.Play("Chest_appear");
    }

    private void OpenChest()
    {
        chestScreen?.Node.Destroy();
        chestScreen = null;
        isChestOpening = chest != null;
        WonChests.Open(wonChest);
        ShowNextItem();
        chest?.Set("open", true);
    }

    /// <summary>Light shines out of the chest. One that is open already leaps back to the middle and trembles.</summary>
    private void Promise(string rarity)
    {
        dusk.Active = true;
        chestPlace.Trigger(isChestOpening ? "hope" : "promise");
        chestLighting?.Stop();
        chestLighting = Run(steps => ClimbRarityColors(steps, rarity));
    }

    /// <summary>The light is that of something rare at first, and climbs to what it is: will it go on?</summary>
    private async Task ClimbRarityColors(Steps steps, string rarity)
    {
        for (var rank = Array.IndexOf(Misc.rarities, "rare"); ; rank++)
        {
            promiseLight.Tint = Layouts.Color(Misc.rarities[rank]).Top;
            soundManager?.Play("Promise_" + Misc.rarities[rank]);
            if (rank >= Array.IndexOf(Misc.rarities, rarity)) return;
            await steps.RealSeconds(ColorSeconds);
        }
    }

    private void PutChestAside()
    {
        chestLighting?.Stop();
        isChestOpening = dusk.Active = false;
        chestPlace.Set("aside", 1);
        if (chestPlace.State is "promise" or "hope") chestPlace.Play("aside");
    }

    /// <summary>Tells the how-manieth thing of the chest this is. When all are out, the chest has done its work.</summary>
    private void UpdateChestCount(CharacterItemData item)
    {
        var place = chestItems.IndexOf(item);
        countText.Text = place >= 0 && chestItems.Count > 1 ? $"{place + 1}/{chestItems.Count}" : "";
        if (place >= 0 || chestItems.Exists(items.Contains)) return;
        chestSpriteContainer.DestroyChildren();
        chest = null;
    }
}
