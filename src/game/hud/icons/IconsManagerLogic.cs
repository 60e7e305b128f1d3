using System.Numerics;
using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

public sealed partial class IconsManagerLogic
{
    private const int TuckedAway = 2000;
    private const float SlideSeconds = 0.4f;
    private const float Stagger = 1 / 120f;

    /// <summary>Functions whose red points also light the arrow that tucks them away.</summary>
    public static readonly Dictionary<int, bool> pickUpRedPointDic = [];

    public IconsManagerData data = null!;
    public bool isShowing = true;

    private readonly List<IconButtonData> buttons = [];
    private DelayedCall? arranging;
    private DelayedCall? lighting;

    public void Awake(object view)
    {
        data = (IconsManagerData)view;
        data.Listen<bool>("IconsManager_ShowStateChange", ShowStateChange);
        data.Listen("IconsManager_RefreshRedPoint", RefreshRedPoint);
        data.Listen(LocalMsgType.LEVELUP, RefershShow);
        data.Listen(InterProtocol.cNotifyWindowIcon, RefershShow);
        data.Listen(LocalMsgType.ENTER_GAME_OVER, RefershShow);
        data.Listen(LocalMsgType.BACKLOGIN, BackLogin);
        data.Listen(LocalMsgType.BACKSELECTCHAR, BackLogin);
        data.Listen(LocalMsgType.ResetGameData, BackLogin);
        data.Listen(InterProtocol.cNotifySessionClosed, BackLogin);
        ListenForHubs();
        ListenForBigEvents();
    }

    public void LogicStart()
    {
        foreach (var button in data.fixedButtons) InitButtonLogic(button, button.UID, 0);
        InitSubIcon();
        BackLogin();
    }

    /// <summary>Puts an icon into the row that its table gives it; without a row it is not seen.</summary>
    public void InitButtonLogic(IconButtonData button, int id, int limittime)
    {
        var row = JsonDB.Get_main_btn_configDB(id);
        button.Node.Name = $"{row?._pos ?? 9999:0000}_{id}";
        button.Node.SetParent(GridOf(id == IconButtonData.BigEvent ? id : row?._row ?? -1) is { } grid ? grid.Node : data.unconfigure);
        if (row is { _need_move: 1 }) pickUpRedPointDic.TryAdd(id, false);
        if (!buttons.Contains(button)) buttons.Add(button);
        button.Init(id, limittime);
    }

    /// <summary>Once for all wishes of a frame.</summary>
    public void RefershShow()
    {
        if (arranging is null or { Done: true }) arranging = data.After(0, Reposition);
    }

    public void Reposition()
    {
        foreach (var grid in Grids()) grid.Reposition();
        data.arrow_go.SetActive(Movable().Any());
        if (!isShowing)
        {
            foreach (var button in Movable()) button.Node.LocalPosition += new Vector3(TuckedAway, 0, 0);
        }
        for (var i = 0; i < data.SubObj.Count; i++) SetSubKuangSize(i);
    }

    /// <summary>One after the other they run off the screen, and back.</summary>
    public void ShowStateChange(bool show)
    {
        if (show == isShowing) return;
        HideSubIcon();
        isShowing = show;
        var place = 0;
        foreach (var button in Movable())
        {
            Motion.Kill(button.Node, complete: true);
            var to = button.Node.LocalPosition + new Vector3(show ? -TuckedAway : TuckedAway, 0, 0);
            Motion.Move(button.Node, to, SlideSeconds).With(show ? Ease.OutBack : Ease.InBack).After(place++ * Stagger);
        }
        data.pickUp_go.Flip = show ? Flip.None : Flip.Horizontal;
    }

    public void RefreshRedPoint()
    {
        if (lighting is { Done: false }) return;
        lighting = data.After(1, () => data.pickUpRedPoint.SetActive(pickUpRedPointDic.ContainsValue(true)));
    }

    public void BackLogin()
    {
        if (Global.IsInCrossServer()) return;
        foreach (var id in pickUpRedPointDic.Keys.ToArray()) pickUpRedPointDic[id] = false;
        isShowing = true;
        data.pickUp_go.Flip = Flip.None;
        HideSubIcon();
        Reposition();
    }

    private IEnumerable<IconButtonData> Movable() =>
        buttons.Where(button => button && button.Node.ActiveSelf && JsonDB.Get_main_btn_configDB(button.UID) is { _need_move: not 0, _row: <= 3 });

    private Grid? GridOf(int row) => row switch
    {
        0 => data.FixGrid,
        1 => data.UpGrid,
        2 => data.DownGrid,
        3 => data.ActivityGrid,
        4 => data.SubGrids[0],
        5 => data.IconGrid,
        6 => data.SubGrids[1],
        7 => data.SubGrids[2],
        IconButtonData.BigEvent => data.BigNewGrid,
        _ => null,
    };

    private IEnumerable<Grid> Grids() => [data.UpGrid, data.DownGrid, data.ActivityGrid, data.FixGrid, data.IconGrid, data.BigNewGrid, .. data.SubGrids];
}
