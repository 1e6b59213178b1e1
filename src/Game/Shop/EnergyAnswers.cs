namespace Game;

internal static class EnergyAnswers
{
    public static readonly Dictionary<string, Action<NetworkDataParam>> Table = new()
    {
        ["updateMyEnergy"] = static answer =>
            EventManager.TriggerEvent("updateEnergy", new TopBarEventParam { energy = answer.Read<UpdateEnergyData>().energy }),
    };
}
