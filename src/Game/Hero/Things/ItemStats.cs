using System.Globalization;

namespace Game;

/// <summary>The extra stats of an item as rows, in the order of <see cref="CharacterExtVars"/>. A tap explains one.</summary>
public class ItemStats : Component
{
    /// <summary>Has an "Icon" and a "Value".</summary>
    public Template? statRow;

    public void Show(CharacterItemData item)
    {
        Node.DestroyChildren();
        if (item.ext_vars.vars is not { } vars) return;
        var stats = item.ext_vars.sortedVars = Misc.sortExtVars(vars);
        foreach (var stat in Fields.Of<CharacterExtVars>())
        {
            var value = (float)stat.Get(stats)!;
            if (value == 0 || statRow?.Create(Node) is not { } row) continue;
            // Its name is what the tooltip goes by.
            row.Name = stat.Name == "debuff" ? $"debuff_{item.skill.effect}" : stat.Name;
            row.Child<Image>("Icon")?.Sprite = Misc.getStatSprite(stat.Name);
            row.Child<Label>("Value")?.Text = value.ToString(CultureInfo.InvariantCulture) + "%";
            row.Get<Button>()?.Click.Set(() => HintController.showStatHint(row));
        }
    }
}
