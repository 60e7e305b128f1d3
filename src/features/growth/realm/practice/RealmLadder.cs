/*
 * Keeps each player's place in the realm as a RealmStep and answers requests 100 to 102 from it. A
 * press goes to Practise or Break by its type, and the third request opens an instance. An ungated
 * full bar, a paid breakthrough and a won instance end alike in Climb, which moves the key and
 * resets the bar. Show and Press finish with Tell, so the panel reflects the state after the
 * change.
 */
using Realm;

namespace Lantern.Practice;

/// <summary>
/// The realm. A press earns the practice of the point that is lit, and lights the next. A full bar leads on by itself, unless its
/// row asks for a breakthrough or a challenge.
/// </summary>
public sealed class RealmLadder : Service
{
    private const int Advance = 1, BreakThrough = 2;
    private const int Chart = 103;
    private const int First = 10101, Challenge = 354, ChallengeSeconds = 180;

    public override int Function => 1176;

    /// <summary>The key of his row; 0 before the realm has opened.</summary>
    public int Of(Player player) => Serves(player) ? player.Keep<RealmStep>().Key : 0;

    protected internal override void Start() => World.Get<Charts>().Add(Chart, player => Of(player));

    protected internal override void AddTraits(Player player, Traits traits) => traits.Add(Row(player)._attributecolumn);

    protected internal override IEnumerable<BinaryMessage> Present(Player player) =>
        [new S_C_Ntfy_Realm_Info { id = (int)player.Id, mRealm = Of(player) }];

    protected internal override void Opened(Player player, int function)
    {
        if (function == Function) player.ShowLooks();
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var row = Row(player);
        // A full bar is priced by the breakthrough, any other by the next press. A row that waits
        // for a challenge looks at the level instead of the cost, and the last row gives 0.
        var cost = Parse.Piles(IsFull(player) ? row._break_item : row._practice_item);
        points[Function] = row._next_id > 0 && (WaitsForChallenge(player) ? MayChallenge(player) : player.Has(cost)) ? 1 : 0;
    }

    protected internal override void Furnish(Player player) => Climb(player, 10108);

    protected internal override void Outfit(Player member, Companion part)
    {
        // The subtraction binds before ??, so a function without an opening level gives 0, which
        // Math.Max lifts to the first key. Five levels past the opening gives the fifth key; more
        // steps than keys give the last one.
        var steps = member.Level - World.Get<Openings>().LevelOf(Function) ?? 0;
        member.Keep<RealmStep>().Key = JsonDB.realmDBDict.Keys.Take(Math.Max(1, steps)).Last();
    }

    [Answer("Realm", 100)]
    private void Show(Player player) => Tell(player, null);

    [Answer("Realm", 101)]
    private void Press(Player player, C_S_ClickButton ask)
    {
        // A _next_id below 1 marks the last row, where a press is refused before its type is
        // looked at.
        var done = Row(player)._next_id < 1 ? player.Refuse("REALM_LAST") : ask.nClickType switch
        {
            Advance => Practise(player),
            BreakThrough => Break(player),
            _ => false,
        };
        // IsFull is read after the press, so a climb to a fresh row lets the presses continue,
        // while one to the last row, which starts full, ends them.
        Tell(player, new clickResult { bSuccess = done, bContinue = done && !IsFull(player) });
    }

    [Answer("Realm", 102)]
    private void Enter(Player player)
    {
        var row = Row(player);
        if (!WaitsForChallenge(player) || JsonDB.Get_copy_common_configDB(row._instance_id) is not { } copy)
        {
            player.Refuse("REALM_NO_CHALLENGE");
            return;
        }
        if (!player.NeedsLevel(copy._limit_level)) return;
        var instances = World.Get<Instances>();
        // OnWin climbs to the _next_id of the row read at entry.
        instances.Enter(player, new Instance
        {
            Map = "realmgate", Type = Challenge, Id = row._instance_id, Function = Function, Seconds = ChallengeSeconds,
            Waves = instances.Waves("realm", copy._limit_level), Rewards = [.. Parse.Piles(Starter.Setting("REALM_CHALLENGE_REWARD"))],
            OnWin = winner => Climb(winner, row._next_id),
        });
    }

    /// <summary>
    /// A key without a row falls back to the first row, so callers need no null check.
    /// </summary>
    private static realmDB Row(Player player) => JsonDB.Get_realmDB(player.Keep<RealmStep>().Key) ?? JsonDB.realmDBDict[First];

    private static bool IsFull(Player player) => player.Keep<RealmStep>().Practice >= Row(player)._need_pravtice;

    /// <summary>
    /// A row that asks for both a breakthrough and a challenge counts as waiting for the
    /// breakthrough only.
    /// </summary>
    private static bool WaitsForChallenge(Player player) => IsFull(player) && Row(player) is { _can_break: < 1, _can_instance: >= 1 };

    /// <summary>
    /// Without a copy row the limit is null and the comparison false, so no challenge is offered.
    /// </summary>
    private static bool MayChallenge(Player player) =>
        WaitsForChallenge(player) && player.Level >= JsonDB.Get_copy_common_configDB(Row(player)._instance_id)?._limit_level;

    private bool Practise(Player player)
    {
        var (row, step) = (Row(player), player.Keep<RealmStep>());
        // Checked before Pay, so that a full bar costs nothing.
        if (IsFull(player)) return player.Refuse("REALM_FULL");
        if (!player.Pay(Parse.Piles(row._practice_item))) return false;
        var points = Parse.Groups(row._color_value);
        // The second number in the lit point's group is the gain, capped at the row's need: 95 of
        // 100 with a gain of 10 becomes 100.
        step.Practice = Math.Min(row._need_pravtice, step.Practice + points[step.Point - 1][1]);
        // Points count from 1 and wrap: of five, 4 leads to 5 and 5 back to 1.
        step.Point = step.Point % points.Length + 1;
        player.Did(Deed.Played, Function);
        if (IsFull(player) && row is { _can_break: < 1, _can_instance: < 1 }) Climb(player, row._next_id);
        return true;
    }

    private bool Break(Player player)
    {
        var row = Row(player);
        // Both refusals come before Pay, so a press that cannot break takes nothing.
        if (!IsFull(player)) return player.Refuse("REALM_NOT_FULL");
        if (row._can_break < 1) return player.Refuse("P&R_P&2");
        if (!player.Pay(Parse.Piles(row._break_item))) return false;
        Climb(player, row._next_id);
        return true;
    }

    private void Climb(Player player, int key)
    {
        // The row is looked up first, so an unknown key throws before the step changes. The last
        // row is entered with its bar already full, since nothing follows it.
        var (step, row) = (player.Keep<RealmStep>(), JsonDB.realmDBDict[key]);
        (step.Key, step.Point, step.Practice) = (key, 1, row._next_id > 0 ? 0 : row._need_pravtice);
        player.Renew();
        player.ShowLooks();
        // Reports the rank of the key and not the key itself: the third lowest counts as 3.
        player.Did(Deed.Reached, Function, JsonDB.realmDBDict.Keys.Count(other => other <= key));
    }

    private static void Tell(Player player, clickResult? result)
    {
        var (step, row) = (player.Keep<RealmStep>(), Row(player));
        // The big realm is the leading part of the key by whole division: 10108 gives 1.
        player.Tell(new S_C_OpenPanel
        {
            nBigRealm = step.Key / 10000, nSmallRealm = row._small_realm_id, nSmallRealmLevel = row._small_realm_level,
            curPracticeValue = step.Practice, curPracticeState = step.Point, clickButtonReult = result,
            ischallenge = MayChallenge(player) ? 1 : 0, zhenyuanNum = player.Count(Money.Insight),
        });
    }

    public sealed class RealmStep
    {
        public int Key { get; set; } = First;

        public int Practice { get; set; }

        public int Point { get; set; } = 1;
    }
}
