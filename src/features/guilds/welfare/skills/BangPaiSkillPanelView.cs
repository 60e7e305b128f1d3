using GuildSkill;
using LogicLibrary;

namespace Lantern;

/// <summary>The guild's skills: what the guild has researched, and what the player has learnt of it.</summary>
public sealed partial class BangPaiSkillPanelView : CustomBehavior
{
    public const string clickSkillRefresh = "ClickSkillRefresh";

    private const float Aside = 94;

    /// <summary>With more skills there is something to turn.</summary>
    private const int RowsInSight = 5;

    /// <summary>In the order of their ids.</summary>
    private readonly SortedDictionary<int, GuildSkillNode> allSkillData = [];

    public GuildSkillNode? curSkillData;

    private static BangPaiSkillPanelLogic panelLogic => ModelManager.Instance.Get<BangPaiSkillPanelLogic>();

    private int[] Ids => [.. allSkillData.Keys];

    public void RefreshLeftPanelInfoShow(S_C_GuildSkillPanel? news)
    {
        if (news is null) return;
        foreach (var skill in news.skillList) allSkillData[skill.nSkillId] = skill;
        curSkillData = allSkillData.GetValueOrDefault(curSkillData?.nSkillId ?? 0) ?? allSkillData.Values.FirstOrDefault();
        ShowList();
        RefreshRightPanelShowInfo();
    }

    /// <summary>Changes of skills that are in the list.</summary>
    public void RefreshRightPanelInfoShow(S_C_UpdateGuildSkill? news)
    {
        foreach (var skill in news?.skillList ?? [])
        {
            if (!allSkillData.ContainsKey(skill.nSkillId)) continue;
            allSkillData[skill.nSkillId] = skill;
            if (curSkillData?.nSkillId == skill.nSkillId) curSkillData = skill;
        }
        ShowList();
        RefreshRightPanelShowInfo();
    }

    public void ClickSkillItemRefresh(int skill)
    {
        if (!allSkillData.TryGetValue(skill, out var chosen)) return;
        curSkillData = chosen;
        ShowList();
        RefreshRightPanelShowInfo();
    }

    public void RefreshRightPanelShowInfo()
    {
        if (curSkillData is not { } skill) return;
        var (id, mine, known) = (skill.nSkillId, skill.nMySkillLv, skill.nSkillStudyLv);
        skillLevel_lbl.Text = Global.GetTip("BpSkill_CurLevel", mine, known);
        desc1_lbl.Text = panelLogic.GetBuffdef_DescDB(id)?._desc ?? "";
        Icon.Set(bigIcon_spr, panelLogic.GetBufftriggerDB(id, known)?._icon ?? "");
        if (panelLogic.GetGuild_SkillDB(id, known) is { } row)
        {
            skillName_lbl.Text = Global.GetTip("BpSkill_NameTitle", row._name, known);
            yanJiuTip_lbl.Text = ObstacleOf(row);
            // It can still be pressed.
            Global.SetGreyRecursively(liJiYanJiu_go, yanJiuTip_lbl.Text.Length > 0);
            liJiYanJiuCost_lbl.Text = Price(row._guildStudyConsume, My.Character.mGangMoney);
            liJiYanJiuHold_go.SetActive(row._guildStudyConsume > 0);
        }
        yanJiuRedPoint_spr.Node.SetActive(panelLogic.SkillIsCanYanJiu(skill));
        var (studied, next) = (panelLogic.GetYanJiuAttr(id, known, true), panelLogic.GetYanJiuAttr(id, known + 1, false));
        ShowStep(curLife_lbl, studied, yJNextIcon_spr, nextLife_lbl, next);
        var (learnt, more) = (panelLogic.GetLearnAttr(id, mine, true), panelLogic.GetLearnAttr(id, mine + 1, false));
        ShowStep(curSkillEffect_lbl, learnt, effNextIcon_spr, nextSkillEffect_lbl, more);
        ShowCost(panelLogic.CostOf(skill));
        learnRedPoint_spr.Node.SetActive(panelLogic.SkillIsCanLearn(skill));
        yongYouGold_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mGangMoney, 0);
        bangGongNum_lbl.Text = StringHelper.GetMoneyShortNum(InterItemDef.GetItemNumInBag(Money.Contribution), 0);
    }

    public void LiJiYanJiuClick()
    {
        if (curSkillData is not { } skill || panelLogic.GetGuild_SkillDB(skill.nSkillId, skill.nSkillStudyLv) is not { } row) return;
        if (panelLogic.GetInteriorLevel < row._guildStudyNeedMartialClubLv) Global.Alert("BpSkill_Tip_3", true);
        else if (My.Character.mGangMoney < row._guildStudyConsume) Global.Alert("BpSkill_Tip_5", true);
        else ToServer.guild_skill.ResearchGuildSkill(new() { nSkillId = skill.nSkillId });
    }

    public void LiJiLearnClick()
    {
        if (curSkillData is not { } skill) return;
        if (skill.nMySkillLv >= skill.nSkillStudyLv) Global.Alert("BpSkill_Tip_4", true);
        else if (!panelLogic.SkillIsCanLearn(skill)) Global.Alert("BpSkill_Tip_6", true);
        else ToServer.guild_skill.LearnGuildSkill(new() { nSkillId = skill.nSkillId });
    }

    public void TurnUpLClick() => Turn(-1);

    public void TurnDownLClick() => Turn(1);

    /// <summary>Glides until the skill of that number can be seen.</summary>
    public void AutoMoveListScrollBar(int showIndex)
    {
        if (Ids.ElementAtOrDefault(showIndex) is not (> 0 and var id) || listItem_grid.Node.Find($"{id}") is not { } cell) return;
        var from = listScrollBar.Value;
        var to = Math.Clamp(Global.GetScrollBarValue(listItem_grid, listItemL_sv, cell), 0, 1);
        Motion.Value(listScrollBar, from, to, 0.25f, value => listScrollBar.Value = value);
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_GuildSkillPanel?>(BangPaiSkillPanelLogic.RefreshLeftPanelInfo, RefreshLeftPanelInfoShow);
        this.Listen<S_C_UpdateGuildSkill?>(BangPaiSkillPanelLogic.RefreshRightPanelInfo, RefreshRightPanelInfoShow);
        this.Listen<int>(clickSkillRefresh, ClickSkillItemRefresh);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, RefreshRightPanelShowInfo);
        ToServer.guild_skill.GuildSkills();
    }

    private static string Price(int price, long owned) =>
        Global.GetTip(owned < price ? "BpSkill_Tip_8" : "BpSkill_Tip_7", StringHelper.GetMoneyShortNum(price, 0));

    /// <summary>Why the guild cannot go on, whatever that costs.</summary>
    private static string ObstacleOf(guild_skillDB row)
    {
        var club = row._guildStudyNeedMartialClubLv;
        if (panelLogic.GetInteriorLevel < club) return Global.GetTip("BpSkill_YanJiuTip", club);
        return row._guildStudyConsume < 1 ? Global.GetTip("GUILD_SKILL_ALL_KNOWN") : "";
    }

    /// <summary>What it gives now and next; alone, each stands in the middle.</summary>
    private static void ShowStep(Label now, string nowText, Sprite arrow, Label next, string nextText)
    {
        (now.Text, next.Text) = (nowText, nextText);
        arrow.Node.SetActive(nowText.Length > 0 && nextText.Length > 0);
        now.Node.QXSetX(nextText.Length > 0 ? -Aside : 0);
        next.Node.QXSetX(nowText.Length > 0 ? Aside : 0);
    }

    /// <param name="cost">None after the last level.</param>
    private void ShowCost((int Currency, int Amount)? cost)
    {
        liJilearnHold_go.SetActive(cost is not null);
        if (cost is not var (currency, amount)) return;
        Icon.Set(learnGold_spr, $"{currency}");
        learnCost_lbl.Text = Price(amount, InterItemDef.GetItemNumInBag(currency));
    }

    private void ShowList()
    {
        foreach (var arrow in (Node[])[turnUpL_go, turnDownL_go]) arrow.SetActive(allSkillData.Count > RowsInSight);
        var chosen = curSkillData?.nSkillId ?? 0;
        Rows.Fill<BpItemLView, GuildSkillNode>(
            listItem_grid, listItemPrefab, allSkillData.Values, (cell, skill) => cell.InitShowInfo(skill, chosen));
    }

    private void Turn(int by)
    {
        if (curSkillData is not { } skill) return;
        var next = Math.Max(0, Array.IndexOf(Ids, skill.nSkillId) + by);
        if (next >= Ids.Length) return;
        AutoMoveListScrollBar(next);
        ClickSkillItemRefresh(Ids[next]);
    }

    private void CloseClick()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close("bangpaiskillpanel");
    }
}
