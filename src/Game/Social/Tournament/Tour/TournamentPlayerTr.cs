namespace Game;

/// <summary>A member of the tour. A tap shows the player's hero, the button starts a fight.</summary>
public class TournamentPlayerTr : RankRow
{
    private int id;

    public PlayerNamePanel playerNamePanel = null!;

    /// <summary>Number of fights that the member has won in this tour.</summary>
    public Label winsText = null!;

    public Node buttonAttack = null!;

    /// <summary>Marks members whom the player has already beaten.</summary>
    public Node beatenMark = null!;

    public void Show(TournamentDataItem member, int rank)
    {
        (id, place) = (member.id, rank.ToString());
        Node.Name = $"Player_{id}";
        (playerNamePanel.playerName, playerNamePanel.playerCountry) = (member.nick, member.country);
        playerNamePanel.showClan = member.cln_id > 0;
        if (member.cln_id > 0)
            (playerNamePanel.clanName, playerNamePanel.clanIcon!.iconData) = (member.cln_name, member.cln_icon);
        winsText.Text = member.wins.ToString();
        var isOpponent = id != AppData.myId && OwnTournament.TourSecondsLeft > 0;
        buttonAttack.Active = isOpponent && member.can_play;
        beatenMark.Active = isOpponent && !member.can_play;
        ownMark?.Active = id == AppData.myId;
    }

    public void onAttackClick() =>
        PopupManager.Instance.Open(PopupType.DUEL, new DuelOpenData { idPlayer = id, typeDuel = DuelOpenData.TypeDuel.tournament2 });

    public void showProfile() => Misc.showProfile(id);
}
