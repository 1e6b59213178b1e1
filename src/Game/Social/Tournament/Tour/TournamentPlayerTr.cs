namespace Game;

/// <summary>A member of the tour's group. A tap shows the hero, the button begins a fight.</summary>
public class TournamentPlayerTr : PlaceRow
{
    private int id;

    public PlayerNamePanel playerNamePanel = null!;

    /// <summary>How many fights he has won.</summary>
    public Label winsText = null!;

    public Node buttonAttack = null!;

    /// <summary>The player has beaten him already.</summary>
    public Node beatenMark = null!;

    public void Show(TournamentDataItem member, int number)
    {
        (id, place) = (member.id, number.ToString());
        Node.Name = $"Player_{id}";
        (playerNamePanel.playerName, playerNamePanel.playerCountry) = (member.nick, member.country);
        playerNamePanel.showClan = member.cln_id > 0;
        if (member.cln_id > 0) (playerNamePanel.clanName, playerNamePanel.clanIcon!.iconData) = (member.cln_name, member.cln_icon);
        winsText.Text = member.wins.ToString();
        var isOpponent = id != AppData.myId && OwnTournament.TourLeft > 0;
        buttonAttack.Active = isOpponent && member.can_play;
        beatenMark.Active = isOpponent && !member.can_play;
        ownMark?.Active = id == AppData.myId;
    }

    public void onAttackClick() =>
        PopupManager.Instance.Open(PopupType.DUEL, new DuelOpenData { idPlayer = id, typeDuel = DuelOpenData.TypeDuel.tournament2 });

    public void showProfile() => Misc.showProfile(id);
}
