namespace Game;

/// <summary>The battle goes on while nobody looks: then its time passes, and takes those who come first.</summary>
public partial class MineBattle
{
    /// <summary>Not more is lost when the game ends without a word.</summary>
    private const double SaveEvery = 20;

    private double nextSave, leftAt;
    private bool isAway;

    /// <summary>The window was hidden, or is back.</summary>
    protected override void OnPause(bool paused)
    {
        if (paused) Leave();
        else Return();
    }

    // Another screen covers this one, or it ends.

    protected override void OnDisable() => Leave();

    protected override void OnEnable() => Return();

    /// <summary>Begins a battle that was never played, or goes on with the one that was.</summary>
    private void InitBattleData()
    {
        var settings = LocalStorageController.settings;
        var isNew = mineData.timeleft == Settings.mine_battle_time * 60;
        // What is left of an old battle must not come back in this one.
        if (isNew) settings.Delete("MineBattle");
        timelineData = (isNew ? null : Json.Read<MineBattleData>(settings.GetText("MineBattle"))) is { timeline.Count: > 0 } kept
            ? kept
            : MineTimeline.Create(Settings, Settings.mine_battle_time * 60, mineData.bonus, MiscChance.Random);
        timelineData.timeLeft = mineData.timeleft;
        if (isNew)
        {
            ShowLevel();
            EventManager.TriggerEvent("onMineBattleDataChanged", new MineBattleEventParam { mineBattleData = timelineData });
            setBattleReady();
        }
        else
        {
            GoOn();
        }
        Save();
    }

    /// <summary>Brings the battle to the time that is left, and fills the field anew.</summary>
    private void GoOn()
    {
        foreach (var bot in Bots) bot.Node.Destroy();
        playerControllers.RemoveRange(1, playerControllers.Count - 1);
        timelineStep = MineTimeline.Cut(timelineData);
        if (timelineData.timeLeft <= 0)
        {
            battleFinish();
            return;
        }
        // A boss may have died meanwhile, or the stones were falling.
        (battleRestored, allowBotsSpawn, levelChanges, nextBotSpawnTime) = (true, true, false, 0);
        stonesAnimation.Play("opened");
        ShowLevel();
        EventManager.TriggerEvent("onMineBattleDataChanged", new MineBattleEventParam { mineBattleData = timelineData });
    }

    private void Leave()
    {
        if (!battleStarted || isAway) return;
        (isAway, leftAt) = (true, Time.Real);
        Save();
    }

    private void Return()
    {
        if (!isAway) return;
        isAway = false;
        // The game's own clock: nobody wins time by setting the computer's.
        timelineData.timeLeft -= (int)Math.Round(Time.Real - leftAt);
        GoOn();
    }

    private void Save()
    {
        var (settings, left) = (LocalStorageController.settings, timelineData.timeLeft);
        nextSave = Time.Real + SaveEvery;
        if (left <= 0)
        {
            settings.Delete("MineBattle");
        }
        else
        {
            timelineData.exitTime = DateTime.Now.Ticks / TimeSpan.TicksPerSecond;
            settings.Set("MineBattle", Json.Write(timelineData));
            NetworkController.Instance?.doBackgroundRequest("saveMineBattleLeftTime", "mine/finish", new() { ["timeleft"] = left.ToString() }, subject: "mine");
        }
        var known = AppData.profileData.mine;
        (known.timeleft, known.exp_start) = (Math.Max(0, left), (int)Time.Real);
    }
}

/// <summary>"onMineBattleDataChanged": a battle begins, or goes on after a pause.</summary>
public class MineBattleEventParam : ISimpleEventParam
{
    public MineBattleData mineBattleData = new();
}
