using Game.Hero;

namespace Game.Social;

public class TournamentTopData
{
    public List<SocialPlayerItem>? list;
    public string winner_skin = "gorvin";
    public SlotsData? winner_slots;
}
