using Engine.Animation;

namespace Game;

/// <summary>The professor's cannon with the parts built so far. The newest one drops into place.</summary>
public class Gun_parts : Component
{
    /// <summary>Number of parts built so far.</summary>
    public int currentLevel = 4;

    public int totalLevels = 6;

    protected override void OnStart()
    {
        for (var n = 1; n <= totalLevels; n++)
        {
            ShowPart("detail" + n, n);
            ShowPart("check" + n, n);
        }
        ShowPart("detail1_front", 1);
    }

    private void ShowPart(string name, int level)
    {
        if (Node.Find(name) is not { } part)
            return;
        part.Active = currentLevel >= level;
        if (currentLevel == level)
            part.Add(new Animator { Clips = "interface", Opening = "land" });
    }
}
