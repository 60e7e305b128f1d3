using Activitywindow;
using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>
/// What there is to do: every day on one page, at certain times on the other. Below both the bar of the day with its chests.
/// </summary>
public sealed partial class DailyPanelDataView : CustomBehavior
{
    private const int Daily = Functions.DailyPage, Timed = 1095, Errands = 1320;
    private const int DailyState = 0, TimedState = 1;
    private const int FirstDaily = 100, LastDaily = 299;
    private const int NotComputed = int.MaxValue;
    private const string Turn = "05:00";

    /// <summary>Groups beside those of the states: what is done, and what is above his level or left to the guild.</summary>
    private const int Done = 6, Last = ByGuild;

    /// <summary>The groups of timed events, as they follow one another.</summary>
    private static readonly int[] Order = [Running, 3, Closed, Done, 4, Over, Last];

    public readonly List<DailyActiveItemDataView> listActiveItems = [];

    public readonly Dictionary<int, DailyItemDataView> cacheDailyItems = [];

    /// <summary>Every daily activity, also one that the page does not show.</summary>
    public readonly Dictionary<int, CalendarEntry> cacheDailyItems_Miao = [];

    public DailyItemDataView? curSelectItemData { get; private set; }

    public bool ShowDetailModel = true;

    public int activeMaxValue { get; private set; } = NotComputed;

    /// <summary>The function of the page.</summary>
    public int UID { get; private set; } = Daily;

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    private bool IsDaily => UID == Daily;

    public override void Init(object? param)
    {
        if (param is not null) UID = param.ToString().QXToInt();
        activeMaxValue = GetMaxPointNum();
        InitRewards();
        InitItems();
        if (UID == Timed) BangPaiActivityPanelLogic.SendMsg(100);
    }

    public void SendMsg(int id, string msg) => My.Session.LuaMsg("activitywindow", id, msg);

    public void InitItems()
    {
        label_LimitActivity_lbl.Text = IsDaily ? Global.GetTip("D_P_2") : UID == Timed ? Global.GetTip("D_P_1") : "";
        if (IsDaily)
        {
            foreach (var row in JsonDB.ActivitywindowDBDict.Values.Where(row => row._id is >= FirstDaily and <= LastDaily))
            {
                var entry = cacheDailyItems_Miao[row._id] = new CalendarEntry(row);
                if (row._view.QXToInt() != 0) AddRow(entry);
            }
            MiaoRenWuList();
        }
        else if (UID == Timed)
        {
            foreach (var row in JsonDB.bigdealDBDict.Values.Where(row => row._view == "1")) AddRow(new CalendarEntry(row));
        }
        grid_leftParent_grid.Reposition();
        list_sv.ResetPosition();
    }

    public void MiaoRenWuList() => DailyPanelLogic.ListErrands(cacheDailyItems_Miao.Values);

    public void UpdatePanel(Display_panel info)
    {
        if (!info.npageStateSpecified) return;
        if (IsDaily && info.npageState == DailyState) UpdateDaily(info.listDisplayInfo);
        else if (UID == Timed && info.npageState == TimedState) UpdateTimed(info.listDisplayInfo);
    }

    /// <summary>What runs comes first, then what is near; within a group whatever begins earlier.</summary>
    public static List<DisplayInfo> SetSortNum(IEnumerable<DisplayInfo> list)
    {
        var groups = list.ToLookup(GroupOf);
        return [.. Order.SelectMany(group => groups[group].OrderBy(StartOf))];
    }

    /// <summary>The weight of a group, less the minute at which it begins, for scripts that sort.</summary>
    public static int SetSortStateNum(int x, int curActivityOpenTime) => x * 10000 - curActivityOpenTime + 1440;

    /// <summary>The minute of the day, or -1 for any other text.</summary>
    public static int SetCurActivityOpenTime(string timeStr) =>
        timeStr.Split(':') is [var hours, var minutes] ? hours.QXToInt() * 60 + minutes.QXToInt() : -1;

    public static int GetMaxPointNum() => JsonDB.Activity_rewardDBDict.Values.Select(row => row._need_point).DefaultIfEmpty().Max();

    public void InitRewards()
    {
        foreach (var row in JsonDB.Activity_rewardDBDict.Values)
        {
            if (Global.AddWidget<DailyActiveItemDataView>(grid_ActiveParent_grid, activeItem) is not { } chest) continue;
            chest.Node.SetActive(true);
            chest.Node.LocalPosition = new((float)row._need_point / activeMaxValue * sprite_Schedule_spr.Width, 0, 0);
            chest.label_ActiveNum_lbl.Text = row._need_point.ToString();
            if (row._reward_id.Split('#') is [var item, var count, ..] && JsonDB.Get_itemdefDB(item.QXToInt()) is not null)
            {
                chest.Init(item.QXToInt(), count.QXToInt(), this);
                (chest.mTypeId, chest.mID) = (item.QXToInt(), row._id.ToString());
            }
            listActiveItems.Add(chest);
        }
    }

    public float GetScheduleFillAmount(int point) => activeMaxValue is NotComputed or 0 ? 0 : (float)point / activeMaxValue;

    public void ShowDayRefreshTime() => label_Explanation_lbl.Text = "[DECEB4FF]" + Global.GetTip("RiChang_ShuXingTime", Turn);

    public void OnDialyPanelData(object? param)
    {
        if (param is Display_panel info) UpdatePanel(info);
    }

    public void OnActivePointData(object? param)
    {
        if (param is not HuoYueDu bar) return;
        sprite_Schedule_spr.FillAmount = GetScheduleFillAmount(bar.nPoint);
        if (activeMaxValue != NotComputed) NowactiveValue_label.Text = bar.nPoint.ToString();
        ShowDayRefreshTime();
        foreach (var (chest, state) in listActiveItems.Zip(bar.nState)) chest.SetState(state);
    }

    public void OnSomeActivityData(object? param)
    {
        if (param is not DisplayInfo info) return;
        LoggerHelper.Debug($"日常页面==更新日常页面数据=={info.nFbId}");
        if (cacheDailyItems.TryGetValue(info.nFbId, out var row)) row.SetLimitLabel(info);
        else LoggerHelper.Info($"cacheDailyItems字典没有key --->{info.nFbId}");
        SendMsg(100, "200");
    }

    public void OnRedPointFresh(object? param)
    {
        if (IsDaily) return;
        foreach (var row in cacheDailyItems.Values) row.SetRedPoint();
    }

    public void ClickMiaoRenWu() => SystemOpenUtil.OpenPanel(Errands);

    public void InitRewardPanel(int id, int num, int state, string mid) => Go_RewardPanel.Init(id, num, state, mid);

    public void OpenRewardPanel() => Go_RewardPanel.Node.SetActive(true);

    public void CloseRewardPanel() => Go_RewardPanel.Node.SetActive(false);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.Listen<object?>(DailyPanelLogic.DailyPanel_Data, OnDialyPanelData);
        this.Listen<object?>(DailyPanelLogic.ActivePoint_Data, OnActivePointData);
        this.Listen<object?>(DailyPanelLogic.SomeActivity_Data, OnSomeActivityData);
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, OnRedPointFresh);
        this.Listen<object?>(DailyItemDataView.ClickedItem, OnClickItem);
        this.Listen<object?>(DailyItemDataView.ClickedGoIn, OnClickGoIn);
        this.Listen(InterProtocol.cNotifyLevelChange, () => SendMsg(100, "200"));
        SendMsg(100, "200");
        SendMsg(100, "300");
    }

    private static int GroupOf(DisplayInfo info)
    {
        if (info.nLevel > My.Character.mLevel) return Last;
        if (CalendarEntry.Split(info.strLeftText) is var (done, limit) && done >= limit) return Done;
        return info.nDisState;
    }

    /// <summary>In minutes of the day.</summary>
    private static int StartOf(DisplayInfo info)
    {
        if (JsonDB.Get_bigdealDB(info.nFbId) is not { } row)
        {
            LoggerHelper.Error($"日常数据==大事件空异常==Id=={info.nFbId}");
            return 0;
        }
        var now = TimeOnly.FromDateTime(TimerManager.serverNowTime);
        return Schedule.Read(row._open_time, row._end_time)?.Next(now) ?? 0;
    }

    private void AddRow(CalendarEntry entry)
    {
        if (Global.AddWidget<DailyItemDataView>(grid_leftParent_grid.Node, Go_DailyItem) is not { } row) return;
        row.Node.SetActive(true);
        row.Bind(entry);
        cacheDailyItems[entry.activityID] = row;
    }

    /// <summary>Whatever has given all its points goes to the end, and so does what he has not reached.</summary>
    private void UpdateDaily(List<DisplayInfo> list)
    {
        var (open, closed) = (new List<DailyItemDataView>(), new List<DailyItemDataView>());
        foreach (var row in cacheDailyItems.Values)
        {
            if (list.Find(info => info.nFbId == row.activityID) is not { } info) continue;
            row.SetLimitLabel(info);
            var isOver = row.Entry is not { IsReached: true } || (CalendarEntry.Split(info.strRightText) is var (got, most) && got == most);
            (isOver ? closed : open).Add(row);
        }
        Arrange(open.Concat(closed));
        InitGuide();
    }

    private void UpdateTimed(List<DisplayInfo> list)
    {
        var order = new List<DailyItemDataView>();
        foreach (var info in SetSortNum(list))
        {
            if (cacheDailyItems.TryGetValue(info.nFbId, out var row))
            {
                row.SetState(info);
                order.Add(row);
            }
            else
            {
                LoggerHelper.Error($"cacheLimitItems字典没有key ---->{info.nFbId}");
            }
        }
        Arrange(order);
    }

    private void Arrange(IEnumerable<DailyItemDataView> rows)
    {
        foreach (var (place, row) in rows.Index()) row.Node.SiblingIndex = place;
        grid_leftParent_grid.Reposition();
    }

    /// <summary>A guide that leads through the calendar goes on at its row.</summary>
    private void InitGuide()
    {
        var fromIcon = Guide.CheckLastStepIsOpenPanel((int)GuideIdentify.GuideUnlockDaily);
        var toMaterials = fromIcon || Guide.CheckIsGuideInPanel(GuideIdentify.GuideCopyMaterial);
        var toArena = fromIcon || Guide.CheckIsGuideInPanel(GuideIdentify.GuideArena);
        if (!toMaterials && !toArena) return;
        foreach (var row in cacheDailyItems.Values)
        {
            var step = row.mActivityWindowDB?._t_ui_id switch
            {
                (int)GuideIdentify.GuidePanelMaterial when toMaterials => GuideIdentify.GuideCopyMaterialDailyItem,
                (int)GuideIdentify.GuidePanelArena when toArena => GuideIdentify.GuideArenaDailyItem,
                _ => GuideIdentify.Part,
            };
            if (step == GuideIdentify.Part) continue;
            list_sv.CentreOn(row.Node);
            Guide.AddGuideAllBtnDic((int)step, row.label_btnGoIn_lbl.Node, row.ClickGoIn, false);
            Guide.DoNextGuideStep();
            return;
        }
        Guide.BreakOff();
    }
}
