namespace Lantern.Practice;

/// <summary>Head icons are earned by the deeds of <c>portraits.csv</c> or painted with a material; one is worn.</summary>
public sealed class HeadIcons : Service
{
    private const int Painted = 2;
    private const int RolePage = 1074;

    private Dictionary<int, (Goal Goal, int Count)> deeds = [];

    public override int Function => Functions.Fashion;

    /// <summary>For lists that show somebody's head; 0 is the plain one.</summary>
    public static int Worn(Role role) => role.Keep<Portraits>().Worn;

    protected internal override void Start() =>
        deeds = Starter.Rows("portraits.csv").ToDictionary(row => row.Whole("icon"), row => (Goal.Read(row["goal"]), row.Whole("count")));

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks) => looks[Looks.Face] = Worn(player.Role);

    /// <summary>Only the first icon is pointed out: ink may be kept for a dearer one without a point that never goes.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[RolePage] = player.Keep<Portraits>().Painted.Count == 0 && Affordable(player).Any() ? 1 : 0;

    protected internal override void Furnish(Player player)
    {
        const int Spare = 3;
        if (ForSale(player).FirstOrDefault() is not { } first) return;
        player.Keep<Portraits>().Painted.Add(first._id);
        player.Reward(Parse.Piles(first._material).Select(pile => pile * Spare));
    }

    [Answer("headIcon", 100)]
    private void List(Player player, headIcon.C_S_ReqHeadIcon ask)
    {
        var owned = JsonDB.headiconDBDict.Keys.Where(icon => Owns(player, icon));
        player.Tell(new headIcon.S_C_HeadIconActivateList { headIconID = [.. owned] });
        if (ask.reqRedPointFg == 1) Mark(player);
    }

    [Answer("headIcon", 101)]
    private void Paint(Player player, headIcon.C_S_ActHeadIcon ask)
    {
        var row = ForSale(player).FirstOrDefault(row => row._id == ask.headIconID);
        var paid = row is null ? player.Refuse("ROLE_ICON_NOT_FOR_SALE") : player.Pay(Parse.Piles(row._material));
        if (paid) player.Keep<Portraits>().Painted.Add(ask.headIconID);
        player.Tell(new headIcon.S_C_ActHeadIconResult { nResult = paid ? 1 : 0, headIconID = ask.headIconID });
        // The ink may be gone that others were marked for.
        if (paid) Mark(player);
    }

    [Answer("headIcon", 102)]
    private void Wear(Player player, headIcon.C_S_DressHeadIcon ask)
    {
        if (!Owns(player, ask.headIconID))
        {
            player.Refuse("ROLE_ICON_NOT_OWNED");
            return;
        }
        player.Keep<Portraits>().Worn = ask.headIconID;
        player.ShowLooks();
    }

    private static IEnumerable<headiconDB> ForSale(Player player) =>
        JsonDB.headiconDBDict.Values.Where(row => row._act_type == Painted && !player.Keep<Portraits>().Painted.Contains(row._id));

    private static IEnumerable<headiconDB> Affordable(Player player) =>
        ForSale(player).Where(row => player.Has(Parse.Piles(row._material)));

    private static void Mark(Player player) =>
        player.Tell(new headIcon.S_C_HeadIconRedPoint { headIconID = [.. Affordable(player).Select(row => row._id)] });

    /// <summary>Painted, or earned by its deed; the plain one is everybody's.</summary>
    private bool Owns(Player player, int icon)
    {
        if (icon == 0 || player.Keep<Portraits>().Painted.Contains(icon)) return true;
        return deeds.TryGetValue(icon, out var deed) && Deeds.Total(player, deed.Goal) >= deed.Count;
    }

    public sealed class Portraits
    {
        public HashSet<int> Painted { get; set; } = [];

        public int Worn { get; set; }
    }
}
