using System.Runtime.CompilerServices;
using GodBeast;
using static Lantern.BeadRules;
using static Lantern.BeadState;

namespace Lantern.Practice;

/// <summary>
/// Six divine beasts, whose beads are lit one after another. Each bead has a quality that can be drawn again, good ones together make
/// sets, and when all beads of a stage are lit the next one can begin.
/// </summary>
public sealed class DivineBeasts : Service
{
    private const int Beasts = 6, Plain = 1, Fine = 2;

    /// <summary>What the client knows of the points of the buttons.</summary>
    private readonly ConditionalWeakTable<Player, int[]> told = [];

    public override int Function => 1329;

    private static int Stages => JsonDB.godBeast_stageDBDict.Count;

    protected internal override void Left(Player player) => told.Remove(player);

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var own = player.Keep<BeadBoard>();
        foreach (var (key, quality) in own.Qualities)
        {
            if (JsonDB.Get_godBeastDB(key) is { } bead) traits.Add(bead._attr_id, Draws(bead)[quality - 1][^1]);
        }
        for (var stage = 1; stage <= own.Stage; stage++)
        {
            for (var type = 1; type <= Beasts; type++) traits.Add(Sets(own, type, stage).LastOrDefault()?._attr ?? "");
        }
        if (own.Qualities.Count > 0) traits.Add(JsonDB.Get_godBeast_stageDB(own.Stage)?._attr ?? "");
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var now = Points(player);
        points[Function] = now.Sum();
        if (!told.TryGetValue(player, out var known) || !known.SequenceEqual(now)) TellPoints(player);
    }

    protected internal override void Furnish(Player player)
    {
        var own = player.Keep<BeadBoard>();
        (int Place, int Quality)[] lit = [(1, 3), (2, 2), (3, 4), (4, 1)];
        foreach (var (place, quality) in lit) own.Qualities[Key(1, 1, place)] = quality;
    }

    [Answer("GodBeast", 100)]
    private void TellPoints(Player player)
    {
        var points = Points(player);
        told.AddOrUpdate(player, points);
        player.Tell(new s_c_godBeast_redpoint
        {
            list = [.. points.Select((point, type) => new SingleRedPoint { tp = type, state = point })],
        });
    }

    [Answer("GodBeast", 101)]
    private void Overview(Player player)
    {
        var (own, sum) = (player.Keep<BeadBoard>(), new Traits());
        AddTraits(player, sum);
        var given = sum.All.Where(trait => trait.Value != 0);
        player.Tell(new s_c_godBeast_summary_data
        {
            stage = own.Stage, canUpgradeStage = MayRise(own),
            attrList = [.. given.Select(trait => new AttrNode { attrId = trait.Key, attrValue = trait.Value })],
        });
    }

    [Answer("GodBeast", 102)]
    private void Show(Player player, c_s_godBeast_get_base_data ask)
    {
        if (ask.tp is < 1 or > Beasts || ask.stage < 1 || ask.stage > Stages) return;
        var own = player.Keep<BeadBoard>();
        player.Tell(new s_c_godBeast_base_data
        {
            tp = ask.tp, stage = ask.stage,
            list = [.. Beads(ask.tp, ask.stage).Select(Told)],
            suitIdList = [.. Sets(own, ask.tp, ask.stage).Select(set => set._id)],
        });

        PosInfo Told(godBeastDB bead) => new()
        {
            pos = bead._id % 100, state = StateOf(own, bead), quality = own.Qualities.GetValueOrDefault(bead._id),
        };
    }

    [Answer("GodBeast", 103)]
    private void Light(Player player, c_s_godBeast_active ask)
    {
        var own = player.Keep<BeadBoard>();
        if (JsonDB.Get_godBeastDB(ask.id) is not { } bead) return;
        if (StateOf(own, bead) != Ready) player.Refuse("R_GB_T");
        else if (player.Pay(Parse.Piles(bead._active_cost)))
        {
            own.Qualities[bead._id] = Draw(bead, Plain, 1);
            player.Did(Deed.Reached, Function, own.Qualities.Count);
            Changed(player, bead);
        }
    }

    /// <summary>A draw never makes a bead worse. A refused one is answered too, or an automatic run would go on for ever.</summary>
    [Answer("GodBeast", 104)]
    private void DrawAgain(Player player, c_s_godBeast_refresh_quality ask)
    {
        var lit = player.Keep<BeadBoard>().Qualities;
        var bead = lit.ContainsKey(ask.id) ? JsonDB.Get_godBeastDB(ask.id) : null;
        if (bead is null || !MayDraw(player, bead, lit[ask.id], ask.rtp))
        {
            player.Tell(new s_c_godBeast_refresh_quality_fail { id = ask.id });
            return;
        }
        lit[ask.id] = Draw(bead, ask.rtp, lit[ask.id]);
        Changed(player, bead);
    }

    [Answer("GodBeast", 105)]
    private void Rise(Player player)
    {
        var own = player.Keep<BeadBoard>();
        if (own.Stage >= Stages) player.Refuse("F_GB_T");
        else if (!MayRise(own)) player.Refuse("N_GB_S_T", own.Stage + 1);
        else if (player.Pay(ShellsFor(own.Stage + 1)))
        {
            own.Stage++;
            player.Renew();
            player.Did(Deed.Played, Function);
            Overview(player);
            TellPoints(player);
        }
    }

    private static IEnumerable<godBeastDB> Beads(int type, int stage) =>
        JsonDB.godBeastDBDict.Values.Where(bead => bead._id / 100 == Key(type, stage, 0) / 100);

    /// <summary>For each quality its chances, by the kind of draw, and at the end its value.</summary>
    private static int[][] Draws(godBeastDB bead) => [.. Parse.Groups(bead._quality_param)];

    /// <summary>Those that he has reached; each asks for more than the one before.</summary>
    private static IEnumerable<godBeast_suitDB> Sets(BeadBoard own, int type, int stage)
    {
        int[] qualities = [.. Beads(type, stage).Select(bead => own.Qualities.GetValueOrDefault(bead._id))];
        return JsonDB.godBeast_suitDBDict.Values
            .Where(set => set._id / 100 == Key(type, stage, 0) / 100 && qualities.Count(quality => quality >= set._quality) >= set._num);
    }

    /// <summary>Beads open one after another, and those of a later stage not yet.</summary>
    private static int StateOf(BeadBoard own, godBeastDB bead)
    {
        if (own.Qualities.ContainsKey(bead._id)) return Lit;
        var isNext = bead._id % 100 == 1 || own.Qualities.ContainsKey(bead._id - 1);
        return isNext && bead._id / 100 % 100 <= own.Stage ? Ready : Locked;
    }

    private static bool MayRise(BeadBoard own) =>
        own.Stage < Stages
        && Enumerable.Range(1, Beasts).SelectMany(type => Beads(type, own.Stage)).All(bead => own.Qualities.ContainsKey(bead._id));

    private static IEnumerable<Pile> ShellsFor(int stage) => Parse.Piles(JsonDB.Get_godBeast_stageDB(stage)?._upgrade_cost ?? "");

    private static bool MayDraw(Player player, godBeastDB bead, int quality, int kind)
    {
        if (kind is not (Plain or Fine)) return false;
        if (quality >= Draws(bead).Length) return player.Refuse("P&G_B_P&6");
        return player.Pay(Parse.Piles(bead._refresh_cost).ElementAt(kind - 1));
    }

    /// <summary>The overview first, then the beasts.</summary>
    private static int[] Points(Player player)
    {
        var own = player.Keep<BeadBoard>();
        return
        [
            MayRise(own) && player.Has(ShellsFor(own.Stage + 1)) ? 1 : 0,
            .. Enumerable.Range(1, Beasts).Select(type =>
                Beads(type, own.Stage).Any(bead => StateOf(own, bead) == Ready && player.Has(Parse.Piles(bead._active_cost))) ? 1 : 0),
        ];
    }

    private int Draw(godBeastDB bead, int kind, int least)
    {
        var draws = Draws(bead);
        var left = World.Chance.Next(draws.Skip(least - 1).Sum(draw => draw[kind - 1]));
        var quality = least;
        while ((left -= draws[quality - 1][kind - 1]) >= 0) quality++;
        return quality;
    }

    private void Changed(Player player, godBeastDB bead)
    {
        player.Renew();
        player.Did(Deed.Played, Function);
        Show(player, new() { tp = bead._type, stage = bead._id / 100 % 100 });
        TellPoints(player);
    }

    public sealed class BeadBoard
    {
        public int Stage { get; set; } = 1;

        /// <summary>Of the beads that are lit, by their key.</summary>
        public SortedDictionary<int, int> Qualities { get; set; } = [];
    }
}
