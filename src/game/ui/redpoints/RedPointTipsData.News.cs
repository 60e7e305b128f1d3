namespace Lantern;

/// <summary>
/// The main screen shows only what is new: a point that the player has looked at goes out there, although it still marks its place
/// in the window, and comes back when something more waits. Gifts burn until they are claimed.
/// </summary>
public static partial class RedPointTipsData
{
    /// <summary>What was lit when it was last looked at, and how much of it.</summary>
    private static readonly Dictionary<int, int> seen = [];

    private static IEnumerable<int> Gifts => Global.GetGlobalConfig("RED_POINT_UNTIL_CLAIMED").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(id => id.QXToInt());

    public static bool HasNews(int id)
    {
        if (!HasRedPoint(id)) return Behind(id).Aggregate(false, static (_, part) => Forget(part));
        // An icon that gathers others shines with them.
        if (id == Session!.HDUID) return Session.mSubIcons.Any(icon => icon.Value.nPos == 0 && HasNews(icon.Key));
        return Behind(id).Any(IsNews);
    }

    /// <summary>The player opens it.</summary>
    public static void Look(int id)
    {
        if (!HasRedPoint(id)) return;
        var gifts = Gifts.SelectMany(Behind).ToHashSet();
        foreach (var part in Behind(id).Where(part => !gifts.Contains(part) && CheckRedPoint(part))) seen[part] = Amount(part);
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT, null);
    }

    /// <summary>Another character comes.</summary>
    public static void ForgetLooks() => seen.Clear();

    private static bool IsNews(int id)
    {
        if (!CheckRedPoint(id)) return Forget(id);
        if (!seen.TryGetValue(id, out var known)) return true;
        var now = Amount(id);
        seen[id] = Math.Min(known, now);
        return now > known;
    }

    private static bool Forget(int id)
    {
        seen.Remove(id);
        return false;
    }

    private static int Amount(int id) => Session!.mRedPointDic.GetValueOrDefault(id);

    /// <summary>Itself, and all that it stands for.</summary>
    public static IEnumerable<int> Behind(int id) =>
        (mainDic.GetValueOrDefault(id) ?? []).Append(id).SelectMany(part => (subDic.GetValueOrDefault(part) ?? []).Append(part)).Distinct();
}
