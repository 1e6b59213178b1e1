namespace Game;

/// <summary>Who comes next, and where he stands.</summary>
public partial class MineBattle
{
    /// <summary>So far beyond the edge of the window they begin, in units of the stage.</summary>
    private const float Behind = 160;

    /// <summary>The field of a battle that goes on is being filled: all stand where they belong at once.</summary>
    private bool battleRestored;

    /// <summary>Nobody disturbs a boss.</summary>
    private bool allowBotsSpawn = true;

    private double nextBotSpawnTime;
    private int timelineStep;

    /// <summary>False if the battle is over, or somebody was passed over.</summary>
    private bool Spawn()
    {
        var most = Settings.mine_bots_in_screen + 1;
        if (playerControllers.Count >= most || nextBotSpawnTime > Math.Floor(Time.Now) || !allowBotsSpawn) return true;
        if (timelineStep >= timelineData.timeline.Count)
        {
            if (playerControllers.Count > 1) return true;
            battleFinish();
            return false;
        }
        var step = timelineData.timeline[timelineStep];
        if (step.hp <= 0)
        {
            timelineStep++;
            return false;
        }
        var isBoss = step.level > 0;
        if (!isBoss || playerControllers.Count < 2)
        {
            timelineStep++;
            AddBot(step);
            allowBotsSpawn = !isBoss;
        }
        if (isBoss || playerControllers.Count >= most) EndRestore();
        nextBotSpawnTime = battleRestored ? 0 : Time.Now + Settings.mine_bots_spawn_after_die_delay;
        return true;
    }

    private void EndRestore()
    {
        battleRestored = false;
        setBattleReady();
    }

    /// <summary>The player's own hero, dressed for the mine.</summary>
    private void AddHero()
    {
        var data = AppData.profileData;
        var slots = Json.Read<SlotsData>(Json.Write(data.player_params.slots ?? new()))!;
        (slots.helmet, slots.weapon) = (["helmet_mine"], ["weapon_mine"]);
        Add("Gorvin", data.profile.skin, slots, MineConfig.botItem("gorvin_mine"), Settings.mine_gorvin_attack_delay).Node.Z = -50;
    }

    private void AddBot(MineBattleStepData step)
    {
        // They come from the side that has fewer, to the first line there that is free.
        var direction = Bots.Count(static bot => bot.direction < 0) > Bots.Count(static bot => bot.direction > 0) ? 1 : -1;
        var lines = Settings.mine_bots_position_offset;
        var line = Enumerable.Range(0, lines.Length).FirstOrDefault(free => !Bots.Any(bot => bot.direction == direction && bot.positionLine == free));
        var place = line < lines.Length ? lines[line] : new();
        var settings = MineConfig.botItem(step.skin);

        var bot = Add($"Bot_{step.id}", step.skin, null, settings, Settings.mine_bot_attack_delay, step);
        (bot.positionLine, bot.Node.Y) = (line, place.y * 100);
        var edge = playersContainer.FromWorld(Scenes.Root.ToWorld(new(Scenes.Root.Width / 2, 0))).X;
        bot.Node.X = -direction * (edge + Behind);
        bot.setTarget(Hero);
        bot.walkToAttackDistance((settings?.attackDistance ?? 1) / scaleKoef + place.x, setImmediately: battleRestored);
        botTemplate.Create<MineBotBar>(bot.Node)?.Show(bot);
        bot.character.prepareHitPlayerSlot(hitPlayerTemplate);

        foreach (var (order, other) in Bots.OrderByDescending(static other => other.Node.Y).Index()) other.Node.Z = -order - 1;
    }

    private PlayerController Add(string name, string skin, SlotsData? slots, MineBotItem? settings, float interval, MineBattleStepData? step = null)
    {
        var fighter = playerContainerTemplate.Create<PlayerController>(playersContainer)!;
        fighter.Node.Name = name;
        (fighter.hintsContainer, fighter.floor) = (hintsContainer, 0);
        fighter.SetPlayerParamsTask(new() { skin = skin, slots = slots, bot_name = step == null ? null : "Bot." + skin, hp = Math.Max(step?.hp ?? 0, step?.hpMax ?? 0) }, "mine");
        fighter.hpInit();
        if (step != null) fighter.hpChange(step.hp - fighter.hpMax);
        (fighter.mineStepData, fighter.characterSettings, fighter.attackInterval) = (step, settings, interval);
        playerControllers.Add(fighter);
        return fighter;
    }
}
