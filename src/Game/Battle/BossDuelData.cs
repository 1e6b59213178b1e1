namespace Game.Battle;

/// <summary>How an enemy's model stands on the screen before a duel.</summary>
public class BossDuelData
{
    public float scale = 1;
    public float offsetX;
    public float offsetY;
}
