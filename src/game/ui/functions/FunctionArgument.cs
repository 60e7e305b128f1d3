namespace Lantern;

/// <summary>
/// What a panel is given: <c>caller</c> or, as a <c>number</c>, what the caller hands over, the <c>id</c> of the function, a
/// number, <c>'text'</c>, or several under names: <c>UID=id&amp;subID=chart</c>.
/// </summary>
internal static class FunctionArgument
{
    public static object? Evaluate(string text, int uid, object? caller)
    {
        if (!text.Contains('=')) return Value(text, uid, caller);
        var map = new Dictionary<string, object?>();
        foreach (var entry in text.Split('&'))
        {
            if (Value(entry.Split('=')[1], uid, caller) is { } given) map[entry.Split('=')[0]] = given;
        }
        return map;
    }

    private static object? Value(string text, int uid, object? caller) => text switch
    {
        "" => null,
        "caller" => caller,
        "number" => caller?.ToString().QXToInt(),
        "id" => uid,
        "id as text" => uid.ToString(),
        "chart" => ChartOf(caller?.ToString().QXToInt() ?? 0),
        ['\'', .. var words, '\''] => words,
        _ => text.QXToInt(),
    };

    /// <summary>Some rankings are there once for each nation.</summary>
    private static int ChartOf(int chart)
    {
        if (JsonDB.Get_chart_infoDB(chart) is not { _country: not 0 }) return chart;
        return Ranking3DUtil.GetNameNum(chart, Global.mInterClient.OrNull()?.mMainCharacter?.mNation ?? 0);
    }
}
