using LogicLibrary;

namespace Lantern;

/// <summary>An icon of a function of the game. It knows itself whether it is seen, what shines on it and what a tap opens.</summary>
public sealed partial class IconButtonData : Component
{
    public const int BigEvent = 995;
    public const int Boss = 1236;
    public const int FirstRecharge = Functions.FirstBuy;
    private const int Download = 1126;
    private const int Wonderful = 1331;
    private const int ComeBack = 1333;
    private const int FlyUp = 2221;
    private const int BigPlayer = 222204;

    /// <summary>Ways to grow: their red points concern the advice on becoming stronger.</summary>
    private static readonly int[] Growing = [1025, 1032];

    private static readonly int[] Returning = [133301, 133302, 133303];

    /// <summary>The function that it opens.</summary>
    public int UID;

    /// <summary>A picture in place of the one that bears its number.</summary>
    public string picture = "";

    /// <summary>A second mark on the icon of the first purchase, which needs room.</summary>
    public Node? otherObj;

    private readonly EffectSet effects = new();
    private bool pictured;
    private bool listens;

    private static InterClient? Session => Global.mInterClient;

    /// <summary>Which of the three frames it opens; -1 for an icon that gathers no others.</summary>
    private int Hub => Session is { Destroyed: false } session
        ? Array.IndexOf([session.HDUID, session.MergeUid1, session.MergeUid2], UID)
        : -1;

    public static string GetTexPath(int uid, int limittime = 0) => AssetsManager.data_GoodIconPath + uid;

    /// <param name="limittime">Seconds until it is over; 0 for none.</param>
    public void Init(int uid, int limittime)
    {
        UID = uid;
        pictured = false;
        if (!listens) Listen();
        TimeActive(limittime);
        UpdateView();
        OnUpdateRedPoint();
    }

    public void UpdateView()
    {
        HandleUIDOpen();
        HandleOpenEffect();
    }

    public void HandleUIDOpen()
    {
        var open = IsOpen();
        Node.SetActive(open);
        if (open && !pictured && UID != BigEvent) ShowPicture();
        if (UID == FlyUp) CheckFlyUpRodePanel();
        if (UID == Boss) MsgDispatch.SendMsg("IconsManager_ShowBossIcon", open, true);
        if (UID == Download) MsgDispatch.SendMsg("GamePanelController_btnDownLoad", null, true);
    }

    public void HandleOpenEffect() => Shine(true);

    /// <summary>Effects would shine through the functions of the lower corner.</summary>
    public void ShowEffect(bool show)
    {
        Shine(show);
        particleEffectParent.SetActive(show);
    }

    public void OnUpdateRedPoint()
    {
        var lit = RedPointTipsData.HasRedPoint(UID);
        objRedPoint.SetActive(lit);
        if (Growing.Contains(UID)) MsgDispatch.SendMsg("DownController_ShowBecomeStrBtn", true, true);
        if (!IconsManagerLogic.pickUpRedPointDic.ContainsKey(UID)) return;
        lit &= Node.ActiveSelf;
        IconsManagerLogic.pickUpRedPointDic[UID] = lit;
        MsgDispatch.SendMsg("IconsManager_RefreshRedPoint", lit, true);
    }

    protected override void OnDisable()
    {
        TweenStop();
        Motion.Kill(mICON.Node);
        mICON.Node.LocalScale = System.Numerics.Vector3.One;
    }

    private static bool IsOffered(int uid) => SystemOpenUtil.CheckSystemOpen(uid) && SystemOpenUtil.CheckUIDOpen(uid.ToString());

    /// <summary>Not only once it is switched on: an icon that is closed, or lies behind another, must hear of its time.</summary>
    private void Listen()
    {
        listens = true;
        this.Listen(LocalMsgType.ICON_OPEN_EFFECT, HandleOpenEffect);
        this.Listen(LocalMsgType.LEVELUP, UpdateView);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, UpdateView);
        this.Listen(LocalMsgType.FRESH_SUB_ICON, UpdateView);
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.Listen(InterProtocol.cNotifyWindowIcon, UpdateView);
        this.Listen<bool>("IconButtonData_ShowEffect", ShowEffect);
        this.Listen("LeftTopControllerLogic_FlyUpRodeCD", UpdateFlyUpRodeCD);
    }

    /// <summary>An icon whose function this client lacks would lead nowhere.</summary>
    private bool IsOpen() => UID switch
    {
        BigEvent => true,
        _ when Hub >= 0 => SystemOpenUtil.CheckUIDOpen(UID.ToString()),
        _ when !SystemOpenUtil.Exists(UID) => false,
        Wonderful => Global.GetGlobalConfig("ACTIVITY_BTN_ID").Split('|').Any(id => id.Length > 0 && IsOffered(id.QXToInt())),
        ComeBack => Returning.Any(IsOffered),
        BigPlayer => Global.GetGlobalConfig("DA_WAN_JIA_BIAO_ZHI") == "1" && IsOffered(UID),
        _ => SystemOpenUtil.CheckUIDOpen(UID.ToString()),
    };

    /// <summary>Only once it is seen: pictures of functions that are still closed may not even be there.</summary>
    private void ShowPicture()
    {
        pictured = true;
        var (row, pushed) = (JsonDB.Get_main_btn_configDB(UID), Session.OrNull()?.mSubIcons.GetValueOrDefault(UID));
        name_lbl.Text = First(row?._system_name, pushed?.sActName, JsonDB.Get_system_openDB(UID)?._t_system_name);
        var gathers = Session.OrNull()?.iconEnterIdDic.ContainsKey(UID) == true;
        var turning = Global.uiMsgReceive.OrNull()?.ZhuanPanDic.GetValueOrDefault(UID);
        Icon.Set(mICON, First(pushed?.nPic, turning, gathers ? First(row?._icon_name, "hdicon_" + UID) : picture, UID.ToString()));
        if (UID == Boss) LoadBossEffect();

        static string First(params string?[] texts) => Array.Find(texts, text => !string.IsNullOrEmpty(text)) ?? "";
    }

    private void Shine(bool allowed)
    {
        var shines = allowed && Node.ActiveSelf && SystemOpenUtil.CheckOpenEffect(UID);
        if (shines == objOpenEffect.ActiveSelf) return;
        objOpenEffect.SetActive(shines);
        if (shines) CreatEffect();
    }

    private void CreatEffect() => effects.Play("huodongtb_effect", objOpenEffect);

    private void LoadBossEffect() => effects.Play("boss_effect", particleEffectParent);

    private void UpdateFlyUpRodeCD()
    {
        if (UID == FlyUp) HandleUIDOpen();
    }
}
