namespace Game;

/// <summary>What hits, when the animations say so: the hero, the player, and the bonuses.</summary>
public partial class MineBattle
{
    /// <summary>Where bonuses fall, by the side that their bot stood on.</summary>
    public Node bonusContainerLeft = null!;

    public Node bonusContainerRight = null!;
    public Node lightningContainer = null!;

    private Template? damageEffect;
    private double nextHitPlayerTime;

    private void OnBattleEvent(AnimationEventParam happening)
    {
        if (isAway) return;
        var fighter = happening.sender?.Above<PlayerController>();
        switch (happening.name)
        {
            case "attack" when fighter is { target: { dead: false } target }: Hit(target, fighter.inRage ? timelineData.gorvinRageDamage : timelineData.gorvinDamage); break;
            case "attack_hit" when fighter != null: Hit(fighter, Settings.mine_hit_player_attack); break;
            case "attackLightning": StrikeAll(); break;
            case "bonus" when fighter?.mineStepData is { bonus.Length: > 0 } step: DropBonus(fighter, step); break;
            case "dead" when fighter is { dead: true }: Remove(fighter); break;
            case "stones_closed": ChangeLevel(); break;
            case "stones_opened": levelChanges = false; break;
            case "cameraShake": shakeAnimation.Trigger(happening.value_str); break;
            case "playSound" when happening.value_str.Split('|')[0] is { Length: > 0 } sound: SoundManager.Instance?.Play(sound); break;
        }
    }

    /// <summary>Nothing ever hurts the hero.</summary>
    private void Hit(PlayerController victim, int damage)
    {
        if (victim == Hero || victim.dead) return;
        victim.getMineDamage(damage, damageEffect);
        victim.Flash(0.7f);
        if (victim.dead && victim.mineStepData is { level: > 0 }) shakeAnimation.Trigger("Crit");
    }

    private void HitByPlayer(PlayerController? bot)
    {
        if (bot is not { mineStepData: not null, dead: false } || Time.Now < nextHitPlayerTime) return;
        nextHitPlayerTime = Time.Now + Settings.mine_hit_player_delay;
        bot.character.attackHitPlayer();
        shakeAnimation.Trigger("Hit");
    }

    private void StrikeAll()
    {
        var victims = Bots.Where(static bot => bot is { dead: false, attackPositionIsSet: true }).ToList();
        if (victims.Count == 0 || AppSettings.mineBonus("lightning") is not { } lightning) return;
        shakeAnimation.Trigger("Crit");
        foreach (var bot in victims)
        {
            boltTemplate.Create(bot.Node);
            Hit(bot, (int)(lightning.value / victims.Count));
        }
    }

    private void Remove(PlayerController bot)
    {
        playerControllers.Remove(bot);
        bot.Node.Destroy();
        nextBotSpawnTime = Time.Now + Settings.mine_bots_spawn_after_die_delay;
        if (bot.mineStepData is not { level: > 0 }) return;
        (allowBotsSpawn, levelChanges) = (true, true);
        stonesAnimation.Trigger("close");
        EventManager.TriggerEvent("onMineBattleBossDead");
    }

    /// <summary>Behind the stones. After the last boss there is nothing to open them for.</summary>
    private void ChangeLevel()
    {
        if (timelineStep >= timelineData.timeline.Count)
        {
            levelChanges = false;
            return;
        }
        timelineData.currentLevel = MineTimeline.Level(timelineData);
        ShowLevel();
        stonesAnimation.Trigger("open");
    }

    private void DropBonus(PlayerController bot, MineBattleStepData step)
    {
        if (!Enum.TryParse<BonusItem.BONUS_TYPES>(step.bonus, out var kind))
        {
            Log.Error($"the mine can't have the bonus \"{step.bonus}\"");
            return;
        }
        var side = bot.direction > 0 ? bonusContainerLeft : bonusContainerRight;
        if (Layouts.Find("Modes/Mine/Battle/MineBonus")?.Create<MineBonus>(side) is not { } bonus) return;
        bonus.Node.Name = $"Bonus_{step.id}";
        bonus.Node.X = side.FromWorld(bot.Node.WorldPosition).X;
        bonus.SetUp(kind, step.bonusValue);
    }

    /// <summary>Resources come with the award.</summary>
    private void TakeBonus(BonusCollectedEventParam taken)
    {
        var kind = (BonusItem.BONUS_TYPES)taken.bonusType;
        if (AppSettings.mineBonus(kind.ToString()) is not { } bonus) return;
        if (kind == BonusItem.BONUS_TYPES.lightning) Layouts.Find("Modes/Mine/Battle/Lightning")?.Create(lightningContainer);
        if (kind != BonusItem.BONUS_TYPES.rage) return;
        // Over its time the rage deals as much more as its value says.
        timelineData.gorvinRageDamage = timelineData.gorvinDamage + (int)MathF.Round(bonus.value / (bonus.time / Settings.mine_gorvin_attack_rage_delay));
        Hero.setRageMode(bonus.time);
    }
}
