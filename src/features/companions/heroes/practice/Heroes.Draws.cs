/*
 * Lets a player draw hero cards in two kinds, each with a daily number of draws, some of them free
 * after a wait. A request is checked against the draws left, settled as free or paid, counted,
 * told to the player and rewarded, in that order. The daily counts live in HeroDraws and
 * FreeHeroDraws, while the time of the next free draw is kept in HeroHall and so outlasts the day.
 */
using hero;

namespace Lantern.Practice;

// Letters and visits bring cards.
public sealed partial class Heroes
{
    private const int PointsForDraw = 10;
    private const int Several = 5;

    /// <summary>For each kind: draws a day, free ones among them, seconds between these, and how often each quality comes.</summary>
    private static readonly Dictionary<int, (int PerDay, int Free, int Wait, int[] Odds)> Kinds = new()
    {
        [HeroRules.Recruiting] = (20, 2, 1800, [0, 0, 12, 8, 3, 1]),
        [HeroRules.Visiting] = (10, 1, 1800, [0, 0, 0, 4, 6, 3]),
    };

    protected internal override void NewDay(Player player, int days) => TellDraws(player);

    [Answer("Hero", 105)]
    private void TellDraws(Player player) => player.Tell(new S_C_RecruitPanel
    {
        list = [.. Kinds.Keys.Select(kind => new RecruitPanelNode
        {
            nType = kind, nRemainCnt = Left(player, kind), nFreeCnt = FreeLeft(player, kind), nTime = SecondsToFree(player, kind),
        })],
    });

    [Answer("Hero", 106)]
    private void Draw(Player player, C_S_Recruit ask)
    {
        if (!Kinds.TryGetValue(ask.nType, out var kind) || ask.nCount is not (1 or Several)) return;
        if (Left(player, ask.nType) < ask.nCount)
        {
            player.Refuse("HEROES_NO_DRAWS");
            return;
        }
        // Only a single draw can be free; five are paid even while a free one waits. A free draw
        // still counts among the day's draws below.
        if (ask.nCount == 1 && IsFree(player, ask.nType))
        {
            var free = player.Today<FreeHeroDraws>();
            free[ask.nType] = free.GetValueOrDefault(ask.nType) + 1;
            player.Keep<HeroHall>().FreeAt[ask.nType] = World.Time.ToUnixTimeSeconds() + kind.Wait;
        }
        else if (HeroRules.Price(ask.nType, ask.nCount > 1) is not { } price || !player.Pay(Cost(player, price.Item, price.Count))) return;
        // Counted only once the draw is free or paid, so a failed payment uses up nothing. The
        // message below needs the new counts for its free draws and clock.
        var draws = player.Today<HeroDraws>();
        draws[ask.nType] = draws.GetValueOrDefault(ask.nType) + ask.nCount;

        var drawn = Enumerable.Range(0, ask.nCount).Select(_ => Choose(kind.Odds)).ToArray();
        var souls = JsonDB.Get_HeroRecruitRuleDB(ask.nType)!._heroSoulNum;
        player.Tell(new S_C_RecruitResult
        {
            nFreeCnt = FreeLeft(player, ask.nType), nTime = SecondsToFree(player, ask.nType),
            list = [.. drawn.Select(row => new RecruitResultNode
            {
                nType = ask.nType, nId = row._actConsumeCard._key, nParam = row._initStar,
            })],
        });
        // As with every draw, what is won is bound to its winner.
        player.Reward([
            new(Money.HeroPoints, PointsForDraw * ask.nCount),
            .. drawn.Select(row => new Pile(row._actConsumeCard._key, 1) { Bound = true }),
            .. drawn.Select(row => new Pile(row._actConsumeSoulStone._key, souls) { Bound = true }),
        ]);
        player.Did(Deed.Played, Recruiting, ask.nCount);
    }

    private static Pile Cost(Player player, int item, int count) => item == Money.Jade ? Costs.InJade(player, count) : new(item, count);

    private static int Left(Player player, int kind) => Kinds[kind].PerDay - player.Today<HeroDraws>().GetValueOrDefault(kind);

    /// <summary>
    /// Free draws cannot exceed the draws left: after 20 paid draws of Recruiting, its two free
    /// ones are gone as well.
    /// </summary>
    private static int FreeLeft(Player player, int kind) =>
        Math.Min(Left(player, kind), Kinds[kind].Free - player.Today<FreeHeroDraws>().GetValueOrDefault(kind));

    private static bool IsFree(Player player, int kind) => FreeLeft(player, kind) > 0 && SecondsToFree(player, kind) == 0;

    /// <summary>When today has none left, the next one comes with the new day.</summary>
    private static int SecondsToFree(Player player, int kind)
    {
        var free = player.Keep<HeroHall>().FreeAt.GetValueOrDefault(kind);
        // The later time counts, since a wait begun shortly before the new day can last beyond it.
        if (FreeLeft(player, kind) == 0) free = Math.Max(free, player.World.Get<Days>().NextTurn.ToUnixTimeSeconds());
        return (int)Math.Max(0, free - player.World.Time.ToUnixTimeSeconds());
    }

    /// <summary>
    /// The odds weigh each hero, not each quality. For Recruiting, one hero of quality 2, three of
    /// 3, four of 4 and four of 5 make 12 + 24 + 12 + 4 = 52, so a given hero of quality 5 comes
    /// about once in 52 draws.
    /// </summary>
    private HeroCfgDB Choose(int[] odds)
    {
        var heroes = JsonDB.HeroCfgDBDict.Values;
        var lot = World.Chance.Next(heroes.Sum(row => odds[row._quality]));
        // Takes weights off the lot until it drops below zero: a lot of 20 leaves 8 after a weight
        // of 12, 0 after one of 8, and falls to the next hero with 8. A weight of 0 cannot turn it
        // negative, so such a hero does not come.
        return heroes.First(row => (lot -= odds[row._quality]) < 0);
    }

    public sealed class HeroDraws : Daily;

    public sealed class FreeHeroDraws : Daily;
}
