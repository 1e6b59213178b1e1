using Game.Core;
using Game.Hero;

namespace Game.Ui;

/// <summary>Explains an award in a tooltip.</summary>
public class HintInfoAward : InfoAward
{
    public TypeHintAward typeAward;

    public override void SetTypeAward(string type)
    {
        if (!Enum.TryParse(type, out typeAward) || !Enum.IsDefined(typeAward)) typeAward = TypeHintAward.none;
    }

    public override void ShowAward()
    {
        if (typeAward != TypeHintAward.none)
            HintController.showHint(JsonLocalization.Localize("Hint." + Misc.UppercaseFirst(typeAward.ToString())), InfoObject);
    }
}
