using InterMsg;
using Lantern.Engine;
using LogicLibrary;
using Skillupgrade;

namespace Lantern;

/// <summary>The skills of the player's school: what they do, what the next level costs, and which of them are on the bar.</summary>
public sealed partial class SkillPanel3DData : CustomBehavior
{
    private const int Help = 210;
    private const int Challenge = 1170;
    private const int Page = 4;

    /// <summary>Turns of the bar in this run; an odd number shows its second half.</summary>
    public static int clickResetBtncount;

    public SkillPanelItem3DData? curSelectItemData;

    /// <summary>The wheel of the main screen.</summary>
    public RotaryContrillerView? rotary;

    private static InterCharacter Own => Global.mInterClient!.mMainCharacter;

    private IEnumerable<SkillPanelItem3DData> Items => itemGrid.Node.Children.Select(row => row.Get<SkillPanelItem3DData>()!).Where(row => row && row.Node.ActiveSelf);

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

    /// <summary>Each of them once, as far as points and silver go; the server says where that is.</summary>
    public void ClickOneKeyPractice()
    {
        Global.OpenCloseSound();
        if (!curSelectItemData || Own.mSkillPotential < 1) return;
        var open = Items.Where(row => !row.isLock && row.skillDefDB is not null && !row.IsMaxLevel()).ToList();
        if (open.Count == 0) Global.Alert(Global.GetTip("S_P_DD_11698"));
        open.ForEach(Upgrade);
    }

    public void ClickHelp() => Global.ShowHelp(Help);

    public void Click_btn_GotoChallenge() => SystemOpenUtil.OpenPanel(Challenge);

    public void ClickSkillLanReset_Btn()
    {
        Global.OpenCloseSound();
        clickResetBtncount++;
        ShowPage();
        // The server hears of the places that come into view.
        foreach (var place in jinenglans.Skip(clickResetBtncount % 2 * Page).Take(Page)) place.SetJiNengLan(RotaryContrillerView.skillLists[place.lanId], place.isZhuangbei);
    }

    public void ShowBar()
    {
        foreach (var place in jinenglans) place.SetIcon(place.skillid, place.isZhuangbei);
        foreach (var row in Items) row.FreshSkillLan();
    }

    protected override void OnCreate()
    {
        this.Listen<s_c_upgrade_skill>(SkillPanel3DLogic.PracticeSkill_Data, Recieve_PracticeSkillData);
        this.Listen(SkillPanel3DLogic.SkillLan_Data, ShowBar);
        this.Listen<s_c_learn_skill>(SkillPanel3DLogic.XueXiSkill_Data, Recieve_SkillXueXi);
        this.Listen<s_c_forget_skill>(SkillPanel3DLogic.UpdateForgetSkillData_Data, Recieve_SkillForget);
        this.Listen(SkillPanel3DLogic.XiDianSkill_Data, ResSkill);
        rotary = Global.uiMsgReceive.OrNull()?.Rotary;
        for (var i = 0; i < jinenglans.Count; i++) jinenglans[i].Init(this, i);
        Rows.Fill(itemGrid, itemTemplate, PlacesOf(Own.mJob), (cell, place, index) => cell.Get<SkillPanelItem3DData>()!.Init(this, place.Skill, place.Level, index));
        ShowPage();
        var first = Items.FirstOrDefault(row => row.redPoint.ActiveSelf) is { } ready ? ready : Items.FirstOrDefault();
        if (first) ClickSkillItem(first, 0);
    }

    protected override void OnEnable()
    {
        foreach (var place in jinenglans) place.SetJiNengLan(RotaryContrillerView.skillLists[place.lanId], true);
        ShowBar();
    }

    /// <summary>Own skills have a place each, whatever their level; books of one level share theirs.</summary>
    private static IEnumerable<(int Skill, int Level)> PlacesOf(int job)
    {
        var skills = (JsonDB.Get_jobskilldefDB(job)?._skill_type ?? "").Split('#', ';').Select(id => id.QXToInt()).Where(id => id > 0).Select(skill => (
            Skill: skill, SkillCost.Of(SkillUtil.GetDefByIDAndLevel(skill, 1)).Level,
            FromBook: JsonDB.optional_skillDBDict.Values.Any(book => book._skill_id == skill)));
        return skills.OrderBy(place => place.Level).ThenBy(place => place.Skill)
            .DistinctBy(place => place.FromBook ? -place.Level : place.Skill).Select(place => (place.Skill, place.Level));
    }

    private static void Upgrade(SkillPanelItem3DData row) =>
        Global.SendLuaMsg("SkillUpgrade", 100, new c_s_upgrade_skill { skillTypeId = row.skillId });

    private void Recieve_PracticeSkillData(s_c_upgrade_skill answer)
    {
        foreach (var row in Items) row.Fresh();
        var shown = curSelectItemData ? curSelectItemData : Items.FirstOrDefault(row => row.skillId == answer.skillTypeId);
        if (shown) ClickSkillItem(shown, 1);
    }

    private void ShowPage()
    {
        LANS1.SetActive(clickResetBtncount % 2 == 0);
        LANS2.SetActive(clickResetBtncount % 2 != 0);
    }
}
