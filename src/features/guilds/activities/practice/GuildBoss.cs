using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>Every hour a beast comes to the drill ground of the guilds' land. It counts for each guild that helped to fell it.</summary>
public sealed class GuildBoss : Service
{
    private const string Event = "guildboss";
    private const int OpensAt = 25, PaidPerDay = 3;

    /// <summary>Where one arrives, out of its sight.</summary>
    private const float X = 32, Y = 42;

    private const int Ranked = 3, QuestionMark = 3;

    /// <summary>What the left panel of each hunter says.</summary>
    private readonly Dictionary<Player, string> shown = [];

    private Monster? boss;

    public override int Function => Functions.GuildBoss;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        var level = World.Get<GuildActivities>().HighestOf(Function, OpensAt);
        var spawn = World.Get<Instances>().Waves(Event, level)[0].Foes[0];
        boss = new Monster(World, spawn, JsonDB.Get_mondefDB(spawn.Kind)!);
        World.Find(Maps.GuildLand)!.Add(boss);
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        if (boss is { Dead: false }) boss.Place?.Remove(boss);
        boss = null;
        foreach (var player in shown.Keys.Where(IsThere)) player.Tell(new PassFlag { mPass = 1 });
        shown.Clear();
    }

    /// <summary>Whoever has hurt it sees on the left who else has.</summary>
    protected internal override void EverySecond()
    {
        if (boss is null) return;
        foreach (var gone in shown.Keys.Where(player => !IsThere(player)).ToArray()) shown.Remove(gone);
        var ranking = boss.Harm.OrderByDescending(harm => harm.Value).Select(harm => harm.Key).ToList();
        foreach (var player in boss.Hunters.Where(player => !player.IsCompany && IsThere(player)).ToArray())
        {
            var places = Enumerable.Range(0, Math.Min(Ranked, ranking.Count)).Append(ranking.IndexOf(player.Role)).Distinct();
            var text = string.Join('\n', places.Select(place =>
                Starter.Say("GUILD_BOSS_PLACE", place + 1, ranking[place].Name, boss.Harm[ranking[place]] * 100 / boss.MostLife)));
            if (shown.GetValueOrDefault(player) == text) continue;
            var lines = new InfoList { stringDesp = text, buttonType = QuestionMark, UID = Function };
            if (shown.ContainsKey(player)) player.Tell(lines);
            else player.Tell(Ranking(player, lines));
            shown[player] = text;
        }
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (boss is null || who != boss || !who.Dead) return;
        var guilds = World.Get<Guilds>();
        foreach (var guild in boss.Harm.Keys.Select(guilds.Of).OfType<Guild>().Distinct()) guild.Keep<BossesSlain>().Count++;
        foreach (var role in boss.Harm.Keys)
        {
            if (World.Reach(role.Id) is not { IsCompany: false } player) continue;
            Show(player);
            player.Did(Deed.Played, Function);
            var prizes = PrizesFor(player).ToArray();
            if (prizes.Length == 0) continue;
            var today = player.Today<BossPrizes>();
            today[Function] = today.GetValueOrDefault(Function) + 1;
            player.Reward(prizes);
        }
        Timetable.Decide(Event);
        World.After(Rules.CorpseTime, () => Timetable.End(Event));
    }

    /// <summary>None when he has been paid often enough today.</summary>
    private IEnumerable<Pile> PrizesFor(Player player) => player.Today<BossPrizes>().GetValueOrDefault(Function) < PaidPerDay
        ? Parse.Piles(JsonDB.Get_Guild_bossDB(1)!._dis_award) : [];

    private RankInfos Ranking(Player player, InfoList lines)
    {
        var ranking = new RankInfos { mType = Starter.Say("FBT_C_L_10683"), mRankInfo = lines };
        var prizes = PrizesFor(player).Select(pile => new CommonSpace.AwardItemNode { nItemID = pile.Item, nItemMinNum = pile.Count });
        var prize = new otherReward { mIndex = 1, strAwardDes = Starter.Say("GUILD_BOSS_PRIZE"), itemList = [.. prizes] };
        if (prize.itemList.Count > 0) ranking.mRewardInfo.Add(prize);
        return ranking;
    }

    private static bool IsThere(Player player) => player.Place?.Id == Maps.GuildLand;

    [Answer("guildboss", 100)]
    private void Show(Player player)
    {
        if (World.Get<Guilds>().Of(player) is not { } guild) return;
        player.Tell(new GuildHunt.Guildboss
        {
            windowparam = [Timetable[Event].Runs ? 1 : 0, Timetable.SecondsLeft(Event), guild.Keep<BossesSlain>().Count],
        });
    }

    [Answer("guildboss", 300)]
    private void Go(Player player)
    {
        if (World.Get<Guilds>().With(player) is null) return;
        if (!Timetable[Event].Runs) player.Refuse("GUILD_BOSS_AWAY", $"{Timetable.NextStart(Event):HH:mm}");
        else if (player.MayBeCarriedOff()) Fetch(player);
    }

    private void Fetch(Player player)
    {
        var (x, y) = World.Find(Maps.GuildLand)!.Beside(X, Y);
        World.Get<Travel>().Arrive(player, Maps.GuildLand, x, y);
    }

    public sealed class BossesSlain
    {
        public int Count { get; set; }
    }

    public sealed class BossPrizes : Daily;
}
