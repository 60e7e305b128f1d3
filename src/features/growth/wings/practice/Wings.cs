/*
 * Keeps a player's wings in Plumage: the row of the wing table he stands on, his growth towards
 * the next one and whether he hides them. The Answer methods take his requests, change Plumage
 * where needed and finish with Tell, which sends the state back. Cultivate and BreakThrough both
 * move him on through Rise, which follows the row's _next_id. Traits, looks and red points are
 * worked out from the current row when asked for, and the traits also take in what the IWingBonus
 * services give.
 */
using Wing;

namespace Lantern.Practice;

/// <summary>Raises all that the wings give, in hundredths of a percent.</summary>
public interface IWingBonus
{
    int WingBonus(Player player);
}

/// <summary>Wings grow star by star; after the last star of a step they break through to the next form.</summary>
public sealed class Wings : Service
{
    private const int Page = 123401, Cultivating = 1, BreakingThrough = 2, Whole = 10000;
    private const int First = 100, Window = 1, OfOthers = 100;

    /// <summary>What one feather adds to the growth.</summary>
    private const int Gain = 10;

    /// <summary>How those grow whom the server leads; the last star is left to players.</summary>
    private const int LevelsOfAStar = 3, MostStars = 9;

    public override int Function => Functions.Wings;

    protected internal override void AddTraits(Player player, Traits traits) => traits.Add(Own(player).All);

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        if (player.Keep<Plumage>().Hidden) looks[Looks.Wings] = 0;
        else Looks.Below(looks, Looks.Wings, Row(player)._modeid);
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var row = Row(player);
        // Full growth is checked against the level and items of the break-through, anything less
        // against the items for one more feather. With growth still open, a row without _next_id
        // gives no point.
        var ready = IsFull(player) ? player.Level >= row._break_need_level && player.Has(Parse.Piles(row._break_item))
            : row._next_id > 0 && player.Has(Parse.Piles(row._need_item));
        points[Page] = ready ? 1 : 0;
    }

    protected internal override void Furnish(Player player)
    {
        var wings = player.Keep<Plumage>();
        (wings.Row, wings.Growth) = (107, 10);
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        // Last takes the final match in table order, so forms must stand there from lowest to
        // highest. A form that no break-through leads to counts as level 0.
        var form = JsonDB.WingDBDict.Values.Last(row => row._starNum == 0 && LevelFor(row) <= member.Level);
        // With a form from level 50, a member of level 61 gets 11 / 3 = 3 stars, and one of level
        // 100 is held at 9. The stars are added to the form's id, so the rows of a form need
        // consecutive ids.
        var stars = Math.Clamp((member.Level - LevelFor(form)) / LevelsOfAStar, 0, MostStars);
        (member.Keep<Plumage>().Row, member.Keep<Plumage>().Growth) = (form._id + stars, 0);
    }

    protected internal override void Viewed(Player player, Player viewer) => viewer.Tell(Window, OfOthers, new S_C_ResWing_data
    {
        nUiId = (int)player.Id, nAttriId = Row(player)._id, nCe = Own(player).Power, nWingAdd = Bonus(player),
        nWingId = Looks.Of(player).GetValueOrDefault(Looks.Wings),
    });

    /// <summary>
    /// A kept id that the table lacks falls back to the row First, which therefore has to exist.
    /// </summary>
    private static WingDB Row(Player player) => JsonDB.Get_WingDB(player.Keep<Plumage>().Row) ?? JsonDB.Get_WingDB(First)!;

    /// <summary>That of the break-through which leads to a form.</summary>
    private static int LevelFor(WingDB form) =>
        JsonDB.WingDBDict.Values.FirstOrDefault(row => row._next_id == form._id && row._can_break == 1)?._break_need_level ?? 0;

    private static bool IsFull(Player player) => Row(player) is { _can_break: 1 } row && player.Keep<Plumage>().Growth >= row._need_value;

    /// <summary>
    /// The cast is there because Serves belongs to Service and not to the interface, so whatever
    /// implements IWingBonus must also be a Service.
    /// </summary>
    private int Bonus(Player player) =>
        World.Services.OfType<IWingBonus>().Where(service => ((Service)service).Serves(player)).Sum(service => service.WingBonus(player));

    private Traits Own(Player player)
    {
        var (plain, own, bonus) = (new Traits(), new Traits(), Bonus(player));
        plain.Add(Row(player)._attributecolumn);
        // An amount of 1000 with a bonus of 250 becomes 1000 + 1000 * 250 / 10000 = 1025.
        // Multiplying before dividing keeps small bonuses from being rounded away.
        foreach (var (trait, amount) in plain.All) own.Add(trait, amount + amount * bonus / Whole);
        return own;
    }

    private void Tell(Player player, clickResult? result = null) => player.Tell(new S_C_OpenPanel
    {
        nAttriId = Row(player)._id, nCe = (int)Own(player).Power, gradeResult = result, curGrowthValue = player.Keep<Plumage>().Growth,
        bSelectHide = player.Keep<Plumage>().Hidden ? 1 : 0, nWingAdd = Bonus(player),
    });

    [Answer("Wing", 100)]
    private void Show(Player player) => Tell(player);

    [Answer("Wing", 101)]
    private void Press(Player player, C_S_ClickButton ask)
    {
        var buys = ask.bSelectBuy == 1;
        var done = ask.nClickType switch
        {
            Cultivating => Cultivate(player, buys),
            BreakingThrough => BreakThrough(player, buys),
            _ => false,
        };
        // MayGoOn looks at the row and growth as the press has left them, so it has to run after
        // the switch.
        Tell(player, new clickResult { bSuccess = done, bContinue = done && MayGoOn(player, buys) });
    }

    [Answer("Wing", 102)]
    private void Hide(Player player, C_S_ClickHideButton ask)
    {
        player.Keep<Plumage>().Hidden = ask.nClickResult == 1;
        player.ShowLooks();
        Tell(player);
    }

    /// <summary>With what he has; nothing is bought.</summary>
    [Answer("Wing", 205)]
    private void CultivateOn(Player player)
    {
        // The first try runs unchecked so that a refusal reaches the player. Later rounds depend
        // on MayGoOn, which stops them at the last row, at a full step or when the items run out.
        var done = Cultivate(player, false);
        while (done && MayGoOn(player, false)) Cultivate(player, false);
        Tell(player, new clickResult { bSuccess = done });
    }

    private static bool MayGoOn(Player player, bool buys) =>
        Row(player)._next_id > 0 && !IsFull(player) && (buys || player.Has(Parse.Piles(Row(player)._need_item)));

    private static bool Cultivate(Player player, bool buys)
    {
        var (wings, row) = (player.Keep<Plumage>(), Row(player));
        if (row._next_id < 1) return player.Refuse("WINGS_GROWN");
        if (IsFull(player)) return player.Refuse("WINGS_BREAK_FIRST");
        // Payment comes after both refusals and before the growth, so a refused request costs
        // nothing and an unpaid one adds nothing.
        if (!player.Pay(Parse.Piles(row._need_item), buys)) return false;
        wings.Growth += Gain;
        // Growth beyond the need is not carried over, because Rise sets it anew: at 45 of 50, a
        // feather makes 55 and the next row starts without the extra 5.
        if (wings.Growth >= row._need_value) Rise(player, row._next_id);
        player.Did(Deed.Played, Page);
        return true;
    }

    private static bool BreakThrough(Player player, bool buys)
    {
        var row = Row(player);
        if (!IsFull(player)) return player.Refuse("WINGS_NOT_FULL");
        // The level is tested first, so a player below it pays nothing.
        if (!player.NeedsLevel(row._break_need_level) || !player.Pay(Parse.Piles(row._break_item), buys)) return false;
        Rise(player, row._next_id);
        player.ShowLooks();
        return true;
    }

    /// <summary>A row that ends its step is full at once.</summary>
    private static void Rise(Player player, int to)
    {
        var wings = player.Keep<Plumage>();
        wings.Row = to;
        // Row(player) already finds the new row here, as wings.Row was set just before. If that
        // row needs 200 and can break, growth becomes 200 and IsFull holds at once; otherwise it
        // starts from 0.
        wings.Growth = Row(player) is { _can_break: 1 } last ? last._need_value : 0;
        player.Renew();
        // Progress is reported as the number of rows with a smaller id: with rows 100, 101 and 102
        // below it, reaching 103 reports 3. Ids must rise with progress for this to hold.
        player.Did(Deed.Reached, Page, JsonDB.WingDBDict.Keys.Count(key => key < to));
    }

    public sealed class Plumage
    {
        public int Row { get; set; } = First;

        public int Growth { get; set; }

        public bool Hidden { get; set; }
    }
}
