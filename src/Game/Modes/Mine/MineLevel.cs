using Engine.Art;

namespace Game;

/// <summary>A gallery of the mine, with the boss who waits at its end.</summary>
public class MineLevel : Component
{
    private const float BossSize = 0.26f, HeroSize = 0.3f;

    private readonly Character boss = new(), hero = new();

    public Image gallery = null!;
    public Node place = null!;
    public Node heroPlace = null!;
    public Label nameText = null!;

    public void Show(int number, string skin)
    {
        gallery.Sprite = Assets.Sprite($"backgrounds/Mine{number}_bg");
        nameText.Text = JsonLocalization.Localize("Bot." + skin);
        boss.DownloadTask(skin, place, BossSize, null, PetSlotTypes.none);
        // He looks at whoever comes.
        boss.character?.ScaleX = -BossSize;
        if (number > 1) return;
        var player = AppData.profileData;
        hero.DownloadTask(player.profile.skin, heroPlace, HeroSize, player.player_params.slots, PetSlotTypes.none, player.skins);
    }
}
