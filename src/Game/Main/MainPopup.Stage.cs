using Engine.Animation;
using Engine.Art;

namespace Game;

/// <summary>The hero, and the location of the campaign behind him.</summary>
public partial class MainPopup
{
    /// <summary>Width of the window, in units, from which the hero stands in the middle.</summary>
    private const float WideWindow = 1180;

    /// <summary>Units by which the pet flies lower in narrower windows, so that the buttons don't cover it.</summary>
    private const float PetLowering = 250;

    /// <summary>Everything behind the buttons.</summary>
    public Node stage = null!;

    public Node mainBgTransform = null!;

    /// <summary>Parent of the hero, at his feet.</summary>
    public Node characterPanel = null!;

    public Image campaignBossImage = null!;
    public Label campaignLocationText = null!;

    private readonly HeroGestures gestures = new();
    private Character? character;

    /// <summary>The pet's usual height, once there is a pet.</summary>
    private float? petHeight;

    private string background = "";

    /// <summary>Puts on new items in empty slots, as the server does.</summary>
    public void checkNewWearedItems(Chest chest)
    {
        foreach (var item in chest.chest_items ?? [])
        {
            var worn = Slots.GetValue<List<string>>(item.slottype);
            if (worn is null or [] || (worn[0].Length == 0 && profile.level >= item.level_wmin)) OwnHero.Wear(item);
        }
        ShowHero();
    }

    public void OnClickHero()
    {
        gestures.PlayNextTrick(character?.anim);
        OnClickButtonCharacter();
    }

    protected override void OnUpdate()
    {
        gestures.Update(character?.anim);
        // In narrow windows the stage moves to the left, or the buttons on the right would cover the hero's feet.
        var shift = Math.Min(0, (Scenes.Root.Width - WideWindow) / 5);
        (stage.Left, stage.Right) = (shift, -shift);
        if (character?.slot("pet_slot_UI") is { } petSlot) petSlot.Y = (petHeight ??= petSlot.Y) - (shift < 0 ? PetLowering : 0);
        arriving.Active = Node.Get<Animator>() is { State.Length: > 0 };
    }

    private static SlotsData Slots => AppData.profileData.player_params.slots ??= new SlotsData();

    private void ShowHero()
    {
        if (profile.skin.Length == 0) return;
        character ??= new Character();
        character.DownloadTask(profile.skin, characterPanel, 1, Slots, PetSlotTypes.ui, AppData.profileData.skins);
        character.anim?.Event.ReplaceAll(SoundManager.PlayCue);
        gestures.ScheduleIdleGesture();
    }

    /// <summary>
    /// Shows the next level of the campaign: its location as background and on the button, and the next boss beside it.
    /// </summary>
    private void ShowCampaign()
    {
        var levels = profile.timemachine != 0 ? AppSettings.campaignList.items_tm : AppSettings.campaignList.items;
        var ahead = levels.Where(static level => level.id.StartsWith('C')).Where(level => int.Parse(level.id.AsSpan(1)) > profile.cam_id).ToList();
        var finished = profile.cam_id >= Const.MAX_CAMPAIGN_LEVEL;

        var boss = finished ? "boss_alien" : ahead.Find(static level => level.boss)?.skin;
        if (boss != null) campaignBossImage.Sprite = Assets.Sprite("sprites/Avatars/" + boss);

        var location = Misc.UppercaseFirst(ahead.FirstOrDefault()?.location ?? "lab");
        campaignLocationText.Text = finished
            ? JsonLocalization.Localize("Popup.Campaign.Label_coming_soon")
            : $"{JsonLocalization.Localize("Location." + location)} ({profile.cam_id + 1})";
        ShowBackground(location);
    }

    private void ShowBackground(string location)
    {
        var drawing = $"backgrounds/{location}_main_bg";
        // If there is no drawing of the location, the last background stays, at first the laboratory.
        if (!Assets.Has(drawing)) drawing = background.Length > 0 ? background : "backgrounds/Lab_main_bg";
        if (drawing == background) return;
        background = drawing;
        mainBgTransform.DestroyChildren();
        var node = new Node("mainBg", mainBgTransform);
        node.Add(new Model { Drawing = drawing }).SnapsToPixels = true;
        foreach (var piece in Assets.Drawing(drawing)?.Root.Pieces ?? [])
            if (piece is Part { Data: var data } && data.TryGetValue("depth", out var depth))
                node.Child(piece.Name)?.Add(new Parallax { depth = float.Parse(depth) });
    }
}
