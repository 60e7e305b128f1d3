using LogicLibrary;
using Skillupgrade;

namespace Lantern;

/// <summary>The skills of the player's school: what they do, what the next level costs, and which of them are on the bar.</summary>
public sealed partial class SkillPanel3DData : CustomBehavior
{
    private const int Help = 210;
    private const int Page = 4;

    /// <summary>Turns of the bar in this run; an odd number shows its second half.</summary>
    public static int clickResetBtncount;

    public readonly List<SkillPanelItem3DData> itemDataList = [];
    public SkillPanelItem3DData? curSelectItemData;

    /// <summary>The wheel of the main screen.</summary>
    public RotaryContrillerView? rotary;

    private static InterCharacter Own => Global.mInterClient!.mMainCharacter;

    /// <summary>The levels from which on the places of a school are open. Skills from books share one.</summary>
    public static List<int> GetSkillLockLv(int job) => [.. PlacesOf(job).Select(place => place.Level)];

    public InterSkill? GetInterSkill(int skillID) => Own.mSkills.GetValueOrDefault(skillID);

    public int GetNowSkillLevel(int skillID) => GetInterSkill(skillID)?.mLevel ?? -1;

    /// <summary>Its place on the bar, -1 for none.</summary>
    public int GetIsHaveSkill(int skillid) => RotaryContrillerView.GetTargetButtonPos(skillid);

    public void ClickSkillItem(SkillPanelItem3DData itemData, int type)
    {
        if (curSelectItemData) curSelectItemData.Select(false);
        curSelectItemData = itemData;
        itemData.Select(true);
        chosenBook = null;
        FreshPanel();
    }

    public void ClickPractice()
    {
        Global.OpenCloseSound();
        if (!curSelectItemData) return;
        if (curSelectItemData.IsMaxLevel()) Global.Alert(Global.GetTip("Skill_UpgradeMaxLevel"));
        else if (curSelectItemData.isLock) Global.Alert(Global.GetTip("Skill_UnLock"));
        else Upgrade(curSelectItemData);
    }

    /// <summary>Each of them once, as far as level, points and silver go.</summary>
    public void ClickOneKeyPractice()
    {
        Global.OpenCloseSound();
        if (!curSelectItemData || Own.mSkillPotential < 1) return;
        var (points, silver, any) = ((long)Own.mSkillPotential, (long)Own.mYinzi, false);
        foreach (var row in itemDataList.Where(row => !row.isLock && row.skillDefDB is not null && !row.IsMaxLevel()))
        {
            var cost = row.Next;
            if (cost.Level > Own.mLevel || cost.Points > points || cost.Silver > silver) continue;
            (points, silver, any) = (points - cost.Points, silver - cost.Silver, true);
            Upgrade(row);
        }
        if (!any) Global.Alert(Global.GetTip("S_P_DD_11698"));
    }

    public void ClickHelp() => Global.ShowHelp(Help);

    public void Click_btn_GotoChallenge() => SystemOpenUtil.OpenPanel(Functions.Tower);

    public void ClickSkillLanReset_Btn()
    {
        Global.OpenCloseSound();
        clickResetBtncount++;
        ShowPage();
        // The server hears of the places that come into view.
        foreach (var place in jinenglans.Skip(clickResetBtncount % 2 * Page).Take(Page))
        {
            place.SetJiNengLan(RotaryContrillerView.skillLists[place.lanId], place.isZhuangbei);
        }
    }

    public void ShowBar()
    {
        foreach (var place in jinenglans) place.SetIcon(place.skillid, place.isZhuangbei);
        foreach (var row in itemDataList) row.FreshSkillLan();
    }

    protected override void OnCreate()
    {
        this.Listen<s_c_upgrade_skill>(SkillPanel3DLogic.PracticeSkill_Data, Recieve_PracticeSkillData);
        this.Listen(SkillPanel3DLogic.SkillLan_Data, Recieve_OnSkillChange);
        this.Listen<s_c_learn_skill>(SkillPanel3DLogic.XueXiSkill_Data, Recieve_SkillXueXi);
        this.Listen<s_c_forget_skill>(SkillPanel3DLogic.UpdateForgetSkillData_Data, Recieve_SkillForget);
        this.Listen(SkillPanel3DLogic.XiDianSkill_Data, Recieve_XiDian);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, FreshRows);
        this.Listen(InterProtocol.cNotifySkillChange, FreshRows);
        this.Listen(InterProtocol.cNotifyLevelChange, FreshRows);
        school_lbl.Text = JsonDB.Get_jobskilldefDB(Own.mJob)?._job_name ?? "";
        rotary = Global.uiMsgReceive.OrNull()?.Rotary;
        for (var i = 0; i < jinenglans.Count; i++) jinenglans[i].Init(this, i);
        Rows.Fill(itemGrid, itemTemplate, PlacesOf(Own.mJob), MakeItem);
        ShowPage();
        var first = itemDataList.FirstOrDefault(row => row.redPoint.ActiveSelf) is { } ready ? ready : itemDataList.FirstOrDefault();
        if (first) ClickSkillItem(first, 0);
    }

    protected override void OnEnable() => SetSkillLan();

    private void SetSkillLan()
    {
        foreach (var place in jinenglans) place.SetJiNengLan(RotaryContrillerView.skillLists[place.lanId], true);
        ShowBar();
    }

    /// <summary>Own skills have a place each, whatever their level; books of one level share theirs.</summary>
    private static IEnumerable<(int Skill, int Level)> PlacesOf(int job)
    {
        var skills = RotaryContrillerView.GetSkillIDList(job).Select(skill => (
            Skill: skill, SkillCost.Of(SkillUtil.GetDefByIDAndLevel(skill, 1)).Level,
            FromBook: JsonDB.optional_skillDBDict.Values.Any(book => book._skill_id == skill)));
        return skills.OrderBy(place => place.Level).ThenBy(place => place.Skill)
            .DistinctBy(place => place.FromBook ? -place.Level : place.Skill).Select(place => (place.Skill, place.Level));
    }

    private static void Upgrade(SkillPanelItem3DData row) => ToServer.SkillUpgrade.RaiseSkill(new() { skillTypeId = row.skillId });

    private void Recieve_PracticeSkillData(s_c_upgrade_skill answer)
    {
        FreshRows();
        if (curSelectItemData) return;
        if (itemDataList.Find(row => row.skillId == answer.skillTypeId) is { Destroyed: false } row) ClickSkillItem(row, 1);
    }

    private void Recieve_OnSkillChange() => ShowBar();

    /// <summary>Levels, money or skills have changed; a new skill may have taken a place on the bar meanwhile.</summary>
    private void FreshRows()
    {
        foreach (var place in jinenglans) place.skillid = RotaryContrillerView.skillLists[place.lanId];
        foreach (var row in itemDataList) row.Fresh();
        ShowBar();
        FreshPanel();
    }

    private void ShowPage()
    {
        LANS1.SetActive(clickResetBtncount % 2 == 0);
        LANS2.SetActive(clickResetBtncount % 2 != 0);
        page_lbl.Text = $"{clickResetBtncount % 2 + 1} / 2";
    }

    private void MakeItem(Node cell, (int Skill, int Level) place, int index)
    {
        itemDataList.Add(cell.Get<SkillPanelItem3DData>()!);
        itemDataList[index].Init(this, place.Skill, place.Level, index);
    }
}
