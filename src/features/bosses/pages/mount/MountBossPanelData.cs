using DataLibrary;
using GodPowerEquip;
using MountBoss;

namespace Lantern;

/// <summary>The beasts of the isles, in eight types. The last type asks for god power, and takes energy in place of strength.</summary>
public sealed partial class MountBossPanelData : LayeredBossPage<sMountBossInfo>
{
    private const int Usual = 4, GodPower = 8;

    /// <summary>The type that was asked for last.</summary>
    public int curType;
    public long myGodPower;

    protected override int FollowType => NewBossViewData.TYPE_MountBoss;

    private static S_C_EnterGameSendData? God => ModelManager.Instance.Get<GodPowerEquipPanelLogic>().godPowerEquipData;

    private MountBossDB? Row => (curItem as MountBossPanelItemData).OrNull()?.mDB;

    /// <summary>Without a host it shows the usual type.</summary>
    public override void SendPanelMsg() => SendPanelMsg(curType > 0 ? curType : Usual, -1);

    /// <param name="openLayer">A position in the list of floors; -1 for the usual one.</param>
    public void SendPanelMsg(int type, int openLayer)
    {
        base.SendPanelMsg();
        SetLayer(openLayer);
        (curSelectLayerItem, curType, firstOpen) = (null, type, true);
        ToServer.MountBoss.MountBossesOfPage(new() { type = type });
    }

    public override void ClickHelp()
    {
        if (Row is { } row) Global.ShowHelp(row._boss_ii.QXToInt());
    }

    public override void ClickOperateBtn()
    {
        if (Row is not { } row) return;
        if (curType == GodPower && myGodPower < row._needGodPowerValue)
        {
            Global.Alert(Global.GetTip("G_P_S_P_1", row._needGodPowerValue));
            return;
        }
        mLogic.Send_MountBoss_Notify_EnterScene(row._id);
        UIManager.GetInstance().CloseAll();
    }

    public void AddEnergyClick() => GodPowerPurchase.Ask();

    public void GodPowerShopClick() => SystemOpenUtil.OpenPanel(Functions.GodPowerShop, model_z: 2000);

    /// <summary>For scripts, which may write the hours of double spoils into <c>doubleTimeTip_lbl</c>.</summary>
    public void SetDoubleTimesTips() { }

    protected override void OnCreate()
    {
        base.OnCreate();
        ListenToClicks<MountBossPanelItemData, MountBossLayerItemData>();
        this.Listen<Msg_S2C_MountBoss_Notify_MountBossInfo>(NewBossViewData.Mount_Boss_Data, UpdateMountBossData);
        this.Listen<object?>(GodPowerEquipPanelLogic.UPDATE_ENERGY_DATA, UpdateEnergy);
        this.Listen<object?>(GodPowerEquipPanelLogic.UPDATE_AWARDSCOUNT_DATA, UpdateAwardCount);
    }

    protected override int? LayerOf(sMountBossInfo boss) => JsonDB.Get_MountBossDB(boss.nMountBossID)?._layer;

    protected override int KeyOf(sMountBossInfo boss) => boss.nMountBossID;

    protected override bool IsLocked(sMountBossInfo boss) => JsonDB.Get_MountBossDB(boss.nMountBossID) is { } row
        && JsonDB.Get_mapinfoDB(row._map_id) is { } map
            && (My.Character.mLevel < map._need_level || curType == GodPower && myGodPower < row._needGodPowerValue);

    /// <summary>The highest that is open.</summary>
    protected override int DefaultLayer(int layers, bool lastIsLocked) => lastIsLocked ? base.DefaultLayer(layers, true) : layers - 1;

    protected override void Fill(BossItemView item, sMountBossInfo boss) => ((MountBossPanelItemData)item).SetMountBossData(
        JsonDB.Get_MountBossDB(boss.nMountBossID), boss.nReliveTime, boss.nIsRefresh, boss.nDouble, lastTime, cacheItems.IndexOf(item));

    protected override void FreshPanel()
    {
        if (Row is not { } row) return;
        mLogic.bossId = row._id;
        SetDoubleTimesTips();
        ShowChosen(row._items, row._map_id);
        if (curType == GodPower)
        {
            limitLv_lbl.Text = Needed(myGodPower >= row._needGodPowerValue, Global.GetTip("P&G_P_E_U_P_P&12", row._needGodPowerValue));
        }
    }

    /// <summary>The page serves all types in turn, and an answer may come late.</summary>
    private void UpdateMountBossData(Msg_S2C_MountBoss_Notify_MountBossInfo list)
    {
        if (list.type != curType) return;
        var god = curType == GodPower;
        godPowerBossUI_go.SetActive(god);
        note_go.SetActive(!god);
        if (god)
        {
            UpdateEnergy(null);
            UpdateAwardCount(null);
            myGodPower = God?.nGodPowerValue ?? myGodPower;
        }
        else if (list.strWeary?.Split(';') is [var left, var most])
        {
            note_lbl.Text = Global.GetTip("BOSS_STRENGTH", ColorFormatHelper.GetEnoughColorHex(left.QXToInt() > 0, false) + left + "[-]",
                most);
        }
        UpdateBosses(list.MountBossInfoList);
    }

    private void UpdateEnergy(object? param)
    {
        if (God is { } god) energyNum_lbl.Text = Global.GetTip("P&M_B_P&3", ColorFormatHelper.GetEnoughColorHex(god.nEnergy > 0, false),
            god.nEnergy, god.nEnergyMax);
    }

    private void UpdateAwardCount(object? param)
    {
        if (God is { } god) getAwardTimes_lbl.Text = Global.GetTip("P&M_B_P&2",
            ColorFormatHelper.GetEnoughColorHex(god.nPartInAwardsCnt > 0, false), god.nPartInAwardsCnt);
    }
}

public sealed class MountBossLayerItemData : BossLayerView;

public sealed class MountBossPanelItemData : BossItemView
{
    public MountBossDB? mDB;

    public override int Monster => mDB?._boss_id ?? 0;

    public void SetMountBossData(MountBossDB? mountBossDB, int nReliveTime, int nIsRefresh, int nDouble, int lastTime, int index)
    {
        mDB = mountBossDB;
        if (mDB is null) return;
        ShowMonster(mDB._boss_id);
        ShowReturn(nIsRefresh, nReliveTime - lastTime, mDB._enter_level.Split(';') is [_, var level, ..]
            && My.Character.mLevel >= level.QXToInt());
        ShowHead(mMondefDB?._head_icon.ToString() ?? "");
        doubleDrop_go.SetActive(nDouble > 0);
    }
}
