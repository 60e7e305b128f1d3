namespace Lantern.Practice;

/// <summary>Counts that begin anew each day. A feature keeps them under a class of its own that derives from this one.</summary>
public abstract class Daily
{
    public string Day { get; set; } = "";

    public Dictionary<int, int> Times { get; set; } = [];

    public Dictionary<int, int> On(DateTimeOffset time)
    {
        var today = time.ToString("yyyy-MM-dd");
        if (Day != today) (Day, Times) = (today, []);
        return Times;
    }
}
