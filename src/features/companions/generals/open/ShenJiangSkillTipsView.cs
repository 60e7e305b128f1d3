using static Lantern.TipParts;

namespace Lantern;

/// <summary>What a general's skill does, what its next level will do, and what that asks for.</summary>
public sealed partial class ShenJiangSkillTipsView : Component
{
    private const int Short = 300;
    private const int WithNextLevel = 500;

    public ShenJiangSkillItemView? skillItemData;

    public void SetInfo(ShenJiangSkillItemView cell)
    {
        skillItemData = cell;
        var level = cell.GetSkillLevel();
        var next = level > 0 ? cell.Next : null;
        skillName_lbl.Text = cell.GetSkillName();
        Icon.Set(skillIcon_spr, cell.GetIconName());
        skillLv_lbl.Text = level > 0 ? Good + Global.GetTip("JiShouHang_LevelTip", level) : Bad + Global.GetTip("R_P_10");
        nowSkillDes_lbl.Text = cell.GetNowSkillDes();
        nextSkillDes_lbl.Text = cell.GetNextSkillDes();
        upCondition_lbl.Text = (level, next, cell.GetPetSkillDB()) switch
        {
            (0, _, { _need_awake_level: not 0 } own) => Condition("L_C_P_D_11424", own),
            (0, _, var own) => Condition("G_S_P_2", own),
            (_, { } row, _) => Condition("G_S_P_2", row),
            _ => "",
        };
        ShowNext(next is not null);
    }

    public void ClickClose() => Node.SetActive(false);

    private static string Condition(string heading, pet_skillDB row) => $"{Global.GetTip(heading)}: {Bad}"
        + (row._need_awake_level != 0 ? Global.GetTip("ShenJiangSkill_tips2", row._need_awake_level) : Global.GetTip("Active_pet"));

    private void ShowNext(bool shown)
    {
        nextInfo_go.SetActive(shown);
        bg_spr.Height = shown ? WithNextLevel : Short;
        card_tf.QXSetY(bg_spr.Height / 2);
    }
}
