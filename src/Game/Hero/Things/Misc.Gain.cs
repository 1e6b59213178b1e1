namespace Game;

public static class MiscGain
{
    extension(Misc)
    {
        /// <summary>By how many percent the player's hero fights better with an item in place of the one that he wears in its slot.</summary>
        public static int getGain(CharacterItemData item)
        {
            var worn = AppData.profileData.items ?? [];
            var before = Strength.Of(worn, AppSettings.extVars.init_vars);
            List<CharacterItemData> changed = [.. worn.Where(other => other.slottype != item.slottype), item];
            return before > 0 ? (int)MathF.Round(100 * (Strength.Of(changed, AppSettings.extVars.init_vars) / before - 1)) : 0;
        }
    }
}
