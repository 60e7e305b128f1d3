using Activitywindow;

namespace Lantern;

/// <summary>An activity and how far it is today. It is there whether a row shows it or not.</summary>
public sealed class CalendarEntry
{
    private const int Unknown = -1;

    public CalendarEntry(ActivitywindowDB row) => (mActivityWindowDB, mType, activityID) = (row, 0, row._id);

    public CalendarEntry(bigdealDB row) => (mbigdealDB, mType, activityID) = (row, 1, row._id);

    public ActivitywindowDB? mActivityWindowDB { get; }

    public bigdealDB? mbigdealDB { get; }

    /// <summary>0: of the daily page, 1: at certain times.</summary>
    public int mType { get; }

    public int activityID { get; }

    /// <summary>Of a timed one: 0 over, 1 and 4 not open, 2 running, 3 soon, 5 left to the guild.</summary>
    public int mState { get; set; } = Unknown;

    /// <summary>0: something is left, 1: done, 2: without a limit.</summary>
    public int taskState { get; set; }

    public int ComNum { get; set; }

    public int AllNum { get; set; }

    public bool IsTimed => mType == 1;

    public int Level => mbigdealDB?._level ?? mActivityWindowDB!._level.QXToInt();

    public int Quality => mbigdealDB?._quality ?? mActivityWindowDB!._quality;

    public string Icon => mbigdealDB?._icon ?? mActivityWindowDB!._icon;

    public string Name => EquipUtil.GetEffectLabelColor(Quality) + (mbigdealDB?._name ?? mActivityWindowDB!._name);

    public int RedPoint => mbigdealDB?._redPoint ?? mActivityWindowDB!._RedUid;

    public int Panel => mbigdealDB?._panelID ?? mActivityWindowDB!._panelID;

    public int Activity => mbigdealDB?._activityID ?? mActivityWindowDB!._activityID;

    public string Target => mbigdealDB?._npc ?? mActivityWindowDB!._npc;

    public bool TakesErrands => mbigdealDB is { } timed ? timed._miaotask == 1 : mActivityWindowDB!._miaotask != 0;

    public string Errand => mbigdealDB?._miaotask_item ?? mActivityWindowDB!._miaotask_item;

    public bool IsReached => My.Character.mLevel >= Level;

    /// <summary>How often it was done, from a text such as 1/3; false when that says nothing.</summary>
    public bool Count(DisplayInfo info)
    {
        if (info.strLeftText == Global.GetTip("F_no_limit"))
        {
            (taskState, ComNum, AllNum) = (2, 0, 1);
            return true;
        }
        if (Split(info.strLeftText) is not var (done, limit)) return false;
        taskState = done < limit ? 0 : IsTimed && limit == 0 ? 2 : 1;
        if (done < limit) (ComNum, AllNum) = (done, limit);
        return true;
    }

    /// <summary>The two numbers around a slash.</summary>
    public static (int Done, int Limit)? Split(string text)
    {
        if (text.Split('/') is not [var done, var limit]) return null;
        return int.TryParse(done, out var first) && int.TryParse(limit, out var second) ? (first, second) : null;
    }
}
