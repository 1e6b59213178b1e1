namespace Game;

/// <summary>What the paths of pointing steps mean.</summary>
public static class GuideTargets
{
    /// <summary>The buttons to press, by their names on their screens.</summary>
    public static readonly Dictionary<string, (PopupType Screen, string Button)> buttons = new()
    {
        ["ButtonCharacter"] = (PopupType.MAIN, "ButtonCharacter"),
        ["ButtonWorkshop"] = (PopupType.MAIN, "ButtonWorkshop"),
        ["ButtonJeweler"] = (PopupType.MAIN, "ButtonGems"),
        ["ButtonActivitySelect"] = (PopupType.MAIN, "ButtonActivity"),
        ["ButtonCampaign"] = (PopupType.MAIN, "ButtonCampaign"),
        ["ButtonShop"] = (PopupType.MAIN, "ButtonShop"),
        ["ButtonTopSet"] = (PopupType.MAIN, "ButtonTopSet"),
        ["ButtonClan"] = (PopupType.MAIN, "ButtonClan"),
        ["SocialButton"] = (PopupType.MAIN, "ButtonSocial"),
        ["EventWheelButton"] = (PopupType.MAIN, "ButtonWheel"),
        ["ButtonBossBattle"] = (PopupType.MODE_SELECT, "ButtonBossBattle"),
        ["ButtonMine"] = (PopupType.MODE_SELECT, "ButtonMine"),
        ["ButtonTournament"] = (PopupType.MODE_SELECT, "ButtonTournament"),
        ["ButtonMineBattle"] = (PopupType.MINE_BATTLE_JOIN, "ButtonBattle"),
        ["CharacterPopup,TabTalents"] = (PopupType.CHARACTER, "TabTalents"),
        ["CharacterPopup,talent_1"] = (PopupType.CHARACTER, "talent_1"),
        ["CharacterPopup,ButtonTalentUpgrade"] = (PopupType.CHARACTER, "ButtonUpgrade"),
        ["DuelPopup,ButtonPlay"] = (PopupType.DUEL, "ButtonPlay"),
        ["DuelPopup,ButtonBack"] = (PopupType.DUEL, "ButtonBack"),
        ["FinalPopup,ButtonShop"] = (PopupType.WIN, "ButtonShop"),
        ["FinalPopup,ButtonNext"] = (PopupType.WIN, "ButtonNext"),
        ["TopSetPopup,SetButton"] = (PopupType.TOPSET, "SetButton"),
        ["TournamentPopup,ButtonNext"] = (PopupType.TOURNAMENT, "ButtonNext"),
        ["ShopPopup,ButtonBack"] = (PopupType.SHOP, "Back"),
        ["EnergyPopup,ButtonRefill"] = (PopupType.ENERGY, "ButtonRefill"),
        ["EventPopup,ButtonTop"] = (PopupType.EVENT_WHEEL, "ButtonTop"),
        ["EventPopup,ButtonSpin"] = (PopupType.EVENT_WHEEL, "ButtonSpin"),
        ["EventPopup,ButtonInfo"] = (PopupType.EVENT_WHEEL, "ButtonSpin"),
    };

    /// <summary>The screens that carry out a step themselves, by the first word of its path.</summary>
    private static readonly Dictionary<string, PopupType> guidedScreens = new()
    {
        ["CampaignPopup"] = PopupType.CAMPAING,
        ["InventoryFullPopup"] = PopupType.INVENTORY_FULL,
        ["ItemInfoPopup"] = PopupType.ITEM_INFO,
        ["ItemScreen"] = PopupType.ITEM_SCREEN,
        ["Item"] = PopupType.CHARACTER,
        ["Battle"] = PopupType.BATTLE_INTERACTIVE,
        ["Shop"] = PopupType.SHOP,
    };

    public static bool IsKnown(string path) => buttons.ContainsKey(path) || guidedScreens.ContainsKey(path.Split(',')[0]);

    /// <summary>The button, if the player can press it.</summary>
    public static Node? findButton(string path) =>
        buttons.TryGetValue(path, out var place) && FindScreen(place.Screen) is { } screen
        && screen.Node.Find(place.Button) is { } button && IsSeen(screen, button) ? button : null;

    /// <summary>The open screen that carries out the step itself.</summary>
    public static Popup? findGuidedScreen(string path) =>
        guidedScreens.TryGetValue(path.Split(',')[0], out var kind) && FindScreen(kind) is { } screen
        && screen is IGuidedScreen && IsSeen(screen, screen.Node) ? screen : null;

    private static Popup? FindScreen(PopupType kind)
    {
        var screens = PopupManager.Instance;
        // A lost battle has the same buttons as a won one.
        return screens.GetPopup(kind) ?? (kind == PopupType.WIN ? screens.GetPopup(PopupType.LOSE) : null);
    }

    /// <summary>Screens may ask the guide while they load; they are seen before anything that it opens.</summary>
    private static bool IsSeen(Popup screen, Node node) => node.IsShown || screen.popupData is { IsLoaded: false };
}

/// <summary>
/// A screen that carries out steps of the guide itself, as its target is no plain button: a level on a map, a button of a
/// running battle. It lets the player do nothing else, and calls <see cref="GuideController.setGuideDone"/> in the end.
/// </summary>
public interface IGuidedScreen
{
    /// <summary>Begins a step, known by its <see cref="SettingsGuideItem.path"/>. False if there is nothing to point at.</summary>
    bool StartGuideStep(SettingsGuideItem step);
}
