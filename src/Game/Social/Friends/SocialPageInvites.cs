namespace Game;

/// <summary>The rewards for inviting friends, one for each number of friends.</summary>
public class SocialPageInvites : Component
{
    private int invitedFriends;

    public Node prizes = null!;

    /// <summary>A reward before it is reached, when it can be taken, and after it was taken.</summary>
    public Template lockedPrize = null!, openPrize = null!, collectedPrize = null!;

    public Label totalText = null!;

    /// <summary>Hidden while the screen with the reward for an invited player is open.</summary>
    public Node[] animations = [];

    /// <param name="friends">Number of friends who have accepted the player's invitation.</param>
    /// <param name="collected">Numbers of the rewards that the player has taken, joined by ",".</param>
    public void Show(int friends, string collected)
    {
        invitedFriends = friends;
        totalText.Text = friends.ToString();
        var taken = collected.Split(',');
        var hasReward = false;
        prizes.DestroyChildren();
        for (var number = 1; number <= AppSettings.social2.social2_invitations_awards.Count; number++)
        {
            var prize = lockedPrize;
            if (friends >= number)
                prize = taken.Contains($"{number}") ? collectedPrize : openPrize;
            prize.Create<SocialAwardLi>(prizes)!.friendIdx = number;
            hasReward |= prize == openPrize;
        }
        IndicatorsManager.Instance?.setIndicatorState("friends", hasReward);
    }

    protected override void OnCreate()
    {
        this.Listen<DailyBonusItem>(SocialRequests.CollectInviteAward, answer => Show(invitedFriends, answer.invs_collected));
        this.Listen<PopupEventParam>("onPopupOpen", news =>
        {
            if (news.popup?.Name != SocialAwardPopup.Name)
                return;
            foreach (var animation in animations)
                animation.Active = news.state == PopupStates.Close;
        });
    }
}
