using System.Globalization;
using MarrySystem;

namespace Lantern.Practice;

/// <summary>Couples book their wedding, and whoever likes comes to the party. There is one at a time.</summary>
public sealed class Weddings : Service
{
    public const int Tab = 1209;

    private const int Man = 200;
    private const string Event = "wedding", DateFormat = "yyyy-MM-dd";

    /// <summary>The number under which the main screen knows an invitation.</summary>
    private const int Invitation = 18;

    private const int SlotMinutes = 30, SlotsOfDay = 24 * 60 / SlotMinutes, DaysAhead = 3;

    /// <summary>Seconds before the party from which on everybody is invited.</summary>
    private const int Soon = 300;

    // States of a slot, as clients know them.
    private const int Free = 0, Past = 1, Running = 2, Taken = 3;

    private Banquet? party;
    private WeddingBooking? announced;

    public override int Function => Tab;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    private List<WeddingBooking> Bookings => World.Keep<BookedWeddings>().All;

    private WeddingBooking? Next => Bookings.MinBy(booking => booking.Time);

    /// <summary>Seconds until the next party is over; 0 when nobody is invited yet.</summary>
    private int SecondsInvited => party is not null ? Timetable.SecondsLeft(Event)
        : SecondsTo(Next) is > 0 and <= Soon and var left ? left + (int)Timetable[Event].Length.TotalSeconds : 0;

    protected internal override void Start()
    {
        World.Get<Openings>().Add(Invitation, JsonDB.Get_system_openDB(Tab)!._t_level_active);
        // One that the server has slept through begins now.
        World.After(0, Schedule);
    }

    protected internal override void Greet(Player player)
    {
        if (SecondsInvited > 0) player.Tell(new S_C_Ntfy_DisWeddingIcon { nWeddingCountdown = SecondsInvited });
    }

    protected internal override void EverySecond()
    {
        if (party is not null || Next is not { } next || next == announced || SecondsTo(next) is <= 0 or > Soon) return;
        announced = next;
        Invite();
    }

    /// <summary>Without a booking a couple of the company celebrates once more.</summary>
    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event || (Next ?? OfCompany()) is not { } booking) return;
        party = new Banquet(this, booking, (int)timed.Length.TotalSeconds);
        World.Get<Instances>().Open(party);
        Invite();
    }

    protected internal override void Advanced(TimedEvent timed)
    {
        if (timed.Name == Event) party?.NextStage();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event || party is not { } over) return;
        party = null;
        over.Win();
        if (Bookings.Remove(over.Booking)) GiveBack(over.Booking);
        Uninvite();
        Schedule();
    }

    /// <summary>The wedding is a friend's party: flowers and red packets lift its mood.</summary>
    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed == Deed.Played && party is not null && party.Players.Contains(player)) party.Cheer(player, of);
    }

    protected internal override void Gathered(Player player, Plant plant)
    {
        if (party is not null && party.Place == player.Place) party.Drink(player);
    }

    /// <summary>Who has parted celebrates nothing. A party that is going on ends as usual.</summary>
    public void DropParted()
    {
        foreach (var booking in Bookings.Where(booking => booking != party?.Booking && !AreMarried(booking)).ToArray())
        {
            Bookings.Remove(booking);
            GiveBack(booking);
            if (booking == announced) Uninvite();
        }
        Schedule();
    }

    internal bool AreMarried(WeddingBooking booking) =>
        World.Characters.Find(booking.Husband) is { } husband && husband.Keep<Marriages.Marriage>().Spouse == booking.Wife;

    /// <summary>They have had what they paid for, whatever becomes of the party.</summary>
    internal void Fulfil(WeddingBooking booking) => Bookings.Remove(booking);

    internal void End() => Timetable.End(Event);

    /// <summary>What a couple paid for a party that it did not have.</summary>
    private void GiveBack(WeddingBooking booking)
    {
        if (booking is not { PaidBy: > 0, Row: { } row } || World.Characters.Find(booking.PaidBy) is not { } payer) return;
        var reason = Starter.Say(AreMarried(booking) ? "WEDDING_MISSED" : "WEDDING_PARTED");
        World.Get<Letters>().Send(payer, Starter.Say("WEDDING_MISSED_TITLE"), reason, PriceOf(row));
    }

    private static Pile PriceOf(wedding_bookDB row) => new(row._book_wedding_need._key, row._book_wedding_need._value);

    [Answer("marrySystem", 105)]
    private void TellDay(Player player, C_S_BookWedding ask)
    {
        if (DayOf(ask.strDate) is not { } day) return;
        player.Tell(new S_C_BookWedding { listInfo = [.. Enumerable.Range(0, SlotsOfDay).Select(slot => Describe(day, slot))] });
    }

    private BookWeddingInfo Describe(DateTimeOffset day, int slot)
    {
        var time = day.AddMinutes(slot * SlotMinutes);
        var booking = party?.Booking.Time == time ? party.Booking : Bookings.Find(one => one.Time == time);
        return new()
        {
            nTimeIndex = slot, strClock = $"{time:HH:mm}", nState = StateOf(booking, time),
            strHusband = NameOf(booking?.Husband), strWife = NameOf(booking?.Wife),
        };
    }

    private int StateOf(WeddingBooking? booking, DateTimeOffset time)
    {
        if (booking is null) return time <= World.Time ? Past : Free;
        return booking == party?.Booking ? Running : Taken;
    }

    [Answer("marrySystem", 106)]
    private void Book(Player player, C_S_ClickBook ask)
    {
        TryBook(player, ask);
        TellDay(player, new() { strDate = ask.strDate });
        TellRefund(player);
    }

    [Answer("marrySystem", 107)]
    private void TellInvitation(Player player)
    {
        if ((party?.Booking ?? Next) is not { } booking || World.Characters.Find(booking.Husband) is not { } husband
            || World.Characters.Find(booking.Wife) is not { } wife)
        {
            return;
        }
        player.Tell(new S_C_WeddingCardPanel
        {
            nWeddingType = booking.Kind, strHusband = husband.Name, strWife = wife.Name, nHusbandJob = husband.Job, nWifeJob = wife.Job,
            nHusbandSex = husband.Gender, nWifeSex = wife.Gender, strDate = booking.Time.ToString(DateFormat, CultureInfo.InvariantCulture),
            strTime = $"{booking.Time:HH:mm}", nCountDown = party is null ? Math.Max(0, SecondsTo(booking)) : 0,
        });
    }

    /// <summary>Until the money would come back if neither of the two came.</summary>
    [Answer("marrySystem", 115)]
    private void TellRefund(Player player)
    {
        var own = Bookings.Find(booking => booking.IsOf(player) && booking.PaidBy > 0);
        var left = own is null ? 0 : Math.Max(0, SecondsTo(own)) + (int)Timetable[Event].Length.TotalSeconds;
        player.Tell(new S_C_WeddingPanel { bookCostReturnRemainTm = left });
    }

    [Answer("WeddingParty", 100)]
    private void GoThere(Player player)
    {
        if (party is { IsOver: false }) World.Get<Instances>().Join(player, party);
        else if (Next is { } next) player.Refuse("WEDDING_LATER", $"{next.Time:HH:mm}");
        else player.Refuse("WEDDING_NONE");
    }

    /// <summary>No procession is on its way.</summary>
    [Answer("WeddingParty", 104)]
    private void TellProcession(Player player) => player.Tell(new WeddingParty.S_C_Wedding_Send_Cruise_Info());

    private bool TryBook(Player player, C_S_ClickBook ask)
    {
        if (JsonDB.Get_wedding_bookDB(ask.nWeddingType) is not { } row || DayOf(ask.strDate) is not { } day
            || ask.nTimeIndex is < 0 or >= SlotsOfDay) return false;
        var time = day.AddMinutes(ask.nTimeIndex * SlotMinutes);
        if (World.Get<Marriages>().SpouseOf(player) is not { } mate) return player.Refuse("WEDDING_SINGLE");
        if (Bookings.Find(booking => booking.IsOf(player)) is { } known) return player.Refuse("WEDDING_BOOKED_ALREADY", When(known));
        var isOffered = time > World.Time && time <= World.Time.AddDays(DaysAhead);
        if (!isOffered || Bookings.Exists(booking => booking.Time == time)) return player.Refuse("WEDDING_SLOT_GONE");
        if (!player.HandOver(PriceOf(row))) return false;
        var (husband, wife) = player.Role.Gender == Man ? (player, mate) : (mate, player);
        var made = new WeddingBooking
        {
            Kind = row._id, Time = time, Husband = husband.Role.Id, Wife = wife.Role.Id, PaidBy = player.Role.Id,
        };
        Bookings.Add(made);
        Schedule();
        player.Alert(Starter.Say("WEDDING_BOOKED", When(made)));
        if (!mate.IsCompany)
        {
            var words = Starter.Say("WEDDING_LETTER", player.Name, row._name, When(made));
            World.Get<Letters>().Send(mate.Role, Starter.Say("WEDDING_LETTER_TITLE"), words);
        }
        World.Get<Herald>().Announce(Starter.Say("WEDDING_NEWS", husband.Name, wife.Name, When(made)));
        return true;
    }

    /// <summary>The timetable holds one booking: the next.</summary>
    private void Schedule()
    {
        Timetable.Cancel(Event);
        if (party is null && Next is { } next) Timetable.Book(Event, next.Time);
    }

    private void Invite()
    {
        foreach (var player in World.Players.Where(Serves).ToArray()) Greet(player);
    }

    private void Uninvite()
    {
        foreach (var player in World.Players.Where(Serves).ToArray()) player.Tell(new S_C_Ntfy_DisWeddingIcon());
    }

    /// <summary>Another couple each day.</summary>
    private WeddingBooking? OfCompany()
    {
        var husbands = World.Get<Company>().With("official")
            .Where(one => one.Role.Gender == Man && World.Get<Marriages>().SpouseOf(one) is { IsCompany: true }).ToArray();
        if (husbands.Length == 0) return null;
        var husband = husbands[World.Get<Days>().Today % husbands.Length];
        var wife = World.Get<Marriages>().SpouseRole(husband)!;
        return new() { Kind = JsonDB.wedding_bookDBDict.Keys.Max(), Time = World.Time, Husband = husband.Role.Id, Wife = wife.Id };
    }

    private int SecondsTo(WeddingBooking? booking) => booking is null ? -1 : (int)Math.Ceiling((booking.Time - World.Time).TotalSeconds);

    private string NameOf(long? role) => role is { } id ? World.Characters.Find(id)?.Name ?? "" : "";

    private DateTimeOffset? DayOf(string? date) =>
        DateTime.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
            ? new(day, World.Time.Offset) : null;

    private static string When(WeddingBooking booking) => booking.Time.ToString("d MMM, HH:mm", CultureInfo.InvariantCulture);

    public sealed class BookedWeddings
    {
        public List<WeddingBooking> All { get; set; } = [];
    }
}
