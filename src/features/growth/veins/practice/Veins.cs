using StarPulse;

namespace Lantern.Practice;

/// <summary>Each vein is a chain of rows of <c>StarPulse</c>. The overall level is the sum of their levels.</summary>
public sealed class Veins : Service
{
    private const int Light = 1, Break = 2, Enhanced = 2;
    private const int Chart = 104;

    private StarPulseDB[][] chains = [];

    public override int Function => 1240;

    protected internal override void Start()
    {
        var followers = JsonDB.StarPulseDBDict.Values.Select(row => row._next_id).ToHashSet();
        chains = [.. JsonDB.StarPulseDBDict.Values.Where(row => !followers.Contains(row._id)).Select(first => From(first).ToArray())];
        World.Get<Charts>().Add(Chart, player => Serves(player) ? Overall(player) : 0);

        static IEnumerable<StarPulseDB> From(StarPulseDB first)
        {
            for (var row = first; row is not null; row = JsonDB.Get_StarPulseDB(row._next_id)) yield return row;
        }
    }

    protected internal override void Greet(Player player)
    {
        // Some were lit before they were counted.
        var points = PointsLit(player);
        if (Deeds.Total(player, new Goal(Deed.Reached, Function)) < points) player.Did(Deed.Reached, Function, points);
        player.Tell(new S_C_SendMtpOnGame { nMtp = Overall(player) });
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var row in Reached(player)) traits.Add(row._attributecolumn);
        traits.Add(JsonDB.Get_StarPulseAllAchieveDB(Overall(player))?._attributecolumn ?? "");
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        // The page marks a step from the level after the one that opens it.
        var open = Reached(player)
            .Where(row => row._next_id != 0 && player.Level > row._need_level && Overall(player) >= row._need_multiple);
        points[Function] = open.Count(row => player.Has(Cost(row, enhanced: false)) || player.Has(Cost(row, enhanced: true)));
    }

    /// <summary>One vein on its second level, one ready to break through, one begun and two locked.</summary>
    protected internal override void Furnish(Player player) => player.Keep<VeinSteps>().Taken = new() { [0] = 9, [1] = 5, [2] = 2 };

    protected internal override void Outfit(Player member, Companion part)
    {
        if (!Serves(member)) return;
        foreach (var (vein, chain) in chains.Take(2).Index())
        {
            member.Keep<VeinSteps>().Taken[vein] = chain.Count(row => row._next_id != 0 && row._need_level <= member.Level);
        }
    }

    /// <summary>For charts, also of those who are away.</summary>
    public int Overall(Player player) => Reached(player).Sum(row => row._nowlv);

    private static IEnumerable<Pile> Cost(StarPulseDB row, bool enhanced) =>
        Parse.Piles(row._can_break > 0 ? row._break_item : enhanced ? row._god_item : row._need_item);

    private static int Taken(Player player, int vein) => player.Keep<VeinSteps>().Taken.GetValueOrDefault(vein);

    private IEnumerable<StarPulseDB> Reached(Player player) =>
        chains.Select((chain, vein) => JsonDB.Get_StarPulseDB(chain[Math.Min(Taken(player, vein), chain.Length - 1)]._id)!);

    private int PointsLit(Player player) =>
        chains.Select((chain, vein) => chain.Take(Taken(player, vein)).Count(row => row._can_break == 0)).Sum();

    [Answer("StarPulse", 100)]
    private void Show(Player player) => player.Tell(new S_C_OpenPanel
    {
        SumPulseUnlockHold = PointsLit(player), nAttriId = [.. Reached(player).Select(row => row._id)],
    });

    [Answer("StarPulse", 101)]
    private void Attempt(Player player, C_S_ClickButton ask)
    {
        var (vein, row) = Reached(player).Index().FirstOrDefault(step => step.Item._id == ask.nAttriId);
        var enhanced = ask.nGradeType == Enhanced;
        if (!MayTry(player, row, ask.nClickType) || !player.Pay(Cost(row, enhanced), buyMissing: ask.nAutoBuy == 1)) return;
        var won = row._can_break > 0 || World.Happens((enhanced ? row._god_rate : row._success_rate) / 100.0);
        player.Did(Deed.Played, Function);
        if (won)
        {
            player.Keep<VeinSteps>().Taken[vein] = Taken(player, vein) + 1;
            player.Renew();
        }
        else
        {
            player.Refuse("VEIN_MISSED");
        }
        Greet(player);
        player.Tell(new S_C_ClickButton { bSuccess = won ? 1 : 0, nAttriId = won ? row._next_id : row._id, nAllMtp = Overall(player) });
    }

    private bool MayTry(Player player, StarPulseDB? row, int kind)
    {
        if (row is null || kind != (row._can_break > 0 ? Break : Light)) return player.Refuse("VEIN_MOVED_ON");
        if (row._next_id == 0) return player.Refuse("VEIN_COMPLETE");
        return player.NeedsLevel(row._need_level)
            && (Overall(player) >= row._need_multiple || player.Refuse("VEIN_NEEDS_OVERALL", row._need_multiple));
    }

    public sealed class VeinSteps
    {
        /// <summary>By vein, counted from 0.</summary>
        public Dictionary<int, int> Taken { get; set; } = [];
    }
}
