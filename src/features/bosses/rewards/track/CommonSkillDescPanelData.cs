/*
 * Fills a small window with the name, icon and description of one blessing or skill. Init takes
 * the tip passed on opening, finds the row by id and level in the table its skillType points to,
 * and hands the texts to Show.
 */
namespace Lantern;

/// <summary>Says in a few words what a blessing or a skill does.</summary>
public sealed partial class CommonSkillDescPanelData : CustomBehavior
{
    public override void Init(object? param)
    {
        // Another kind of parameter, or a tip whose row is missing, leaves the window's contents
        // untouched.
        if (param is not CommonSkillTipsData tip) return;
        if (tip.skillType == CommonSkillType.Buff && DisplayGround.GetBufftriggerDB(tip.skillTypeID, tip.skillLevel) is { } blessing)
        {
            Show(blessing._name, blessing._icon, Global.GetBuffDesc(tip.skillTypeID, blessing._desc));
        }
        else if (tip.skillType == CommonSkillType.Skill && SkillUtil.GetDefByIDAndLevel(tip.skillTypeID, tip.skillLevel) is { } skill)
        {
            Show(skill._t_name, skill._t_icon, SkillUtil.GetSkillDesc(tip.skillTypeID, skill._t_dec));
        }
    }

    public void CloseClick() => UIManager.GetInstance().Close("commonskilldescpanel");

    private void Show(string name, string icon, string text)
    {
        (name_lbl.Text, desc_lbl.Text) = (name, text);
        Icon.Set(icon_spr, icon);
    }
}
