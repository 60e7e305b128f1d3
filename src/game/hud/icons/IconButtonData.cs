using System.Numerics;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern;

/// <summary>An icon of a function of the game. It knows itself whether it is seen, what shines on it and what a tap opens.</summary>
public sealed partial class IconButtonData : Component
{
    public const int BigEvent = 995;

    private const int Download = 1126;
    private const int Boss = 1236;
    private const int Wonderful = 1331;
    private const int ComeBack = 1333;
    private const int FlyUp = 2221;
    private const int BigPlayer = 222204;
    private const float TapSeconds = 0.3f;
    private const float PressSeconds = 0.15f;

    /// <summary>The function that it opens.</summary>
    public int UID;

    /// <summary>The great event behind it, where there is one.</summary>
    public int eventID;

    private bool pictured;
    private double clickTime = double.NegativeInfinity;

    private static InterClient? Session => Global.mInterClient;

    /// <param name="limittime">Seconds until it is over; 0 for none.</param>
    public void Init(int uid, int limittime)
    {
        UID = uid;
        pictured = false;
        UpdateView();
        OnUpdateRedPoint();
        HandleOpenEffect();
        TimeActive(limittime);
    }

    public void UpdateView()
    {
        var open = IsOpen();
        if (UID == FlyUp) open = CheckFlyUpRodePanel(open);
        Node.SetActive(open);
        if (open && !pictured) ShowPicture();
        if (UID == Boss) MsgDispatch.SendMsg("IconsManager_ShowBossIcon", open, true);
        if (UID == Download) MsgDispatch.SendMsg("GamePanelController_btnDownLoad", null, true);
    }

    public void HandleOpenEffect() => objOpenEffect.SetActive(Session.OrNull()?.serverOpenEffectDic.GetValueOrDefault(UID) > 0);

    public void OnUpdateRedPoint()
    {
        var lit = RedPointTipsData.HasRedPoint(UID);
        objRedPoint.SetActive(lit);
        if (!IconsManagerLogic.pickUpRedPointDic.ContainsKey(UID)) return;
        IconsManagerLogic.pickUpRedPointDic[UID] = lit && Node.ActiveSelf;
        MsgDispatch.SendMsg("IconsManager_RefreshRedPoint", lit, true);
    }

    public void TimeActive(int limittime)
    {
        TimeObj.SetActive(limittime > 0);
        if (limittime > 0) Countdown.Start(TimeLabel, limittime, () => TimeObj.SetActive(false), seconds => $"{seconds / 3600:00}:{seconds / 60 % 60:00}:{seconds % 60:00}");
    }

    public void OnClick()
    {
        if (Clock.RealNow - clickTime <= TapSeconds) return;
        clickTime = Clock.RealNow;
        Global.OpenCloseSound();
        objOpenEffect.SetActive(false);
        MsgDispatch.SendMsg("IconsManager_SubisClicked", UID);
        if (UID is BigEvent or Boss)
        {
            OnButtonClicked();
            return;
        }
        Motion.Kill(mICON.Node);
        Motion.Scale(mICON.Node, new Vector3(0.8f, 0.8f, 1), PressSeconds).With(Ease.InSine)
            .Then(() => Motion.Scale(mICON.Node, Vector3.One, PressSeconds).With(Ease.InSine).Then(OnButtonClicked));
    }

    protected override void OnCreate()
    {
        this.Listen(LocalMsgType.ICON_OPEN_EFFECT, HandleOpenEffect);
        this.Listen(LocalMsgType.LEVELUP, UpdateView);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, UpdateView);
        this.Listen(LocalMsgType.FRESH_SUB_ICON, UpdateView);
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.Listen(InterProtocol.cNotifyWindowIcon, UpdateView);
        this.Listen("LeftTopControllerLogic_FlyUpRodeCD", UpdateView);
    }

    protected override void OnDisable() => mICON.Node.LocalScale = Vector3.One;

    /// <summary>Pictures of functions that are still closed may not even be there.</summary>
    private void ShowPicture()
    {
        pictured = true;
        name_lbl.Text = JsonDB.Get_main_btn_configDB(UID)?._system_name ?? JsonDB.Get_system_openDB(UID)?._t_system_name ?? "";
        var session = Session;
        var picture = session.OrNull()?.mSubIcons.GetValueOrDefault(UID)?.nPic
            ?? (session.OrNull()?.iconEnterIdDic.ContainsKey(UID) == true ? JsonDB.Get_main_btn_configDB(UID)?._icon_name ?? "hdicon_" + UID : null);
        Icon.Set(mICON, string.IsNullOrEmpty(picture) ? UID.ToString() : picture);
    }

    private bool IsOpen() => UID switch
    {
        BigEvent => true,
        Wonderful => Global.GetGlobalConfig("ACTIVITY_BTN_ID").Split('|').Any(id => id.Length > 0 && SystemOpenUtil.CheckUIDOpen(id)),
        ComeBack => new[] { "133301", "133302", "133303" }.Any(SystemOpenUtil.CheckUIDOpen),
        BigPlayer => Global.GetGlobalConfig("DA_WAN_JIA_BIAO_ZHI") == "1" && SystemOpenUtil.CheckUIDOpen(UID.ToString()),
        _ => SystemOpenUtil.CheckUIDOpen(UID.ToString())
            || Session.OrNull()?.iconEnterIdDic.GetValueOrDefault(UID)?.Keys.Any(id => SystemOpenUtil.CheckUIDOpen(id.ToString())) == true,
    };

    /// <summary>Only while the way up has to be waited for.</summary>
    private bool CheckFlyUpRodePanel(bool open)
    {
        var wait = Global.uiMsgReceive.OrNull()?.flyUpRodeData?.cd ?? 0;
        if (open && wait > 0) TimeActive(wait);
        return open && wait > 0;
    }

    private void OnButtonClicked()
    {
        switch (UID)
        {
            case 994: Global.Alert("I_B_D_11485", true); break;
            case 9999: MsgDispatch.SendMsg("IconsManagerData_ShowHuoDongSub", 0, true); break;
            case 9998: MsgDispatch.SendMsg("IconsManagerData_ShowHuoDongSub", 1, true); break;
            case 9997: MsgDispatch.SendMsg("IconsManagerData_ShowHuoDongSub", 2, true); break;
            case BigEvent: OpenBigEvent(); break;
            default:
                if (Session.OrNull()?.serverOpenEffectDic.GetValueOrDefault(UID) > 0)
                {
                    Session!.serverOpenEffectDic[UID] = 0;
                    Global.SendLuaMsg("misc", 121, new Misc.C_S_DeleteBlinkIcon { nIconId = UID });
                }
                SystemOpenUtil.OpenPanel(UID, UID == 1008 ? 0 : null, UID is 1032 or 1072 or 1093 or 1131 or 1150);
                break;
        }
    }

    public void ShowEvent(bigdealDB row)
    {
        name_lbl.Text = row._name;
        Icon.Set(mICON, row._icon);
    }

    /// <summary>A great event has a panel, somebody to talk to, or a page of its own.</summary>
    private void OpenBigEvent()
    {
        var row = JsonDB.Get_bigdealDB(eventID);
        if (row is { _panelID: > 0, _click_show_event_win: not 1 }) SystemOpenUtil.OpenPanel(row._panelID, eventID);
        else if (row is { _npc.Length: > 0, _click_show_event_win: not 1 }) XmlDataParse.mInstance.OrNull()?.ParseLinkText(row._npc, "", false, 0, false);
        else SystemOpenUtil.OpenPanel(BigEvent, eventID.ToString());
    }
}
