namespace Lantern;

/// <summary>What another player is to one's own: the <c>title</c> of his <see cref="cResFriendChange"/>.</summary>
internal static class Relation
{
    /// <summary>Makes a record of whatever opened the panel: a relation, or a map from another list of players.</summary>
    public static cResFriendChange? Read(object? param)
    {
        if (param is null or cResFriendChange) return param as cResFriendChange;
        return new cResFriendChange
        {
            ullRoleID = BusParam.Get<long>(param, "ullRoleID"), name = BusParam.Get<string>(param, "name") ?? "",
            title = Whole("title"), online_state = BusParam.Get(param, "online_state") is null ? 1 : Whole("online_state"),
            level = Whole("level"), job = Whole("job"), gender = Whole("gender"), countryId = Whole("countryId"),
            headIconID = Whole("head_icon", "headIconID"), frameID = Whole("head_bg_id"),
        };

        int Whole(string name, string other = "") => $"{BusParam.Get(param, name) ?? BusParam.Get(param, other)}".QXToInt();
    }

    /// <summary>Who is here comes first, then who has written, then the strongest.</summary>
    public static int Compare(cResFriendChange a, cResFriendChange b)
    {
        if (a.online_state != b.online_state) return b.online_state.CompareTo(a.online_state);
        if (a.isNew != b.isNew) return b.isNew.CompareTo(a.isNew);
        return a.level != b.level ? b.level.CompareTo(a.level) : b.ullRoleID.CompareTo(a.ullRoleID);
    }
}
