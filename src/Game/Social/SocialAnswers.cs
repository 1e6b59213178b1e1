namespace Game;

/// <summary>The answers about friends, leaderboards and the tournament that are heard while other screens are open.</summary>
internal static class SocialAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["checkDeepLinkData"] = static answer =>
        {
            if (answer.Read<DynamicLinkCheckData>().done) IndicatorsManager.Instance?.setIndicatorState("social", true);
        },
        ["inviteFriendData"] = static answer => ShareInvitation(answer.Read<InviteFriendData>()),
        ["topDailyCheck"] = static answer =>
        {
            if (answer.Read<TopDailyUpdateData>().top_daily is { } daily) EventHolder<TopDailyData>.Send(daily);
        },
        ["refreshTournamentData"] = static answer => answer.Send<Tournament2Data>(static data => Refresh(data, isPopup: true)),
        ["refreshTournamentData_main"] = static answer => answer.Send<Tournament2Data>(static data => Refresh(data, isPopup: false)),
    };

    private static void Refresh(Tournament2Data data, bool isPopup)
    {
        data.isPopup = isPopup;
        var known = AppData.profileData.tournament;
        (known.exp_time, known.exp_start, known.place, known.wins) = (data.exp_time, (int)Time.Real, data.place, data.wins);
    }

    /// <summary>The player sends the invitation himself, with whatever he writes to his friends.</summary>
    private static void ShareInvitation(InviteFriendData invitation)
    {
        if (invitation.uuid.Length == 0) return;
        var text = JsonLocalization.Localize("Social.Message." + Misc.UppercaseFirst(invitation.key));
        Device.Clipboard = $"{text} {FireBase.getDynamicLink(invitation.uuid)}";
        HintsController.Instance?.show(JsonLocalization.Localize("Hint.Invitation_copied"));
    }
}
