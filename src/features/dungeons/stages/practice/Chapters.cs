using copy_checkpoint;

namespace Lantern.Practice;

/// <summary>The stages of the chapters: stars for speed, chests for stars, and so many challenges a day.</summary>
public sealed class Chapters : Service
{
    private const int Ticket = 1017;

    /// <summary>What a chest is to the client.</summary>
    private const int NotEarned = 0, Claimable = 1, Claimed = 2;

    /// <summary>What is counted each day.</summary>
    private const int Used = 1, Bought = 2, Granted = 3;

    public override int Function => 1300;

    private static IEnumerable<checkpoints_copyDB> Stages => JsonDB.checkpoints_copyDBDict.Values;

    private static checkpoints_copyDB First => Stages.First();

    /// <summary>A meal gives more challenges for today.</summary>
    public void Grant(Player player, int challenges)
    {
        Add(player, Granted, challenges);
        TellCounts(player);
    }

    /// <summary>The client knows where chests wait before he opens the chapters.</summary>
    protected internal override void Greet(Player player) => Tell(player, Current(player));

    protected internal override void NewDay(Player player, int days) => TellCounts(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = WithChests(player).Count();

    protected internal override void Furnish(Player player)
    {
        foreach (var stage in Stages.Take(6)) player.Keep<ChapterStars>().Stars[stage._id] = stage._section % 2 + 2;
    }

    private static int Passed(Player player) => player.Keep<ChapterStars>().Stars.Keys.DefaultIfEmpty().Max();

    private static int StarsOf(Player player, int stage) => player.Keep<ChapterStars>().Stars.GetValueOrDefault(stage);

    private static IEnumerable<checkpoints_copyDB> StagesOf(int chapter) => Stages.Where(stage => stage._chapter == chapter);

    private static int StarSum(Player player, int chapter) => StagesOf(chapter).Sum(stage => StarsOf(player, stage._id));

    /// <summary>The one to win next; none after the last.</summary>
    private static checkpoints_copyDB? Next(Player player) =>
        Passed(player) == 0 ? First : JsonDB.Get_checkpoints_copyDB(JsonDB.Get_checkpoints_copyDB(Passed(player))!._next_id);

    private static int Current(Player player) => (Next(player) ?? Stages.Last())._chapter;

    private static int Count(Player player, int what) => player.Today<StageChallenges>().GetValueOrDefault(what);

    private static void Add(Player player, int what, int number) => player.Today<StageChallenges>()[what] = Count(player, what) + number;

    private static int LeftToday(Player player) =>
        Math.Max(0, First._free_num + Count(player, Bought) + Count(player, Granted) - Count(player, Used));

    /// <summary>Each VIP level allows one purchase more.</summary>
    private static Params Counts(Player player) => new()
    {
        costNum = Count(player, Used), buySum = First._buy_num + player.Role.VipLevel,
        costBuyNum = Count(player, Bought), extNum = Count(player, Granted),
    };

    private static void TellCounts(Player player) => player.Tell(new S_C_Buy_Challenge_Num_Res { param = Counts(player) });

    private static IEnumerable<StarAward> Chests(Player player, int chapter)
    {
        var (stars, claimed) = (StarSum(player, chapter), player.Keep<ChapterStars>().Chests);
        return Parse.Numbers(StagesOf(chapter).First()._chapter_award_condition).Select((needed, i) => new StarAward
        {
            index = i + 1, state = claimed.Contains(ChestId(chapter, i + 1)) ? Claimed : stars >= needed ? Claimable : NotEarned,
        });
    }

    private static int ChestId(int chapter, int chest) => chapter * 10 + chest;

    private static IEnumerable<int> WithChests(Player player) =>
        Stages.Select(stage => stage._chapter).Distinct().Where(chapter => Chests(player, chapter).Any(chest => chest.state == Claimable));

    private static void Tell(Player player, int chapter) => player.Tell(new S_C_Chapter_Info
    {
        chapter = chapter, param = Counts(player), passMaxCopyId = Passed(player), starSum = StarSum(player, chapter),
        starAwards = [.. Chests(player, chapter)], hasAwardChapterIds = [.. WithChests(player)],
        list =
        [
            .. StagesOf(chapter)
                .Select(stage => new CheckpointInfo { id = stage._section, copyId = stage._id, star = StarsOf(player, stage._id) }),
        ],
    });

    /// <summary>Those of the first row whose time he kept; one for any victory.</summary>
    private static int StarsWithin(checkpoints_copyDB stage, int seconds) => Parse.Groups(stage._star_param)
        .Where(grade => seconds <= grade[2]).Select(grade => grade[0]).DefaultIfEmpty(1).Max();

    [Answer("copy_checkpoint", 100)]
    private void Show(Player player, C_S_Get_Chapter_Info ask) =>
        Tell(player, StagesOf(ask.chapter).Any() ? ask.chapter : Current(player));

    [Answer("copy_checkpoint", 101)]
    private void Challenge(Player player, C_S_Challenge ask)
    {
        if (JsonDB.Get_checkpoints_copyDB(ask.copyId) is not { } stage) return;
        var isNew = StarsOf(player, stage._id) == 0;
        if (isNew && stage != Next(player))
        {
            player.Refuse("STORYLINEPLAYER_CHALLENGE_TIMES_1");
            return;
        }
        if (!player.NeedsLevel(Parse.Numbers(stage._limit)[2])) return;
        var (free, instances) = (LeftToday(player) > 0, World.Get<Instances>());
        // The stage that he has just won leads on by itself, and has not asked him for a ticket.
        var goesOn = instances.Of(player) is { IsOver: true };
        if (!free && (goesOn || player.Count(Ticket) == 0))
        {
            player.Refuse(player.Count(Ticket) == 0 ? "CHAPTER_NONE_LEFT" : "CHAPTER_BY_TICKET");
            if (goesOn) World.Get<Travel>().GoBack(player);
            return;
        }
        Stage run = null!;
        run = new Stage
        {
            Map = stage._map_id, Type = 353, Id = stage._id, Function = Function, Seconds = stage._time,
            TakesBack = true, Name = stage._section_name,
            Waves = instances.Waves($"stage{stage._id}", Parse.Numbers(stage._limit)[2]), Cost = free ? [] : [new Pile(Ticket, 1)],
            Rewards = Gains(player, isNew ? stage._front_section_award : stage._front_sweep_award, free),
            OnWin = winner => winner.Keep<ChapterStars>().Stars[stage._id] = Math.Max(StarsOf(winner, stage._id), run.Stars),
        };
        if (instances.Enter(player, run) && free) Add(player, Used, 1);
    }

    [Answer("copy_checkpoint", 102)]
    private void Buy(Player player)
    {
        var (bought, prices) = (Count(player, Bought), Parse.Numbers(First._buy_cost));
        if (bought >= First._buy_num + player.Role.VipLevel) player.Refuse("StorylinSectionDetailPanel_buyTip5");
        else if (player.Pay(Costs.InJade(player, prices[Math.Min(bought, prices.Length - 1)])))
        {
            Add(player, Bought, 1);
            TellCounts(player);
        }
    }

    /// <summary>As often as challenges are left; tickets stand in only when there are none.</summary>
    [Answer("copy_checkpoint", 103)]
    private void Sweep(Player player, C_S_Sweep ask)
    {
        if (JsonDB.Get_checkpoints_copyDB(ask.copyId) is not { } stage || ask.num < 1) return;
        var opensAt = Parse.Number(JsonDB.Get_global_configDB("Saodang_Open_Limit")!._var);
        if (StarsOf(player, stage._id) == 0 || Passed(player) < opensAt)
        {
            player.Refuse("CHAPTER_NO_SWEEP");
            return;
        }
        var free = LeftToday(player) > 0;
        var times = Math.Min(ask.num, free ? LeftToday(player) : player.Count(Ticket));
        if (times == 0)
        {
            player.Refuse("CHAPTER_NONE_LEFT");
            return;
        }
        if (free) Add(player, Used, times);
        else if (!player.Pay(new Pile(Ticket, times))) return;
        var result = new S_C_Sweep_Res { num = times, param = Counts(player) };
        for (var i = 0; i < times; i++) result.list.Add(SweepOnce(player, stage, free));
        player.Tell(result);
    }

    /// <summary>The shop sells tickets, and the auction house would pay more than they cost.</summary>
    private static List<Pile> Gains(Player player, int awards, bool free) =>
        Previews.For(player, awards).ConvertAll(pile => pile with { Bound = pile.Bound || !free });

    private SweepNode SweepOnce(Player player, checkpoints_copyDB stage, bool free)
    {
        var gains = Gains(player, stage._front_sweep_award, free);
        player.Reward(gains);
        player.Did(Deed.Played, Function);
        player.Did(Deed.Won, Function);
        return new() { items = [.. gains.Select(gain => new CommonSpace.ItemNode { nItemID = gain.Item, nCount = gain.Count })] };
    }

    [Answer("copy_checkpoint", 104)]
    private void Claim(Player player, C_S_Get_Star_Award ask)
    {
        if (StagesOf(ask.chapter).FirstOrDefault() is not { } row) return;
        if (Chests(player, ask.chapter).FirstOrDefault(chest => chest.index == ask.index) is not { state: Claimable } chest) return;
        player.Keep<ChapterStars>().Chests.Add(ChestId(ask.chapter, ask.index));
        player.Reward(Previews.For(player, Parse.Numbers(row._front_chapter_award, '_')[ask.index - 1]));
        chest.state = Claimed;
        player.Tell(new S_C_Get_Star_Award_Res { chapter = ask.chapter, starAwards = [chest] });
    }

    private sealed class Stage : Instance
    {
        public int Stars => Phase == Phase.Won ? StarsWithin(JsonDB.Get_checkpoints_copyDB(Id)!, Elapsed) : 0;

        protected internal override FuBenDisplayInfo.DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
        {
            var result = base.Result(player, earned)!;
            result.nParam1 = Stars;
            return result;
        }
    }

    public sealed class StageChallenges : Daily;

    public sealed class ChapterStars
    {
        /// <summary>The most that he earned, by stage.</summary>
        public Dictionary<int, int> Stars { get; set; } = [];

        /// <summary>Claimed ones.</summary>
        public HashSet<int> Chests { get; set; } = [];
    }
}
