namespace Game;

/// <summary>The hero in his skins, the three parts that they cover, and all outfits of the game.</summary>
public class SkinsPopup : Popup
{
    private readonly Character character = new();
    private CharacterData hero = new();

    /// <summary>The position on the ground where the hero stands.</summary>
    public Node characterPanel = null!;

    /// <summary>The pedestal with the hero on it; both are scaled together.</summary>
    public Node pedestal = null!;

    public Node previewLabel = null!;

    /// <summary>Tells where skins come from.</summary>
    public Node sources = null!;

    public Node shopButton = null!;
    public Node outfits = null!;
    public Template outfit = null!;
    public SkinEntry weaponEntry = null!;
    public SkinEntry shieldEntry = null!;
    public SkinEntry armorEntry = null!;

    public override void OnLoad()
    {
        hero = popupData?.Get<SkinOpendata>()?.characterData ?? hero;
        previewLabel.Active = sources.Active = outfits.Active = hero.isMy;
        shopButton.Active = hero.isMy && PopupManager.Instance.Has(PopupType.SHOP);

        character.ShowHero(hero, characterPanel);
        character.anim?.Event.Add(SoundManager.PlayCue);

        ShowParts();
        if (hero.isMy)
        {
            foreach (var set in SkinSet.All)
                ShowOutfit(set);
            this.ListenToOwnHero(OnChanged);
        }
        CompleteLoad();
    }

    public void SetSkinData(string slotType)
    {
        var entry = slotType switch
        {
            "weapon" => weaponEntry,
            "shield" => shieldEntry,
            "armor" => armorEntry,
            _ => null,
        };
        if (entry == null)
            return;
        entry.SetSkin(slotType, hero);
        entry.indicator = hero.isMy && indicatorsManager?.getIndicatorState("skins_" + slotType) == true;
    }

    public void SetSkinCharacter() => character.SetSkinAsync(AppData.profileData.skins);

    public void GoShopping() => HeroShortcuts.OpenShop();

    protected override void OnUpdate()
    {
        var stage = pedestal.Parent!;
        character.Fit(pedestal, stage.Width, stage.Height / 2 - pedestal.Y);
    }

    private void ShowParts()
    {
        foreach (var part in new[] { "weapon", "shield", "armor" })
            SetSkinData(part);
    }

    /// <summary>
    /// Shows an outfit. A tap opens the choice of skins if the player owns it, and otherwise tells where skins come from.
    /// </summary>
    private void ShowOutfit(SkinSet set)
    {
        var card = outfit.Create<SkinOutfit>(outfits)!;
        card.Show(set, hero, character.skin);
        card.Node.Get<Button>()!.Click.ReplaceAll(() =>
        {
            if (card.ownedSign.Active)
                armorEntry.ClickSlot("armor", hero);
            else
                HintController.showHint(JsonLocalization.Localize("Popup.Skins.Label_sources"), card.Node);
        });
    }

    private void OnChanged()
    {
        ShowParts();
        SetSkinCharacter();
    }
}
