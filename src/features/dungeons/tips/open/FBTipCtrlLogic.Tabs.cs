using System.Numerics;
using Lantern;

namespace LogicLibrary;

// The two tabs, their captions, and the slide off the screen.
public sealed partial class FBTipCtrlLogic
{
    /// <summary>Values of <see cref="ShowState"/>. Set aside, it makes room for the quests but keeps what it shows.</summary>
    public const int Aside = -2, Closed = -1, LeftTab = 0, RightTab = 1;

    public const float AnimTime = 0.2f;

    private const int TreasureHelp = 55;
    private const int TabsHeight = 40;

    public readonly string teamStr = Global.GetTip("O_P_3"), taskStr = Global.GetTip("L_T_C_2"), campStr = Global.GetTip("O_P_5");
    public readonly string littleMonsterStr = Global.GetTip("TIP_SECRETBOSSLEFTPANEL_NORAMALMONSTER");
    public readonly string bossStr = Global.GetTip("Npc_M_moster");
    public readonly string explainStr = Global.GetTip("FBT_C_L_10676"), activityStr = Global.GetTip("S_DN_2");
    public readonly string battleGroundTargetStr = Global.GetTip("FBT_C_L_10679");

    /// <summary>Parts of the ids of maps whose right tab lists the ordinary monsters.</summary>
    public string[] showMonsterMapsArr = ["huanjtz"];

    public float KuangInPos = 63, KuangOutPos = -298, ArrowInPos = 322, ArrowOutPos = 24;
    public Vector3 ArrowInAngles = Vector3.Zero, ArrowOutAngles = new(0, 180, 0);
    public bool isInAnim, isMWMKSetHelpMsg;

    /// <summary>The title, which stands on the left tab.</summary>
    public string LeftText
    {
        get;
        set
        {
            field = value;
            ShowTopText();
        }
    } = "";

    public int ShowState
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowStateChange();
        }
    }

    /// <summary>Setting it ends a slide.</summary>
    public bool isInScreen
    {
        get;
        set
        {
            (field, isInAnim) = (value, false);
            InOutScreen();
        }
    } = true;

    private string RightText => FBTipCtrl.Button2Font.Text;

    private bool ShowsTeam => ShowState > LeftTab && (RightText == teamStr || godPowerBossLeftPanelView.IsLoaded);

    public bool IsShowInCrossServerWar() => MapId is Maps.FarSnows or Maps.FarCourt;

    /// <summary>For scripts.</summary>
    public bool IsShowTaskBtn() => IsShowInCrossServerWar();

    public bool ShowMonster() => LeftText == boss && NeedShowMonsterMaps();

    public bool NeedShowMonsterMaps() => showMonsterMapsArr.Any(MapId.Contains);

    public void ShowStateChange()
    {
        var shown = ShowState is not (Closed or Aside);
        // Set aside and then closed, it took nobody's place: the player may be looking at his team there.
        var tookPlace = shown || FBTipCtrl.mObj.ActiveSelf;
        FBTipCtrl.mObj.SetActive(shown);
        FBTipCtrl.mArrow.SetActive(shown);
        if (tookPlace) MsgDispatch.SendMsg("Activity_State", !shown, true);
        if (tookPlace && ShowState <= LeftTab) MsgDispatch.SendMsg("miniTeam_Hide", null, true);
        if (shown) ShowTab();
        else PutAway();
    }

    public void Button1_Click(object? param)
    {
        Global.OpenCloseSound();
        ShowState = LeftText == taskStr ? Aside : LeftTab;
    }

    public void Button2_Click(object? param)
    {
        Global.OpenCloseSound();
        if (RightText == taskStr) ShowState = Aside;
        else if (ShowState != RightTab) ShowState = RightTab;
        else if (RightText == teamStr) SystemOpenUtil.OpenPanel(Functions.Team);
    }

    /// <summary>For scripts: the tab with this caption is to be shown.</summary>
    public void TaskTopClick(object? param)
    {
        LeftText = IsShowInCrossServerWar() ? Global.GetTip("N_B_L_10943") : boss;
        FBTipCtrl.Button2Font.Text = taskStr;
        ShowState = bossStr.Equals(param) ? LeftTab : campStr.Equals(param) ? RightTab : Aside;
    }

    public void ShowTopText()
    {
        FBTipCtrl.Button1Font.Text = LeftText;
        string[] explained =
        [
            hotSpringName, fairyMagicHegemony, threeBoundaryDuel, immortalWorldContending, immortalWar, guildBoss, guildWar, wedding,
            question, pangu,
        ];
        var right = explained.Contains(LeftText) ? explainStr
            : LeftText == taskStr ? IsShowInCrossServerWar() ? Global.GetTip("N_B_L_10943") : campStr
            : ShowMonster() ? littleMonsterStr
            : LeftText == boss && IsShowInCrossServerWar() ? taskStr
            : null;
        if (right is null) LuaShowTopText();
        else FBTipCtrl.Button2Font.Text = right;
    }

    public void ChangeLeftBtn2Msg()
    {
        if (MapId != Maps.EmperorsTreasure) return;
        FBTipCtrl.Button2Font.Text = explainStr;
        if (!isMWMKSetHelpMsg) SetHelpMsg(TreasureHelp, true);
        isMWMKSetHelpMsg = true;
    }

    public void Arrow_Click(object? param)
    {
        Global.OpenCloseSound();
        if (isInAnim) return;
        isInAnim = true;
        var (frame, arrow, back) = (FBTipCtrl.mObj, FBTipCtrl.mArrow, !isInScreen);
        Motion.Move(arrow, arrow.LocalPosition with { X = back ? ArrowInPos : ArrowOutPos }, AnimTime);
        Motion.Move(frame, frame.LocalPosition with { X = back ? KuangInPos : KuangOutPos }, AnimTime).Then(() => isInScreen = back);
        MsgDispatch.SendMsg(back ? "miniTeam_MoveRight" : "miniTeam_MoveLeft", null, true);
    }

    public void InOutScreen()
    {
        Motion.Kill(FBTipCtrl.mObj);
        Motion.Kill(FBTipCtrl.mArrow);
        FBTipCtrl.mObj.QXSetX(isInScreen ? KuangInPos : KuangOutPos);
        FBTipCtrl.mArrow.QXSetX(isInScreen ? ArrowInPos : ArrowOutPos);
        FBTipCtrl.Arrow.Node.LocalAngles = isInScreen ? ArrowInAngles : ArrowOutAngles;
    }

    /// <summary>For scripts: a title that has no right caption of its own.</summary>
    public void LuaShowTopText() { }

    private void PutAway()
    {
        ServerChange = false;
        GWGCList.Clear();
        if (ShowState == Aside)
        {
            RefreshBossList(putAway: true);
            return;
        }
        (rankInfo, TipInfo) = (null, null);
        ShowOnly(null);
        FBTipCtrl.TopObj.SetActive(true);
        DestroyPlayer();
    }

    private void ShowTab()
    {
        var (host, left) = (FBTipCtrl, ShowState == LeftTab);
        var monsters = !left && !ShowsTeam && RightText == littleMonsterStr;
        isInScreen = true;
        MarkTab(host.buttonSpr1, host.Button1Font, left);
        MarkTab(host.buttonSpr2, host.Button2Font, !left);
        host.LeftObj.SetActive(left || monsters);
        host.Name_lbl.Node.SetActive(host.LeftObj.ActiveSelf);
        host.RightObj.SetActive(!host.LeftObj.ActiveSelf && !ShowsTeam);
        host.playerTran.SetActive(RightText == campStr);
        host.HelpLabel.Node.SetActive(RightText != campStr);
        FitCard();
        if (left) RefreshBossList(putAway: false);
        else if (monsters) secretBossLeftPanelData.View?.ShowNormalMonster(0);
        else if (!ShowsTeam) ReSetRightDrag();
        else if (JsonDB.Get_mapinfoDB(MapId)?._special.Contains("cannotgroup") == false)
        {
            MsgDispatch.SendMsg("miniTeam_Show", Vector3.Zero, true);
        }
        LayOutLines();
    }

    private void MarkTab(Sprite tab, Label caption, bool chosen)
    {
        tab.SpriteName = chosen ? FBTipCtrl.btnSelectName : FBTipCtrl.btnUnSelectBtnName;
        caption.Colour = chosen ? FBTipCtrl.btnLabSelectColor : FBTipCtrl.btnLabUnSelectColor;
        if (chosen) FBTipCtrl.selectTf.SetParent(tab.Node);
    }

    /// <summary>The team brings its own ground.</summary>
    private void FitCard() => FBTipCtrl.BG.Height = ShowsTeam ? TabsHeight : bgHeight;
}
