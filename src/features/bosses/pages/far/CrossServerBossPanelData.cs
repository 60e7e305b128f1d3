using DataLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>The bosses on the ground that all servers share.</summary>
public sealed class CrossServerBossPanelData : BossPageView
{
    public List<SC_ServerInfoNodeSimple> ServerList = [];

    protected override int FollowType => NewBossViewData.TYPE_CrossServerBoss;

    private bosswindowDB? Row => (curItem as CrossServerBossPanelItemData).OrNull()?.mDB;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        ToServer.cross_play.CrossServerBosses();
        SendMsg(100, "3000");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("bosswindow", id, msg);

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn() => ClickCrusade();

    public void ClickCrusade()
    {
        if (Row is { } row && FarBossEntry.Go(row, ServerList)) UIManager.GetInstance().CloseAll();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<object?>("CrossServerBossPanelItemData_ClickItem", OnClickItem);
        this.Listen<SC_ServerInfos>(NewBossViewData.CrossServer_List_Data, list => ServerList = list.SimpleNodes);
        this.Listen<SC_BossStateWindow>(NewBossViewData.CrossServer_Boss_Data, UpdateCrossServerBossData);
    }

    protected override void FreshPanel()
    {
        if (Row is not { } row) return;
        ShowChosen(row._drop_item, Maps.FarSnows, row._model, row._level);
        attentionMsg_go.SetActive(row._attention == 1);
    }

    private void UpdateCrossServerBossData(SC_BossStateWindow window)
    {
        var bosses = window.aPanelInfo.OrderBy(boss => boss.iBossIndex)
            .Select(boss => (Told: boss, Row: JsonDB.Get_bosswindowDB(boss.iBossIndex))).Where(boss => boss.Row is not null);
        FillItems(bosses, (item, boss) =>
        {
            var entry = (CrossServerBossPanelItemData)item;
            entry.SetJsonData(boss.Row!);
            entry.SetServerData(boss.Told.iState == 1 ? 0 : 1, boss.Told.iReliveSec);
        });
        if (!firstOpen) return;
        firstOpen = false;
        ResetList();
        OnClickItem(FirstItem);
        mLogic.Send_Msg_C_S_Boss_Attention_State_Req(FollowType);
    }
}

public sealed class CrossServerBossPanelItemData : BossItemView
{
    public bosswindowDB? mDB;

    public override int Monster => mDB?._mondefId ?? 0;

    public void SetJsonData(bosswindowDB db)
    {
        mDB = db;
        SetState(db._pk == 2 ? 2 : 0);
        ShowHead(db._boss_icon.ToString());
    }

    public void SetServerData(int refresh, int seconds)
    {
        if (mDB is null) return;
        ShowName(mDB._name, mDB._level);
        ShowReturn(refresh, seconds, ConpareLevel(My.Character.mLevel, mDB._level));
    }
}
