using DataLibrary;
using SecretBoss;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The bosses of the hidden lairs, who receive VIPs for nothing and others for a pass.</summary>
public sealed class SecretBossPanelData : LayeredBossPage<sSecretBossInfo>
{
    protected override int FollowType => NewBossViewData.TYPE_SecretBoss;

    private SecretBossDB? Row => (curItem as SecretBossPanelItemData).OrNull()?.mDB;

    public override void SendPanelMsg()
    {
        base.SendPanelMsg();
        SendMsg(100, "");
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("SecretBoss", id, msg);

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii);
    }

    public override void ClickOperateBtn()
    {
        if (Row is { } row) SecretBossEntry.Ask(row, enter: () =>
        {
            mLogic.Send_SecretBoss_Notify_EnterScene(row._id);
            UIManager.GetInstance().CloseAll();
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ListenToClicks<SecretBossPanelItemData, SecretBossLayerItemData>();
        this.Listen<Msg_S2C_SecretBoss_Notify_SecretBossInfo>(NewBossViewData.Secret_Boss_Data, UpdateSecretBossData);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        BossGuide.Show(Step.GuideSecretBoss, Functions.SecretBosses, Step.GuideSecretBossChallengeBtn, btn_Operate_go, ClickOperateBtn);
    }

    protected override int? LayerOf(sSecretBossInfo boss) => JsonDB.Get_SecretBossDB(boss.nSecretBossID)?._level;

    protected override int KeyOf(sSecretBossInfo boss) => boss.nSecretBossID;

    protected override bool IsLocked(sSecretBossInfo boss) => IsMapLocked(JsonDB.Get_SecretBossDB(boss.nSecretBossID)?._mapid);

    protected override void Fill(BossItemView item, sSecretBossInfo boss) => ((SecretBossPanelItemData)item).SetSecretBossData(
        JsonDB.Get_SecretBossDB(boss.nSecretBossID), boss.nReliveTime, boss.nIsRefresh, lastTime, cacheItems.IndexOf(item));

    protected override void FreshPanel()
    {
        if (Row is not { } row) return;
        mLogic.bossId = row._id;
        ChangeBtnState(row);
        ShowChosen(row._drop_item, row._mapid);
    }

    private void UpdateSecretBossData(Msg_S2C_SecretBoss_Notify_SecretBossInfo list) => UpdateBosses(list.secretBossInfo);

    /// <summary>The button says who enters for nothing, the note what others pay.</summary>
    private void ChangeBtnState(SecretBossDB row)
    {
        btnOperate_lbl.Text = SecretBossEntry.Condition.Read(row._vip_level) switch
        {
            null => "",
            { Tier: >= 1, Level: >= 1 } vip =>
                Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSBTNTEXT1", Global.GetVipName(vip.Tier, false), vip.Level),
            { Tier: >= 1 } vip => Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSBTNTEXT2", Global.GetVipName(vip.Tier, false)),
            { Level: >= 1 } vip => Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSBTNTEXT3", vip.Level),
            _ => Global.GetTip("Join_in_tip"),
        };
        note_go.SetActive(row._items >= 1);
        if (row._items >= 1) note_lbl.Text = Global.GetTip("TIP_BOSSWINDOW_SECRETBOSSTIP", row._items);
    }
}

public sealed class SecretBossLayerItemData : BossLayerView;

public sealed class SecretBossPanelItemData : BossItemView
{
    public SecretBossDB? mDB;

    public override int Monster => mDB?._bossname ?? 0;

    public void SetSecretBossData(SecretBossDB? row, int freshTime, int nIsRefresh, int lastTime, int index)
    {
        mDB = row;
        if (mDB is null) return;
        SetState(mDB._pk);
        ShowMonster(mDB._bossname);
        ShowReturn(nIsRefresh, freshTime - lastTime);
        ShowHead(mDB._boss_icon.ToString());
    }
}
