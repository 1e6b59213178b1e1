using Engine.Animation;

namespace Game;

/// <summary>
/// The picture of a dialog that has just closed, on its way out. For the game the dialog is gone: this takes no tap, and
/// nobody waits for it.
/// </summary>
public class Leaving : Component
{
    public Node dark = null!;
    public Afterimage dialog = null!;

    private PopupType kind;

    /// <summary>To be called while the dialog still stands.</summary>
    public static void Show(PopupLoadData entry)
    {
        if (entry is not { Config.isFullScreen: false, popup: { } popup, Frame: { IsShown: true, Parent: { } layer } frame }) return;
        if (Layouts.Find("Screens/Leaving")?.Create<Leaving>(layer) is not { } leaving) return;
        leaving.Node.Index = frame.Index;
        leaving.kind = entry.Config.popupType;
        leaving.dialog.Take(popup.Node);
        leaving.dark.Active = popup.isDarkening;
        // What fills the window can only fade.
        if (!popup.isDarkening) leaving.Node.Get<Animator>()?.Play("fade");
    }

    /// <summary>By now what comes after the dialog is there.</summary>
    protected override void OnStart()
    {
        if (PopupManager.Instance.GetPopup(kind) is { Node.IsShown: true }) Node.Destroy();
        else if (PopupScenaData.Instance is { } scene && scene.containers.Exists(static layer => layer.Child("Darkening") is { IsShown: true })) dark.Active = false;
    }
}
