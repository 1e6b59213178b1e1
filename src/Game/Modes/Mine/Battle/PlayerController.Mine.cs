using Engine.Animation;

namespace Game;

/// <summary>A fighter of the mine. He strikes whenever he is ready, with one attack of his sequence after the other.</summary>
public partial class PlayerController
{
    /// <summary>As far an arm reaches, in world units.</summary>
    private const float OwnReach = 1.5f;

    /// <summary>In the mine each attack hits once, and as far as the opponent stands.</summary>
    private readonly Dictionary<string, Strike> mineStrikes = [];

    private string[] hitSequence = [];
    private int nextHit;
    private double lastAttack, rageEnd;

    /// <summary>Seconds between his attacks.</summary>
    public float attackInterval;

    /// <summary>Its place in the battle's timeline, whose health it is; the hero has none.</summary>
    public MineBattleStepData? mineStepData;

    /// <summary>Which of the lines around the hero it stands on.</summary>
    public int positionLine;

    public bool inRage => Time.Now < rageEnd;

    /// <summary>Draws the order of its attacks.</summary>
    public MineBotItem? characterSettings
    {
        set
        {
            hitSequence = [.. (value?.hits ?? []).SelectMany(static hit => Enumerable.Repeat("hit_" + hit.name, hit.count))];
            MiscChance.Random.Shuffle(hitSequence);
        }
    }

    /// <summary>Strikes faster and harder for a while.</summary>
    public void setRageMode(float seconds)
    {
        rageEnd = Time.Now + seconds;
        SetRage(true);
    }

    /// <summary>Strikes, if it is time to.</summary>
    public void mineAttack()
    {
        var settings = AppSettings.gems;
        if (!inRage && rageEnd > 0)
        {
            rageEnd = 0;
            SetRage(false);
        }
        if (target is not { Exists: true, dead: false } || hitSequence.Length == 0 || Anim == null) return;
        if (Time.Now - lastAttack < (inRage ? settings.mine_gorvin_attack_rage_delay : attackInterval)) return;
        lastAttack = Time.Now;
        var hit = hitSequence[nextHit++ % hitSequence.Length];
        mineStrikes[hit] = new Strike(1, MathF.Max(0, Gap - OwnReach) * WorldUnit);
        Anim.Strikes = mineStrikes;
        SetPlaybackSpeed(Const.CHARACTER_HIT_ANIMATION_SPEED * (inRage ? settings.mine_gorvin_attack_rage_animation_speed : 1));
        Anim.Set(hit, true);
    }

    /// <summary>Takes health away, never more than there is, and falls or staggers.</summary>
    public void getMineDamage(int damage, Template? effect)
    {
        if (dead || mineStepData is not { } step) return;
        damage = Math.Min(damage, hp);
        hpChange(-damage);
        step.hp = hp;
        ShowEffect("impact_slot", effect, "damageEffect");
        if (damage > 0) ReportHealthChange(new() { damage = -damage, damageScaleKoef = AppSettings.gems.mine_damage_on_screen_koef, actions = [] });
        if (hp > 0)
        {
            doFall("damage_take");
            return;
        }
        step.dead = true;
        doDie();
    }
}
