namespace Game;

/// <summary>The knock-out, the winner's moment, and what comes after the fight.</summary>
public partial class BattleInteractive
{
    /// <summary>The answer to a purchase of premium during the fight, whose awards are seen after it.</summary>
    private string premiumBuffer = "";

    /// <summary>The hero has had his second life.</summary>
    private bool resurrected;

    /// <summary>Both may fall at once, and then the player has won.</summary>
    private bool IsWon => playerController_2.hp <= 0;

    private PlayerController Loser => IsWon ? playerController_2 : playerController_1;

    private PlayerController Winner => IsWon ? playerController_1 : playerController_2;

    /// <summary>The last blow falls.</summary>
    private void KnockOut()
    {
        if (koSlot.Active) return;
        stopActionButtons();
        koSlot.Active = true;
        UpdateTimeScale();
        playerController_1.setFinalAnimation(true);
        playerController_2.setFinalAnimation(true);
        SoundManager.Instance?.Play("Hint_knockout");
        EventManager.TriggerEvent("onGameKnockOut");
    }

    /// <summary>He has got up again: they fight on as before.</summary>
    private void EndKnockOut()
    {
        koSlot.Active = fightSlot.Active = false;
        Shake("Calm");
        playerController_1.setFinalAnimation(false);
        playerController_2.setFinalAnimation(false);
        UpdateTimeScale();
        if (!finished) playActionButtons();
    }

    private void Finish(BattleStep step)
    {
        if (finished) return;
        finished = true;
        CancelActions();
        step.readyToAttack = 1;
        actionExpire = Time.Now + 2;
        Loser.doDie();
    }

    private BattleFinalOpenData GetResult(bool win) =>
        new(win, (win ? playerController_1 : playerController_2).hp, battleData, battleProcessor.battleHash);

    private async Task showCharacterWinAnimation(Steps steps)
    {
        await steps.Seconds(1.2);
        player.doWin();
        Shake("Win");
        battleStepData?.state = 2;
        actionExpire = Time.Now + Const.SHOW_FINAL_DELAY;
    }

    private void OnPremiumBought(NetworkDataParam answer)
    {
        premiumBuffer = answer.dataBuffer;
        battleData.premium = answer.Read<ShopBuyData>().premium_exp;
        setFastMode(true, showHint: false);
    }

    protected virtual void showBattleDonePopup(bool win)
    {
        EndKnockOut();
        if (!win && IsInteractive && !resurrected && resurrectPanel != null && (battleData.revived || Misc.isVarChance(AppSettings.battle.batt_resurrect_chance)))
        {
            resurrectPanel.onResurrectAction = doResurrectAnimation;
            resurrectPanel.onCancelAction = () => doFinalAnimations(false);
            if (battleData.revived) doResurrectAnimation();
            else resurrectPanel.show();
            // The camera turns to him.
            playerController_1.initialized = playerController_2.initialized = true;
            return;
        }
        playerController_1.clearDebuffs();
        playerController_2.clearDebuffs();
        doFinalAnimations(win);
    }

    /// <summary>First what the fight has brought beside its rewards, then the result. By then the stage is gone.</summary>
    private void doFinalAnimations(bool win)
    {
        EndPauses();
        SoundManager.Instance?.stopMusic();
        var result = GetResult(win);
        void ShowResult() => PopupManager.Instance.Open(win ? PopupType.WIN : PopupType.LOSE, result);

        var bought = Json.Read<ShopBuyData>(premiumBuffer);
        bought?.tokens_add += battleData.tokens_add;
        var awards = bought != null
            ? ItemScreen.CollectAllAwards(bought, "Shop", "Premium", ShowResult)
            : ItemScreen.CollectAllAwards(battleData, battleData.gameType ?? "", "Award", ShowResult);
        PopupManager.Instance.OpenTogether(() =>
        {
            if (awards != null) PopupManager.Instance.OpenPreload(PopupType.ITEM_SCREEN, awards);
            else ShowResult();
            PopupManager.Instance.ClosePopup(PopupType.BATTLE_INTERACTIVE);
        });
    }
}
