using System.Security.Cryptography;
using Engine.Animation;

namespace Game;

/// <summary>A fight that the game has played itself: the server has to hear how it ended before it pays.</summary>
public partial class BattleFinalPopup
{
    /// <summary>The server can't open the seal.</summary>
    private const int WrongKey = 402;

    /// <summary>It knows no such fight, and never will.</summary>
    private const int UnknownFight = 400;

    /// <summary>Holds the three nodes below, one of which is shown at a time.</summary>
    public Node card = null!;

    /// <summary>Seen while the result is under way.</summary>
    public Node reporting = null!;

    /// <summary>Seen when it hasn't arrived: what is wrong, and what can be done.</summary>
    public Node trouble = null!;

    public Label troubleText = null!;
    public Button buttonRetry = null!;
    public Button buttonLeave = null!;

    /// <summary>What there is to see when all is well.</summary>
    public Node result = null!;

    private bool isReported;
    private bool isUnknownFight;

    public void onRetryClick() => SendResult();

    /// <summary>What can still be reported is kept for the next start.</summary>
    public void onLeaveClick()
    {
        if (isUnknownFight) FightReport.Delete();
        else FightReport.Save(opened!);
        ReturnToMain();
    }

    private void SendResult()
    {
        string seal;
        try
        {
            seal = FightReport.CreateFinalData(opened!).Seal(Const.EC_HASH);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            OnResultRefused(WrongKey);
            return;
        }
        ShowState(reporting);
        // How it stands with it is told here, so nothing else needs to tell it.
        networkController?.doBackgroundRequest("onBattleFin", "battle/battle_fin", new() { ["result"] = seal });
    }

    private void OnResultAccepted(BattleData answer)
    {
        if (isReported) return;
        isReported = true;
        FightReport.Delete();
        battleData.rewards = answer.rewards;
        needUpdate = true;
        // The awards wait until the player has seen his tokens.
        if (answer.tokens_add < 1 || !ItemScreen.Reveal(new BattleBonusData { tokens_add = answer.tokens_add }, battleData.gameType ?? "", "Award")) updateData();
    }

    private void OnResultRefused(int error)
    {
        isUnknownFight = error == UnknownFight;
        var isKept = isUnknownFight || FightReport.Save(opened!);
        troubleText.Text = JsonLocalization.Localize(error switch
        {
            _ when !isKept => "Popup.Final.Err_not_kept",
            WrongKey => "Popup.Final.Err_key",
            UnknownFight => "Popup.Final.Err_unknown",
            _ => "Popup.Final.Err_lost",
        });
        buttonRetry.Node.Active = !isUnknownFight;
        ShowState(trouble);
    }

    /// <summary>One of the three: the report is under way, it has failed, or the result; none before all of them.</summary>
    private void ShowState(Node? state)
    {
        card.Active = false;
        foreach (var other in new[] { reporting, trouble, result }) other.Active = other == state;
        // The answer usually comes at once. Only a longer wait is worth a card, which would otherwise just flash.
        card.Get<Animator>()!.Opening = state == reporting ? "patience" : "";
        card.Active = state != null;
    }
}
