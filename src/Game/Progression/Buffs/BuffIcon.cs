namespace Game;

/// <summary>A power of a hero as a small picture. A tap tells what it does.</summary>
public class BuffIcon : Component
{
    public Image image = null!;

    /// <summary>Seen from the second level on.</summary>
    public Node buffCount = null!;

    public Label countText = null!;

    /// <summary>A picture for each power of a hero's text that exists, the first so many of them.</summary>
    /// <returns>How many powers the text has.</returns>
    public static int Fill(Node list, Template template, string amp_data, int most = int.MaxValue)
    {
        list.DestroyChildren();
        var entries = amp_data.Split(',', StringSplitOptions.RemoveEmptyEntries);
        foreach (var entry in entries.Take(most))
            if (Misc.ampLevel(entry) is { } power && Misc.getAmpData(power.id) is { } amp)
                template.Create<BuffIcon>(list)?.Show(amp, power.level);
        return entries.Length;
    }

    private void Show(SettingsAmplificationsItem amp, int level)
    {
        Node.Name = amp.keyword;
        image.Sprite = Misc.GetAmplificationSprite(amp.keyword);
        buffCount.Active = level > 1;
        countText.Text = level.ToString();
        Node.Get<Button>()?.Click.Set(() => HintController.showHint(Misc.getAmplificationText(amp, level), Node));
    }
}
