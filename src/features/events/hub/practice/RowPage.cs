using GameActivity;

namespace Lantern.Practice;

/// <summary>
/// A page whose rows stand in <c>eventrows.csv</c>: goals to reach, things to exchange or to buy. All begins anew each week.
/// </summary>
public sealed class RowPage(World world, CsvRow page, IEnumerable<CsvRow> rows) : EventPage(page.Whole("activity"))
{
    private const int Exchange = 7;
    private const int RowsOfPage = 100;
    private const int OwnLimit = 1, LimitOfServer = 2;

    private readonly int kind = page.Whole("kind");
    private readonly Row[] rows = [.. rows.Select(row => new Row(row))];

    /// <summary>What the client makes of a row's number: its button, its stamp.</summary>
    private enum State
    {
        Ready = 1,
        Claimed = 2,
        Recharge = 3,
        Open = 4,
        CannotPay = 7,
        CanPay = 8,
        SoldOut = 9,
        Shop = 12,
        ForSale = 13,
    }

    /// <summary>Such a page has one button, which leads to where its goal is reached.</summary>
    private bool HasOneGoal => kind is 4 or 5;

    public override NotifyPanelInfo Show(Player player)
    {
        var info = new NotifyActivityInfo
        {
            nID = Id, nType = kind, nLeftTime = world.Get<EventHub>().SecondsOfWeek, nDesp = page["text"], coinString = page["note"],
        };
        if (Parse.Number(page["opens"]) is > 0 and var function) info.openUID = function;
        if (Parse.Number(page["ranks"]) is > 0 and var ranking) info.openRankID = ranking;
        return new() { nInfo = info, rewardInfo = [.. rows.Select(row => Describe(player, row))] };
    }

    public override void Press(Player player, int row)
    {
        if (Array.Find(rows, known => known.Number == row) is not { } pressed) return;
        var done = pressed.Cost.Length > 0 ? Trade(player, pressed) : Claim(player, pressed);
        if (!done) return;
        player.Did(Deed.Played, Function);
        // What one can pay for changes with every purchase.
        if (kind == Exchange) EventHub.Tell(player, this);
        else EventHub.Tell(player, Changes(player, pressed));
    }

    public override int Waiting(Player player) => rows.Count(row => StateOf(player, row) is State.Ready or State.CanPay);

    internal void Furnish(Player player)
    {
        if (rows.Where(row => row.Goal is not null).ToArray() is not [var first, var next, _, ..]) return;
        var progress = player.Today<EventProgress>();
        progress[Key(first)] = first.Needed;
        foreach (var row in rows.Where(row => row.Goal == next.Goal)) progress[Key(row)] = Math.Min(row.Needed, next.Needed);
        player.Today<EventClaims>()[Key(first)] = 1;
    }

    internal void Count(Player player, Deed deed, int of, long count)
    {
        foreach (var row in rows.Where(row => row.Goal?.Counts(deed, of) == true))
        {
            var (counts, key) = (player.Today<EventProgress>(), Key(row));
            var before = counts.GetValueOrDefault(key);
            counts[key] = (int)Math.Min(row.Needed, deed is Deed.Reached or Deed.Levelled ? Math.Max(before, count) : before + count);
        }
    }

    private bool Claim(Player player, Row row)
    {
        switch (StateOf(player, row))
        {
            case State.Ready:
                player.Today<EventClaims>()[Key(row)] = 1;
                player.Reward(row.Awards);
                return true;
            case State.Claimed: return player.Refuse("EVENTHUB_CLAIMED");
            default: return player.Refuse("EVENTHUB_NOT_REACHED");
        }
    }

    private bool Trade(Player player, Row row)
    {
        if (Left(player, row) == 0)
        {
            // Others may have bought the last one since he opened the page.
            if (row.OfServer) EventHub.Tell(player, this);
            return player.Refuse("EVENTHUB_SOLD_OUT");
        }
        if (!world.Get<Costs>().Trade(player, row.Cost, row.Awards)) return false;
        Sold(player, row)[Key(row)] = SoldOf(player, row) + 1;
        return true;
    }

    private NotifyRewardInfo Describe(Player player, Row row)
    {
        var isForMoney = kind != Exchange && row.Cost.Length > 0;
        var more = isForMoney ? $" for {string.Join(", ", row.Cost.Select(Name))}" : Progress(player, row);
        return new()
        {
            despText = row.Text + more, changeInfo = Changes(player, row), rewardList = [.. row.Awards.Select(Entry)],
            duihuanInfo = kind == Exchange ? TermsOf(player, row) : null,
        };
    }

    private NotifyDuiHuanInfo TermsOf(Player player, Row row) => new()
    {
        leftCount = SoldOf(player, row), totalCount = row.Limit, nDuiHuanType = row.OfServer ? LimitOfServer : OwnLimit,
        sourceList = [.. row.Cost.Select(Entry)],
    };

    private NotifyActivityChange Changes(Player player, Row row)
    {
        var change = new NotifyActivityChange { nSubID = row.Number, nState = (int)StateOf(player, row) };
        if (row.Limit > 0) (change.nRemainCnt, change.nTotalCnt) = (Left(player, row), row.Limit);
        return change;
    }

    private State StateOf(Player player, Row row)
    {
        if (row.Cost.Length > 0) return StateOfGoods(player, row);
        if (player.Today<EventClaims>().ContainsKey(Key(row))) return State.Claimed;
        if (IsReached(player, row)) return State.Ready;
        return row.Goal?.Deed switch
        {
            Deed.Recharged => State.Recharge,
            Deed.Bought when HasOneGoal => State.Shop,
            _ => State.Open,
        };
    }

    private State StateOfGoods(Player player, Row row)
    {
        if (Left(player, row) == 0) return State.SoldOut;
        if (kind != Exchange) return State.ForSale;
        return player.Has(row.Cost) ? State.CanPay : State.CannotPay;
    }

    private bool IsReached(Player player, Row row) =>
        row.Place > 0 ? world.Characters.All().Count(role => role.Power > player.Role.Power) < row.Place : Have(player, row) >= row.Needed;

    private string Progress(Player player, Row row) => row.Needed > 1 ? $" ({Have(player, row)}/{row.Needed})" : "";

    private int Have(Player player, Row row) => row.Goal is null ? row.Needed : player.Today<EventProgress>().GetValueOrDefault(Key(row));

    private int Left(Player player, Row row) => row.Limit > 0 ? Math.Max(0, row.Limit - SoldOf(player, row)) : int.MaxValue;

    private int SoldOf(Player player, Row row) => Sold(player, row).GetValueOrDefault(Key(row));

    private Dictionary<int, int> Sold(Player player, Row row) =>
        row.OfServer ? world.Keep<EventStock>().On(world.Time) : player.Today<EventClaims>();

    private int Key(Row row) => Id * RowsOfPage + row.Number;

    private static string Name(Pile pile) => $"{pile.Count} {JsonDB.Get_itemdefDB(pile.Item)?._name.ToLowerInvariant()}";

    private static NotifyItemInfo Entry(Pile pile) => new() { nTypeid = pile.Item, zipNum = pile.Count };

    private sealed class Row(CsvRow row)
    {
        public int Number { get; } = row.Whole("row");

        public string Text { get; } = row["text"];

        /// <summary>None for what anybody may claim.</summary>
        public Goal? Goal { get; } = row["goal"].Length > 0 ? Practice.Goal.Read(row["goal"]) : null;

        public int Needed { get; } = Parse.Number(row["needed"]);

        /// <summary>The lowest place among all by power that may claim it.</summary>
        public int Place { get; } = Parse.Number(row["place"]);

        public Pile[] Cost { get; } = [.. Parse.Piles(row["cost"])];

        public Pile[] Awards { get; } = [.. Parse.Piles(row["awards"])];

        /// <summary>How often it is sold; 0 for ever.</summary>
        public int Limit { get; } = Parse.Number(row["limit"]);

        public bool OfServer { get; } = row["shared"] == "1";
    }
}

/// <summary>Makes the pages of <c>eventpages.csv</c>, and counts for them what players do.</summary>
public sealed class RowPages : Service
{
    private readonly List<RowPage> pages = [];

    protected internal override void Start()
    {
        var rows = Starter.Rows("eventrows.csv").ToLookup(row => row.Whole("activity"));
        foreach (var row in Starter.Rows("eventpages.csv"))
        {
            var page = new RowPage(World, row, rows[row.Whole("activity")])
            {
                Function = row.Whole("function"), Group = row.Whole("group"), Gift = [.. Parse.Piles(row["gift"])],
            };
            pages.Add(page);
            World.Get<EventHub>().Add(page);
        }
    }

    /// <summary>He has come on the day on which a page opens for him, too.</summary>
    protected internal override void Opened(Player player, int function)
    {
        var came = Deeds.Today(player, new Goal(Deed.Came));
        foreach (var page in pages.Where(page => page.Function == function)) page.Count(player, Deed.Came, 0, came);
    }

    /// <summary>The first goal of each list is paid, the next one waits.</summary>
    protected internal override void Furnish(Player player)
    {
        foreach (var page in pages) page.Furnish(player);
    }

    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        foreach (var page in pages.Where(page => player.HasOpen(page.Function))) page.Count(player, deed, of, count);
    }
}

/// <summary>What a player did this week for the goals of event pages.</summary>
public sealed class EventProgress : Weekly;

/// <summary>Rows that he claimed or bought this week.</summary>
public sealed class EventClaims : Weekly;

/// <summary>Rows sold this week to everybody together.</summary>
public sealed class EventStock : Weekly;
