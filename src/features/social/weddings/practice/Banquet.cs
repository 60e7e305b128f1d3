using System.Diagnostics.CodeAnalysis;
using WeddingParty;

namespace Lantern.Practice;

/// <summary>
/// The party of a wedding: guests arrive, the couple gives its promise, then everybody drinks and chases the pigs that have smelled
/// the cake. All of it lifts the mood, and the mood opens boxes for everybody.
/// </summary>
internal sealed class Banquet : Instance
{
    private const int Arrival = 1, Ceremony = 2, Feast = 3, Farewell = 4;

    /// <summary>Seconds, but for the last stage, which lasts as long as the party.</summary>
    private static readonly int[] Lengths = [0, 120, 30, 330];

    private const int PigsComeAfter = 30, Pigs = 10, Table = 23062;
    private const int Pause = 20, ToastEvery = 12;
    /// <summary>What lifts the mood, and how much.</summary>
    private const int OfDrink = 20, OfPig = 15, OfFlowers = 30, OfPacket = 50, OfGuest = 4;

    /// <summary>So that the gate is not in one's view.</summary>
    private const int PastTheGate = 4;

    /// <summary>From its middle to whoever drinks there, coming from the carpet. Its model stands as far before him.</summary>
    private const float ToTable = 1.25f;

    private const int West = 6, East = 2;

    private const int ShownPlaces = 3, MostSingles = 8;

    private static readonly (float X, float Y)[] Tables = [(50, 76), (70, 76), (50, 84), (70, 84)];

    /// <summary>Couples of the company wait behind the gate until the scene with their promise is over.</summary>
    private static readonly (float X, float Y) Gate = (60, 59.5f), Dais = (60, 90);

    private readonly Weddings owner;
    private readonly wedding_bookDB kind;
    private readonly Dictionary<long, int> points = [];
    private readonly Dictionary<long, int> drinksAgain = [];
    private readonly HashSet<Player> told = [];
    private readonly List<Player> guests = [];
    private int stage = Arrival, stageEnds, mood, boxes, pigs;
    private bool hasNews = true, isPromised;

    [SetsRequiredMembers]
    public Banquet(Weddings owner, WeddingBooking booking, int seconds)
    {
        (this.owner, Booking, kind, Seconds) = (owner, booking, booking.Row!, seconds);
        (Map, Type, Function) = (Packets.Party, 0, Weddings.Tab);
        stageEnds = World.Seconds + Lengths[Arrival];
    }

    public WeddingBooking Booking { get; }

    private World World => owner.World;

    private int StageLeft => Math.Max(0, stageEnds - World.Seconds);

    private int SecondsToPigs => stage < Feast ? StageLeft + (stage == Arrival ? Lengths[Ceremony] : 0) + PigsComeAfter
        : pigs > 0 ? 0 : Math.Max(0, StageLeft - Lengths[Feast] + PigsComeAfter);

    public void NextStage()
    {
        if (IsOver) return;
        if (stage == Farewell)
        {
            owner.End();
            return;
        }
        stage++;
        stageEnds = World.Seconds + (stage == Farewell ? TimeLeft : Lengths[stage]);
        if (stage == Ceremony) Promise();
        Tell();
    }

    public void Drink(Player player)
    {
        if (drinksAgain.GetValueOrDefault(player.Role.Id) is var again && again > World.Seconds)
        {
            player.Refuse("TIP_WEDDING_DRINK_TIME", again - World.Seconds);
            return;
        }
        drinksAgain[player.Role.Id] = World.Seconds + Pause;
        Lift(player, OfDrink);
        player.Tell(Panel(player));
    }

    /// <summary>Flowers and red packets.</summary>
    public void Cheer(Player player, int deed)
    {
        if (deed == Functions.Flowers) Lift(player, OfFlowers);
        if (deed == Functions.RedPackets) Lift(player, OfPacket);
    }

    protected internal override bool Lasts => true;

    protected internal override (float X, float Y)? Ahead => Dais;

    /// <summary>The company is at the tables already; whoever comes later walks up the carpet.</summary>
    protected internal override (float X, float Y) Enter(Player player) =>
        player.IsCompany ? Booking.IsOf(player) ? SpotOf(player) : SeatAt(Players.Count, 0)
        : (Place.Row._trans_x + Players.Count(one => !one.IsCompany) % 3 - 1, Place.Row._trans_y + PastTheGate);

    protected internal override void Began()
    {
        foreach (var (x, y) in Tables)
        {
            var isLeft = x < Dais.X;
            Place.Add(new Plant(new Spawn(World.Starter.Rows("banquet.csv")[0])
            {
                X = isLeft ? x + ToTable : x - ToTable, Y = y, Direction = isLeft ? West : East,
            }));
        }
        var company = World.Get<Company>();
        var singles = company.With("single").Where(company.IsFree).Take(MostSingles);
        var invited = singles.Concat(Couple().Where(one => one.IsCompany)).ToArray();
        foreach (var member in invited.DistinctBy(one => one.Role.Id))
        {
            var guest = company.Call(member);
            if (!World.Get<Instances>().Join(guest, this)) continue;
            company.KeepPeace(guest);
            company.Send(guest, guest.X, guest.Y);
            guests.Add(guest);
        }
        Tell();
    }

    protected internal override void EverySecond()
    {
        if (StageLeft == 0) NextStage();
        if (IsOver) return;
        // For whoever comes late to his own wedding.
        if (stage >= Ceremony) Promise();
        if (stage == Feast && pigs == 0 && SecondsToPigs == 0) LetPigsIn();
        if (World.Seconds % ToastEvery == 0) Toast();
        if (Players.Any(player => !player.IsCompany && !told.Contains(player))) Tell();
        if (hasNews) Refresh();
        hasNews = false;
    }

    protected internal override void Fell(Monster monster)
    {
        foreach (var player in monster.Hunters.Where(Players.Contains).ToArray()) Lift(player, OfPig);
        hasNews = true;
    }

    /// <summary>Pigs are no reason to end a party.</summary>
    protected internal override void Fell(Player player, Fighter by)
    {
    }

    protected internal override void Left(Player player)
    {
        told.Remove(player);
        if (!player.IsCompany) return;
        guests.Remove(player);
        World.After(0, () => World.Get<Company>().Dismiss(player));
    }

    protected internal override void TimeIsUp() => owner.End();

    protected internal override IEnumerable<Pile> Earned(Player player)
    {
        if (player.IsCompany) return [];
        var place = Ranked().ToList().FindIndex(entry => entry.Key == player.Role.Id) + 1;
        var band = JsonDB.mood_rank_awardDBDict.Values.FirstOrDefault(row =>
            place >= row._min_rank && (place <= row._max_rank || row._max_rank == 0));
        var prizes = band is null || place == 0 ? [] : Previews.For(player, band._client_award_item);
        return Previews.For(player, kind._client_notify_award).Concat(prizes).GroupBy(pile => pile.Item)
            .Select(piles => new Pile(piles.Key, piles.Sum(pile => pile.Count)));
    }

    protected internal override FuBenDisplayInfo.DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        var result = base.Result(player, earned)!;
        // Clients open the end of a wedding for just this.
        (result.bIsActivty, result.nCopyTypeID) = (2, 0);
        return result;
    }

    protected override ProtoRecord Panel(Player player)
    {
        var again = drinksAgain.GetValueOrDefault(player.Role.Id) - World.Seconds;
        var panel = new S_C_LeftRankPanel
        {
            nWeddingType = kind._id, strParam_1 = Starter.Say("WEDDING_POINTS", points.GetValueOrDefault(player.Role.Id)),
            strParam_2 = Starter.Say("WEDDING_GUESTS", Players.Count), strParam_3 = $"{SecondsToPigs}",
            nRemainMonNum = pigs == 0 ? 0 : Foes.Count(foe => !foe.Dead), nTotalMonNum = Pigs,
            listRank = [.. Ranked().Take(ShownPlaces).Select((entry, i) => Describe(entry.Key, entry.Value, i + 1))],
        };
        if (again > 0) panel.nPlantGap = again;
        return panel;
    }

    private LeftRankInfo Describe(long guest, int score, int place) =>
        new() { nRank = place, strName = World.Characters.Find(guest)?.Name ?? "", nScore = score };

    private IOrderedEnumerable<KeyValuePair<long, int>> Ranked() =>
        points.OrderByDescending(entry => entry.Value).ThenBy(entry => entry.Key);

    private IEnumerable<Player> Couple() => new[] { Booking.Husband, Booking.Wife }.Select(World.Reach).OfType<Player>();

    private void Tell()
    {
        var news = new S_C_TopInfo { nWeddingType = kind._id, nMood = mood, nActState = stage, nCountDown = StageLeft };
        foreach (var player in Players.Where(player => !player.IsCompany).ToArray())
        {
            player.Tell(news);
            told.Add(player);
        }
    }

    /// <summary>The day is theirs, with what belongs to this kind of wedding.</summary>
    private void Promise()
    {
        if (isPromised || !owner.AreMarried(Booking) || !Couple().Any(Players.Contains)) return;
        isPromised = true;
        owner.Fulfil(Booking);
        foreach (var one in Couple())
        {
            one.Keep<Marriages.Marriage>().WeddingDay = World.Seconds;
            if (one.IsCompany) continue;
            World.Get<Titles>().Offer(one, kind._titleID);
            one.Reward(kind._client_wedding_award.Select(award => new Pile(award._key, award._value)));
        }
        World.Get<Marriages>().ShowBoth(Couple().First());
    }

    private void LetPigsIn()
    {
        var level = Players.Where(player => !player.IsCompany).Select(player => player.Level).DefaultIfEmpty(Place.Row._need_level).Min();
        foreach (var pig in World.Get<Instances>().Waves(Packets.Party, level)[0].Foes) Add(pig);
        pigs = Foes.Count;
        hasNews = true;
    }

    /// <summary>Each of the company goes from table to table, and now and then somebody says something kind.</summary>
    private void Toast()
    {
        for (var i = 0; i < guests.Count; i++)
        {
            // Nobody crosses the carpet.
            var (x, y) = Booking.IsOf(guests[i]) ? SpotOf(guests[i]) : SeatAt(i, 2 * (World.Seconds / ToastEvery));
            World.Get<Company>().Send(guests[i], x, y);
            Lift(guests[i], OfGuest);
        }
        if (guests.Count == 0) return;
        var toasts = Starter.Say("WEDDING_TOASTS").Split('|');
        World.Get<Chat>().ToNearby(guests[World.Chance.Next(guests.Count)], toasts[World.Chance.Next(toasts.Length)]);
    }

    /// <summary>They drink where they come from, on the side of the next table.</summary>
    private static (float X, float Y) SeatAt(int guest, int tablesOn)
    {
        var table = (guest + tablesOn) % Tables.Length;
        var (x, y) = Tables[table];
        return (guest / Tables.Length % 2 == 0 ? x - 0.6f : x + 0.6f, table < 2 ? y + ToTable : y - ToTable);
    }

    private (float X, float Y) SpotOf(Player one)
    {
        var (x, y) = stage < Feast ? Gate : Dais;
        return (one.Role.Id == Booking.Husband ? x - 1.4f : x + 1.4f, y);
    }

    private void Lift(Player player, int by)
    {
        points[player.Role.Id] = points.GetValueOrDefault(player.Role.Id) + by;
        mood = Math.Min(kind._wedding_mood_sum, mood + by);
        hasNews = true;
        while (boxes < kind._client_wedding_mood_award.Length && mood >= kind._client_wedding_mood_award[boxes]._key)
        {
            var box = kind._client_wedding_mood_award[boxes++];
            foreach (var guest in Players.Where(one => !one.IsCompany).ToArray())
            {
                guest.Alert(Starter.Say("WEDDING_BOX", box._key));
                guest.Reward(Previews.For(guest, box._value));
            }
        }
        Tell();
    }
}
