using Engine.Animation;

namespace Game;

/// <summary>Plays a comic until its animation ends or the player has had enough.</summary>
public class IntroPopup : Popup
{
    /// <summary>How fast it runs to the next picture.</summary>
    private const float Haste = 10;

    public Button skipButton = null!;

    /// <summary>Where the comic is placed.</summary>
    public Node page = null!;

    private Node? introPopup;

    /// <summary>The comic is announced instead.</summary>
    protected override bool IsAnnounced => false;

    public override void OnLoad()
    {
        this.Listen<AnimationEventParam>("battleEvent", battleEvent);
        var name = popupData?.Get<IntroOpenData>()?.prefab ?? "";
        introPopup = Layouts.Find("Guide/" + name)?.Create(page);
        if (introPopup == null)
        {
            popupData?.FailLoad();
            return;
        }
        introPopup.Name = "IntroPopup_" + name;
        // The comic is about the hero that the player has chosen.
        introPopup.Find("Hero")?.Add(new Model { Drawing = "models/" + AppData.profileData.profile.skin }).Node.Get<Animator>()?.Trigger("victory");
        Announce(PopupStates.Show);
        CompleteLoad();
    }

    /// <summary>Who has read a picture doesn't want to wait for the next one.</summary>
    public void Hurry() => introPopup?.Get<Animator>()?.Speed = Haste;

    /// <summary>Ends the comic.</summary>
    public void Skip()
    {
        if (introPopup == null) return;
        Announce(PopupStates.Close);
        introPopup.Destroy();
        introPopup = null;
        GuideController.Instance?.setGuideDone();
        GuideController.Instance?.doNextGuideStep(GetPopupConfig());
        Close();
    }

    /// <summary>It may have been a slip.</summary>
    public override bool GoBack() => Open(PopupType.SKIP_INTRO) != null;

    public void ShowButton(bool state) => skipButton.Interactable = state;

    protected override void OnDestroy()
    {
        if (introPopup != null) Announce(PopupStates.Close);
    }

    private void battleEvent(AnimationEventParam happening)
    {
        if (happening.name == "animationFinish") Skip();
        else if (happening.name == "picture") introPopup?.Get<Animator>()?.Speed = 1;
    }

    private new void Announce(PopupStates state) =>
        EventManager.TriggerEvent("onPopupOpen", new PopupEventParam { state = state, popup = introPopup });
}

public class IntroOpenData(string prefab) : OpenDataPopup
{
    /// <summary>The comic's layout.</summary>
    public string prefab = prefab;
}
