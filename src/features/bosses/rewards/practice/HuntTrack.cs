using BossTarget;

namespace Lantern.Practice;

/// <summary>
/// The track of the boss hunters. Whoever gains trail marks rises on it; each level has a prize for everybody and more for whoever
/// bought the licence. After the last prize the next track begins.
/// </summary>
public sealed class HuntTrack : Service
{
    /// <summary>The red point of the hunt is one number with a bit for each page.</summary>
    public const int RedPoint = 123601, TaskBit = 1, TrackBit = 2, WheelBit = 4;

    private const int ForAll = 1, Licensed = 2;
    private const int FlagsInWord = 32;

    public override int Function => Functions.BossHunt;

    public static void Light(IDictionary<int, int> points, int bit, bool on)
    {
        if (on) points[RedPoint] = (points.TryGetValue(RedPoint, out var bits) ? bits : 0) | bit;
    }

    public static BossTargetPrivilegeDB RowOf(Player player) => JsonDB.Get_BossTargetPrivilegeDB(player.Keep<HuntPath>().Track)!;

    /// <summary>His level on the track, and the marks that he has towards the next.</summary>
    public static (int Level, int Marks) Standing(Player player)
    {
        var (steps, marks, level) = (Parse.Numbers(RowOf(player)._exp), player.Count(Money.TrailMarks) - player.Keep<HuntPath>().Used, 0);
        while (level < steps.Length && marks >= steps[level]) marks -= steps[level++];
        return (level, marks);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (type, level) in player.Keep<HuntPath>().Blessings)
        {
            var blessing = JsonDB.bufftriggerDBDict.Values.FirstOrDefault(row => (row._buff_type_id, row._buff_level) == (type, level));
            if (blessing is not null) traits.Add(blessing._attributecolumn);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        Light(points, TrackBit, Waiting(player).Any());

    protected internal override void Furnish(Player player)
    {
        World.Get<Purse>().Give(player, Money.TrailMarks, 1500);
        player.Keep<HuntPath>().Free.UnionWith([1, 2]);
    }

    protected internal override void Paying(Player player, Payment payment)
    {
        if (Sells(payment) is not { } track) return;
        if (!player.HasOpen(Function)) payment.Refusal = "WORLD_NOT_OPEN";
        else if (track != RowOf(player)) payment.Refusal = "HUNT_OTHER_TRACK";
        else if (player.Keep<HuntPath>().HasLicence) payment.Refusal = "HUNT_LICENSED";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (Sells(payment) is null) return;
        player.Keep<HuntPath>().HasLicence = true;
        player.Alert(Starter.Say(payment.Receipt));
        Show(player);
    }

    private static BossTargetPrivilegeDB? Sells(Payment payment) => JsonDB.BossTargetPrivilegeDBDict.Values.FirstOrDefault(
        track => JsonDB.Get_RechargeGradeDB(track._nRechargeType)?._rechargeType == payment.Type);

    /// <summary>What he could claim now, from the lowest level on.</summary>
    private static IEnumerable<(int Kind, int Level)> Waiting(Player player)
    {
        var (path, reached) = (player.Keep<HuntPath>(), Standing(player).Level);
        for (var level = 1; level <= reached; level++)
        {
            if (!path.Free.Contains(level)) yield return (ForAll, level);
            if (path.HasLicence && !path.Paid.Contains(level)) yield return (Licensed, level);
        }
    }

    private static IEnumerable<long> Flags(HashSet<int> claimed, int levels) =>
        Enumerable.Range(0, (levels + FlagsInWord - 1) / FlagsInWord).Select(word => claimed
            .Where(level => (level - 1) / FlagsInWord == word).Aggregate(0L, (flags, level) => flags | 1L << (level - 1) % FlagsInWord));

    private static void Give(Player player, int kind, int level)
    {
        var (path, row) = (player.Keep<HuntPath>(), RowOf(player));
        (kind == ForAll ? path.Free : path.Paid).Add(level);
        var prizes = Parse.Groups((kind == ForAll ? row._freeAwards : row._payAwards).Split('#')[level - 1]);
        player.Reward(prizes.Where(prize => prize[3] == 0).Select(prize => new Pile(prize[0], prize[1]) { Bound = true }));
        foreach (var prize in prizes.Where(prize => prize[3] != 0))
        {
            path.Blessings[prize[0]] = Math.Max(path.Blessings.GetValueOrDefault(prize[0]), prize[1]);
            player.Renew();
        }
    }

    [Answer("BossTarget", 100)]
    private void Show(Player player)
    {
        var (path, (level, marks)) = (player.Keep<HuntPath>(), Standing(player));
        var levels = Parse.Numbers(RowOf(player)._exp).Length;
        player.Tell(new S_C_PrivilegeAwardsPanel
        {
            nPrivilegeId = path.Track, nLevel = level, nExp = marks, nBuyFlag = path.HasLicence ? 1 : 0,
            nFreeAwardState = [.. Flags(path.Free, levels)], nPayAwardState = [.. Flags(path.Paid, levels)],
        });
    }

    [Answer("BossTarget", 101)]
    private void Claim(Player player, C_S_GetPrivilegeAwards ask)
    {
        if (!Waiting(player).Contains((ask.nAwardsType, ask.nLevel)))
        {
            player.Refuse("HUNT_NOTHING");
            return;
        }
        Give(player, ask.nAwardsType, ask.nLevel);
        player.Tell(new S_C_GetPrivilegeAwardsResult { nAwardsType = ask.nAwardsType, nLevel = ask.nLevel, nState = 1 });
    }

    [Answer("BossTarget", 107)]
    private void ClaimAll(Player player)
    {
        if (Waiting(player).ToArray() is not { Length: > 0 } prizes) player.Refuse("HUNT_NOTHING");
        else
        {
            foreach (var (kind, level) in prizes) Give(player, kind, level);
            Show(player);
        }
    }

    /// <summary>The next track, once nothing is left on this one that he has a right to. Marks beyond its end count there.</summary>
    [Answer("BossTarget", 106)]
    private void GoOn(Player player)
    {
        var (path, row) = (player.Keep<HuntPath>(), RowOf(player));
        var steps = Parse.Numbers(row._exp);
        if (Standing(player).Level < steps.Length || Waiting(player).Any() || JsonDB.Get_BossTargetPrivilegeDB(row._nextId) is null)
        {
            player.Refuse("HUNT_UNFINISHED");
            return;
        }
        (path.Track, path.Used, path.HasLicence) = (row._nextId, path.Used + steps.Sum(), false);
        path.Free.Clear();
        path.Paid.Clear();
        Show(player);
    }
}

/// <summary>How far somebody is on the track, and what he has claimed of it.</summary>
public sealed class HuntPath
{
    public int Track { get; set; } = 1;

    /// <summary>The marks of earlier tracks.</summary>
    public int Used { get; set; }

    public bool HasLicence { get; set; }

    public HashSet<int> Free { get; set; } = [];

    public HashSet<int> Paid { get; set; } = [];

    /// <summary>Kinds and levels; they stay for good.</summary>
    public Dictionary<int, int> Blessings { get; set; } = [];
}
