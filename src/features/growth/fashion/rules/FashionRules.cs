namespace Lantern;

/// <summary>What a look gives by its rows, for its tab and for the server.</summary>
internal static class FashionRules
{
    /// <summary>What a star adds to the rates of a mount, in hundredths of a percent: <c>mount;1*150|2*100</c>.</summary>
    public static DBVector2[] MountRates(fashionsystem_attri_csv_jsonDB star)
    {
        var rates = new List<DBVector2>();
        foreach (var rate in (star._sfeatures.Split(';').ElementAtOrDefault(1) ?? "").Split('|'))
        {
            if (rate.Split('*') is not [var attribute, var more]) continue;
            if (int.TryParse(attribute, out var key) && int.TryParse(more, out var value)) rates.Add(new(key, value));
        }
        return [.. rates];
    }
}
