namespace Game;

public partial class BattleInteractive
{
    public ResurrectPanel? resurrectPanel;
    private void doResurrectAnimation() { }
    private bool isGuide = false;
    private void Continue() { }
}
public class ResurrectPanel : Component
{
    public Action? onResurrectAction, onCancelAction;
    public void show() { }
}
