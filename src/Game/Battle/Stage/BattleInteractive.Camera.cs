using Engine.Animation;

namespace Game;

/// <summary>Where the fight is seen: its place, the camera that stays with the fighters, and what shakes it.</summary>
public partial class BattleInteractive
{
    /// <summary>So much room there is at least behind each of the fighters, and more for a broad one with his tail.</summary>
    private const float BodyMargin = 0.4f, BodyWidthFactor = 1.6f;

    /// <summary>And so much, if a pet stands there.</summary>
    private const float PetMargin = 2.8f;

    /// <summary>Who falls on his back lands so far behind him, and his head so much of his height farther.</summary>
    private const float FallDistance = 1, FallenHeadFactor = 0.65f;

    /// <summary>How much the clips "KnockOut" and "Win" enlarge what is seen.</summary>
    private const float ClipZoom = 1.18f;

    /// <summary>How far below its middle a background has its ground.</summary>
    private const float GroundOffset = 240;

    private const float BackgroundHeight = 720, MinBackgroundScale = 1.375f;

    /// <summary>How much the camera turns to whoever is worth it, as a share of the way to him, and how soon.</summary>
    private const float FocusShare = 0.5f, FocusSpeed = 0.07f;

    /// <summary>The finish is slow, and the camera doesn't run ahead of who falls.</summary>
    private const float FinishZoomSpeed = 0.03f;

    /// <summary>By so much, as a share, the picture may be too near or too far before the camera minds: what keeps its size is drawn much faster, and sharper.</summary>
    private const float ZoomTolerance = 0.03f, ZoomPrecision = 0.002f;

    public Camera gameCamera = null!;

    /// <summary>Its clips, "Crit" among them, move all that the camera shows.</summary>
    public Animator shakeAnimator = null!;

    private readonly List<BackgroundLayer> layers = [];

    /// <summary>The window's shape for which the camera was placed.</summary>
    private float placedAspect;

    private bool isZooming;

    /// <summary>How far the camera looks beside the middle of the two. It finds its way back.</summary>
    protected float focus;

    /// <summary>In the end first the one who falls, then the winner.</summary>
    private PlayerController? FocusedFighter => !finished ? null : battleStepData is { type: ["win", ..] } ? Winner : Loser;

    /// <summary>From back to back.</summary>
    private float FightWidth => MathF.Abs(playerController_1.Node.X + playerController_1.character.rearPosition
        - playerController_2.Node.X + playerController_2.character.rearPosition) / 100;

    /// <summary>In a narrow window both are still to be seen.</summary>
    private float MinHalfHeight => (FightWidth / 2 + SideMargin) * (finished ? ClipZoom : 1) / Aspect;

    /// <summary>Behind whoever needs the most. The picture stays near until somebody falls.</summary>
    private float SideMargin => Loser.dead ? FallDistance + FallenHeadFactor * 2 * Loser.character.bodySizeY / 100 : MathF.Max(HasPets ? PetMargin : 0, BodyMargin + BodyWidthFactor * WidestBody);

    private float WidestBody => MathF.Max(playerController_1.character.bodySizeX, playerController_2.character.bodySizeX) / 100;

    private bool HasPets => playerController_1.character.pet != null || playerController_2.character.pet != null;

    private float Aspect => gameCamera.Node.Height > 0 ? gameCamera.Node.Width / gameCamera.Node.Height : 1;

    protected float Middle => (playerController_1.Node.X + playerController_2.Node.X) / 2;

    private void ShowBackground()
    {
        backgroundContainer.DestroyChildren();
        layers.Clear();
        var location = battleData.location ?? "";
        if (Config.getLocationCameraLayer(location) is { } layer) shakeAnimator.SetWeight(layer, 1);
        if (AddressablesUtility.InstantiateGameObjetAsync(backgroundContainer, Misc.UppercaseFirst(location) + "_bg") is not { } place) return;
        place.Y = GroundOffset;
        place.Get<Model>()?.Still = true;
        // The planes are the nearer the less they go along with the camera.
        Add("BackgroundFar", 1);
        Add("BackgroundNear", 0.35f);
        Add("Midground", 0);
        Add("Foreground", -0.7f);

        void Add(string name, float share)
        {
            if (place.Child(name) is not { } plane) return;
            layers.Add(new Node(name, place).Add(new BackgroundLayer(plane, share)));
        }
    }

    /// <summary>In a window of another shape both are seen at once, even if the fight rests.</summary>
    private void FitWindow()
    {
        if (layers.Count > 0 && placedAspect != Aspect) PlaceCamera();
    }

    private void PlaceCamera()
    {
        placedAspect = Aspect;
        gameCamera.HalfHeight = MathF.Max(AppSettings.battle.batt_camera_zoom_init, MinHalfHeight);
        FollowFighters();
    }

    private void FollowFighters()
    {
        if (!playerController_1.initialized || !playerController_2.initialized) return;
        // However much it turns to one of them, whoever lies on the ground is still to be seen.
        var maxTurn = MathF.Max(0, gameCamera.HalfHeight * Aspect / ClipZoom - FightWidth / 2 - SideMargin) * 100;
        var turn = FocusedFighter is { } star ? Math.Clamp((star.Node.X - Middle) * FocusShare, -maxTurn, maxTurn) : 0;
        focus += (turn - focus) * FocusSpeed;
        var settings = AppSettings.battle;
        var zoom = MathF.Max(MinHalfHeight, Math.Clamp(FightWidth * 0.25f * 5, settings.batt_camera_zoom_min, settings.batt_camera_zoom_max));
        var error = MathF.Abs(zoom / gameCamera.HalfHeight - 1);
        isZooming = error > (isZooming ? ZoomPrecision : ZoomTolerance);
        if (isZooming) gameCamera.HalfHeight += (zoom - gameCamera.HalfHeight) * (finished ? FinishZoomSpeed : settings.batt_camera_zoom_speed);
        PlaceBackground();
        foreach (var layer in layers) layer.Follow(gameCamera.Eye.X);
    }

    /// <summary>A high window sees more than the place has: then it grows, and the fighters stand lower.</summary>
    private void PlaceBackground()
    {
        var seen = gameCamera.HalfHeight * 200;
        var scale = MathF.Max(MinBackgroundScale, seen / BackgroundHeight);
        backgroundContainer.Scale = scale;
        gameCamera.Eye = new(Middle + focus, MathF.Max(0, seen / 2 + backgroundContainer.Y - (BackgroundHeight / 2 - GroundOffset) * scale));
    }

    private void Shake(string name) => shakeAnimator.Trigger(name);
}
