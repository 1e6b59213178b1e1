using Engine;
using Game.Ui;

namespace Game.Battle;

/// <summary>"debuffsChange": the turns left of a fighter's debuff, 0 when it ends.</summary>
public class DebuffEventParam : ISimpleEventParam
{
    public string name = "";
    public string debuffName = "";
    public int count;
    public Node? target;
}
