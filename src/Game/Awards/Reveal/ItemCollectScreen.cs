using Engine.Art;
using Engine.Effects;

namespace Game;

/// <summary>The card of every reward that is no item. What it shows of each kind stands in <see cref="AwardCards"/>.</summary>
public class ItemCollectScreen : RevealCard
{
    private string _rarity = "";
    private int amount;

    public Label? nameText;
    public Label? valueText;

    /// <summary>The ground of what is said about it.</summary>
    public Node? descr;

    public Label? slotText;

    /// <summary>What there is so much of that it is counted.</summary>
    public ValueAnimator? amountText;

    public TimerItem? timerItem;
    public Image? image;
    public RarityPad? rarityPad;
    public Node? notePad;
    public Label? noteText;
    public Node? levelPad;
    public Label? levelText;
    public Node? petGroundSlot;
    public Node? petFlySlot;
    public Node? skinSlot;
    public Node? giftRibbon;

    /// <summary>Light behind the picture.</summary>
    public Image? lightLabel;

    /// <summary>Falls all over the card while the amount is counted.</summary>
    public Particles? rain;

    /// <summary>What there are heaps of doesn't change the room.</summary>
    public override string StageRarity => amount > 0 ? "" : Misc.getPrefabRarityName(_rarity)!;

    /// <summary>What is to be heard when it lands.</summary>
    protected virtual string Sound => "Item_get";

    /// <summary>So is all that isn't counted: one doesn't get a skin every day.</summary>
    public override bool IsRare => base.IsRare || (StageRarity == "" && amount == 0);

    public Sprite? itemIcon { set => image?.Sprite = value; }

    public string itemName { set => nameText?.Text = value; }

    public string value
    {
        set
        {
            valueText?.Text = value;
            descr?.Active = value.Length > 0;
        }
    }

    public string slot { set => slotText?.Text = value; }

    /// <summary>Stands below the name: where the reward comes from, or what it is for.</summary>
    public string note
    {
        set
        {
            noteText?.Text = value;
            notePad?.Active = value.Length > 0;
        }
    }

    /// <summary>A kind of key has a word and a look of its own.</summary>
    public string rarity
    {
        set
        {
            _rarity = value;
            rarityPad?.Node.Active = value.Length > 0;
            rarityPad?.rarity = value;
        }
    }

    public int level
    {
        set
        {
            levelPad?.Active = value > 0;
            levelText?.Text = JsonLocalization.Localize("ItemScreen.Label_level", value);
        }
    }

    /// <summary>Seconds; the countdown goes when they are over.</summary>
    public int timer_exp
    {
        set
        {
            timerItem?.Node.Active = value > 0;
            descr?.Active = value > 0;
            timerItem?.updateTime(value, () => descr?.Active = false);
        }
    }

    /// <summary>Counts up to the amount when the card lands, while it rains.</summary>
    public void SetAmount(int count, Sprite? drop)
    {
        amount = count;
        rain?.Picture = drop;
    }

    public void SetGem(GemItemData gem)
    {
        itemName = Misc.GetGemName(gem.keyword);
        value = Misc.GetGemDescription(gem);
        itemIcon = Misc.GetGemSprite(gem);
        (rarity, level) = (gem.rarity, gem.level);
    }

    /// <summary>The pet itself, as lively as it is.</summary>
    public void SetPetAsync(PetItemData pet)
    {
        itemName = Misc.GetPetName(pet.key);
        value = Misc.GetPetDescription(pet);
        (rarity, level) = (pet.rarity, pet.level);
        if (petGroundSlot == null || petFlySlot == null) return;
        var place = Character.IsWalkingPet(pet.key) ? petGroundSlot : petFlySlot;
        AddressablesUtility.InstantiateGameObjetAsync(place, pet.key);
    }

    /// <summary>The skin on the hero's own figure, over what he wears.</summary>
    public void SetSkinAsync(CharacterItemData skin)
    {
        itemName = Misc.GetSkinName(skin);
        if (skinSlot == null) return;
        var profile = AppData.profileData;
        var figure = new Character();
        figure.DownloadTask(profile.profile.skin, skinSlot, 0.72f, profile.player_params.slots, PetSlotTypes.none, [skin]);
    }

    protected override void OnLand()
    {
        SoundManager.Instance?.Play(Sound);
        if (amount == 0 || amountText == null) return;
        rain?.Node.Active = amountText.Node.Active = true;
        amountText.prefix = "+";
        amountText.setValue(amount);
        Run(async steps =>
        {
            await steps.RealSeconds(amountText.timeToChange);
            rain?.Looping = false;
        });
    }
}
