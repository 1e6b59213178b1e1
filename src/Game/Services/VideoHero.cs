namespace Game;

/// <summary>The player's own hero as an actor, in all that he wears, standing on the node's origin.</summary>
public class VideoHero : Component
{
    private readonly Character hero = new();

    protected override void OnCreate()
    {
        var player = AppData.profileData;
        hero.DownloadTask(player.profile.skin, Node, 1, player.player_params.slots, PetSlotTypes.none, player.skins);
        hero.anim?.Event.Add(SoundManager.PlayCue);
    }
}
