using Bosswindow;
using DataLibrary;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>Bosses that wait for the player alone. What is left of a day can be swept at once.</summary>
public sealed partial class PersonalBossPanelData : BossPageView
{
    private const int FirstRow = 7000, LastRow = 7999;
    private const int Results = 992, ResultSeconds = 5;

    public int mTotalEnterCountSum;
    public string mSweepLimit = "", mSweepParam = "";

    private PersonalBossPanelItemData? Chosen => curItem as PersonalBossPanelItemData;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "7000");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("bosswindow", id, msg);

    public override void ClickHelp()
    {
        if (Chosen.OrNull()?.mDB is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn() => ClickCrusade();

    public void ClickCrusade()
    {
        if (Chosen is not { } boss) return;
        InstanceDungeonViewData.InstanceDungeonName = boss.mDB?._name ?? "";
        ExperiencePanelLogic.Instance.EnterCopy(boss.nCopyTypeID, 1);
    }

    public void ClickOneKey()
    {
        if (mSweepLimit.Split(';') is not [var level, var vip] || mSweepParam.Split('|').Length != 2) return;
        if (My.Character.mLevel < level.QXToInt()) Global.Alert(Global.GetTip("TIP_BOSSWINDOW_PERSONE_PLAYERLEVELTIP", level));
        else if (My.Character.mVipLevel < vip.QXToInt()) Global.Alert(
            Global.GetTip("TIP_BOSSWINDOW_PERSONE_VIPLEVELTIP", Global.GetVipName(vip.QXToInt(), true)));
        else if (mTotalEnterCountSum > 0) ShowSweepPanel();
        else Global.Alert(Global.GetTip("TIP_BOSSWINDOW_PERSONE_NOT_SWEEP"));
    }

    public void ShowSweepPanel()
    {
        if (Chosen is not { } boss) return;
        mSweepPanel.Node.SetActive(true);
        mSweepPanel.CommonInit(boss.nCopyTypeID, 1, 0, mSweepPanel.Node, null,
            ExperiencePanelLogic.Instance.GetCommonCopyConfigDb(boss.nCopyTypeID, 1),
            Global.GetTip("TIP_BOSSWINDOW_SWEEPTIP", mTotalEnterCountSum));
        // These have no floors.
        mSweepPanel.sweepMax_lbl.Text = "";
    }

    /// <summary>For scripts, after the first list.</summary>
    public void LuaCall() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        sweep_btn.SetActive(true);
        this.Listen<object?>("PersonalBossPanelItemData_ClickItem", OnClickItem);
        this.Listen<S_C_Private_Boss_List>(NewBossViewData.Personal_Boss_Data, UpdatePersonalBossData);
        this.ListenRecord<copy.S_C_Sweep_Copy_Res>(2002, 0, ShowSwept);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        BossGuide.Show(Step.GuideBossPersonInRight, 1179, Step.GuideBossPersionInChallenge, btn_Operate_go, ClickCrusade);
    }

    protected override void FreshPanel()
    {
        if (Chosen.OrNull()?.mDB is { } row) ShowChosen(row._drop_item, row._boss_map, row._model, row._level);
    }

    private static bosswindowDB? RowOf(BossCopyInfo boss) =>
        JsonDB.bosswindowDBDict.Values.FirstOrDefault(row => row._mondefId == boss.nBossID && row._id is >= FirstRow and <= LastRow);

    private void ShowSwept(copy.S_C_Sweep_Copy_Res result)
    {
        if (!ExperiencePanelLogic.Instance.CheckIsSelfBoss(result.nCopyTypeID) || result.nRet < 0) return;
        SystemOpenUtil.OpenPanel(Results, new Dictionary<string, object>
        {
            ["rewards"] = result.itemList, ["time"] = ResultSeconds, ["clickLeaveNeedSendMsg"] = false,
        });
        SendPanelMsg();
    }

    private void UpdatePersonalBossData(S_C_Private_Boss_List list)
    {
        (mSweepParam, mSweepLimit) = (list.sweepParam ?? "", list.sweepLimit ?? "");
        var bosses = list.list.Select(boss => (Told: boss, Row: RowOf(boss))).Where(boss => boss.Row is not null).ToArray();
        mTotalEnterCountSum = bosses.Where(boss => My.Character.mLevel >= boss.Row!._level)
            .Sum(boss => boss.Told.nEnterCountSum - boss.Told.nEnterCount);
        FillItems(bosses, (item, boss) =>
        {
            var entry = (PersonalBossPanelItemData)item;
            entry.SetJsonData(boss.Row!);
            entry.SetPersonalServerData(boss.Told.nCopyTypeID, boss.Told.nEnterCountSum, boss.Told.nEnterCount, cacheItems.IndexOf(item));
        });
        if (!firstOpen) return;
        firstOpen = false;
        ResetList();
        SelectPriorityItem();
        LuaCall();
    }

    /// <summary>The first whom he can still fight today.</summary>
    private void SelectPriorityItem()
    {
        var ready = cacheItems.OfType<PersonalBossPanelItemData>()
            .FirstOrDefault(boss => boss.Node.ActiveSelf && boss.redPoint_go.ActiveSelf);
        OnClickItem(ready ? ready : FirstItem);
        if (ready) Global.CenterOnScrollView(leftList_sv, ready.Node);
    }
}

public sealed class PersonalBossPanelItemData : BossItemView
{
    public bosswindowDB? mDB;
    public int nCopyTypeID = -1, nEnterCountSum = -1, nEnterCount = -1;

    public override int Monster => mDB?._mondefId ?? 0;

    public void SetJsonData(bosswindowDB row)
    {
        mDB = row;
        ShowName(row._name, row._level);
        ShowHead(row._boss_icon.ToString());
    }

    public void SetPersonalServerData(int CopeTypeId, int EnterCountSum, int EnterCount, int index)
    {
        (nCopyTypeID, nEnterCountSum, nEnterCount) = (CopeTypeId, EnterCountSum, EnterCount);
        var left = EnterCountSum - EnterCount;
        redPoint_go.SetActive(left > 0 && ConpareLevel(My.Character.mLevel, mDB?._level ?? 0));
        fresh_lbl.Text = Global.GetTip("BOSS_NUM", left, EnterCountSum);
    }
}
