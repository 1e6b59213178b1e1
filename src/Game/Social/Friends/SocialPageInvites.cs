namespace Game;

/// <summary>A ladder of prizes for friends who have come by the player's invitation.</summary>
public class SocialPageInvites : Component
{
    private int _invitations;
    private string _collected = "";

    public Node prizes = null!;

    /// <summary>Too few friends have come for it, it can be taken, or it was.</summary>
    public Template lockedPrize = null!, openPrize = null!, collectedPrize = null!;

    public Label totalText = null!;

    /// <summary>They rest while the award for having come by an invitation is shown.</summary>
    public Node[] animations = [];

    /// <summary>How many friends have come.</summary>
    public int invitations
    {
        get => _invitations;
        set
        {
            _invitations = value;
            totalText.Text = value.ToString();
        }
    }

    /// <summary>The prizes that the player has, by their numbers, joined by ",".</summary>
    public string collected
    {
        get => _collected;
        set
        {
            _collected = value;
            Show();
        }
    }

    protected override void OnCreate()
    {
        this.ListenToAnswer("collectInviteAward", answer => collected = answer.Read<DailyBonusItem>().invs_collected);
        this.Listen<PopupEventParam>("onPopupOpen", news =>
        {
            if (news.popup?.Name != SocialAwardPopup.Name) return;
            foreach (var animation in animations) animation.Active = news.state == PopupStates.Close;
        });
    }

    private void Show()
    {
        var (taken, hasPrize) = (collected.Split(','), false);
        prizes.DestroyChildren();
        for (var number = 1; number <= AppSettings.social2.social2_invitations_awards.Count; number++)
        {
            var isOpen = invitations >= number && !taken.Contains($"{number}");
            var prize = invitations < number ? lockedPrize : isOpen ? openPrize : collectedPrize;
            prize.Create<SocialAwardLi>(prizes)!.friendIdx = number;
            hasPrize |= isOpen;
        }
        IndicatorsManager.Instance?.setIndicatorState("friends", hasPrize);
    }
}
