namespace Game;

/// <summary>Explains the content of a chest that a game mode gives.</summary>
public class ChestInfoAward : InfoAward
{
    public TypeChestAward typeChest;

    public override void SetTypeAward(string type) => typeChest = Parse<TypeChestAward>(type);

    public void SetTypeAward(TypeChestAward type) => typeChest = type;

    public override void ShowAward()
    {
        if (typeChest != TypeChestAward.none)
            PopupManager.Instance.Open(PopupType.CHEST_INFO, new ChestInfoOpenData { chestType = typeChest.ToString() });
    }
}

/// <summary>The names of the chests in the configuration.</summary>
public enum TypeChestAward { none, tournament_season, bossbat_common, bossbat_diamond, bossbat_gold }
