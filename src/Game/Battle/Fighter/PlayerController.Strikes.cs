using Engine.Animation;
using Engine.Effects;

namespace Game;

/// <summary>What a fighter does: its strikes with all that shines on them, its reactions, its end and its victory.</summary>
public partial class PlayerController
{
    /// <summary>What comes with every blow: each is made once, and then shown again.</summary>
    private readonly Dictionary<Template, Node> reusedEffects = [];

    private Node? currentTrailEffect, currentTransformEffect;

    /// <summary>Strikes by itself.</summary>
    /// <param name="transformEffect">What the strike calls up, seen from <see cref="setTransformActive"/> on.</param>
    /// <param name="trailEffect">What follows its weapon, seen from <see cref="setTrailActive"/> on.</param>
    public void attack(string name, Template? transformEffect, Template? trailEffect)
    {
        character.slot("transform_slot")?.DestroyChildren();
        currentTrailEffect = ShowEffect("weapon_effect_slot", trailEffect, "trailEffect");
        currentTransformEffect = CreateEffect("transform_slot", transformEffect, "transformEffect");
        currentTrailEffect?.Active = false;
        currentTransformEffect?.Active = false;
        if (name.Length > 0) PlayStrike(name);
    }

    /// <summary>Points at its opponent; the weapon from the sky does the rest.</summary>
    public void skyAttack(string name, Template? weapon, Template? effect)
    {
        character.slot("sky_attack_slot")?.DestroyChildren();
        if (CreateEffect("sky_attack_slot", weapon, "skyWeapon")?.Find("dron_container") is { } drone)
        {
            if (effect != null && drone.Find("dron_hit_slot") is { } hits) effect.Create(hits).Name = "skyWeaponEffect";
            if (drone.Below<Animator>() is { } animator)
            {
                animator.Strikes = AttackClips.Strikes;
                animator.Set("hit_" + name, true);
            }
        }
        if (name.Length > 0) PlayStrike(name);
    }

    /// <summary>Its pet strikes. Who hasn't brought it has to do so himself.</summary>
    public void petAttack(string name)
    {
        if (character.pet?.Get<Animator>() is not { } pet)
        {
            PlayStrike(name);
            return;
        }
        pet.Strikes = AttackClips.Strikes;
        pet.Set("hit_" + name, true);
    }

    /// <summary>Switched off, the trail runs out.</summary>
    public void setTrailActive(bool active)
    {
        if (currentTrailEffect is not { Exists: true } trail) return;
        if (active) trail.Active = true;
        foreach (var bow in trail.AllBelow<Swoosh>()) bow.Looping = active;
        foreach (var particles in trail.AllBelow<Particles>()) particles.Looping = active;
    }

    public void setTransformActive(bool active)
    {
        if (active) currentTransformEffect.IfExists()?.Active = true;
    }

    public void clearEffectsSlots()
    {
        character.slot("transform_slot")?.DestroyChildren();
        character.slot("sky_attack_slot")?.DestroyChildren();
        HideEffects("weapon_effect_slot");
    }

    /// <summary>Shows what the player does to this fighter, or shows it anew.</summary>
    public Node? doPlayerAction(string name, Template template)
    {
        if (character.slot("player_action_slot") is not { } place) return null;
        place.Child(name)?.Destroy();
        var effect = template.Create(place);
        effect.Name = name;
        return effect;
    }

    public void stopAllAnimations()
    {
        Anim?.Trigger("stopAll");
        stop(true);
        (needAttackPosition, attackPositionIsSet, needNewPosition, newPositionIsSet) = (false, true, false, true);
        clearEffectsSlots();
    }

    /// <summary>Blocks or dodges.</summary>
    public void doBlock(string name)
    {
        Anim?.Set("walk", 0);
        stop(false);
        SetPlaybackSpeed(Const.CHARACTER_DAMAGE_ANIMATION_SPEED);
        Anim?.Set("damage_" + name, true);
    }

    /// <summary>Staggers, falls or is whirled through the air.</summary>
    public void doFall(string name)
    {
        if (name.Length == 0 || Anim == null) return;
        Anim.Set("walk", 0);
        SetPlaybackSpeed(Const.CHARACTER_FALL_ANIMATION_SPEED);
        Anim.Set(name, true);
    }

    public void doDie()
    {
        dead = true;
        stop(true);
        needAttackPosition = needNewPosition = false;
        SetPlaybackSpeed(Const.CHARACTER_FALL_ANIMATION_SPEED);
        Anim?.Set("defeat", true);
    }

    public void doWin()
    {
        stop(true);
        needAttackPosition = needNewPosition = false;
        Anim?.Set("victory", true);
        character.pet?.Get<Animator>()?.Trigger("victory");
    }

    /// <summary>A fight that takes long makes angry.</summary>
    public void SetRage(bool on) => Anim?.Set("rage", on ? 1 : 0);

    public void doHeal() => Anim?.Set("lvl up", true);

    /// <summary>Something comes and gets it on its feet again.</summary>
    public void doResurrect(Template? drone)
    {
        character.slot("transform_slot")?.DestroyChildren();
        CreateEffect("transform_slot", drone, "resurrectDrone");
        Anim?.Trigger("resurrect");
    }

    public void resurrectDone()
    {
        character.slot("transform_slot")?.DestroyChildren();
        dead = false;
    }

    private void PlayStrike(string name)
    {
        SetPlaybackSpeed(Const.CHARACTER_HIT_ANIMATION_SPEED);
        Anim?.Set("hit_" + name, true);
    }

    /// <summary>The only one to be seen in its place.</summary>
    private Node? ShowEffect(string slot, Template? effect, string name)
    {
        HideEffects(slot);
        if (effect == null) return null;
        if (reusedEffects.TryGetValue(effect, out var mark) && mark.Exists)
        {
            (mark.Scale, mark.Active) = (1, true);
            return mark;
        }
        if (CreateEffect(slot, effect, name) is not { } made) return null;
        made.Get<DestroySelf>()?.hides = true;
        return reusedEffects[effect] = made;
    }

    private void HideEffects(string slot)
    {
        if (character.slot(slot) is not { } place) return;
        foreach (var mark in place.Children) mark.Active = false;
    }

    /// <summary>A copy of the effect in one of the model's places, if it has it.</summary>
    private Node? CreateEffect(string slot, Template? effect, string name)
    {
        if (effect == null || character.slot(slot) is not { } place) return null;
        var copy = effect.Create(place);
        copy.Name = name;
        return copy;
    }
}
