namespace Game;

/// <summary>A whole set of skins, shown on the player's own hero.</summary>
public class SkinOutfit : Component
{
    private readonly Character character = new();

    public Box ground = null!;

    /// <summary>The area that the figure is fitted into.</summary>
    public Node stage = null!;

    public Node figure = null!;
    public Label nameText = null!;
    public Node dayPad = null!;
    public Label dayText = null!;
    public Node ownedSign = null!;

    public void Show(SkinSet set, CharacterData hero, string model)
    {
        var skins = new[] { "armor", "weapon", "shield" }.Select(part => new CharacterItemData { slottype = part, keyword = set.Keyword }).ToList();
        character.DownloadTask(model, figure, 1, new(), PetSlotTypes.none, skins);
        var owned = hero.skins.Exists(skin => skin.slottype == "armor" && skin.keyword == set.Keyword);
        ground.Fill = Layouts.Color(set.Rarity);
        nameText.Text = Misc.GetSkinName(skins[0]);
        (ownedSign.Active, dayPad.Active) = (owned, !owned);
        dayText.Text = JsonLocalization.Localize("Popup.DailyBonus.Label_day", set.Day);
    }

    protected override void OnUpdate() => character.Fit(figure, stage.Width, stage.Height);
}
