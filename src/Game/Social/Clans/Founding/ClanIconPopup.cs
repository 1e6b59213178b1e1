namespace Game;

/// <summary>
/// Combines a clan's coat of arms from a sign, a pattern and a pair of colours, and sends it as "onClanIconChange".
/// </summary>
public class ClanIconPopup : Popup
{
    public Node itemsContainer = null!;

    /// <summary>A choice. It shows the present coat of arms with this part replaced.</summary>
    public Template itemPrefab = null!;

    /// <summary>The present coat of arms: the first is the large preview, the others are on the tabs.</summary>
    public ClanIcon[] icons = [];

    public SelectableButton buttonSign = null!;
    public SelectableButton buttonPattern = null!;
    public SelectableButton buttonColor = null!;

    private string currentGroup = "sign";

    public string iconData
    {
        get => icons[0].iconData;
        set
        {
            foreach (var icon in icons)
                icon.iconData = value;
            var parts = iconData.Split(',');
            buttonColor.image?.Tint = Misc.hexToColor(parts[Const.CLAN_ICON_COLOR]);
            buttonColor.image2?.Tint = Misc.hexToColor(parts[Const.CLAN_ICON_PATTERN_COLOR]);
        }
    }

    public override void OnLoad()
    {
        iconData = popupData?.Get<ClanIconOpenData>()?.iconData ?? "";
        groupSelect(currentGroup);
        CompleteLoad();
    }

    /// <param name="groupName">"sign", "pattern" or "color".</param>
    public void groupSelect(string groupName)
    {
        currentGroup = groupName;
        buttonSign.selected = groupName == "sign";
        buttonPattern.selected = groupName == "pattern";
        buttonColor.selected = groupName == "color";

        itemsContainer.DestroyChildren();
        foreach (var id in ListChoices())
        {
            var icon = WithPart(id);
            if (itemPrefab.Create<SelectableButton>(itemsContainer) is not { } item)
                continue;
            item.Node.Name = $"Item_{id}";
            var arms = item.Node.FindBelow<ClanIcon>()!;
            arms.iconData = icon;
            // The sign would cover the pattern or colour to choose.
            arms.iconSign?.Node.Active = groupName == "sign";
            item.selected = icon == iconData;
            item.action = () => Choose(item, id);
        }
    }

    public void randomizeIcon()
    {
        iconData = ClanIcon.CreateRandom();
        groupSelect(currentGroup);
    }

    public void saveIcon()
    {
        EventManager.TriggerEvent("onClanIconChange", new SimpleEventParam { name = iconData });
        closePopup();
    }

    private void Choose(SelectableButton chosen, int id)
    {
        iconData = WithPart(id);
        foreach (var item in itemsContainer.Children)
            item.Get<SelectableButton>()!.selected = item == chosen.Node;
    }

    private IEnumerable<int> ListChoices()
    {
        if (currentGroup == "color")
            return Enumerable.Range(0, Const.CLAN_ICON_COLORS_LIST.Length);
        var part = currentGroup == "sign" ? Const.CLAN_ICON_SIGN : Const.CLAN_ICON_PATTERN;
        return Enumerable.Range(1, AppSettings.clans.clan_icon_parts[part])
            .Where(id => ClanIcon.FindPicture(part, $"{id}") != null);
    }

    /// <summary>The coat of arms with this choice in the open group.</summary>
    private string WithPart(int id)
    {
        var parts = iconData.Split(',');
        switch (currentGroup)
        {
            case "sign":
                parts[Const.CLAN_ICON_SIGN] = $"{id}";
                break;
            case "pattern":
                parts[Const.CLAN_ICON_PATTERN] = $"{id}";
                break;
            default:
                var colors = Const.CLAN_ICON_COLORS_LIST[id].colors;
                parts[Const.CLAN_ICON_COLOR] = colors[0];
                parts[Const.CLAN_ICON_PATTERN_COLOR] = colors[1];
                break;
        }
        return string.Join(',', parts);
    }
}

public class ClanIconOpenData : OpenDataPopup
{
    public string iconData = "";
}
