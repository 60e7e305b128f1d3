using Activitywindow;

namespace Lantern;

/// <summary>An activity of the calendar. Among the errands it has a button that finishes it.</summary>
public sealed partial class DailyItemDataView : Component
{
    public const string ClickedItem = "DailyItemData_ClickItem";
    public const string ClickedGoIn = "DailyItemData_ClickGoIn";

    /// <summary>The tag of what is done with a guild.</summary>
    public const int Guild = 12;

    private const int Running = 2;
    private const int FrameSide = 68;
    private const int FollowsItsPoint = 107210, OfTheChallenge = 107221;
    private const string Plain = "84675D", Number = "A34D2F", AllDay = "927A71FF";

    /// <summary>Grounds of the tag, by its number.</summary>
    public List<string> stateSprites_lists = ["label-gold"];

    public CalendarEntry? Entry { get; private set; }

    public ActivitywindowDB? mActivityWindowDB => Entry?.mActivityWindowDB;

    public bigdealDB? mbigdealDB => Entry?.mbigdealDB;

    public int mType => Entry?.mType ?? -1;

    public int mState => Entry?.mState ?? -1;

    public int activityID => Entry?.activityID ?? 0;

    public int taskState => Entry?.taskState ?? 0;

    public int ComNum => Entry?.ComNum ?? 0;

    public int AllNum => Entry?.AllNum ?? 0;

    /// <summary>The row stands among the errands.</summary>
    public bool isMiaoRenWu { get; set; }

    /// <summary>The token, and how many finish what is left.</summary>
    public int MianZuoID { get; private set; }

    public int MianZuoNum { get; private set; }

    public int GetPageType() => mType;

    public void SetActivityWindowDB(ActivitywindowDB db, int type) => Bind(new CalendarEntry(db));

    public void SetBigDealDB(bigdealDB db, int type) => Bind(new CalendarEntry(db));

    public void Bind(CalendarEntry entry)
    {
        Entry = entry;
        InitDefault();
    }

    public void InitDefault()
    {
        if (Entry is null) return;
        EquipUtil.SetItemQua(sprite_IconBg_spr, Entry.Quality, FrameSide);
        LoadIcon(Entry.Icon);
        label_ActivityName_lbl.Text = Entry.Name;
        ShowWay("A_go_to", isOpen: true);
        if (Entry.mbigdealDB is { } timed)
        {
            ShowHours(timed, AllDay);
            label_Active_lbl.Text = timed._dailyItemDesp;
            redPoint_spr.Node.SetActive(false);
            ShowTag("");
        }
        else
        {
            var tag = Entry.mActivityWindowDB!._drop_tips;
            SetRedPoint();
            var ground = stateSprites_lists.ElementAtOrDefault(tag - 1) ?? stateSprites_lists.FirstOrDefault();
            if (ground is not null) sprite_State_spr.SpriteName = ground;
            ShowTag(Global.dic_DropTips.GetValueOrDefault(tag) ?? "");
        }
        InitDefaultHof(mType);
        MiaorenWuSet();
        ChangeTask();
    }

    public void InitDefaultHof(int type)
    {
        if (type == 0 && mActivityWindowDB is { _drop_tips: Guild }) ShowTag(Global.GetTip("C_union"));
    }

    public void LoadIcon(string name) => Icon.Set(icon_tex, name);

    /// <summary>What the server says of a daily activity, or of any among the errands.</summary>
    public void SetLimitLabel(DisplayInfo info)
    {
        if (Entry is null) return;
        ShowCounts(info);
        if (Entry.Count(info)) redPoint_spr.Node.SetActive(taskState == 0);
        ChangeTask();
        if (mActivityWindowDB is not { } row) return;
        if (row._RedUid == OfTheChallenge && !Global.IsHaveWoXinChangDanTask()) redPoint_spr.Node.SetActive(false);
        FreshRedPoint();
    }

    /// <summary>What the server says of a timed one.</summary>
    public void SetState(DisplayInfo state)
    {
        if (Entry is null) return;
        Entry.mState = state.nDisState;
        if (Entry.mbigdealDB is not { } timed) return;
        // The news may be that it is over, and then its next hours count.
        ShowHours(timed, AllDay);
        SetRedPoint();
        var tag = state.nDisState switch
        {
            0 or 1 or 4 => "",
            Running => Global.GetTip("B_F_I_1"),
            3 => Global.GetTip("IS_Prepare"),
            _ => label_State_lbl.Text,
        };
        if (state.nDisState is >= 0 and <= 4) ShowWay(state.nDisState == 0 ? "IS_OVER" : "A_go_to", isOpen: state.nDisState != 0);
        if (isMiaoRenWu) ShowCounts(state);
        Entry.Count(state);
        var mayCall = state.nDisState == Running || Entry.RedPoint != 0;
        if (isMiaoRenWu || taskState != 0 || !mayCall) redPoint_spr.Node.SetActive(false);
        ChangeTask();
        ShowTag(tag);
    }

    /// <summary>Which of level, buttons and mark is shown.</summary>
    public void ChangeTask()
    {
        if (Entry is null) return;
        label_OpenLv.Text = "";
        if (!Entry.IsReached)
        {
            label_OpenLv.Text = Global.GetTip("RiChang_OpenTask", Global.GetTotalLevelString(Entry.Level, true, false, false));
            foreach (var part in new[] { Accomplish, JoinBtn, OnKeyAccomBtn, redPoint_spr.Node }) part.SetActive(false);
            return;
        }
        MiaorenWuSet();
        if (Entry.IsTimed && taskState == 1 && !isMiaoRenWu) CompleteStateLabShow();
        StateSpecialDealWitch();
    }

    public void MiaorenWuSet()
    {
        OnKeyAccomBtn.SetActive(isMiaoRenWu);
        JoinBtn.SetActive(!isMiaoRenWu && taskState != 1);
        Accomplish.SetActive(!isMiaoRenWu && taskState == 1);
        if (!isMiaoRenWu || Entry is null) return;
        redPoint_spr.Node.SetActive(false);
        // Its place is taken by the price.
        ShowTag("");
        if (CellPair.WholeOf(Entry.Errand) is not [var price, ..]) return;
        MianZuoID = price.Id;
        MianZuoNum = (AllNum - ComNum) * price.Amount;
        XiaoHaoMianzuo.Text = MianZuoNum.ToString();
        Icon.Set(Houb_tex, JsonDB.Get_itemdefDB(MianZuoID)?._icon_id.ToString() ?? "");
    }

    /// <summary>The quiz can be looked at when it is done.</summary>
    public void StateSpecialDealWitch()
    {
        if (isMiaoRenWu || mActivityWindowDB is not { _panelID: Functions.Quiz } || taskState != 1) return;
        JoinBtn.SetActive(true);
        Accomplish.SetActive(false);
        label_btnGoIn_lbl.Text = Global.GetTip("A_GoToLooking");
    }

    public void CompleteStateLabShow()
    {
        if (mbigdealDB is not { } timed) return;
        ShowHours(timed, Number);
        label_Active_lbl.Text = timed._dailyItemDesp;
    }

    public void SetRedPoint() => redPoint_spr.Node.SetActive(Entry is not null && RedPointTipsData.HasRedPoint(Entry.RedPoint));

    public void FreshRedPoint()
    {
        if (mActivityWindowDB is { _RedUid: FollowsItsPoint }) SetRedPoint();
    }

    public void OnRedPointFresh(object? param) => FreshRedPoint();

    public void ClickItem()
    {
        if (Entry is null) return;
        var (daily, timed) = (Entry.mActivityWindowDB, Entry.mbigdealDB);
        MsgDispatch.SendMsg(ClickedItem, new Dictionary<string, object?>
        {
            ["i_npcModelId"] = timed?._npcModelD ?? daily!._npcModelD,
            ["s_npcName"] = timed?._npcName ?? daily!._npcName,
            ["s_activityName"] = Entry.Name,
            ["s_activityTime"] = timed?._time ?? daily!._tim_tips,
            ["s_activityContent"] = timed?._hLt_talk ?? daily!._wha_tips,
            ["s_activityReward"] = timed?._reward ?? daily!._wot_tips,
            ["s_activityHouYueDu"] = timed?._single_point.ToString() ?? daily!._get_tips,
            ["s_activityLevel"] = Entry.Level.ToString(),
            ["s_activityType"] = timed?._num_tips ?? daily!._num_tips,
            ["s_this"] = this,
        }, true);
    }

    public void ClickGoIn() => MsgDispatch.SendMsg(ClickedGoIn, this);

    public void ClickIcon() => Global.ShowItemTips(MianZuoID);

    public void ClickOnKeyAccmp()
    {
        if (Entry is null) return;
        if (InterItemDef.GetItemNumInBag(MianZuoID) < MianZuoNum) Global.Alert("RiChang_MiaoZuoLin", true);
        else ToServer.activitywindow.FinishCalendarActivityAtOnce(new() { nIsLimitTask = mType, nActivityId = activityID });
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnRedPointFresh);

    private void ShowCounts(DisplayInfo info)
    {
        label_Num_lbl.Text = $"[{Plain}]{Global.GetTip("D_I_D_11305")}[-][{Number}]{info.strLeftText}[-]";
        label_Active_lbl.Text = $"[{Plain}]{Global.GetTip("D_I_D_11306")}[-][{Number}]{info.strRightText}[-]";
    }

    private void ShowHours(bigdealDB timed, string allDay)
    {
        if (Schedule.Read(timed._open_time, timed._end_time) is not { } hours) return;
        var shown = hours.Shown(TimeOnly.FromDateTime(TimerManager.serverNowTime), isOver: mState is 0 or 1);
        label_Num_lbl.Text = shown is null ? $"[{allDay}]{Global.GetTip("D_I_D_11303")}[-]" : $"[{Number}]{shown}[-]";
    }

    private void ShowWay(string tip, bool isOpen)
    {
        label_btnGoIn_lbl.Text = Global.GetTip(tip);
        Global.SetGrey(tf_Btn, label_btnGoIn_lbl, !isOpen);
    }

    private void ShowTag(string text)
    {
        label_State_lbl.Text = text;
        sprite_State_spr.Node.SetActive(text.Length > 0);
    }
}
