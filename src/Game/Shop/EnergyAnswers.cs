namespace Game;

internal static class EnergyAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["updateMyEnergy"] = static answer =>
            EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = answer.Read<UpdateEnergyData>().energy }),
        ["refillEnergy"] = static answer =>
        {
            // Before the reveal, which may cover the energy screen.
            LastFight.Repeat();
            // Also sends "updateEnergy", which updates all screens that show energy.
            ItemScreen.Reveal(answer.Read<EnergyBuyData>(), "Energy", "Award", statSpendDescr: "Refill");
            SoundManager.Instance?.Play("Refill");
        },
    };
}
