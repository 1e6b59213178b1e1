using System.Numerics;
using Engine;

namespace RandomPlay;

/// <summary>Finds a screen that takes the player's taps though he can't see it, or that doesn't belong to what he sees.</summary>
internal static class VisibilityCheck
{
    /// <summary>Every dialog is larger. Some pixels also change because images are still getting sharper.</summary>
    private const int MinPixels = 10_000;

    public static IEnumerable<Finding> FindHidden()
    {
        var screen = Pointer.Find(Vector2.Zero)?.Node.FindAbove<Popup>();
        if (screen is null or MainPopup)
            yield break;
        if (CountPixels(screen.Node) < MinPixels)
            yield return new("invisible screen takes taps", $"{screen} above {PlayedGame.VisibleScreens}");
        // Null if the guide's screen has closed meanwhile, which the player has seen.
        if (screen is CharDialog { parentPopupData.popupType: var below } professor
            && PopupManager.Instance.GetDataPopup(below) is { popup: not { Node.IsShown: true } })
            yield return new("guide is above another screen", PlayedGame.VisibleScreens, professor.dialogText.Text);
    }

    /// <summary>Number of pixels that look different without this node.</summary>
    private static int CountPixels(Node node)
    {
        var (opacity, screen) = (node.Opacity, ScreenPixels.Draw());
        node.Opacity = 0;
        var without = ScreenPixels.Draw();
        node.Opacity = opacity;
        return screen.Zip(without).Count(static pixel => pixel.First != pixel.Second);
    }
}
