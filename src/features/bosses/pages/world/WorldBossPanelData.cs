using Bosswindow;
using DataLibrary;
using WorldBoss;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The bosses of the nations' fields, floor by floor.</summary>
public sealed class WorldBossPanelData : LayeredBossPage<sWorldBossInfo>
{
    protected override int FollowType => NewBossViewData.TYPE_WorldBoss;

    private WorldBossDB? Row => (curItem as WorldBossPanelItemData).OrNull()?.mDB;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("WorldBoss", id, msg);

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn()
    {
        if (Row is not { } row) return;
        if (JsonDB.Get_mapinfoDB(row._mapid) is not { } map) Global.Alert(Global.GetTip("W_B_P_D_11598"));
        else if (My.Character.mLevel < map._need_level) Global.Alert(
            Global.GetTip("W_B_P_D_11597", Global.GetTotalLevelString(map._need_level, false)));
        else
        {
            if (Global.mGameMsgReceive is { Destroyed: false } scene) scene.flyBossId = mLogic.bossId;
            ToServer.WorldBoss.EnterWorldBossScene(new() { nWorldBossID = row._boss_id });
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        note_go.QXShow();
        ListenToClicks<WorldBossPanelItemData, WorldBossLayerItemData>();
        this.Listen<Msg_S2C_WorldBoss_Notify_WorldBossInfo>(NewBossViewData.World_Boss_Data, UpdateWorldBossData);
        this.Listen<Msg_S2C_WorldBoss_PanelListInfo>(NewBossViewData.World_Boss_Fatigue_Msg, UpdateWorldFatigueData);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        BossGuide.Show(Step.GuideWorldBoss, 1103, Step.GuideWorldBossChallengeBtn, btn_Operate_go, ClickOperateBtn);
    }

    protected override int? LayerOf(sWorldBossInfo boss) => JsonDB.Get_WorldBossDB(boss.nWorldBossID)?._level;

    protected override int KeyOf(sWorldBossInfo boss) => boss.nWorldBossID;

    protected override bool IsLocked(sWorldBossInfo boss) => IsMapLocked(JsonDB.Get_WorldBossDB(boss.nWorldBossID)?._mapid);

    protected override void Fill(BossItemView item, sWorldBossInfo boss) => ((WorldBossPanelItemData)item).SetWorldBossData(
        JsonDB.Get_WorldBossDB(boss.nWorldBossID), boss.nReliveTime, boss.nReliveTime > 0 ? 1 : 0, lastTime, cacheItems.IndexOf(item));

    protected override void FreshPanel()
    {
        if (Row is not { } row) return;
        mLogic.bossId = row._id;
        ShowChosen(row._drop_item, row._mapid);
    }

    private void UpdateWorldBossData(Msg_S2C_WorldBoss_Notify_WorldBossInfo list) => UpdateBosses(list.WorldBossInfo);

    private void UpdateWorldFatigueData(Msg_S2C_WorldBoss_PanelListInfo news)
    {
        if (news.nWearyValue?.Split('/') is not [var left, var most, ..]) return;
        note_lbl.Text = Global.GetTip("BOSS_STRENGTH",
            ColorFormatHelper.GetEnoughColorHex(left.QXToInt() > 0, false) + left.QXToInt() + "[-]", most);
    }
}

public sealed class WorldBossLayerItemData : BossLayerView;

public sealed class WorldBossPanelItemData : BossItemView
{
    public WorldBossDB? mDB;

    public override int Monster => mDB?._boss_id ?? 0;

    public void SetWorldBossData(WorldBossDB? sorldBossDB, int freshTime, int nIsRefresh, int lastTime, int index)
    {
        mDB = sorldBossDB;
        if (mDB is null) return;
        SetState(mDB._pk);
        ShowMonster(mDB._boss_id);
        ShowReturn(nIsRefresh, freshTime - lastTime);
        ShowHead(mDB._boss_icon.ToString());
    }
}
