namespace Game;

/// <summary>The panels of runes, pets, skins and gems: a large picture, a few words, and a workplace that improves them.</summary>
public abstract class ThingSlotSelect : SlotSelect
{
    /// <summary>The thing itself, larger than in the list.</summary>
    public ItemSlot picture = null!;

    /// <summary>Where it goes.</summary>
    public Label placeText = null!;

    public Label levelText = null!;
    public Label descrText = null!;
    public Button? upgradeButton;

    /// <summary>In place of the upgrade while the hero's level is too low for it.</summary>
    public Button? upgradeLockButton;

    public Node buttons = null!;

    /// <summary>Tells about the thing in the picture, in a dialog of its own. Without a button that one is lower.</summary>
    public void ShowIn(Popup dialog)
    {
        UpdateSlot(picture);
        if (buttons.Children.Any(static button => button.Active)) return;
        buttons.Active = false;
        dialog.Node.Height -= buttons.Height;
    }

    protected void ShowText(string place, int level, string descr)
    {
        placeText.Text = place;
        levelText.Text = level > 0 ? JsonLocalization.Localize("ItemScreen.Label_level", level) : "";
        descrText.Text = descr;
        placeText.Node.Active = place.Length > 0;
        levelText.Node.Active = level > 0;
        descrText.Node.Active = descr.Length > 0;
    }

    /// <param name="level">From this level on the hero is let into the workplace.</param>
    protected void OfferUpgrade<T>(Action<T>? action, T thing, int level, bool fits = true)
    {
        if (upgradeButton == null || upgradeLockButton == null) return;
        var isOpen = AppData.profileData.profile.level >= level;
        Offer(upgradeButton, action, thing, fits && isOpen);
        upgradeLockButton.Node.Active = action != null && !isOpen;
        upgradeLockButton.Click.Set(() => HintsController.Instance?.show(JsonLocalization.Localize("Err.Low_level", level)));
    }
}
