/*
 * Lets the player pick, learn and forget skills from books. Picking a book only puts it into
 * chosenBook, which FreshPanel previews and XueXiButton sends to the server. The list's rows
 * change when the answers reach the two Recieve methods, not on the click.
 */
using Skillupgrade;

namespace Lantern;

// Skills that are learnt from books, and forgotten again.
public sealed partial class SkillPanel3DData
{
    public void OpenMiJIButton_Click()
    {
        Global.OpenCloseSound();
        if (curSelectItemData) miJisillData.Show(this, curSelectItemData.jobMijis);
    }

    public void MiJISelectPanelCancalBtn_Click() => miJisillData.Close();

    /// <summary>Shows what it would teach.</summary>
    public void AddSkillBook(skilldefDB skill)
    {
        // Must be set before FreshPanel, which shows it in place of the row's own skill.
        chosenBook = skill;
        MiJISelectPanelCancalBtn_Click();
        FreshPanel();
    }

    public void XueXiButton()
    {
        Global.OpenCloseSound();
        if (chosenBook is { } skill) ToServer.SkillUpgrade.LearnBookSkill(new() { skillTypeId = skill._skill_id });
    }

    public void ForgetBtn() => Confirm.Show(new TipParam
    {
        Title = Global.GetTip("Skill_forgetTitle"), Text = Global.GetTip("Skill_forgetPanelT"), RCallBack = SkillForget_Btn,
    });

    public void SkillForget_Btn()
    {
        // Rows of skillType 0 can't be forgotten; the panel offers the button only for type 1.
        if (!curSelectItemData || curSelectItemData.skillType == 0) return;
        if (curSelectItemData.isLock) Global.Alert(Global.GetTip("S_P_DD_11697"));
        else ToServer.SkillUpgrade.ForgetBookSkill(new() { skillTypeId = curSelectItemData.skillId });
    }

    /// <summary>A new skill that one uses oneself goes onto the bar, if there is room.</summary>
    private void Recieve_SkillXueXi(s_c_learn_skill answer)
    {
        // The row may not carry this skill yet, so it is found by the books it can take. Without
        // such a row, or with a destroyed one, nothing more happens, not even on the bar.
        if (itemDataList.FirstOrDefault(row => row.jobMijis.Contains(answer.skillTypeId)) is not { Destroyed: false } row) return;
        row.Init(this, answer.skillTypeId, row.skillNumber, row.SkillIndex);
        ClickSkillItem(row, 1);
        var place = RotaryContrillerView.GetEmptyButtonPos();
        // A negative place means that no button is empty. Passive skills are left off the bar.
        if (place < 0 || SkillUtil.GetDefByIDAndLevel(answer.skillTypeId, 1) is not { _t_trigger_type: SkillUtil.Active }) return;
        jinenglans[place].SetJiNengLan(answer.skillTypeId, true);
        ShowBar();
    }

    private void Recieve_SkillForget(s_c_forget_skill answer)
    {
        if (itemDataList.FirstOrDefault(row => row.skillId == answer.skillTypeId) is { Destroyed: false } row)
        {
            row.ForgetButton_Click();
            ClickSkillItem(row, 0);
        }
        // Runs even if no row showed the forgotten skill.
        FreshRows();
    }
}
