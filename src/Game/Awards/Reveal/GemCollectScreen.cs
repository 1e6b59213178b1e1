namespace Game;

/// <summary>Two gems have been merged: into a rarer one, or to the harm of both.</summary>
public class GemCollectScreen : ItemCollectScreen
{
    public Image firstGemSprite = null!;
    public Image secondGemSprite = null!;

    /// <summary>What became of each of the two when it has failed.</summary>
    public List<GemLoss> gemsFail = [];

    // Nothing shines for a failure.

    public override string StageRarity => HasFailed ? "" : base.StageRarity;

    public override bool IsRare => !HasFailed;

    protected override string Sound => HasFailed ? "Recycle" : base.Sound;

    private bool HasFailed => gemsFail.Count > 0;

    /// <param name="gem">What both were.</param>
    public void SetMergedGem(GemItemData gem, GemItemData resultGem)
    {
        firstGemSprite.Sprite = secondGemSprite.Sprite = Misc.GetGemSprite(gem);
        SetGem(resultGem);
        foreach (var loss in gemsFail) loss.Show(gem, resultGem);
    }
}

/// <summary>How much a gem has lost.</summary>
public class GemLoss : Component
{
    public Label? failLevelText;
    public Label? sublevelText;
    public Image? keywordImage;
    public Label? percentText;
    public Label? percentFailText;

    public void Show(GemItemData before, GemItemData after)
    {
        failLevelText?.Text = JsonLocalization.Localize("ItemScreen.Label_level", after.level);
        sublevelText?.Text = $"({after.level - before.level})";
        keywordImage?.Sprite = Misc.GetStatSprite(before.keyword);
        percentText?.Text = Percent(before);
        percentFailText?.Text = Percent(after);

        static string Percent(GemItemData gem) => Misc.percentText(AppSettings.gems.GetSkillPercent(gem));
    }
}
