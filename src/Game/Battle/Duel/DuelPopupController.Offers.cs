namespace Game;

/// <summary>What can be had before the fight: a weaker opponent, another one, or another attempt at a boss.</summary>
public partial class DuelPopupController
{
    public BuyButton opponentWeakingButton = null!;
    public ResourcesPanel resourcesPanel = null!;

    public Node rivalButton = null!;

    /// <summary>In place of Play when there is no attempt left.</summary>
    public Node buttonAds = null!;

    public void buyOpponentWeaking(Node sender)
    {
        if (arenaDuelData.batt_wopp_base == 0) OpponentWeakening.Buy(sender);
    }

    public void showAds(Node sender) =>
        AdsManager.ShowAds(() => networkController?.doRequest("adsAttemptData", "boss_battle/ads_attempt"), sender, "Boss battle attempt");

    /// <summary>In the arena the player needn't take the first one who comes.</summary>
    public void changeRival(Node sender) =>
        AdsManager.ShowAds(() => networkController?.doRequest("changeRivalData", "arena/change_rival"), sender, "Change rival");

    private void ShowPlayButton(bool hasAttempt) => (buttonPlay.Node.Active, buttonAds.Active) = (hasAttempt, !hasAttempt);

    private void updateOpponentWeakingButton()
    {
        OpponentWeakening.ShowOffer(opponentWeakingButton, arenaDuelData.batt_wopp_base);
        resourcesPanel.showCoins(arenaDuelData.batt_wopp_base >= 0);
    }

    private void OnWeakened(WeakingBuyData answer)
    {
        if (!answer.done) return;
        arenaDuelData.batt_wopp_base = 1;
        updateOpponentWeakingButton();
        ShowOpponentStats(WeakenedPercent);
    }

    private void OnOpponentChanged(ArenaDuelPlayer opponent)
    {
        if (arenaDuelData.players == null) return;
        arenaDuelData.players[1] = opponent;
        characterRight.DestroyChildren();
        ShowOpponent();
    }

    /// <summary>The fight begins when the player has seen what came with the attempt.</summary>
    private void OnAttempt(AdsAttemptData answer)
    {
        if (!answer.done) return;
        ShowPlayButton(hasAttempt: true);
        if (!ItemScreen.Reveal(answer, "", "", onDuelPlayClick, addValues: false)) onDuelPlayClick();
    }
}
