using Engine.Animation;

namespace Game;

/// <summary>
/// Offers a hero who has lost another chance: something that helps is in one of three capsules. Who doesn't find it can still
/// buy it.
/// </summary>
public class ResurrectPanel : Component
{
    /// <summary>Capsules 1 to 3: their animators open them, and tell when they have.</summary>
    public List<Animator> containers = [];

    /// <summary>What is in them, good or bad.</summary>
    public List<Node> winItems = [], loseItems = [];

    public List<PriceButton> buyButtons = [];

    private bool willFind;
    private int winIdx, selectedIdx;

    public Action? onResurrectAction { get; set; }

    public Action? onCancelAction { get; set; }

    /// <summary>Whether the guess of this number finds it.</summary>
    public static bool calcResurrectChance(int guessCount)
    {
        var chance = 0;
        foreach (var entry in AppSettings.battle.batt_resurrect_guess_chance)
        {
            if (entry.Split(':') is not [var from, var percent] || !int.TryParse(from, out var first) || !int.TryParse(percent, out var now)) continue;
            if (first > guessCount) break;
            chance = now;
        }
        return Misc.isVarChance(chance);
    }

    public void show()
    {
        willFind = calcResurrectChance(AppData.profileData.profile.bt_inter_cnt + 1);
        (selectedIdx, winIdx) = (0, 0);
        foreach (var button in buyButtons) button.Node.Active = false;
        Node.Active = true;
        GuideController.Instance?.doGuide(BattleInteractive.GuideConfig, "reanimator_open");
    }

    public void onItemClick(int index)
    {
        if (selectedIdx > 0) return;
        selectedIdx = index;
        // It was decided before: the one beside it, or this one.
        winIdx = willFind ? index : 1 + (index + MiscChance.Random.Next(2)) % 3;
        for (var i = 0; i < containers.Count; i++)
        {
            (winItems[i].Active, loseItems[i].Active) = (i + 1 == winIdx, i + 1 != winIdx);
            buyButtons[i].setPrice(AppSettings.battle.batt_resurrect_price);
        }
        containers[index - 1].Trigger("push");
        AppData.profileData.profile.bt_inter_cnt++;
        NetworkController.Instance?.doBackgroundRequest("onResurrectGuess", "battle/reanim_ch_done");
    }

    public void onBuyResurrectClick() => NetworkController.Instance?.doRequest("onResurrectBuy", "battle/buy_reanimator",
        spendResources: BuyResourcesData.Of(AppSettings.battle.batt_resurrect_price));

    public void onCancelClick()
    {
        Node.Active = false;
        onCancelAction?.Invoke();
    }

    protected override void OnCreate()
    {
        this.Listen<AnimationEventParam>("battleEvent", happening =>
        {
            if (happening.name == "allowResurrect" && Node.Shown && happening.sender is { } capsule && Node.IsAbove(capsule)) Reveal();
        });
        this.ListenToAnswer("onResurrectBuy", answer =>
        {
            if (answer.Read<ResurrectBuyData>() is not { done: true } bought || winIdx == 0) return;
            if (!ItemScreen.Reveal(bought, "", "", onBuyDone, addValues: false)) onBuyDone();
        });
    }

    /// <summary>The capsule is open. If it was the wrong one, the right one shows what could have been.</summary>
    private void Reveal()
    {
        if (selectedIdx != winIdx)
        {
            if (buyButtons[winIdx - 1].Node.Active) return;
            buyButtons[winIdx - 1].Node.Active = true;
            containers[winIdx - 1].Trigger("open");
            return;
        }
        Node.Active = false;
        onResurrectAction?.Invoke();
    }

    private void onBuyDone()
    {
        if (!Exists) return;
        selectedIdx = winIdx;
        buyButtons[winIdx - 1].Node.Active = false;
        containers[winIdx - 1].Trigger("buy");
    }
}
