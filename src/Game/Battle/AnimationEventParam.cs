using Engine;
using Game.Ui;

namespace Game.Battle;

/// <summary>"battleEvent": an animation has reached a named point.</summary>
public class AnimationEventParam : ISimpleEventParam
{
    public string name = "";
    public string value_str = "";
    public float value_f;
    public int value;
    public int value_old;
    public object? obj;

    /// <summary>Whose animation it is.</summary>
    public Node? sender;
}
