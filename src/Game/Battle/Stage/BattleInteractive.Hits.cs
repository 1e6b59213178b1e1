using Engine.Bodies;

namespace Game;

/// <summary>Handles the events of the fighters' animations: hits, reactions and movements.</summary>
public partial class BattleInteractive
{
    /// <summary>False when a player's action has ended the fight: strikes that still run don't land any more.</summary>
    private bool allowEvents = true;

    private void onBattleEvent(AnimationEventParam animationEvent)
    {
        if (animationEvent.name == "resurrected")
            ContinueFight();
        else if (animationEvent.name == "heal" && allowEvents)
            ApplyHealPart(animationEvent);
        if (battleStepData is not { } step)
            return;
        // These events come just before the first hit, when the strike's own effect has to appear.
        if (animationEvent.name is "allowBlock" or "allowDodge" && allowEvents)
            player.setTransformActive(true);
        var (number, avoids) = (animationEvent.value_f, HasFlag(step, "block") || HasFlag(step, "dodge"));
        switch (animationEvent.name)
        {
            case "attack" when allowEvents:
                LandHit(step);
                // The hit may have made healing useful enough to be taught.
                playerActionButtons.ForEach(TryTeachButton);
                break;
            case "attackBomb" or "attackElectric":
                ApplyAttackPart(animationEvent, step);
                break;
            case "allowBlock" when allowEvents && HasFlag(step, "block"):
                AwaitReaction(step);
                target.doBlock("block");
                target.bringToFront();
                player.sendToBack();
                break;
            case "allowDodge" when allowEvents && HasFlag(step, "dodge"):
                AwaitReaction(step);
                target.doBlock("dodge");
                break;
            case "readyToAttack":
                step.readyToAttack--;
                target.sendToBack();
                break;
            case "animationFinish":
                step.animationFinished = true;
                player.clearEffectsSlots();
                if (actionExpire <= Time.Now)
                    actionExpire = Time.Now + 0.1;
                allowEvents = true;
                break;

            case "moveForward" when allowEvents:
                Move(player, fighter => fighter.runForward(number));
                break;
            case "moveForwardTarget" when allowEvents:
                Move(target, fighter => fighter.runForward(number));
                break;
            case "moveBack" when allowEvents:
                Move(player, fighter => fighter.runBack(number));
                break;
            case "moveBackTarget" when allowEvents:
                Move(target, fighter => fighter.runBack(number));
                break;
            case "walkBack" when allowEvents:
                Move(player, fighter => fighter.walkBack(number));
                break;
            case "walkBackTarget" when allowEvents:
                Move(target, fighter => fighter.walkBack(number));
                break;
            case "walkForwardTarget" when allowEvents:
                Move(target, fighter => fighter.walkForward(number));
                break;
            case "stop":
                player.stop(false);
                break;
            case "stopTarget":
                target.stop(false);
                break;

            case "trailStart" when allowEvents:
                player.setTrailActive(true);
                break;
            case "trailStop":
                player.setTrailActive(false);
                break;
            case "transformStart" when allowEvents:
                player.setTransformActive(true);
                break;
            case "transformStop":
                player.setTransformActive(false);
                break;
            case "takeTargetControl" when allowEvents && !avoids:
                GrabTarget();
                break;
            case "freeTargetControl" when !avoids:
                ReleaseTarget();
                break;
            case "cameraShake":
                Shake(animationEvent.value_str);
                break;
            case "playSound":
                PlayHitSound(animationEvent.value_str, step);
                break;
        }

        static void Move(PlayerController fighter, Action<PlayerController> go)
        {
            fighter.stop(false);
            go(fighter);
        }
    }

    private static bool HasFlag(BattleStep step, string flag) => step.type is [_, var flags, ..] && flags.Split(',').Contains(flag);

    /// <summary>"crit", or "crit:1" with the number of the fall; null if the hit isn't critical.</summary>
    private static string? FindCritFlag(BattleStep step) => step.type is [_, var flags, ..] ? flags.Split(',').FirstOrDefault(static flag => flag.Contains("crit")) : null;

    /// <summary>Lets the next step wait until the reaction's animation reports "readyToAttack".</summary>
    private void AwaitReaction(BattleStep step)
    {
        if (!finished)
            step.readyToAttack++;
    }

    private void LandHit(BattleStep step)
    {
        var (dodged, blocked, crit) = (HasFlag(step, "dodge"), HasFlag(step, "block"), FindCritFlag(step));
        var avoided = dodged || blocked;
        if (step.damage is { } damage && step.hitIdx < damage.Length)
        {
            var (hit, first) = (step.hitIdx, step.hitIdx == 0);
            // A player's action may have taken health since the last hit.
            step.finalHit |= IsDeadly(step);
            target.getDamage(damage[hit], 0, step, dodged ? null : FindEffect(damageEffects, ElementOf(step)), false, first);
            if (step.hp!.Count > 1)
                player.getDamage(step.damageReflect![hit], step.damageVampire![hit], step, null, true, first);
            if (first && crit != null && !avoided && target == playerController_1)
                decActionButtonsCharge();
            ShowImpact(step, dodged, blocked, crit != null);
            if (step.finalHit)
                KnockOut();
        }
        step.hitIdx++;
        var more = step.hitIdx < step.hitsCount;
        if (!avoided && (more || !step.finalHit))
        {
            if (!more && crit != null)
            {
                AwaitReaction(step);
                target.doFall(crit.Split(':') is [_, var number] && int.TryParse(number, out var fall) ? Config.getCritAnimation(fall) : Config.getRandomCritAnimation());
            }
            else
            {
                target.doFall("damage_take");
            }
        }
        if (more)
            return;
        if (player.hp > 0 && target.hp > 0)
            EndStrike(step);
        else if (TryReplaceHero())
            step.readyToAttack = 0;
        else if (player.allowDie && target.allowDie && battleData.allowDie)
        {
            if (IsDeadly(step))
                KnockOut();
            Finish(step);
        }
    }

    /// <summary>
    /// True if the remaining hits of the step, with what they reflect and drain, leave one of the fighters without health.
    /// </summary>
    protected virtual bool IsDeadly(BattleStep step)
    {
        return target.hp + Left(step.damage) <= 0 || player.hp + Left(step.damageReflect) + Left(step.damageVampire) <= 0;

        int Left(int[]? hits) => hits?.Skip(step.hitIdx).Sum() ?? 0;
    }

    /// <summary>Lets another fighter take the place of a hero who has fallen. False if there is none.</summary>
    protected virtual bool TryReplaceHero() => false;

    /// <summary>
    /// Runs after a strike that both have survived: applies the attacker's debuffs, counts down all, and adds a new one.
    /// </summary>
    private void EndStrike(BattleStep step)
    {
        // Healing has saved the fighter that was expected to fall.
        if (step.finalHit)
            EndKnockOut();
        if (step.debuff.Length > 0)
        {
            actionExpire = Time.Now + 2;
            var burning = player;
            Run(steps => burning.doDebuffDamage(steps, step.debuff, () =>
            {
                KnockOut();
                Finish(step);
            }));
        }
        player.decDebuffs(false);
        target.decDebuffs(true);
        if (step.skill is [_, { Length: > 0 } debuff, ..] && debuff.Split(':') is [var element, var turns] && int.TryParse(turns, out var hits))
            target.addDebuff(element, hits, FindEffect(debuffEffects, element));
    }

    /// <summary>The attacker holds the target and moves it along.</summary>
    private void GrabTarget()
    {
        if (player.character.slot("controlling_slot") is not { } hands)
            return;
        target.stop(true);
        target.Node.Get<Body>()?.Kind = BodyKind.Kinematic;
        target.Node.MoveTo(hands);
    }

    private void ReleaseTarget()
    {
        if (target.Node.Parent == playersContainer)
            return;
        target.Node.MoveTo(playersContainer);
        target.Node.Get<Body>()?.Kind = BodyKind.Dynamic;
        target.Node.Rotation = 0;
    }

    /// <summary>
    /// A blocked hit sounds like a block, and a dodged one makes no sound, unless "|override" follows the sound's name.
    /// </summary>
    private static void PlayHitSound(string soundName, BattleStep step)
    {
        var parts = soundName.Split('|');
        var sound = parts[0] == "Hit_Tornado" ? $"{parts[0]}_{ElementOf(step)}" : parts[0];
        var (blocked, dodged) = (HasFlag(step, "block"), HasFlag(step, "dodge"));
        if (!parts.Contains("override") && sound.Split('_')[0] is "Hit" or "Damage")
            sound = blocked ? "Block" : dodged ? "" : sound;
        if (sound == "Block" && !blocked)
            return;
        if (sound.Length > 0)
            SoundManager.Instance?.Play(sound);
    }
}
