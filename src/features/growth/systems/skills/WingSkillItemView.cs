using funcsystem;
using LogicLibrary;

namespace Lantern;

/// <summary>A skill of a growth system in its place, with a mark when it can be learned or raised.</summary>
public sealed partial class WingSkillItemView : Component
{
    /// <summary>Plays when the level rises; the owning page hears <c>UpGradLevelEffectMsg</c> and this number.</summary>
    public string effectName = "";
    public int MsgSystemID = 300;

    private readonly EffectSet effects = new();
    private int systemID;
    private S_C_SystemSkill? systemSkill;
    private Action<S_C_SystemSkill>? callback;

    public void SetData(int systemID, S_C_SystemSkill? skill, Action<S_C_SystemSkill>? clicked, bool isShowPhase, bool isUpLevel)
    {
        if (skill is null)
        {
            LoggerHelper.Debug("WingSkillItemData，SetData中systemSkill为空");
            return;
        }
        if (isUpLevel)
        {
            if (effectName.Length > 0) effects.Play(effectName, effectSpr.Node);
            MsgDispatch.SendMsg("UpGradLevelEffectMsg" + MsgSystemID, null, true);
        }
        (this.systemID, systemSkill, callback) = (systemID, skill, clicked);
        var level = Math.Max(1, skill.nLevel);
        Icon.Set(itemIcon_sprite, (InterSkill.ESkillType)skill.nType == InterSkill.ESkillType.Active
            ? SkillUtil.GetDefByIDAndLevel(skill.nSkillTypeID, level)?._t_icon ?? ""
            : DisplayGround.GetBufftriggerDB(skill.nSkillTypeID, level)?._icon ?? "");
        Global.SetGrey(itemIcon_sprite, skill.nLevel == 0);
        phase_go.SetActive(isShowPhase && skill.nLevel > 0);
        phase_label.Text = $"Lv {skill.nLevel}";
        ShowMark();
    }

    public void OnBgClick()
    {
        if (systemSkill is not null) callback?.Invoke(systemSkill);
    }

    protected override void OnCreate()
    {
        canUpgrade_go.SetActive(false);
        phase_go.SetActive(false);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            if (change.clientmsg != 1) ShowMark();
        });
        this.Listen<object?>("WingSystemLogic_SYSTEM_DATE", _ => ShowMark());
    }

    private void ShowMark() => canUpgrade_go.SetActive(
        systemSkill is { } skill && (InterSkill.ESkillType)skill.nType == InterSkill.ESkillType.Buff
        && SkilledSystem.Of(systemID)?.Logic.CheckCanUpgrade(skill.nSkillTypeID, skill.nLevel, InterSkill.ESkillType.Buff) == true);
}
