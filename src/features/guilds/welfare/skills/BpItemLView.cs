using GuildSkill;
using LogicLibrary;

namespace Lantern;

/// <summary>A guild skill in the list.</summary>
public sealed partial class BpItemLView : Component
{
    public int skillId;

    private static BangPaiSkillPanelLogic panelLogic => ModelManager.Instance.Get<BangPaiSkillPanelLogic>();

    public void InitShowInfo(GuildSkillNode skillData, int selectSkillId)
    {
        skillId = skillData.nSkillId;
        Node.Name = $"{skillId}";
        skillName_lbl.Text = panelLogic.GetGuild_SkillDB(skillId, skillData.nSkillStudyLv)?._name ?? "";
        Icon.Set(skillIcon_spr, panelLogic.GetBufftriggerDB(skillId, skillData.nSkillStudyLv)?._icon ?? "");
        RefreshInfo(skillData);
        RefreshClickState(selectSkillId);
    }

    public void RefreshInfo(GuildSkillNode skillData)
    {
        var known = skillData.nSkillStudyLv;
        var needed = panelLogic.GetGuild_SkillDB(skillId, known)?._guildStudyNeedMartialClubLv ?? 0;
        level_lbl.Text = known < 1 && panelLogic.GetInteriorLevel < needed
            ? Global.GetTip("BpSkill_Tip_2", needed)
            : Global.GetTip("BpSkill_Tip_1", known);
        redPoint_spr.Node.SetActive(panelLogic.GetRedPointState(skillData));
    }

    public void RefreshClickState(int selectSkillId)
    {
        select_spr.SpriteName = selectSkillId == skillId ? "img_gwsj_gwd2" : "img_gwsj_gwd";
        SelectFlag_go.SetActive(selectSkillId == skillId);
    }

    public void ClickSelf() => MsgDispatch.SendMsg(BangPaiSkillPanelView.clickSkillRefresh, skillId);
}
