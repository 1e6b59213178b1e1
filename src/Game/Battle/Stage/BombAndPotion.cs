namespace Game;

/// <summary>Actions of the player in a fight: healing the hero, and throwing something at the opponent.</summary>
public partial class BattleInteractive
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

    /// <summary>The button that heals, then the one for bombs.</summary>
    public List<PlayerActionButton> playerActionButtons = [];

    /// <summary>Index 0 for the button's action, 1 for that of a bonus, as both may run at the same time.</summary>
    private readonly PlayerActionValues[] heals = [new(), new()], attacks = [new(), new()];

    /// <summary>By the type of a button's action: the number of parts in which it changes health.</summary>
    private readonly Dictionary<string, int> partCounts = [];

    /// <summary>The player has used a bomb or a potion in this fight.</summary>
    private bool hasActed;

    private bool HasActions => playerActionButtons.Count > 0 && IsInteractive && AppSettings.battle.batt_player_action_buttons;

    /// <param name="actionName">
    /// The action of a button or a bonus: "healing", "bomb", "bonus_healing" or "bonus_lightning".
    /// </param>
    /// <param name="level">Number of cells spent, from 1 to 3. Bonuses count as 2.</param>
    /// <param name="value">Amount of health; 0 to take it from the configuration.</param>
    private void doPlayerAction(string actionName, int level, float value)
    {
        if (IsFinished)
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
        var fighter = isHealing ? playerController_1 : playerController_2;
        var effect = fighter.doPlayerAction($"{actionName}_lvl{level}", template);
        effect?.Scale = 1 + ScalePerLevel * (level - 2);

        var health = value == 0 ? GetStrength(type, level) : (int)MathF.Round(value);
        var action = (isHealing ? heals : attacks)[isBonus ? 1 : 0];
        action.partsLeft = CountParts(effect);
        action.value = health / action.partsLeft * (isHealing ? 1 : -1);
    }

    private void EmptyOtherButtons(string usedType)
    {
        foreach (var button in playerActionButtons)
            if (button.actionType != usedType)
                button.ResetWithOther();
    }

    private static int CountParts(Node? effect) => effect?.FindBelow<PlayerActionSettings>()?.hitsCount ?? 1;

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
        var fighter = type == "healing" ? playerController_1 : playerController_2;
        var health = (int)MathF.Round(percents[level - 1] * (fighter.hpMax / 100f));
        var parts = partCounts.GetValueOrDefault(type, 1);
        return health / parts * parts;
    }

    /// <summary>Marks on the bomb's button how many cells would end the fight now.</summary>
    private void ShowCellsToWin()
    {
        var maxCells = AppSettings.battle.batt_player_actions_values.bomb.Length;
        var cells = 1;
        while (cells <= maxCells && GetStrength("bomb", cells) < playerController_2.hp)
            cells++;
        playerActionButtons.Find(static button => button.actionType == "bomb")?.cellsToWin = cells <= maxCells ? cells : 0;
    }

    private static bool IsBonus(AnimationEventParam animationEvent) => animationEvent.sender?.Name.Contains("bonus_") == true;

    private void ApplyHealPart(AnimationEventParam animationEvent) =>
        ApplyPart(heals[IsBonus(animationEvent) ? 1 : 0], playerController_1);

    private void ApplyAttackPart(AnimationEventParam animationEvent, BattleStep step)
    {
        var action = attacks[IsBonus(animationEvent) ? 1 : 0];
        if (!ApplyPart(action, playerController_2))
            return;
        playerController_2.Flash();
        playerController_2.Freeze(0.08f);
        Shake("Crit");
        if (action.partsLeft > 0 || playerController_2.hp > 0 || IsFinished)
            return;
        // The player's action has ended the fight, so both fighters stop what they are doing.
        KnockOut();
        playerController_1.stopAllAnimations();
        playerController_2.stopAllAnimations();
        allowEvents = false;
        Finish(step);
    }

    private static bool ApplyPart(PlayerActionValues action, PlayerController fighter)
    {
        if (action.partsLeft == 0)
            return false;
        action.partsLeft--;
        fighter.getPlayerActionDamage(action.value);
        return true;
    }

    private void SetUpActionButtons()
    {
        foreach (var button in playerActionButtons)
        {
            // The effect's layout has the number of parts.
            var effect = Layouts.Find("Battle/Actions/Player_" + button.actionType)?.Create();
            partCounts[button.actionType] = CountParts(effect);
            effect?.Destroy();
            var sign = button.actionType == "healing" ? "+" : "-";
            button.SetUp(cells => $"{sign}{GetStrength(button.actionType, cells)}");
            button.onClickAction = (type, cells) => doPlayerAction(type, cells, value: 0);
            button.onChargeAction = () => TryTeachButton(button);
        }
        ShowActionButtons(true);
        CancelActions();
        hasActed = false;
    }

    /// <summary>Effects that still run don't change health any more.</summary>
    private void CancelActions()
    {
        foreach (var action in heals.Concat(attacks))
            action.partsLeft = 0;
    }

    private void playActionButtons()
    {
        ShowActionButtons(true);
        playerActionButtons.ForEach(static button => button.play());
    }

    /// <summary>Also hides the buttons, as a fighter may soon lie where they are.</summary>
    private void stopActionButtons()
    {
        playerActionButtons.ForEach(static button => button.stopAndReset());
        ShowActionButtons(false);
    }

    private void ShowActionButtons(bool shown)
    {
        foreach (var button in playerActionButtons)
            button.Node.Active = shown && HasActions;
    }

    private void decActionButtonsCharge() => playerActionButtons.ForEach(static button => button.decChargeProgress());
}
