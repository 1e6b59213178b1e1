namespace Game.Hero;

/// <summary>"ext_vars_cfg.json": the stats every hero starts with and the most an item of each slot can carry.</summary>
public class SettingsExtVars
{
    public CharacterExtVars init_vars = new();
    public CharacterExtVars weapon_vars = new();
    public CharacterExtVars helmet_vars = new();
    public CharacterExtVars gloves_vars = new();
    public CharacterExtVars pants_vars = new();
    public CharacterExtVars shield_vars = new();
    public CharacterExtVars shoulders_vars = new();
    public CharacterExtVars chest_vars = new();
    public CharacterExtVars boots_vars = new();
}
