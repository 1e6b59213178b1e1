using Engine.Animation;

namespace Game;

/// <summary>One of the hero's slots: the cell of what he wears there, and the socket of its rune.</summary>
public class HeroSlot : Component
{
    public string slot = "";
    public ItemSlot cell = null!;

    /// <summary>Chosen while there is a rune in it.</summary>
    public SelectableButton rune = null!;

    /// <summary>The rune in it.</summary>
    public RuneItemData? worn { get; set; }

    /// <summary>Draws the eye to what is new here.</summary>
    public void PlayPop() => Node.Get<Animator>()?.Play("pop");
}
