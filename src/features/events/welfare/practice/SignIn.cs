using WeekSignSpace;

namespace Lantern.Practice;

/// <summary>A gift for each of seven days. The first week of a character begins on the day on which this opens for him.</summary>
public sealed class SignIn : Welfare
{
    private const int Window = 49, WholeWeek = 1, OneDay = 2;
    private const int Ready = 1, Signed = 2, Ahead = 3, Missed = 4;
    private const int Length = 7, RowsApart = 10, Price = 20;

    public override int Function => 1297;

    private int Today => World.Get<Days>().Today;

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) player.Keep<SignedDays>().First = Today;
    }

    protected internal override void NewDay(Player player, int days) => TellWeek(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = StateOf(player, DayOf(player)) == Ready ? 1 : 0;

    /// <summary>The third day: one is signed, one was missed.</summary>
    protected internal override void Furnish(Player player)
    {
        var book = player.Keep<SignedDays>();
        book.First = Today - 2;
        book.Signed.Add(book.First);
    }

    [Answer("WeekSignIn", 100)]
    private void TellWeek(Player player)
    {
        var days = Enumerable.Range(1, Length).Select(day => new SignState { nWeekIndex = day, nState = StateOf(player, day) });
        player.Tell(Window, WholeWeek, new WeekSignInfo
        {
            nChoiceWeek = RowsOf(player), nSignWeek = DayOf(player), vecWeekInfo = [.. days], tabNeed = new() { nNeedDiamond = Price },
        });
    }

    [Answer("WeekSignIn", 200)]
    private void Sign(Player player, string choice)
    {
        var day = Parse.Number(choice);
        var state = StateOf(player, day);
        if (Allows(player, state == Ready, state == Signed)) Take(player, day);
    }

    [Answer("WeekSignIn", 300)]
    private void CatchUp(Player player, string choice)
    {
        var day = Parse.Number(choice);
        var state = StateOf(player, day);
        if (Allows(player, state == Missed, state == Signed) && player.Pay(new Pile(Money.Jade, Price))) Take(player, day);
    }

    private void Take(Player player, int day)
    {
        var book = player.Keep<SignedDays>();
        book.Signed.RemoveWhere(signed => signed < FirstOf(player));
        book.Signed.Add(FirstOf(player) + day - 1);
        if (JsonDB.Get_week_sign_inDB(RowsOf(player) * RowsApart + day) is { } row)
        {
            Give(player, row._reward, row._vip > 0 && player.Role.VipLevel >= row._vip ? 2 : 1);
        }
        player.Did(Deed.Played, Function);
        player.Tell(Window, OneDay, new SignState { nWeekIndex = day, nState = StateOf(player, day) });
    }

    private int Start(Player player) => player.Keep<SignedDays>().First is > 0 and var first ? first : Today;

    private int FirstOf(Player player) => Today - (Today - Start(player)) % Length;

    private int DayOf(Player player) => Today - FirstOf(player) + 1;

    /// <summary>The tables have rows for several weeks, which take turns.</summary>
    private int RowsOf(Player player)
    {
        var weeks = JsonDB.week_sign_inDBDict.Keys.Select(key => key / RowsApart).Distinct().Count();
        return (Today - Start(player)) / Length % Math.Max(1, weeks) + 1;
    }

    private int StateOf(Player player, int day) =>
        day is < 1 or > Length ? Ahead
        : player.Keep<SignedDays>().Signed.Contains(FirstOf(player) + day - 1) ? Signed
        : day.CompareTo(DayOf(player)) switch { 0 => Ready, < 0 => Missed, _ => Ahead };

    public sealed class SignedDays
    {
        /// <summary>The day on which the first week began.</summary>
        public int First { get; set; }

        public HashSet<int> Signed { get; set; } = [];
    }
}
