using Engine.Animation;

namespace Game;

/// <summary>A slot of the hero: the cell of the worn item, and the socket of its rune.</summary>
public class HeroSlot : Component
{
    public string slot = "";
    public ItemSlot cell = null!;

    /// <summary>Selected while there is a rune in the socket.</summary>
    public SelectableButton rune = null!;

    public void PlayPop() => Node.Get<Animator>()?.Play("pop");
}
