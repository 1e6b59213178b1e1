using Engine.Art;

namespace Game;

/// <summary>
/// The progress of a battle in the mine, from top to bottom: a section for each level, with the boss at its end. The more
/// health the bots of a level have, the longer is its section.
/// </summary>
public class MineProgressBar : Component
{
    public Node checkPointsContainer = null!;
    public Template progressTile = null!;

    /// <summary>The time left in the battle.</summary>
    public Label timeText = null!;

    private readonly List<MineProgressTile> progressTiles = [];
    private MineBattleData mineBattleData = new();
    private int bossIdx, shownSeconds = -1;

    protected override void OnCreate()
    {
        this.Listen<MineBattleEventParam>("onMineBattleDataChanged", change => Draw(change.mineBattleData));
        this.Listen("onMineBattleBossDead", _ =>
        {
            if (bossIdx < progressTiles.Count)
                progressTiles[bossIdx].completed = true;
            bossIdx++;
        });
    }

    protected override void OnUpdate()
    {
        if (mineBattleData.timeLeft == shownSeconds)
            return;
        shownSeconds = mineBattleData.timeLeft;
        timeText.Text = Misc.timeToString2(Math.Max(0, shownSeconds));
        ShowProgress();
    }

    private void Draw(MineBattleData data)
    {
        mineBattleData = data;
        shownSeconds = -1;
        bossIdx = data.bossesKilled;

        checkPointsContainer.DestroyChildren();
        progressTiles.Clear();
        var bosses = data.timeline.FindAll(static step => step.level > 0);
        var height = checkPointsContainer.Height;
        var top = 0f;
        for (var i = 0; i < data.bossHpPoints.Count; i++)
        {
            if (progressTile.Create<MineProgressTile>(checkPointsContainer) is not { } tile)
                continue;
            var length = height * data.bossHpPoints[i] / Math.Max(1, data.simpleBotsTotalHP);
            tile.Node.Name = $"Point_{i}";
            tile.Node.Top = top;
            tile.Node.Height = length;
            top += length;
            // Each boss is drawn above the start of the next section.
            tile.Node.Z = i;
            tile.Show(bosses[i].skin, data.bossHpPoints[i], isDone: i < bossIdx);
            progressTiles.Add(tile);
        }
    }

    /// <summary>Shows the progress since the last boss.</summary>
    private void ShowProgress()
    {
        if (bossIdx >= progressTiles.Count)
            return;
        var data = mineBattleData;
        var before = data.bossHpPoints.Take(bossIdx).Sum() + data.bossesHp.Take(bossIdx).Sum();
        progressTiles[bossIdx].value = Math.Max(0, data.battleTime - data.timeLeft - before);
    }
}

/// <summary>A level's section of the bar.</summary>
public class MineProgressTile : ProgressBarSimple
{
    public SelectableButton checkPoint = null!;

    /// <summary>True if the boss is dead.</summary>
    public bool completed { get => checkPoint.selected; set => checkPoint.selected = value; }

    public void Show(string boss, int points, bool isDone)
    {
        checkPoint.image?.Sprite = Assets.Sprite("sprites/Avatars/" + boss);
        maxValue = points;
        value = isDone ? points : 0;
        completed = isDone;
    }
}
