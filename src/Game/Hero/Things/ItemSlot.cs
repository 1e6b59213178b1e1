namespace Game;

/// <summary>
/// The cell that shows an owned thing in every list: an item, a rune, a pet, a skin or a stack of like gems. Give it one,
/// then set its signs: every new thing begins with its own. What it looks like is <see cref="ItemLook"/>.
/// </summary>
public partial class ItemSlot : Component
{
    private CharacterItemData? _itemData;
    private CharacterItemData? _skinData;
    private PetItemData? _petData;
    private RuneItemData? _runeData;
    private bool _hideValuePanel;
    private bool _showImageOnly;
    private bool _selected, _weared, _new, _limited, _locked, _notification, _empty, _info, _better, _fillable;

    /// <summary>What a tap does.</summary>
    public Action? onClickAction { get; set; }

    public ItemLook? look { get; private set; }

    public CharacterItemData? itemData
    {
        get => _itemData;
        set
        {
            _itemData = value;
            if (value != null) SetKind(ItemLookKind.item, value.is_new, value.locked);
        }
    }

    public CharacterItemData? skinData
    {
        get => _skinData;
        set
        {
            _skinData = value;
            if (value != null) SetKind(ItemLookKind.skin, value.is_new, value.locked);
            else if (kind is ItemLookKind.skin or ItemLookKind.none) emptySlot("");
        }
    }

    public PetItemData? petData
    {
        get => _petData;
        set
        {
            _petData = value;
            if (value != null) SetKind(ItemLookKind.pet, value.is_new, false);
        }
    }

    public RuneItemData? runeData
    {
        get => _runeData;
        set
        {
            _runeData = value;
            if (value != null) SetKind(ItemLookKind.rune, value.is_new, false);
        }
    }

    /// <summary>What is drawn now.</summary>
    public ItemLookKind kind { get; private set; }

    /// <summary>The slot that an empty cell stands for.</summary>
    public string emptyType { get; private set; } = "";

    // The signs.

    public bool selected { get => _selected; set => Sign(ref _selected, value); }

    public bool gemSelected { get => _selected; set => Sign(ref _selected, value); }

    public bool weared { get => _weared; set => Sign(ref _weared, value); }

    public bool isNew { get => _new; set => Sign(ref _new, value); }

    public bool limited { get => _limited; set => Sign(ref _limited, value); }

    public bool locked { get => _locked; set => Sign(ref _locked, value); }

    public bool notifycation { get => _notification; set => Sign(ref _notification, value); }

    public bool empty { get => _empty; set => Sign(ref _empty, value); }

    /// <summary>Tells that a tap explains the thing.</summary>
    public bool buttonInfo { get => _info; set => Sign(ref _info, value); }

    /// <summary>The hero would fight better with it than with what he wears.</summary>
    public bool better { get => _better; set => Sign(ref _better, value); }

    /// <summary>The cell is empty, and the hero has something for it.</summary>
    public bool fillable { get => _fillable; set => Sign(ref _fillable, value); }

    /// <summary>Where the figure stands elsewhere.</summary>
    public bool HideValuePanel
    {
        get => _hideValuePanel;
        set
        {
            _hideValuePanel = value;
            look?.Show(this);
        }
    }

    /// <summary>Set by lists of many small cells, where more signs can't be read.</summary>
    public bool HideSockets { get; set; }

    /// <summary>Neither background nor frame.</summary>
    public bool showImageOnly
    {
        get => _showImageOnly;
        set
        {
            _showImageOnly = value;
            look?.Show(this);
        }
    }

    /// <summary>An empty cell, which names its slot if it has one.</summary>
    public void emptySlot(string slottype)
    {
        emptyType = slottype;
        SetKind(ItemLookKind.none, false, false);
        empty = true;
    }

    /// <summary>The sockets of the item were changed.</summary>
    public void UpdateGems() => look?.Show(this);

    /// <summary>What the button does. From code, without a sender, it is the same but for the sound.</summary>
    public void onClick(Node? sender = null)
    {
        ClearIsNew();
        onClickAction?.Invoke();
    }

    /// <summary>Opens what tells more about the thing, without buttons that change it.</summary>
    public void showItemInfoPopup()
    {
        if (_itemData != null) PopupManager.Instance.Open(PopupType.ITEM_INFO, new ItemInfoOpenData { itemData = _itemData });
        else if (_runeData != null) PopupManager.Instance.Open(PopupType.RUNE_INFO, new RuneInfoOpenData { itemData = _runeData });
        else if (_petData != null)
            PopupManager.Instance.Open(PopupType.PET_INFO, new PetInfoOpenData { petData = _petData, characterData = new() { isMy = false } });
    }

    protected override void OnCreate()
    {
        // The copy of a cell has one already.
        look = Node.Below<ItemLook>() ?? Layouts.Find("Hero/Things/ItemLook")?.Create<ItemLook>(Node);
        look?.Show(this);
    }

    /// <summary>The cell may have shown something of another kind.</summary>
    private void SetKind(ItemLookKind shown, bool isNewThing, bool isLocked)
    {
        if (shown != ItemLookKind.item) _itemData = null;
        if (shown != ItemLookKind.skin) _skinData = null;
        if (shown != ItemLookKind.pet) _petData = null;
        if (shown != ItemLookKind.rune) _runeData = null;
        if (shown != ItemLookKind.gem) ClearGems();
        kind = shown;
        (_new, _locked) = (isNewThing, isLocked);
        _empty = _weared = _selected = _limited = _notification = _better = _fillable = false;
        look?.Show(this);
    }

    private void Sign(ref bool sign, bool value)
    {
        if (sign == value) return;
        sign = value;
        look?.ShowSigns(this);
    }
}

public enum ItemLookKind { none, item, skin, pet, rune, gem }
