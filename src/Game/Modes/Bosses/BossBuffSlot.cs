using Engine.Art;

namespace Game;

/// <summary>A place for a buff of the player or of a boss. A tap tells what the buff does.</summary>
public class BossBuffSlot : Component
{
    private const int FewestPlaces = 7, MostPlaces = 9;

    public Image image = null!;
    public Node emptySign = null!;
    public Node countPad = null!;
    public Label countText = null!;

    /// <summary>Shows what the player has; there is always a place left for more, as long as the row has room.</summary>
    public static void FillBar(Node bar, Template slot, string my_buffs)
    {
        bar.DestroyChildren();
        var buffs = BossBattleData.Read(my_buffs).ToList();
        for (var i = 0; i < Math.Clamp(buffs.Count + 1, FewestPlaces, MostPlaces); i++)
            if (slot.Create<BossBuffSlot>(bar) is { } place)
                if (i < buffs.Count) place.ShowPlayerBuff(buffs[i].Keyword, buffs[i].Count);
                else place.Node.Name = "empty";
    }

    /// <summary>Shows a boss's buffs on his so many places.</summary>
    public static void FillBoss(Node bar, Template slot, string boss_buffs, int places)
    {
        bar.DestroyChildren();
        var buffs = boss_buffs.Split(';');
        for (var i = 0; i < places; i++)
            if (slot.Create<BossBuffSlot>(bar) is { } place && i < buffs.Length && buffs[i] != "")
                place.ShowBossBuff(buffs[i]);
    }

    private void ShowPlayerBuff(string keyword, int count) => Show("Player", keyword, count, Misc.getPlayerBuffValues(keyword, count));

    private void ShowBossBuff(string keyword) => Show("Boss", keyword, 1, [AppSettings.bossBattle.boss_buffs.GetValue<int>(keyword)]);

    private void Show(string side, string keyword, int count, int[] values)
    {
        Node.Name = keyword;
        image.Sprite = Assets.Sprite($"sprites/icons/Buffs/{side}/{keyword}");
        emptySign.Active = false;
        countPad.Active = count > 1;
        countText.Text = count.ToString();
        Node.Get<Button>()?.Click.Set(() => HintController.showBossBattleBuffHint(Node, side == "Boss", values));
    }
}
