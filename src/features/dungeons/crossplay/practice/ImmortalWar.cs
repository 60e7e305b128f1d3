using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>
/// Three camps and four places between their isles. A place belongs to the camp whose people alone stand there long enough, and brings
/// it a point each second.
/// </summary>
internal sealed class ImmortalWar : Battle
{
    /// <summary>Clients know the camps of the shared server by these numbers.</summary>
    private const int Demons = 100000001, Spirits = 100000002, Saints = 100000003;

    /// <summary>The rows of the left panel: a place each from 5, a camp each from 9.</summary>
    private const int FirstPlace = 5, FirstCamp = 9, Activity = 2;

    private const string Nobody = "0", Contested = "1";
    private const float Reach = 6;
    private const int Patience = 15, SecondsBetweenScores = 2, AwardedPlaces = 3;
    private const int ForKill = 10, ForHelp = 4, ForPlace = 20;

    private static readonly Dictionary<int, string> CampNames =
        new() { [Demons] = "UIM_R_10509", [Spirits] = "UIM_R_10510", [Saints] = "UIM_R_10511" };

    private static readonly Dictionary<int, (float, float)> Isles =
        new() { [Demons] = (60, 102), [Spirits] = (24, 39), [Saints] = (96, 39) };

    private readonly Dictionary<Role, int> sides = [];
    private readonly Dictionary<Role, Score> scores = [];
    private readonly Dictionary<Player, HashSet<Role>> strikers = [];
    private readonly Dictionary<int, int> points = new() { [Demons] = 0, [Spirits] = 0, [Saints] = 0 };

    private readonly Ground[] grounds =
    [
        new(23214, 36, 74, "qinglongqi"), new(23215, 84, 74, "huanglongqi"), new(23216, 60, 32, "shenlongqi"), new(23217, 60, 60, "xinqi"),
    ];

    [SetsRequiredMembers]
    public ImmortalWar() : base(Maps.ImmortalWar, FarWars.Immortal, Isles) => Event = FarWars.ImmortalEvent;

    private IEnumerable<Role> Ranked => scores.OrderByDescending(score => score.Value.Sum).Select(score => score.Key);

    /// <param name="reader">His own line stands out.</param>
    public GuildScoreDisPanel Ranking(Player reader)
    {
        const int Longest = 10;
        var lines = Ranked.Take(Longest).Select((role, i) =>
        {
            var line = Starter.Say("FAR_WAR_LINE", i + 1, role.Name, scores[role].Sum);
            return new ScoreText { strDes = role == reader.Role ? $"[F0CD83]{line}[-]" : line };
        });
        return new GuildScoreDisPanel { listText = [.. lines] };
    }

    public void TellScore(Player player)
    {
        var score = scores[player.Role];
        player.Tell(new TopScoreInfo { nKill = score.Kills, nAssisant = score.Help, nSum = score.Sum });
        var rank = RankOf(player);
        List<DisAwardPanel> places = [Describe("FAR_WAR_YOUR_PLACE", player, rank)];
        if (rank > 1) places.Add(Describe("FAR_WAR_NEXT_PLACE", player, rank - 1));
        player.Tell(new TopScoreAwardInfo { lisPanel = [.. places] });
    }

    public void Struck(Player hurt, Player by)
    {
        if (!strikers.TryGetValue(hurt, out var before)) strikers[hurt] = before = [];
        before.Add(by.Role);
    }

    /// <summary>To the smallest camp, so that they stay even.</summary>
    protected override int SideOf(Player player)
    {
        scores.TryAdd(player.Role, new Score());
        if (sides.TryGetValue(player.Role, out var side)) return side;
        return sides[player.Role] = Camps.Keys.MinBy(camp => sides.Values.Count(taken => taken == camp));
    }

    /// <summary>
    /// Each looks after the place that is his by turn, and fights whom he meets there. Nobody waits for a real player to take one.
    /// </summary>
    protected override (float X, float Y)? Errand(Player member)
    {
        if (Players.Any(other => !other.Dead && other.Side != member.Side && member.Distance(other) <= Reach)) return null;
        var turn = Players.Where(other => other.IsCompany && other.Side == member.Side).TakeWhile(other => other != member).Count();
        var wanted = grounds.Where(ground => ground.Holder != member.Side).OrderBy(ground => member.Distance(ground.X, ground.Y)).ToArray();
        return wanted.Length == 0 ? null : wanted[turn % wanted.Length] is var goal ? (goal.X, goal.Y) : null;
    }

    protected internal override (float X, float Y) Enter(Player player)
    {
        var place = base.Enter(player);
        foreach (var ground in grounds.Where(ground => ground.Flag is null)) Raise(ground);
        World.After(0, () => Introduce(player));
        return place;
    }

    protected internal override void Began()
    {
        foreach (var player in Players) Introduce(player);
    }

    protected internal override void EverySecond()
    {
        base.EverySecond();
        foreach (var ground in grounds)
        {
            Watch(ground);
            if (ground.Holder > 0) points[ground.Holder]++;
        }
        if (grounds.Any(ground => ground.HasNews)) Tell(Places(news: true));
        foreach (var ground in grounds) ground.HasNews = false;
        if (Elapsed % SecondsBetweenScores == 0) Tell(CampsByPoints());
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        base.Fell(player, by);
        strikers.Remove(player, out var helpers);
        if (by.Master is not { } killer || !scores.TryGetValue(killer.Role, out var score)) return;
        score.Kills++;
        score.Sum += ForKill;
        foreach (var helper in (helpers ?? []).Where(role => role != killer.Role && scores.ContainsKey(role)))
        {
            scores[helper].Help++;
            scores[helper].Sum += ForHelp;
        }
        TellScores();
    }

    protected internal override void TimeIsUp() => End(points.MaxBy(camp => camp.Value) is { Value: > 0 } best ? best.Key : 0);

    protected override void Ending() => KeepPeace();

    protected internal override void Left(Player player)
    {
        base.Left(player);
        strikers.Remove(player);
        SendHome(player);
    }

    protected override ProtoRecord? Panel(Player player) => null;

    protected internal override IEnumerable<Pile> Earned(Player player) => AwardsOf(player, RankOf(player));

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        player.Tell(new DisPlayRank
        {
            strTitle = HasWon(player) ? "img_shengli" : "img_jieshuhuodong", mCountDown = ResultSeconds,
            strSubTitle = Starter.Say("FAR_WAR_RESULT", RankOf(player), scores[player.Role].Sum),
            mAwards = [.. earned.SelectMany(pile => new[] { pile.Item, pile.Count })],
        });
        return null;
    }

    private static List<Pile> AwardsOf(Player player, int rank)
    {
        var rows = JsonDB.cross_fightwar_awardDBDict.Values;
        return Previews.For(player, (rows.FirstOrDefault(row => row._id == rank) ?? rows.Last())._award_front);
    }

    private int RankOf(Player player) => Ranked.TakeWhile(role => role != player.Role).Count() + 1;

    private DisAwardPanel Describe(string word, Player player, int rank)
    {
        var awards = AwardsOf(player, rank).Select(pile => new DisAward { nItemId = pile.Item, nCount = pile.Count });
        return new DisAwardPanel { strDisLable = Starter.Say(word, rank), listAwardItem = [.. awards] };
    }

    private void Introduce(Player player)
    {
        if (player.IsCompany || player.Place != Place) return;
        TellScore(player);
        if (Phase < Phase.Fighting) return;
        player.Tell(Places(news: false));
        player.Tell(CampsByPoints());
    }

    /// <summary>Who stands there, and for how long alone.</summary>
    private void Watch(Ground ground)
    {
        var there = Players.Where(player => !player.Dead && player.Distance(ground.X, ground.Y) <= Reach).ToArray();
        var camps = there.Select(player => player.Side).Distinct().ToArray();
        var taking = camps is [var only] && only != ground.Holder ? only : 0;
        if (ground.IsContested != camps.Length > 1 || ground.Taking != taking)
        {
            (ground.IsContested, ground.Taking, ground.Left, ground.HasNews) = (camps.Length > 1, taking, Patience, true);
            return;
        }
        if (taking == 0 || --ground.Left > 0) return;
        var before = ground.Holder;
        (ground.Holder, ground.Taking, ground.HasNews) = (taking, 0, true);
        Raise(ground);
        foreach (var player in there) scores[player.Role].Sum += ForPlace;
        TellScores();
        foreach (var player in Players) Report(player, ground, before);
    }

    /// <summary>It bears the name of the camp that holds it.</summary>
    private void Raise(Ground ground)
    {
        if (ground.Flag is not null) Place.Remove(ground.Flag);
        ground.Flag = new Flag(ground.Kind) { X = ground.X, Y = ground.Y };
        if (ground.Holder > 0) ground.Flag.Name = Starter.Say("FAR_WAR_FLAG", ground.Flag.Name, Starter.Say(CampNames[ground.Holder]));
        Place.Add(ground.Flag);
    }

    private static void Report(Player player, Ground ground, int before)
    {
        List<string> pictures = player.Side == ground.Holder ? ["zhanling", ground.Picture + "lv"]
            : player.Side == before ? ["shiqu", ground.Picture + "lv"]
            : [ground.Picture, "beizhanling"];
        player.Tell(new DisPlayPicTips { tabPicName = [.. pictures] });
    }

    /// <param name="news">Only those that have changed: a countdown begins anew whenever it is told.</param>
    private VecLeftTipsInfo Places(bool news)
    {
        var rows = grounds.Index().Where(ground => !news || ground.Item.HasNews)
            .Select(ground => Describe(FirstPlace + ground.Index, ground.Item));
        return new VecLeftTipsInfo { nActivity = Activity, VecInfo = [.. rows] };
    }

    private static sLeftTipsInfo Describe(int key, Ground ground) => new()
    {
        nKey = key, nFlag = 1, strParam1 = ground.IsContested ? Contested : ground.Holder == 0 ? Nobody : Text(ground.Holder),
        strParam2 = Text(ground.Taking == 0 ? 0 : ground.Left), strParam3 = Text(ground.Holder), strParam4 = Text(Patience),
    };

    private VecLeftTipsInfo CampsByPoints()
    {
        var rows = points.OrderByDescending(camp => camp.Value).Select((camp, i) =>
            new sLeftTipsInfo { nKey = FirstCamp + i, nFlag = 1, strParam3 = Text(camp.Key), strParam4 = Text(camp.Value) });
        return new VecLeftTipsInfo { nActivity = Activity, VecInfo = [.. rows] };
    }

    private void TellScores()
    {
        foreach (var player in Players.Where(player => !player.IsCompany)) TellScore(player);
    }

    private void Tell(ProtoRecord record) => Place.Tell(Routes.Message(36, 15, record));

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private sealed class Score
    {
        public int Kills { get; set; }

        public int Help { get; set; }

        public int Sum { get; set; }
    }

    /// <summary>Shows where one has to stand.</summary>
    private sealed class Flag(int kind) : Charge(kind, 0, 1, 1)
    {
        protected override bool CanBeHurt => false;

        public override bool IsFoeOf(Player player) => false;
    }

    /// <param name="kind">Its flag among the monsters.</param>
    /// <param name="picture">Its name in announcements; with "lv" behind it for the own camp.</param>
    private sealed class Ground(int kind, float x, float y, string picture)
    {
        public int Kind => kind;

        public Flag? Flag { get; set; }

        public float X => x;

        public float Y => y;

        public string Picture => picture;

        /// <summary>A camp, or 0.</summary>
        public int Holder { get; set; }

        public bool IsContested { get; set; }

        /// <summary>The camp that stands there alone, and the seconds that it still needs.</summary>
        public int Taking { get; set; }

        public int Left { get; set; }

        public bool HasNews { get; set; }
    }
}
