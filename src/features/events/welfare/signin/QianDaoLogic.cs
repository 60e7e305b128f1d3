using DataLibrary;
using Lantern;
using WeekSignSpace;

namespace LogicLibrary;

/// <summary>Draws the week that the server names, and signs its days.</summary>
public sealed class QianDaoLogic
{
    private const int mWindowid = 49;
    private const string luaName = "WeekSignIn";
    private const int Week = 1, Day = 2, Price = 3;

    private readonly HostMessages<QianDaoData> host;

    public QianDaoLogic()
    {
        host = new("QianDao", Awake);
        host.Listen("LeftItem_Click", ShowTips);
        host.Listen("RightItem_Click", ShowTips);
        host.Listen("LeftButton_Click", day =>
        {
            if (day is Node node) Press(QXUtil.ParseInt(node.Name));
        });
        host.Hear("RightButton_Click", _ => Press(SignInDays.Prize));
    }

    public QianDaoData? QianDao => host.Host;

    public Dictionary<int, int> DayState { get; } = [];

    public int nChoiceWeek { get; private set; }

    public int nSignWeek { get; private set; }

    public int nNeedDiamond { get; private set; }

    private static void Send(int msgid, string text) => My.Session.LuaMsg(luaName, msgid, text);

    private static void ShowTips(object? item)
    {
        if (item is Node node && QXUtil.ParseInt(node.Name) is > 0 and var id) Global.ShowItemTips(id);
    }

    private void Awake(QianDaoData page)
    {
        page.ListenRecord<WeekSignInfo>(mWindowid, Week, week => Show(page, week));
        page.ListenRecord<SignState>(mWindowid, Day, day =>
        {
            if (!DayState.ContainsKey(day.nWeekIndex)) return;
            DayState[day.nWeekIndex] = day.nState;
            Show(page);
        });
        page.ListenRecord<RemedySignDiamond>(mWindowid, Price, price => nNeedDiamond = price.nNeedDiamond);
        if (QxWindowCacheMgr.GetInstance().GetCache(luaName) is WeekSignInfo kept) Show(page, kept);
        else Send(100, "");
    }

    private void Show(QianDaoData page, WeekSignInfo week)
    {
        (nChoiceWeek, nSignWeek, nNeedDiamond) = (week.nChoiceWeek, week.nSignWeek, week.tabNeed?.nNeedDiamond ?? nNeedDiamond);
        DayState.Clear();
        foreach (var day in week.vecWeekInfo) DayState[day.nWeekIndex] = day.nState;
        Show(page);
    }

    private void Press(int day) => SignInDays.Press(day, DayState.GetValueOrDefault(day), () => nNeedDiamond, Send);

    /// <summary>The last day of the list is the one with the prize.</summary>
    private void Show(QianDaoData page)
    {
        var days = from day in DayState.Keys.Order() let row = SignInDays.Row(nChoiceWeek, day) where row is not null select (day, row);
        Rows.Fill(page.ItemGrid, page.mObjPrefab1, days.Where(pair => pair.day < DayState.Count), (cell, pair, _) =>
        {
            cell.Name = pair.day.ToString();
            cell.Get<SignInDayView>()!.Show(pair.row, DayState[pair.day], pair.day == nSignWeek, () => page.LeftButton_Click(cell));
        });
        foreach (var (day, row) in days.Where(pair => pair.day >= DayState.Count))
        {
            page.shuangbei.SetActive(SignInDays.IsDoubled(row));
            page.Today.SetActive(day == nSignWeek);
            ItemCell.Fill(page.mGrid, GiftList.Awards(row._reward));
            page.LingQuButton.SetActive(DayState[day] == SignInDays.Ready);
            page.seventDayFinish.SetActive(DayState[day] == SignInDays.Signed);
        }
    }
}
