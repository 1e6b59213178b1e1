using LocalServer;

namespace Game.Tests;

/// <summary>Plays the smith's work as a player would.</summary>
public sealed class WorkshopJourneyTests : JourneyTest
{
    [Fact]
    public void The_smiths_work_is_paid_once_and_kept_after_a_restart()
    {
        Begin(static player =>
        {
            Dress(player, AppSettings.permits.lvl_workshop);
            Afford(player,
            [
                .. Misc.getCreatePrice("uncommon"), ("ruby", Misc.getSpeedupPrice(player.CraftHours("uncommon") * 3600)),
                .. Misc.getUpgradePrice(new CharacterItemData { rarity = "uncommon" }),
                .. Misc.getMeltPrice("common"), ("ruby", Misc.getSpeedupPrice(AppSettings.workshop.melt.common[2] * 3600)),
                ("coins", Misc.getRerollPrice("uncommon", "value")),
            ]);
        });
        var before = LookAtHero();

        Tap("ButtonWorkshop", "TabCreate");
        TapFor("createItem", "ButtonCreate");
        TapFor("speedupCreate", "ButtonFaster");
        TapFor("wearCharacterItem", "ButtonCollect", "ButtonWear");
        GoHome();
        var armed = LookAtHero();
        Assert.True(armed.Attack > before.Attack);

        var weapon = $"Item_{Kept.FindWornItem("weapon")!.id}";
        TapFor("upgradeItem", "ButtonWorkshop", "TabUpgrade", weapon, "ButtonUpgrade");
        GoHome();
        Assert.True(LookAtHero().Attack > armed.Attack);

        TapFor("meltParts", "ButtonWorkshop", "TabMelt", "ButtonMelt");
        TapFor("speedupMelt", "ButtonFaster");
        Tap("ButtonCollect");
        Await(PopupType.ITEM_SCREEN);
        GoHome();

        var value = Kept.FindWornItem("weapon")!.value;
        TapFor("rerollItem", "ButtonWorkshop", "TabReroll", "ButtonSelect", weapon, "ButtonReroll");
        GoHome();
        Assert.NotEqual(value, Kept.FindWornItem("weapon")!.value);
        var hero = LookAtHero();
        Assert.Equal([("gorvinium", AppSettings.workshop.melt.common[3])], Kept.Wallet.All.Where(static owned => owned.Amount != 0));

        Restart();
        Assert.Equal(hero, LookAtHero());
    }

    /// <summary>The daily bonus comes before the tutorial.</summary>
    [Fact]
    public void The_tutorial_leads_to_the_first_star()
    {
        Begin(static player =>
        {
            Dress(player, AppSettings.permits.lvl_workshop);
            Afford(player, Misc.getUpgradePrice(new CharacterItemData { rarity = "common" }));
            Forget(player, 170);
            player.Bonus = new();
        });
        Await(PopupType.DAILY_BONYS);
        Tap("Close");
        Await(PopupType.GUIDE_DIALOG);
        Tap("GuideButton");
        Await(PopupType.GUIDE_DIALOG);
        TapFor("upgradeItem", $"Item_{Kept.FindWornItem("weapon")!.id}", "ButtonUpgrade");
        Assert.Equal(1, Kept.FindWornItem("weapon")!.stars);
    }
}
