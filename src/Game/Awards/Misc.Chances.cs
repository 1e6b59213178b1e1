namespace Game;

public static class MiscChances
{
    extension(Misc)
    {
        /// <summary>Lists the chance of each rarity in a chest.</summary>
        /// <param name="row">Needs a <see cref="RarityPad"/> and a "Value".</param>
        public static void ShowChances(string chest, Node container, Template row)
        {
            container.DestroyChildren();
            foreach (var rarity in Misc.rarities)
            {
                var chance = Misc.chestData(chest).rarity_chances.GetValue<float>(rarity);
                if (chance == 0)
                    continue;
                var item = row.Create(container);
                item.FindBelow<RarityPad>()?.rarity = rarity;
                item.Child<Label>("Value")?.Text = Misc.PercentText(chance, "0.#");
            }
        }

        /// <summary>Lists the resources, one of which a late hero finds in a chest from a fight.</summary>
        /// <param name="cell">Needs an <see cref="AwardContainer"/> and a "Value".</param>
        public static void ShowRewards(string chest, Node container, Template cell)
        {
            container.DestroyChildren();
            foreach (var reward in FightChests.GetRewards(chest))
            {
                var item = cell.Create(container);
                item.Get<AwardContainer>()?.awardItem = new() { type = reward.type, value = $"{reward.amount}" };
                item.Child<Label>("Value")?.Text = Misc.PercentText(reward.chance);
            }
        }
    }
}
