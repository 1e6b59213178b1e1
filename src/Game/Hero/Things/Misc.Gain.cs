namespace Game;

public static class MiscGain
{
    extension(Misc)
    {
        /// <summary>By how many percent the player's hero fights better with an item in place of the one that he wears in its slot.</summary>
        public static int getGain(CharacterItemData item)
        {
            var worn = AppData.profileData.items ?? [];
            var bare = AppSettings.extVars.init_vars;
            var now = Strength.Of(worn, bare);
            var then = Strength.Of([.. worn.Where(other => other.slottype != item.slottype), item], bare);
            return now > 0 ? (int)MathF.Round((then / now - 1) * 100) : 100;
        }
    }
}
