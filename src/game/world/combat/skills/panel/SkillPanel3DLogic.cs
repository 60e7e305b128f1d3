using Lantern;

namespace LogicLibrary;

/// <summary>Hands the server's answers about skills to the panel, when there is one.</summary>
public sealed class SkillPanel3DLogic : ModelBase
{
    public const string PracticeSkill_Data = "SkillPanel3DLogic_PracticeSkill_Data";
    public const string UpdateForgetSkillData_Data = "SkillPanel3DLogic_UpdateForgetSkillData_Data";
    public const string XueXiSkill_Data = "SkillPanel3DLogic_XueXiSkill_Data";
    public const string XiDianSkill_Data = "SkillPanel3DLogic_XiDianSkill_Data";
    public const string SkillLan_Data = "SkillPanel3DLogic_SkillLan_Data";

    public void UpdatePracticeSkillData(Skillupgrade.s_c_upgrade_skill answer) => MsgDispatch.SendMsg(PracticeSkill_Data, answer);

    public void UpdateXueXiSkillData(Skillupgrade.s_c_learn_skill answer) => MsgDispatch.SendMsg(XueXiSkill_Data, answer);

    /// <summary>It leaves the wheel also when the window has been closed meanwhile.</summary>
    public void UpdateForgetSkillData(Skillupgrade.s_c_forget_skill answer)
    {
        RotaryContrillerView.Forget(answer.skillTypeId);
        MsgDispatch.SendMsg(UpdateForgetSkillData_Data, answer);
    }

    public void UpdateXiDianSkillData() => MsgDispatch.SendMsg(XiDianSkill_Data);

    public void UpdateSkillLanData() => MsgDispatch.SendMsg(SkillLan_Data);
}
