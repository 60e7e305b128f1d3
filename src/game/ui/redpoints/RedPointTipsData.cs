namespace Lantern;

/// <summary>
/// Whether there is something to do behind a tab, a button or an icon. A number may stand for several others, these for several
/// more; each is lit by the things that the player has, or by a count from the server.
/// </summary>
public static partial class RedPointTipsData
{
    public const int R_VIP = 1229;

    private const int TimedEvents = 1095;

    public static readonly Dictionary<int, int[]> mainDic = [];
    public static readonly Dictionary<int, int[]> subDic = [];
    public static bool isInitRedPoint;

    static RedPointTipsData() => Scene.Ended += () =>
    {
        mainDic.Clear();
        subDic.Clear();
        isInitRedPoint = false;
    };

    private static InterClient? Session => Global.mInterClient;

    public static bool HasRedPoint(int id)
    {
        InitDic();
        return CheckMain(id) || CheckSub(id);
    }

    public static bool CheckMain(int id) => mainDic.GetValueOrDefault(id)?.Any(CheckSub) == true || CheckRedPoint(id);

    public static bool CheckSub(int id) => subDic.GetValueOrDefault(id)?.Any(CheckRedPoint) == true || CheckRedPoint(id);

    /// <summary>Itself, and all that it stands for.</summary>
    public static IEnumerable<int> Behind(int id) =>
        (mainDic.GetValueOrDefault(id) ?? []).Append(id).SelectMany(part => (subDic.GetValueOrDefault(part) ?? []).Append(part)).Distinct();

    public static void InitDic()
    {
        if (!isInitRedPoint) LoadJsonInitDic();
        isInitRedPoint = true;
        LuaAddDic();
    }

    public static void LoadJsonInitDic()
    {
        foreach (var row in JsonDB.client_redPoint_configDBDict.Values)
        {
            if (row._value.Length > 0 && row._type is 0 or 1) (row._type == 0 ? mainDic : subDic)[row._id] = [.. row._value];
        }
        InitDailyPageRedPointInfo();
        InitDailyTimelimitRedPointInfo();
    }

    public static void InitDailyPageRedPointInfo()
    {
        var activities = JsonDB.ActivitywindowDBDict.Values.Where(row => row._id is >= 100 and <= 299);
        subDic[Functions.DailyPage] = [.. activities.Select(row => row._RedUid)];
    }

    public static void InitDailyTimelimitRedPointInfo() =>
        subDic[TimedEvents] = [.. JsonDB.bigdealDBDict.Values.Where(row => row._view == "1").Select(row => row._redPoint)];

    /// <summary>For scripts: more entries of the two maps.</summary>
    public static void LuaAddDic() { }

    public static void RegisterClientRedPoint() { }

    /// <summary>The number alone, without those that it stands for.</summary>
    public static bool CheckRedPoint(int id)
    {
        if (Session is not { Destroyed: false } session) return false;
        if (id == session.HDUID) return session.mSubIcons.Any(icon => icon.Value.nPos == 0 && HasRedPoint(icon.Key));
        if (session.iconEnterIdDic.TryGetValue(id, out var icons))
        {
            return icons.Any(icon => icon.Value.nPanelAwardFlag == 1 || HasRedPoint(icon.Key));
        }
        if (session.iconEnterIdDic.Values.Any(group => group.GetValueOrDefault(id)?.nPanelAwardFlag == 1)) return true;
        if (ByThings(id, session) is { } lit) return lit;
        var fashion = ModelManager.Instance.Get<LogicLibrary.FashionSurfacePanelLogic>();
        return fashion.IsMenuRedPoint(id) ? fashion.GetFashionMenuRedPointState(id) : session.mRedPointDic.GetValueOrDefault(id) > 0;
    }
}
