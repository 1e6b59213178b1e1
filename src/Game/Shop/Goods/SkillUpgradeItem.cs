using System.Globalization;

namespace Game;

/// <summary>Another strike for an item.</summary>
public class SkillUpgradeItem : OfferUpgrade
{
    public SkillPanel skillPanel = null!;

    protected override void onOfferDataChanged()
    {
        if (Item is not { } item) return;
        // A strike drawn by lot belongs to the item that it was drawn for.
        var isRandom = Good.Name == "skill_upgrade_rnd";
        var skill = !isRandom ? new CharacterItemSkill { key = Good[1], effect = Good[2], prcnt = Good.Number(3) }
            : bufferData.skills_rnd.FirstOrDefault()?.Split(',', ':') is [var key, var effect, ..]
                ? new() { key = key, effect = effect, prcnt = Good.Number(2) } : item.skill;
        changeButton?.Active = !isRandom;
        thing.Show(GoodLook.Item(item));
        skillPanel.updateSkill(new() { skill = skill }, colorize: true);
        growth?.Show(item.skill.prcnt, skill.prcnt, "%");
    }
}
