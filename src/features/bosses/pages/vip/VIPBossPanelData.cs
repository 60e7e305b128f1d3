using Bosswindow;
using DataLibrary;

namespace Lantern;

/// <summary>Bosses that come when they are called, some times a day and each time for more.</summary>
public sealed class VIPBossPanelData : BossPageView
{
    internal const int MostRank = 3;

    public int mVIPCount, mMaxCount, mNeedNum;

    private VIPBossPanelItemData? Chosen => curItem as VIPBossPanelItemData;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "5000");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("bosswindow", id, msg);

    public override void ClickHelp()
    {
        if (Chosen.OrNull()?.mDB is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn()
    {
        if (Chosen is not { mDB: { } row } boss) return;
        if (!boss.LevelEnough) Global.Alert(Global.GetTip("TIP_VIPBOSS_INSUFFICIENTLEVEL", Global.GetTotalLevelString(row._level, true)));
        else if (!boss.mNeedCount) Call();
        else if (mMaxCount - mVIPCount < 1) Global.Alert(Global.GetTip("TIP_BOSSWINDOW_VIPNOCALL"));
        else if (boss.mVipCanEnterNum < 1) Global.Alert(Global.GetTip("TIP_BOSSWINDOW_SINGLEVIPNOCALL"));
        else Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"), Text = Global.GetTip("TIP_BOSSWINDOW_VIPBOSSBUYMSG", mNeedNum), RCallBack = Call,
        });
    }

    /// <summary>For scripts, after the first list.</summary>
    public void LuaCall() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<object?>("VIPBossPanelItemData_ClickItem", OnClickItem);
        this.Listen<S_C_VipBoss_List>(NewBossViewData.VIP_Boss_Data, UpdateVIPBossData);
    }

    protected override void FreshPanel()
    {
        if (Chosen is not { mDB: { } row }) return;
        ShowChosen(row._drop_item, row._boss_map, row._model, row._level);
        SetVipDes(row._display_pos.Split('|'));
        ShowPrice();
    }

    private void ShowPrice()
    {
        if (Chosen is not { mDB: { } row } boss) return;
        var prices = row._goumai.Split('|');
        var costs = boss.mNeedCount && boss.mVipCanEnterNum > 0 && boss.mCount < prices.Length;
        price_go.SetActive(costs);
        if (!costs) return;
        mNeedNum = prices[boss.mCount].QXToInt();
        label_VipDeleNum_lbl.Text = mNeedNum.ToString();
    }

    /// <summary>The boss that is chosen when the question is answered.</summary>
    private void Call()
    {
        if (Chosen.OrNull()?.mDB is { } row) SendMsg(200, row._id.ToString());
    }

    private void UpdateVIPBossData(S_C_VipBoss_List list)
    {
        (mVIPCount, mMaxCount) = (list.nCount, list.nMaxCount);
        var bosses = list.list.Select(boss => (Told: boss, Row: JsonDB.Get_bosswindowDB(boss.nBossID))).Where(boss => boss.Row is not null)
            .ToArray();
        FillItems(bosses, (item, boss) =>
        {
            var entry = (VIPBossPanelItemData)item;
            entry.SetJsonData(boss.Row!);
            entry.SetVIPBossServerData(boss.Told.nCount, boss.Told.bNeedCost, boss.Told.nRedPoint, cacheItems.IndexOf(item), mMaxCount);
        });
        note_go.SetActive(true);
        note_lbl.Text = Global.GetTip("TIP_BOSSWINDOW_VIPBOSSCANCALLNUM", mMaxCount - mVIPCount);
        if (firstOpen)
        {
            ResetList();
            firstOpen = false;
            OnClickItem(FirstItem);
            LuaCall();
        }
        // Somebody has called one or slain it. The figure stays as he has turned it.
        else ShowPrice();
    }

    /// <summary>How many calls each rank has, beginning with the first.</summary>
    private void SetVipDes(string[] countArr)
    {
        var calls = countArr.Select(part => part.Split(';')).Where(part => part is [not "0", _]).Select(part => part[1].QXToInt()).ToList();
        while (calls.Count < MostRank) calls.Add(0);
        condition_lbl.Text = Global.GetTip("TIP_BOSSWINDOW_VIPBOSSDES", calls[0], calls[1], calls[2]);
    }
}

public sealed class VIPBossPanelItemData : BossItemView
{
    public bosswindowDB? mDB;
    public int mCount = -1, mVipCanEnterNum = -1, mRedPoint = -1, maxNum;
    public bool mNeedCount = true, LevelEnough;

    public override int Monster => mDB?._mondefId ?? 0;

    public void SetJsonData(bosswindowDB db)
    {
        mDB = db;
        LevelEnough = ConpareLevel(My.Character.mLevel, db._level);
        ShowName(db._name, db._level);
        ShowHead(db._boss_icon.ToString());
    }

    public void SetVIPBossServerData(int nCount, bool bNeedCost, int nRedPoint, int index, int maxNum)
    {
        (mCount, mNeedCount, mRedPoint, this.maxNum) = (nCount, bNeedCost, nRedPoint, maxNum);
        redPoint_go.SetActive(nRedPoint == 1);
        FreshVIPInfo();
    }

    /// <summary>Only a rank that the row names has calls.</summary>
    public void FreshVIPInfo()
    {
        var (ranks, rank) = (mDB?._enter_num.Split('|') ?? [], Math.Min(My.Character.mVipLevel, VIPBossPanelData.MostRank));
        if (ranks.Length != 4 || rank >= ranks.Length || ranks[rank].Split(';') is not [var named, _] || named.QXToInt() != rank) return;
        mVipCanEnterNum = maxNum - mCount;
        fresh_lbl.Text = Global.GetTip("BOSS_NUM", mVipCanEnterNum, maxNum);
    }
}
