using qrhl;

namespace Lantern.Practice;

/// <summary>A gift for each of the first days on which somebody comes. Days that he stays away are not lost.</summary>
public sealed class DayGifts : Welfare
{
    private const int Window = 50, All = 1, One = 2, Tomorrow = 3;
    private const int Ahead = 0, Ready = 1, Claimed = 2;

    /// <summary>The same page in a window of its own.</summary>
    private const int Tab = 133101;

    public override int Function => 1119;

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) player.Keep<DayGiftBook>().Days = 1;
        else if (function == Tab) Announce(player);
    }

    protected internal override void Greet(Player player) => Announce(player);

    protected internal override void NewDay(Player player, int days)
    {
        player.Keep<DayGiftBook>().Days++;
        TellAll(player);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = points[Tab] = Waiting(player);

    protected internal override void Furnish(Player player)
    {
        var book = player.Keep<DayGiftBook>();
        book.Days = 5;
        book.Claimed.UnionWith([1, 2, 3]);
    }

    [Answer("qrhl", 100)]
    private void TellAll(Player player)
    {
        var days = JsonDB.seven_days_rewardDBDict.Values.Select(row => Describe(player, row._day));
        player.Tell(Window, All, new SevenStateInfo { vecStateInfo = [.. days] });
    }

    [Answer("qrhl", 101)]
    private void Claim(Player player, string choice)
    {
        if (JsonDB.Get_seven_days_rewardDB(Parse.Number(choice)) is not { } row) return;
        var state = StateOf(player, row._day);
        if (Allows(player, state == Ready, state == Claimed))
        {
            player.Keep<DayGiftBook>().Claimed.Add(row._day);
            Give(player, row._t_reward);
            player.Did(Deed.Played, Function);
        }
        player.Tell(Window, One, Describe(player, row._day));
        Announce(player);
    }

    /// <summary>
    /// Whoever has taken all that there is today hears what comes next. The notice leads to the tab, which goes with the last gift.
    /// </summary>
    private static void Announce(Player player)
    {
        if (!player.HasOpen(Tab)) return;
        OfferIcons.Show(player, Tab, JsonDB.seven_days_rewardDBDict.Keys.Any(day => StateOf(player, day) != Claimed));
        var next = player.Keep<DayGiftBook>().Days + 1;
        if (Waiting(player) > 0 || JsonDB.Get_seven_days_rewardDB(next) is null) return;
        player.Tell(Window, Tomorrow, new TomorrowInfo { nDay = next });
    }

    private static int Waiting(Player player) => JsonDB.seven_days_rewardDBDict.Keys.Count(day => StateOf(player, day) == Ready);

    private static OneStateInfo Describe(Player player, int day) => new() { nID = day, nState = StateOf(player, day) };

    private static int StateOf(Player player, int day)
    {
        var book = player.Keep<DayGiftBook>();
        return book.Claimed.Contains(day) ? Claimed : day <= Math.Max(1, book.Days) ? Ready : Ahead;
    }

    public sealed class DayGiftBook
    {
        /// <summary>On how many he has come.</summary>
        public int Days { get; set; }

        public HashSet<int> Claimed { get; set; } = [];
    }
}
