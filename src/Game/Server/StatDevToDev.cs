using Game.Core;

namespace Game.Server;

/// <summary>Reports to the analytics service. Test play isn't reported, and without a service nothing is.</summary>
public static class StatDevToDev
{
    /// <summary>Sends an event with its parameters.</summary>
    public static Action<string, IReadOnlyDictionary<string, object>>? Service { get; set; }

    public static void resourcesSpent(string name, int value, string popup, string descr) =>
        CustomEvent(name, new() { ["value"] = value, ["popup"] = popup, ["descr"] = descr });

    public static void CustomEvent(string name, Dictionary<string, object> customParams)
    {
        if (!Const.is_dev) Service?.Invoke(name, customParams);
    }
}
