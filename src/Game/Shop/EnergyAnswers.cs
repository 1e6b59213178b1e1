namespace Game;

internal static class EnergyAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["updateMyEnergy"] = static answer =>
            EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = answer.Read<UpdateEnergyData>().energy }),
        // Reveal also sends "updateEnergy", which updates all screens that show energy.
        ["refillEnergy"] = static answer =>
        {
            ItemScreen.Reveal(answer.Read<EnergyBuyData>(), "Energy", "Award", statSpendDescr: "Refill");
            SoundManager.Instance?.Play("Refill");
            BattleAnswers.RepeatFight();
        },
    };
}
