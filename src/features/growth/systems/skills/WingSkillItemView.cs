using funcsystem;
using Lantern.Engine;

namespace Lantern;

/// <summary>A skill of a growth system in its place.</summary>
public sealed partial class WingSkillItemView : Component
{
    private S_C_SystemSkill? systemSkill;
    private Action<S_C_SystemSkill>? callback;

    public void SetData(int systemID, S_C_SystemSkill? skill, Action<S_C_SystemSkill>? clicked, bool isShowPhase, bool isUpLevel)
    {
        if (skill is null) return;
        (systemSkill, callback) = (skill, clicked);
        var level = Math.Max(1, skill.nLevel);
        Icon.Set(itemIcon_sprite, (InterSkill.ESkillType)skill.nType == InterSkill.ESkillType.Active
            ? SkillUtil.GetDefByIDAndLevel(skill.nSkillTypeID, level)?._t_icon ?? ""
            : DisplayGround.GetBufftriggerDB(skill.nSkillTypeID, level)?._icon ?? "");
        Global.SetGrey(itemIcon_sprite, skill.nLevel == 0);
        phase_go.SetActive(isShowPhase && skill.nLevel > 0);
        phase_label.Text = $"Lv.{skill.nLevel}";
    }

    public void OnBgClick()
    {
        if (systemSkill is not null) callback?.Invoke(systemSkill);
    }
}
