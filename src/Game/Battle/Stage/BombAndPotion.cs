namespace Game;

/// <summary>
/// The player's actions in a fight: a potion that heals the hero, and a bomb that hurts the opponent. Bonuses that do the same
/// use the same effects.
/// </summary>
internal sealed class BombAndPotion(BattleInteractive fight, FightCamera camera)
{
    /// <summary>A running change of health, in several equal parts. The effect's animation reports each one.</summary>
    private sealed class PlayerActionValues
    {
        /// <summary>Change of health by each part.</summary>
        public int value;

        public int partsLeft;
    }

    /// <summary>Change of an effect's scale with each level. Level 2 has scale 1.</summary>
    private const float ScalePerLevel = 0.2f;

    /// <summary>Index 0 for the button's action, 1 for that of a bonus, as both may run at the same time.</summary>
    private readonly PlayerActionValues[] heals = [new(), new()], attacks = [new(), new()];

    /// <summary>By the type of a button's action: the number of parts in which it changes health.</summary>
    private readonly Dictionary<string, int> partCounts = [];

    /// <summary>The player has used a bomb or a potion in this fight.</summary>
    private bool hasActed;

    /// <summary>The player could have used a bomb or a potion in this fight, but hasn't.</summary>
    public bool IsForgotten => HasButtons && !hasActed;

    public List<PlayerActionButton> Buttons => fight.playerActionButtons;

    private bool HasButtons => Buttons.Count > 0 && fight.IsInteractive && AppSettings.battle.batt_player_action_buttons;

    /// <summary>Prepares the buttons for a new fight.</summary>
    /// <param name="onCharge">Runs when the number of a button's full cells has changed.</param>
    public void SetUp(Action<PlayerActionButton> onCharge)
    {
        foreach (var button in Buttons)
        {
            // The effect's layout has the number of parts.
            var effect = Layouts.Find("Battle/Actions/Player_" + button.actionType)?.Create();
            partCounts[button.actionType] = CountParts(effect);
            effect?.Destroy();
            var sign = button.actionType == "healing" ? "+" : "-";
            button.SetUp(cells => $"{sign}{GetStrength(button.actionType, cells)}");
            button.onClickAction = (type, cells) => Use(type, cells, value: 0);
            button.onChargeAction = () => onCharge(button);
        }
        ShowButtons(true);
        CancelEffects();
        hasActed = false;
    }

    /// <summary>Lets the buttons charge.</summary>
    public void StartButtons()
    {
        ShowButtons(true);
        Buttons.ForEach(static button => button.play());
    }

    /// <summary>Also hides the buttons, as a fighter may soon lie where they are.</summary>
    public void StopButtons()
    {
        Buttons.ForEach(static button => button.stopAndReset());
        ShowButtons(false);
    }

    /// <summary>A critical hit on the hero takes charge away.</summary>
    public void ReduceCharge() => Buttons.ForEach(static button => button.decChargeProgress());

    /// <summary>Shows on the buttons how much health their actions change.</summary>
    public void ShowStrengths() => Buttons.ForEach(static button => button.strengthsPanel.Active = true);

    /// <summary>Marks on the bomb's button how many cells would end the fight now.</summary>
    public void ShowCellsToWin()
    {
        var maxCells = AppSettings.battle.batt_player_actions_values.bomb.Length;
        var cells = 1;
        while (cells <= maxCells && GetStrength("bomb", cells) < fight.playerController_2.hp)
            cells++;
        Buttons.Find(static button => button.actionType == "bomb")?.cellsToWin = cells <= maxCells ? cells : 0;
    }

    /// <summary>True if the hero has lost at least as much health as the potion gives now.</summary>
    public bool IsPotionNeeded(int cells)
    {
        var hero = fight.playerController_1;
        return hero.hpMax - hero.hp >= GetStrength("healing", cells);
    }

    /// <param name="actionName">
    /// The action of a button or a bonus: "healing", "bomb", "bonus_healing" or "bonus_lightning".
    /// </param>
    /// <param name="level">Number of cells spent, from 1 to 3. Bonuses count as 2.</param>
    /// <param name="value">Amount of health; 0 to take it from the configuration.</param>
    public void Use(string actionName, int level, float value)
    {
        if (fight.IsFinished)
            return;
        var isBonus = actionName.StartsWith("bonus_");
        var type = actionName.Replace("bonus_", "");
        if (!isBonus)
        {
            hasActed = true;
            EmptyOtherButtons(type);
        }
        if (Layouts.Find($"Battle/Actions/{(isBonus ? "Bonus" : "Player")}_{type}") is not { } template)
            return;

        var isHealing = type == "healing";
        var effect = GetTarget(type).doPlayerAction($"{actionName}_lvl{level}", template);
        effect?.Scale = 1 + ScalePerLevel * (level - 2);

        var health = value == 0 ? GetStrength(type, level) : (int)MathF.Round(value);
        var action = (isHealing ? heals : attacks)[isBonus ? 1 : 0];
        action.partsLeft = CountParts(effect);
        action.value = health / action.partsLeft * (isHealing ? 1 : -1);
    }

    /// <summary>Prepares the hero's revival: its animation sends the event "heal" once.</summary>
    public void PrepareRevival(int health) => (heals[0].partsLeft, heals[0].value) = (1, health);

    /// <summary>Handles an event of a healing effect: the hero gets a part of the health.</summary>
    public void ApplyHealPart(AnimationEventParam animationEvent) =>
        ApplyPart(heals[IsBonus(animationEvent) ? 1 : 0], fight.playerController_1);

    /// <summary>Handles an event of a bomb or a bonus that hurts the opponent. The last part may end the fight.</summary>
    public void ApplyAttackPart(AnimationEventParam animationEvent)
    {
        var action = attacks[IsBonus(animationEvent) ? 1 : 0];
        var opponent = fight.playerController_2;
        if (!ApplyPart(action, opponent))
            return;
        opponent.Flash();
        opponent.Freeze(0.08f);
        camera.Shake("Crit");
        if (action.partsLeft == 0 && opponent.hp <= 0)
            fight.EndByPlayer();
    }

    /// <summary>Effects that still run don't change health any more.</summary>
    public void CancelEffects()
    {
        foreach (var action in heals.Concat(attacks))
            action.partsLeft = 0;
    }

    private static bool ApplyPart(PlayerActionValues action, PlayerController fighter)
    {
        if (action.partsLeft == 0)
            return false;
        action.partsLeft--;
        fighter.getPlayerActionDamage(action.value);
        return true;
    }

    private static bool IsBonus(AnimationEventParam animationEvent) => animationEvent.sender?.Name.Contains("bonus_") == true;

    private static int CountParts(Node? effect) => effect?.FindBelow<PlayerActionSettings>()?.hitsCount ?? 1;

    /// <summary>The fighter whose health an action changes.</summary>
    private PlayerController GetTarget(string type) => type == "healing" ? fight.playerController_1 : fight.playerController_2;

    /// <summary>Health that an action gives or takes: the sum of its parts, each of which is cut to a whole number.</summary>
    private int GetStrength(string type, int level)
    {
        var strengths = AppSettings.battle.batt_player_actions_values;
        var percents = type switch
        {
            "healing" => strengths.healing,
            "bomb" => strengths.bomb,
            _ => strengths.lightning,
        };
        var health = (int)MathF.Round(percents[level - 1] * (GetTarget(type).hpMax / 100f));
        var parts = partCounts.GetValueOrDefault(type, 1);
        return health / parts * parts;
    }

    private void EmptyOtherButtons(string usedType)
    {
        foreach (var button in Buttons)
            if (button.actionType != usedType)
                button.ResetWithOther();
    }

    private void ShowButtons(bool shown)
    {
        foreach (var button in Buttons)
            button.Node.Active = shown && HasButtons;
    }
}
