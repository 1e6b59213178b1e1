namespace Game;

/// <summary>The icon of a hero's power. A tap explains the power.</summary>
public class BuffIcon : Component
{
    public Image image = null!;

    /// <summary>Shown from level 2 on.</summary>
    public Node buffCount = null!;

    public Label countText = null!;

    /// <summary>Shows an icon for each known power.</summary>
    /// <param name="amp_data">The hero's powers and their levels; see <see cref="Misc.AmpLevel"/>.</param>
    /// <param name="maxCount">The largest number of icons.</param>
    /// <returns>The number of powers in the text, including unknown ones and those beyond <paramref name="maxCount"/>.</returns>
    public static int Fill(Node list, Template template, string amp_data, int maxCount = int.MaxValue)
    {
        list.DestroyChildren();
        var entries = amp_data.Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (var entry in entries.Take(maxCount))
            if (Misc.AmpLevel(entry) is { } power && Misc.getAmpData(power.id) is { } amp)
                template.Create<BuffIcon>(list)?.Show(amp, power.level);
        return entries.Length;
    }

    private void Show(SettingsAmplificationsItem amp, int level)
    {
        Node.Name = amp.keyword;
        image.Sprite = Misc.GetAmplificationSprite(amp.keyword);
        buffCount.Active = level > 1;
        countText.Text = level.ToString();
        Node.Get<Button>()?.Click.ReplaceAll(() => HintController.showHint(Misc.GetAmplificationText(amp, level), Node));
    }
}
