using DataLibrary;
using PowerBoss;

namespace Lantern;

/// <summary>The bosses of the furnaces, who receive only the strong.</summary>
public sealed class PowerBossPanelData : LayeredBossPage<sPowerBossInfo>
{
    protected override int FollowType => NewBossViewData.TYPE_PowerBoss;

    private powerbossDB? Row => (curItem as PowerBossPanelItemData).OrNull()?.mDB;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("PowerBoss", id, msg);

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii.QXToInt());
    }

    public override void ClickOperateBtn()
    {
        if (Row is not { } row) return;
        if (!IsStrongEnough(row))
        {
            Global.Alert(Global.GetTip("P_B_P_D_1"));
            return;
        }
        if (Global.mGameMsgReceive is { Destroyed: false } scene) scene.flyBossId = mLogic.bossId;
        ToServer.PowerBoss.EnterPowerBossScene(new() { nPowerBossID = row._boss_id });
        UIManager.GetInstance().CloseAll();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ListenToClicks<PowerBossPanelItemData, PowerBossLayerItemData>();
        this.Listen<Msg_S2C_PowerBoss_Notify_PowerBossInfo>(NewBossViewData.Power_Boss_Data, UpdatePowerBossData);
    }

    protected override int? LayerOf(sPowerBossInfo boss) => JsonDB.Get_powerbossDB(boss.nPowerBossID)?._level;

    protected override int KeyOf(sPowerBossInfo boss) => boss.nPowerBossID;

    protected override bool IsLocked(sPowerBossInfo boss) =>
        JsonDB.Get_powerbossDB(boss.nPowerBossID) is { } row && JsonDB.Get_mapinfoDB(row._mapid) is not null && !IsStrongEnough(row);

    protected override void Fill(BossItemView item, sPowerBossInfo boss) => ((PowerBossPanelItemData)item).SetPowerBossData(
        JsonDB.Get_powerbossDB(boss.nPowerBossID), boss.nReliveTime, boss.nIsRefresh, lastTime);

    protected override void FreshPanel()
    {
        limitLv_lbl.Text = "";
        if (Row is not { } row) return;
        mLogic.bossId = row._id;
        ShowChosen(row._drop_item, row._mapid);
        limitLv_lbl.Text = Needed(IsStrongEnough(row), Global.GetTip("W_B_P_D_11600", "", StringHelper.GetShortNum(row._power_limit)));
    }

    private static bool IsStrongEnough(powerbossDB row) => My.Character.mAllce >= row._power_limit;

    private void UpdatePowerBossData(Msg_S2C_PowerBoss_Notify_PowerBossInfo list) => UpdateBosses(list.PowerBossInfo);
}

public sealed class PowerBossLayerItemData : BossLayerView;

public sealed class PowerBossPanelItemData : BossItemView
{
    public powerbossDB? mDB;

    public override int Monster => mDB?._boss_id ?? 0;

    public void SetPowerBossData(powerbossDB? row, int freshTime, int isRefresh, int lastTime)
    {
        mDB = row;
        if (mDB is null) return;
        SetState(mDB._pk);
        ShowMonster(mDB._boss_id);
        ShowReturn(isRefresh, freshTime - lastTime);
        ShowHead(mDB._boss_icon);
    }
}
