using BorderBoss;
using LogicLibrary;

namespace Lantern;

/// <summary>The bosses on the borders of the nations, and of the chosen one all that is known.</summary>
public sealed partial class BianJingBossPanelView : CustomBehavior
{
    private const int Up = 1, Down = 0, ModelSystem = 123603, BuffTip = 3;

    public UI3DModel? ui3DModel;

    /// <summary>Kept from one list to the next.</summary>
    public sBorderBossInfo? curSelectBoss;

    private static BianJingBossPanelLogic panelLogic => ModelManager.Instance.Get<BianJingBossPanelLogic>();

    private BorderBossDB? Row => curSelectBoss is { } boss ? panelLogic.GetGetBorderBossDbFromBossId(boss.nBorderBossID) : null;

    public void InitPanelInfo(Msg_S2C_Notify_BroderBossInfo param) => RefreshDownBossItem(param.BroderBossInfo);

    /// <summary>The last one that is up is chosen, else the last that is down, else the one from before.</summary>
    public void RefreshDownBossItem(List<sBorderBossInfo> bossList)
    {
        Rows.Fill(downItem_grid, bossItem_Pre, bossList, (cell, boss, index) =>
        {
            cell.Name = index.ToString();
            cell.Get<BianJ_BossItemView>()!.InitShowInfo(downItem_sv, boss);
        });
        curSelectBoss = bossList.FindLast(boss => boss.nState == Up) ?? bossList.FindLast(boss => boss.nState == Down)
            ?? curSelectBoss ?? bossList.FirstOrDefault();
        downItem_sv.ResetPosition();
        var chosen = downItem_grid.Node.Children.Select(cell => cell.Get<BianJ_BossItemView>()).OfType<BianJ_BossItemView>()
            .FirstOrDefault(item => item.Node.ActiveSelf && item.GetSelfDataInfo?.nBorderBossID == curSelectBoss?.nBorderBossID);
        if (!chosen) return;
        var name = chosen.Node.Name;
        foreach (var cell in downItem_grid.Node.Children) cell.Get<BianJ_BossItemView>().OrNull()?.ClickRefreshSelectState(name);
    }

    public void RefreshShowPanelInfo(sBorderBossInfo boss)
    {
        curSelectBoss = boss;
        ShowMonsterName();
        ShowBuffInfo(boss.nGetBuffCountryId, boss.nBuffId);
        ShowMonsterKillInfo();
        ShowRankItem();
        ShowLastKillAwardItem();
        if (Row is { } row) ShowModel(row._model);
    }

    public void ShowMonsterName() => monsterName_lbl.Text = Row?._name ?? "";

    /// <param name="sKillPlayerCountryId">The nation that holds it.</param>
    public void ShowBuffInfo(int sKillPlayerCountryId, int nBuffId)
    {
        var held = sKillPlayerCountryId > 0 && nBuffId > 0;
        panelLogic.MyDebugLog($"sKillPlayerCountryId-->{sKillPlayerCountryId}==nBuffId-->{nBuffId}");
        buffTip_lbl.Text = held ? Global.GetTip("BianJBoss_Tip_14", panelLogic.GetCountryName(sKillPlayerCountryId))
            : Global.GetTip("BianJBoss_Tip_1");
        blessing_go.SetActive(held);
        noBuffTip_go.SetActive(!held);
        buffCountryIcon_spr.Node.SetActive(held);
        buffIcon_spr.Node.SetActive(false);
        buffIcon_tex.Node.SetActive(false);
        if (!held) return;
        buffCountryIcon_spr.SpriteName = Global.GetCountryIconName(sKillPlayerCountryId);
        Icon.Set(buffIcon_spr, buffIcon_tex, panelLogic.GetBuffMsgDB(nBuffId)?._icon.ToString() ?? "");
    }

    public void ShowMonsterKillInfo()
    {
        var (nation, killer) = (curSelectBoss?.sKillCountryName ?? "", curSelectBoss?.sKillPlayerName ?? "");
        lastFall_go.SetActive(nation.Length > 0 || killer.Length > 0);
        killCountryName_lbl.Text = Global.GetTip(
            "P&B_J_B_P&2", nation.Length > 0 ? Global.GetTip("BianJBoss_Tip_3", nation) : Global.GetTip("BianJBoss_Tip_2"));
        lastKillName_lbl.Text = Global.GetTip("P&B_J_B_P&3", killer.Length == 0 ? Global.GetTip("BianJBoss_Tip_2")
            : Global.GetTip("BianJBoss_Tip_4", StringHelper.GetShortName(killer),
                Global.GetCountryTitleName(curSelectBoss!.sKillPlayerCountryId.ToString())));
    }

    /// <summary>As many places as there are bosses.</summary>
    public void ShowRankItem()
    {
        var row = Row;
        Rows.Fill(item_grid, rankItem_Pre, Enumerable.Range(1, JsonDB.BorderBossDBDict.Count), (BianJ_RightRankItemView place, int rank) =>
            place.InitShowInfo(item_sv, rank, row is null ? "" : GetRankAwardInfos(row, rank)));
        item_sv.ResetPosition();
    }

    public string GetRankAwardInfos(BorderBossDB bossData, int rank) => rank switch
    {
        1 => bossData._first_reward,
        2 => bossData._second_reward,
        _ => bossData._third_reward,
    };

    public void ShowLastKillAwardItem()
    {
        ItemCell.Fill(award_grid, BossDrops.Awards(Row?._kill_reward));
        award_sv.ResetPosition();
    }

    public void ShowModel(int avata) =>
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = avata, _defaultAni = 1, _modelRotate = GreatBossView.HalfAside,
            centerSprite = mode_tf.Get<Sprite>(),
        });

    public void HelpClick()
    {
        Global.OpenCloseSound();
        if (Row is { } row) Global.ShowHelp(row._boss_ii);
    }

    public void BuffIconClick()
    {
        Global.OpenCloseSound();
        if (curSelectBoss is { nBuffId: > 0 } boss) Global.OpenSkillTips(boss.nBuffId, BuffTip, 0, 1, [], "", "");
    }

    public void GoToKillClick()
    {
        Global.OpenCloseSound();
        if (curSelectBoss is not { } boss) return;
        if (boss.nState < Up)
        {
            Global.Alert(Global.GetTip(boss.nState == Down ? "BianJBoss_Tip_15" : "BianJBoss_Tip_13"));
            return;
        }
        SendMsg(new object[] { BianJingBossPanelLogic.Go, boss.nBorderBossID });
        UIManager.GetInstance().Close("qxmenu");
    }

    public void SendMsg(object param) => panelLogic.SendMsg(param);

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(mode_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        this.Listen<Msg_S2C_Notify_BroderBossInfo>(BianJingBossPanelLogic.InitPanelInfo, InitPanelInfo);
        this.Listen<sBorderBossInfo>(BianJingBossPanelLogic.RefreshPanelInfo, RefreshShowPanelInfo);
        SendMsg(new object[] { BianJingBossPanelLogic.Show });
    }
}
