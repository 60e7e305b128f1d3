using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Puts every icon into the row that its table gives it.</summary>
public sealed partial class IconsManagerLogic
{
    private const int NoPlace = 9999;

    // Where the two upper rows end: at the edge, or beside one icon that stands before them.
    private const int AtEdge = -30;
    private const int BesideIcon = -113;

    /// <summary>Functions whose red points also light the arrow that tucks them away.</summary>
    public static readonly Dictionary<int, bool> pickUpRedPointDic = [];

    public IconsManagerData Data = null!;

    /// <summary>Every icon with its home, in the order in which they came.</summary>
    public readonly OrderedDictionary<IconButtonData, UtilButtonParam> buttonDic = [];

    private DelayedCall? wrt;
    private DelayedCall? refreshRPCor;

    private static InterClient? Session => Global.mInterClient;

    private IEnumerable<Grid> Grids =>
        [Data.UpGrid, Data.FirstGrid, Data.DownGrid, Data.ActivityGrid, Data.FixGrid, Data.IconGrid, Data.BigNewGrid, .. HubGrids];

    /// <summary>What the arrow tucks away shows its red point there too.</summary>
    public static bool CheckNeedRecordRedPoint(main_btn_configDB row) => row is { _need_move: 1, _row: 1 or 2 or 3 or 4 or 6 or 7 };

    public void Awake(object view)
    {
        Data = (IconsManagerData)view;
        Data.Listen<bool>("IconsManager_ShowStateChange", ShowStateChange);
        Data.Listen("IconsManager_RefreshRedPoint", RefreshRedPoint);
        Data.Listen<bool>("IconsManager_ShowBossIcon", ShowBossIcon);
        Data.Listen(LocalMsgType.LEVELUP, RefershShow);
        Data.Listen(InterProtocol.cNotifyWindowIcon, RefershShow);
        Data.Listen(LocalMsgType.ENTER_GAME_OVER, FRESH_SUB_ICON);
        Data.Listen(LocalMsgType.BACKLOGIN, BackLogin);
        Data.Listen(LocalMsgType.BACKSELECTCHAR, BackLogin);
        Data.Listen(LocalMsgType.ResetGameData, BackLogin);
        Data.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        Data.Listen<int>(InterProtocol.cResConnetSta, state =>
        {
            if (state != ConnectionState.Connected) BackLogin();
        });
        ListenForHubs();
        ListenForFirstRecharge();
        ListenForBigEvents();
    }

    public void LogicStart()
    {
        if (LeftTopControllerView.Instance is { Destroyed: false } corner) Data.IconGrid.Node.SetParent(corner.icons_tf);
        foreach (var button in Data.fixedButtons) InitButtonLogic(button, button.UID, 0);
        InitSubIcon();
        Reposition();
    }

    /// <summary>Without a row in the table an icon is not seen; only bosses and the first purchase have places of their own.</summary>
    public void InitButtonLogic(IconButtonData btnData, int id, int limittime)
    {
        var row = JsonDB.Get_main_btn_configDB(id);
        if (row is null && id is not (IconButtonData.Boss or IconButtonData.BigEvent)) LoggerHelper.Debug("找不到按钮配置：id = " + id);
        if (row is not null || id is not (IconButtonData.Boss or IconButtonData.FirstRecharge))
        {
            btnData.Node.Name = Global.GetSortName(row?._pos ?? NoPlace) + id;
            RefreshBtn(row?._row ?? (id == IconButtonData.BigEvent ? id : -1), btnData.Node);
        }
        if (row is not null && CheckNeedRecordRedPoint(row)) pickUpRedPointDic.TryAdd(id, false);
        var line = row?._need_move ?? (id is IconButtonData.Boss or IconButtonData.BigEvent ? 0 : 1);
        buttonDic[btnData] = new UtilButtonParam { UID = id, mLine = line, mPos = btnData.Node.LocalPosition };
        btnData.Init(id, limittime);
        if (id == IconButtonData.FirstRecharge) SettingDownGridPos_ShouChongTip(false);
        LoggerHelper.Debug($"InitButton {btnData.Node.Name} {btnData.Node.LocalPosition}==id-->{id}");
    }

    public void RefreshBtn(int row, Node btn)
    {
        var parent = GridOf(row) is { } grid ? grid.Node : Data.unconfigure;
        if (btn.Parent != parent) btn.SetParent(parent);
        RefershShow();
    }

    /// <summary>For scripts: takes an icon away until its function is looked at again.</summary>
    public void HideButtonLogic(IconButtonData btnData, int id)
    {
        if (JsonDB.Get_main_btn_configDB(id) is not { } row) return;
        btnData.Node.SetActive(false);
        RefreshBtn(row._row, btnData.Node);
    }

    /// <summary>Once for all wishes of a frame, when every icon knows whether it is seen.</summary>
    public void RefershShow()
    {
        if (wrt is not { Done: false }) wrt = Data.After(0, Reposition);
    }

    public void Reposition()
    {
        foreach (var gone in buttonDic.Keys.Where(button => button.Destroyed).ToArray()) buttonDic.Remove(gone);
        ChangeSubIconActive();
        SettingDownGridPosOther();
        foreach (var grid in Grids) grid.Reposition();
        foreach (var (button, place) in buttonDic.Where(entry => Slides(entry.Key)))
        {
            Motion.Kill(button.Node);
            place.mPos = button.Node.LocalPosition;
            if (!isShowing) button.Node.LocalPosition += TuckedAway;
        }
        Data.arrow_go.SetActive(buttonDic.Keys.Any(Slides));
        HideSubIcon(AllFrames);
        PlaceFirstRechargeTip();
    }

    /// <summary>A second later: red points come in crowds.</summary>
    public void RefreshRedPoint()
    {
        if (refreshRPCor is not { Done: false }) refreshRPCor = Data.After(1, RefreshRedPoint_Add);
    }

    public void RefreshRedPoint_Add() => Data.pickUpRedPoint.SetActive(pickUpRedPointDic.ContainsValue(true));

    public void ShowBossIcon(bool visible)
    {
        var before = visible && Data.btnBoss.Node.Parent == Data.rows_tf;
        Data.UpGrid.Node.QXSetX(before ? BesideIcon : AtEdge);
    }

    /// <summary>A way to another server is no new beginning.</summary>
    public void BackLogin()
    {
        if (Global.IsInCrossServer()) return;
        foreach (var id in pickUpRedPointDic.Keys.ToArray()) pickUpRedPointDic[id] = false;
        RefreshRedPoint_Add();
        MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", true, true);
        ShowStateChange(true);
        Reposition();
    }

    private Grid? GridOf(int row) => row switch
    {
        0 => Data.FixGrid,
        1 => Data.UpGrid,
        2 => Data.DownGrid,
        3 => Data.ActivityGrid,
        4 => Data.SubGrid,
        5 => Data.IconGrid,
        6 => Data.MergeGrid1,
        7 => Data.MergeGrid2,
        IconButtonData.BigEvent => Data.BigNewGrid,
        _ => null,
    };

    public sealed class UtilButtonParam
    {
        public int UID;

        /// <summary>Icons of one line set out one after the other; those of line 0 stay.</summary>
        public int mLine;

        public Vector3 mPos;
    }
}
