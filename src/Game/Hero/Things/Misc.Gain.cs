namespace Game;

public static class MiscGain
{
    extension(Misc)
    {
        /// <summary>
        /// By how many percent the player's hero fights better with an item in place of the one that he wears in its slot: 0
        /// for that one itself, below 0 for a worse one. Gems stay out of it, as they can be moved.
        /// </summary>
        public static int GetGain(CharacterItemData item) => Misc.IsWorn(item) ? 0 : GetGainWith(item);

        /// <summary>The same with an item as it could become, be it the worn one.</summary>
        public static int GetGainWith(CharacterItemData changed) =>
            Strength.Gain(AppData.profileData.items ?? [], AppData.profileData.player_params.ext_vars, changed);

        /// <summary>By how much the hero's attack or health would change with an item of this value in the slot, his percentages applied.</summary>
        public static int GetValueChange(string slot, int value) =>
            Misc.getValueWithBonus(slot, value) - Misc.getValueWithBonus(slot, Misc.getCurrentWearedItem(slot).value);

        /// <summary>Whether the player's hero wears it. Other heroes' items have numbers of their own, so that alone doesn't tell.</summary>
        public static bool IsWorn(CharacterItemData item) =>
            Misc.getCurrentWearedItem(item.slottype) is var worn && worn.id == item.id && worn.itemkey == item.itemkey;
    }
}
