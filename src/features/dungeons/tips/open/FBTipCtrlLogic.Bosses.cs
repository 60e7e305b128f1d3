using BossMeet;
using DataLibrary;
using FuBenDisplayInfo;
using Lantern;

namespace LogicLibrary;

// The panels that come with one boss: who hurt a world boss or the demon most, and the god-power boss.
public sealed partial class FBTipCtrlLogic
{
    private const int HurtKey = 201302, NationsKey = 3628;

    public readonly SubPanel<IWorldBossLeftPanel> worldBossLeftPanelView = new("worldbossleftpanel", "世界boss");
    public readonly SubPanel<IHurtRankLeftPanel> tumoBossLeftPanelView = new("tumobossleftpanel", "世界boss");
    public readonly SubPanel<IGodPowerLeftPanel> godPowerBossLeftPanelView = new("godpowerleftpanel", "世界boss");
    public GodPowerEquip.S_C_LeadPanelData? godpowerBossLeftData;

    private S_C_HurtRank? HurtRank => activityMsgDic.GetValueOrDefault(HurtKey) as S_C_HurtRank;

    private S_C_InjuryRanking? NationsRank => activityMsgDic.GetValueOrDefault(NationsKey) as S_C_InjuryRanking;

    /// <summary>A ranking with extra values is the demon's.</summary>
    public void WolrdBossUpdateInfo(S_C_HurtRank rank)
    {
        activityMsgDic[HurtKey] = rank;
        if (rank.extra.Count == 0)
        {
            ShowWorldBoss(rank.id);
            return;
        }
        ClearWorldBossLeftPanelData_Z3(null);
        ShowBossPanel(tumoBossLeftPanelView, null);
    }

    public void BianJingBossUpdateInfo_CountryRank(S_C_InjuryRanking rank)
    {
        activityMsgDic[NationsKey] = rank;
        ShowWorldBoss(rank.nId);
    }

    public void InitGodPowerBossLeftPanelData() => ShowBossPanel(godPowerBossLeftPanelView, panel =>
    {
        if (FBTipCtrl.mObj.Get<Panel>() is { } frame) panel.SettingSelfPanel(frame.Depth);
        SetBG();
        Button1_Click(null);
        // Only now has the tab been shown, with the caption of its layout.
        LeftText = Global.GetTip("BOSS_GOD_POWER");
    });

    public void ShowZ3BossPanel(object? param)
    {
        worldBossLeftPanelView.Node.QXShow();
        tumoBossLeftPanelView.Node.QXShow();
    }

    /// <summary>The panel of a boss has come, or has news.</summary>
    public void ChangeLeftInfo()
    {
        InstanceDungeonViewData.InstanceDungeonAward = [];
        FBTipCtrl.mArrow.SetActive(false);
        FBTipCtrl.mObj.SetActive(true);
        FBTipCtrl.BG.Node.SetActive(true);
        FBTipCtrl.RightObj.SetActive(false);
        FBTipCtrl.TopObj.SetActive(!tumoBossLeftPanelView.IsLoaded && !worldBossLeftPanelView.IsLoaded);
        if (!FBTipCtrl.TopObj.ActiveSelf) FBTipCtrl.LeftObj.SetActive(true);
        if (tumoBossLeftPanelView.View is { } demon)
        {
            MsgDispatch.SendMsg("Activity_State", false);
            ShowQuests(false, withVoice: true);
            if (HurtRank is { } rank) demon.FreshPanel(rank);
        }
        else if (worldBossLeftPanelView.View is { } worldBoss)
        {
            ShowQuests(false, withVoice: false);
            if (HurtRank is { } rank) worldBoss.FreshPanel(rank);
            if (NationsRank is { } nations) worldBoss.FreshPanel_CountryRank(nations);
        }
        else if (godPowerBossLeftPanelView.View is { } godPower)
        {
            ShowQuests(false, withVoice: false);
            if (godpowerBossLeftData is not null) godPower.FreshPanel(godpowerBossLeftData);
        }
    }

    /// <param name="param">The boss whose panel is meant; none for any.</param>
    public void ClearWorldBossLeftPanelData_Z3(object? param)
    {
        if (param is uint uid && worldBossLeftPanelView.View?.BossUID != uid) return;
        if (!worldBossLeftPanelView.Clear() || FBTipCtrl.newPanel_go.Active) return;
        ShowQuests(true, withVoice: false);
        FBTipCtrl.mObj.SetActive(false);
    }

    public void ClearTumoBossLeftPanelData_Z3(object? param) => ClearBossPanel(tumoBossLeftPanelView, withVoice: true);

    public void ClearGodPowerBossLeftPanelData(object? param) => ClearBossPanel(godPowerBossLeftPanelView, withVoice: false);

    /// <summary>For scripts: a world boss has no list in which one could change.</summary>
    public void WolrdBossUpdateSingleInfo(object? param) { }

    /// <summary>The demon's ranking begins empty each time one comes to him.</summary>
    public void Process_MAP_ENTER(object? param)
    {
        if (!MapId.Contains("tumohuodong") || !tumoBossLeftPanelView.IsLoaded) return;
        var empty = new S_C_HurtRank { selfRank = new HurtRankNode() };
        empty.extra.AddRange(Enumerable.Range(1, 3).Select(key => new ExtraDataNode { nKey = key, sVal = "0" }));
        MsgDispatch.SendMsg("Boss_AttackRank", empty);
    }

    private static void ShowQuests(bool show, bool withVoice)
    {
        MiniTaskControllerData.Instance.OrNull()?.MakeRoom(!show);
        ShowSevenDays(show);
        if (LeftTopControllerView.Instance is not { Destroyed: false } corner) return;
        corner.dgtPanel_go.SetActive(show && corner.isOpenDragonTarget);
        if (withVoice) corner.yuyinpindao2_go.SetActive(show);
    }

    private (EventId, Action<object?>)[] BossListeners() =>
    [
        ("FBTipCtrl_CloseBossHead", ClearWorldBossLeftPanelData_Z3),
        ("FBTipCtrl_BossHeadActive", ShowZ3BossPanel),
        (InterProtocol.cNotifyMapEnter, Process_MAP_ENTER),
        On<S_C_HurtRank>("Boss_AttackRank", WolrdBossUpdateInfo),
        On<S_C_HurtRank>("NewBossViewData_World_Boss_LeftPanel_Data", WolrdBossUpdateInfo),
        ("NewBossViewData_World_Boss_LeftPanel_SingleBoss_Data", WolrdBossUpdateSingleInfo),
        On<S_C_InjuryRanking>("Boss_AttackRank_CountryRank", BianJingBossUpdateInfo_CountryRank),
        .. BossListListeners(),
    ];

    private void ShowWorldBoss(int id)
    {
        ClearTumoBossLeftPanelData_Z3(null);
        ShowBossPanel(worldBossLeftPanelView, panel => panel.InitBossId((uint)id));
    }

    /// <param name="begin">For a panel that has just been made.</param>
    private void ShowBossPanel<T>(SubPanel<T> slot, Action<T>? begin) where T : class
    {
        if (slot.IsLoaded)
        {
            ChangeLeftInfo();
            return;
        }
        slot.Load(FBTipCtrl, panel =>
        {
            begin?.Invoke(panel);
            if (LeftTopControllerLogic.GetHeadActive()) ShowZ3BossPanel(null);
            ChangeLeftInfo();
        });
    }

    private void ClearBossPanel<T>(SubPanel<T> slot, bool withVoice) where T : class
    {
        if (!slot.Clear()) return;
        ShowQuests(true, withVoice);
        FBTipCtrl.mObj.SetActive(false);
    }

    private void ClearBosses()
    {
        ClearWorldBossLeftPanelData_Z3(null);
        ClearTumoBossLeftPanelData_Z3(null);
        ClearSecretBossLeftPanelData();
        ClearGodPowerBossLeftPanelData(null);
    }
}
