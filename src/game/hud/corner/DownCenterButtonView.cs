/*
 * Shows one function as a button with icon, name and red point, and opens it when tapped. Init
 * binds a configuration row and subscribes to the events that may change the button; without a row
 * it becomes a dimmed placeholder with no subscriptions. UpdateView repaints the open or locked
 * look and then asks for the red point, which is checked one second later and reported to the
 * listeners of the DownController messages.
 */
namespace Lantern;

/// <summary>One function of the game behind the arrow.</summary>
public sealed partial class DownCenterButtonView : Component
{
    private const float Dimmed = 0.3f;
    private const int OpeningWindow = 65;
    private const int BountyPoint = 1273;

    /// <summary>What it opens; empty for nothing.</summary>
    public string UID = "";

    /// <summary>
    /// True while a delayed check of the red point is pending.
    /// </summary>
    private bool isLockRefresh;

    /// <summary>
    /// Parsed from UID at each use; 0 counts as no function.
    /// </summary>
    private int Function => UID.QXToInt();

    public void Init(main_btn_configDB? row)
    {
        if (row is null)
        {
            name_lbl.Text = Global.GetTip("MainUISkill_2");
            Icon.Set(icon_spr, "img_zjm_jqqd");
            redPoint_go.SetActive(false);
        }
        else
        {
            UID = row._system_id.ToString();
            name_lbl.Text = row._system_name;
            Icon.Set(bg_spr, row._btn_bg_name);
            Icon.Set(icon_spr, row._icon_name);
            Listen();
        }
        // Comes last because it reads the UID set above.
        UpdateView();
    }

    /// <summary>Grey until its time has come.</summary>
    public void UpdateView()
    {
        Node.Need<Widget>().Alpha = Function == 0 ? Dimmed : 1;
        // Grey marks a function that exists but is not open yet; a placeholder is only made
        // transparent.
        Global.SetGreyRecursively(Node, Function != 0 && !SystemOpenUtil.CheckUIDOpen(UID));
        OnUpdateRedPoint();
    }

    public void ItemClick()
    {
        Global.OpenCloseSound();
        if (Function != 0 && SystemOpenUtil.CheckUIDOpen(UID))
        {
            SystemOpenUtil.OpenPanel(Function);
            MsgDispatch.SendMsg("DownController_OnSettingSelectState", select_tf);
        }
        else if (JsonDB.Get_system_openDB(Function) is { _t_type: 1, _t_active_way: 1 } row)
        {
            // Reached when the function's row has both type and active way 1: the player is told
            // the level it needs.
            Global.Alert(Global.GetTip("SystemOpenLvTips", Global.GetTotalLevelString(row._t_level_active, false, false, false)));
        }
        else
        {
            Global.Alert("MainUISkill_3", true);
        }
    }

    /// <summary>At most once a second: every change of the bag asks for it.</summary>
    public void OnUpdateRedPoint()
    {
        if (Function == 0 || isLockRefresh) return;
        // Five requests within the second lead to one check. The other four are dropped without
        // loss, because the check reads the state at its own time.
        isLockRefresh = true;
        After(1, RealyOnUpdateRedPoint);
    }

    public void CheckRedPointStrState()
    {
        // Bounties look up their red point under another id than the one they open with, yet the
        // message below still carries the function's own id.
        var lit = RedPointTipsData.HasRedPoint(Function == Functions.Bounties ? BountyPoint : Function);
        redPoint_go.SetActive(lit);
        MsgDispatch.SendMsg("DownController_RefreshRedPoint", new Dictionary<string, object> { ["id"] = Function, ["state"] = lit }, true);
    }

    /// <summary>From the start: the arrow must shine for a button that nobody has seen yet.</summary>
    private void Listen()
    {
        if (Function is Functions.Attributes or Functions.Forge) this.Listen(InterProtocol.cNotifyItemChange, OnUpdateRedPoint);
        if (Function is Functions.Attributes) this.Listen(LocalMsgType.PLAYERSYSTEM_CHANGE, OnUpdateRedPoint);
        // Events that may open a function repaint the whole button, which includes the red point;
        // the bag and red point events ask for the point alone.
        this.Listen(LocalMsgType.LEVELUP, UpdateView);
        this.Listen(LocalMsgType.ENTER_GAME_OVER, UpdateView);
        this.Listen(InterProtocol.cNotifyWindowIcon, UpdateView);
        this.Listen(LocalMsgType.FRESH_RED_POINT, OnUpdateRedPoint);
        this.Listen(LocalMsgType.BAGSLOTCHANGE, OnUpdateRedPoint);
        this.Listen<object?>(InterProtocol.cResNPCTalkWindow, OnNpcTalkWindow);
    }

    private void RealyOnUpdateRedPoint()
    {
        // Released before the checks, so a request that they trigger can schedule the next one.
        isLockRefresh = false;
        CheckRedPointStrState();
        CheckNeedBecomeStrState();
    }

    private static void CheckNeedBecomeStrState() => MsgDispatch.SendMsg("DownController_ShowBecomeStrBtn", true);

    private void OnNpcTalkWindow(object? answer)
    {
        // Answers about other windows are ignored.
        if (BusParam.Get<int>(answer, "windowid") == OpeningWindow) UpdateView();
    }
}
