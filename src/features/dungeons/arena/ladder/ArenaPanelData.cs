using LogicLibrary;

namespace Lantern;

/// <summary>The page of the ladder: rank, rivals, reports and rewards. It holds the widgets; its logic drives them.</summary>
public sealed partial class ArenaPanelData : CustomBehavior
{
    public const string panelName = "arenanewpanel";
    public const string systemName = "arena";

    /// <summary>0 hides the figures, for a shop that opens over the page.</summary>
    public const string ArenaPanel_SettingModeShow = "ArenaPanel_SettingModeShow";

    /// <summary>He has won a duel, and the next page asks whether that was his best rank.</summary>
    public static bool FightingIsWin;

    /// <summary>0: challenges are bought to fight at once; 1: by the button.</summary>
    public int buyIsIntoFighting;

    // What lies in the two windows over the page.

    public ScrollView warReport_sv => ArenaWarReportFun.scroll_sv;

    public Node warReportClose_go => ArenaWarReportFun.CloseClick;

    public Node warMaskClose_go => ArenaWarReportFun.mask_go;

    public ScrollView reward_sv => ArenaRewardPanelFun.scroll_sv;

    public Node rewardClose_go => ArenaRewardPanelFun.close_go;

    public Node rewardMaskClose_go => ArenaRewardPanelFun.mask_go;

    public Sprite GetRewardEffect_Spr => ArenaRewardPanelFun.finger_spr;

    public void SettingModeShowState(object? param) => containerRole_go.SetActive(param?.ToString() != "0");

    /// <summary>For scripts: what else a menu could lead to.</summary>
    public void LeftMenuButtonEvents(string param)
    {
        if (param is "2" or "3") Global.Alert(Global.GetTip("Function_OpenTip"));
    }

    protected override void OnCreate()
    {
        LoadLogic(nameof(ArenaPanelLogic));
        MsgDispatch.SendMsg("ArenaPanelLogic_Awake", this, true);
        this.Listen<object?>(ArenaPanel_SettingModeShow, SettingModeShowState);
        head.ShowOwn();
        containerRole_go.SetActive(true);
    }

    protected override void OnEnable()
    {
        MsgDispatch.SendMsg("ArenaPanelLogic_OnEnable", this, true);
        containerRole_go.SetActive(true);
    }

    protected override void OnFirstFrame()
    {
        MsgDispatch.SendMsg("ArenaPanelLogic_Start", this, true);
        if (!FightingIsWin) return;
        FightingIsWin = false;
        ToServer.arena.RewardForBestRankSoFar();
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg("ArenaPanelLogic_OnDestroy", this, true);
}

/// <summary>The reports of his duels.</summary>
public sealed partial class ArenaWarReport : Component;

/// <summary>A report as scripts may show it: a line and its time.</summary>
public sealed class ArenaWarItemInfo : Component
{
    public Label? Time, Desc;
}

/// <summary>What each rank brings every day.</summary>
public sealed partial class ArenaRewardPanel : Component;
