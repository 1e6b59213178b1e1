using Game.Core;

namespace Game.Ui.Guide;

/// <summary>
/// A screen that carries out steps of the guide itself, as its target is no plain button: a level on a map, a button of a
/// running battle. It lets the player do nothing else, and calls <see cref="GuideController.setGuideDone"/> in the end.
/// </summary>
public interface IGuidedScreen
{
    /// <summary>Begins a step, known by its <see cref="SettingsGuideItem.path"/>. False if there is nothing to point at.</summary>
    bool startGuide(SettingsGuideItem step);
}
