/*
 * Fills the page with the reminder table and turns its rows into two JSON lists in Preferences,
 * one for daily and one for weekly reminders. Init gathers the logic of each row in itemLogicList;
 * LogicOnReset and Save walk that list and so depend on Init.
 */
using Lantern;

namespace LogicLibrary;

public sealed class Setting3DNotifyLogic : SettingPageLogic
{
    public const string KEY_PRE = Setting3DStatic.KEY_PRE_NOTIFY;

    private const int Week = 7;
    private const float OddRow = 0.05f;

    public readonly List<Setting3DNotifyLeftItemLogic> itemLogicList = [];

    private Setting3DNotifyData data = null!;

    public void Bind(Setting3DNotifyData view)
    {
        data = view;
        ShowMode(view.model_spr);
    }

    public void Init() => Rows.Fill(data.leftItemGrid, data.leftItem_pref, JsonDB.private_notificationDBDict.Values, (cell, def, index) =>
    {
        var item = cell.Get<Setting3DNotifyLeftItemData>()!;
        item.Logic.Init(def);
        // Even rows have a full background and odd ones a faint one, which sets neighbours apart.
        item.bg_spr.Alpha = index % 2 == 0 ? 1 : OddRow;
        itemLogicList.Add(item.Logic);
    });

    public void LogicOnReset() => itemLogicList.ForEach(item => item.ToOpen());

    /// <summary>Also those that are off: whoever sends them cancels them too.</summary>
    public void Save()
    {
        var daily = new List<NotifyDaily>();
        var weekly = new List<NotifyWeekly>();
        foreach (var item in itemLogicList)
        {
            var def = item.GetDef();
            // A time with fewer than two parts leaves its reminder out of both lists; parts after
            // the minutes are ignored.
            if (StringHelper.SplitString(def._time, ':') is not [var hours, var minutes, ..]) continue;
            var (hour, minute, on) = (hours.QXToInt(), minutes.QXToInt(), item.IsOpening());
            if (Setting3DNotifyData.IsDayly(def)) daily.Add(new(def._id, def._name, def._content, hour, minute, on));
            else weekly.AddRange(item.GetWeek().Where(day => day is >= 1 and <= Week).Select(On));

            // Adding the day gives each weekday of one reminder its own id. Day 7 becomes 7 % 7 =
            // 0, which is Sunday in DayOfWeek; 1 to 6 stay Monday to Saturday.
            NotifyWeekly On(int day) => new(def._id + day, def._name, def._content, (DayOfWeek)(day % Week), hour, minute, on);
        }
        Preferences.SetString(NewNotification.NOTIFY_DAILY_KEY, JsonHelper.ToJson(daily.ToArray()));
        Preferences.SetString(NewNotification.NOTIFY_WEEKLY_KEY, JsonHelper.ToJson(weekly.ToArray()));
    }

    /// <summary>What others said has nothing to do with this page.</summary>
    protected override void Forget() { }
}
