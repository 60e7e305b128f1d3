namespace Lantern;

/// <summary>A letter as the list tells of it. In order, the newest come first.</summary>
public partial class EmailData : IComparable
{
    public int Index;
    public string Title = "";
    public string Content = "";

    /// <summary>0 unread, 1 read, 2 its things are taken.</summary>
    public int State;

    /// <summary>Seconds since 1970.</summary>
    public int Time;

    /// <summary>0 words alone, 1 with things.</summary>
    public int Type;
    public string Event = "";

    public override string ToString() => Title;

    public int CompareTo(object? obj) =>
        obj is EmailData other ? other.Time.CompareTo(Time) : throw new ArgumentException("参数必须为EmailData类型");
}
