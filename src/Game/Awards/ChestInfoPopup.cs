namespace Game;

/// <summary>
/// The content of a kind of chest: the number of items with the chance of each rarity, and the resources that it may hold.
/// </summary>
public class ChestInfoPopup : Popup
{
    /// <summary>The dialog's width if the chest holds a resource.</summary>
    private const float WidthWithRewards = 900;

    /// <summary>Added to the dialog's height if the chest holds both items and a resource.</summary>
    private const float RewardsHeight = 180;

    /// <summary>The dialog's size in its layout.</summary>
    private float width, height;

    public Label chestName = null!;
    public Image chestImage = null!;
    public LocalizedText chestQtyText = null!;
    public Node chancesText = null!;
    public Node rarityContainer = null!;

    /// <summary>Needs a "Rarity" and a "Value".</summary>
    public Template rarityItem = null!;

    public Node rewardsText = null!;

    /// <summary>The best that late heroes find in chests from fights.</summary>
    public ChestFinds finds = null!;

    /// <summary>The other resources in these chests.</summary>
    public Node rewardsContainer = null!;

    /// <summary>Needs an <see cref="AwardContainer"/> and a "Value".</summary>
    public Template rewardChance = null!;

    public override void OnLoad()
    {
        (width, height) = (Node.Width, Node.Height);
        Show();
        CompleteLoad();
    }

    public override void OnUpdateData() => Show();

    private void Show()
    {
        var data = popupData?.Get<ChestInfoOpenData>() ?? new();
        var chest = data.chestType;
        var hasReward = data.isFromFight && FightChests.HasReward(chest, AppData.profileData.profile.level);
        var count = FightChests.CountItems(chest, hasReward);

        chestName.Text = JsonLocalization.Localize("Chest." + Misc.UppercaseFirst(chest));
        if (Misc.GetChestSprite(chest) is { } picture)
            chestImage.Sprite = picture;
        chestQtyText.setValue(count + (hasReward ? "+1" : ""));
        chestQtyText.Node.Active = chancesText.Active = rarityContainer.Active = count > 0;
        Misc.ShowChances(chest, rarityContainer, rarityItem);

        rewardsText.Active = rewardsContainer.Active = finds.Node.Active = hasReward;
        if (hasReward)
        {
            finds.Show(chest);
            Misc.ShowRewards(FightChests.GetTrifles(chest), rewardsContainer, rewardChance);
        }
        Node.Width = hasReward ? WidthWithRewards : width;
        Node.Height = height + (hasReward && count > 0 ? RewardsHeight : 0);
    }
}
