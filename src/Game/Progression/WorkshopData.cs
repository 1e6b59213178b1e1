using Game.Hero;

namespace Game.Progression;

public class WorkshopData
{
    public List<CharacterItemData>? items;
    public List<CharacterItemData> skins = [];
    public List<RuneItemData> runes = [];
    public List<PetItemData> pets = [];
    public List<GemItemData>? gems;
    public int invent_limit;
    public WorkshopPartsData? parts;
    public WorkshopCreateData? create;
    public WorkshopCreateData? melt;
    public int reroll_cnt;
    public int reduce_create_time;
    public int reroll_ads;
    public int speedup_create_ads;
    public int speedup_melt_ads;
}
