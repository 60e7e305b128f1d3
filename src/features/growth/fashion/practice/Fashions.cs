using fashion;

namespace Lantern.Practice;

/// <summary>
/// Looks are activated with a material, raised by stars and worn, one of each part. They come before whatever wings, mount or
/// clothes a character has from elsewhere.
/// </summary>
public sealed partial class Fashions : Service
{
    /// <summary>The parts: tabs of the window, and the thousands of a look's id.</summary>
    public const int Clothes = 2, Wings = 3, Mount = 4, Frame = 20, Bubble = 21;

    private const int Missing = 0, Owned = 1, Wearing = 2;
    private const int Given = 1;
    private const int MountSystem = 200, BubbleSystem = 2100, HaloSystem = 2400;
    private const int Window = 21, AllStars = 8, NewStars = 9, OfOthers = 100;

    /// <summary>A mount look was put on, taken off, gained, raised or lost: its mount has another model or other rates.</summary>
    public event Action<Player>? MountChanged;

    public override int Function => Functions.Fashion;

    /// <summary>The look that he wears on a part; 0 for none.</summary>
    public static int Worn(Role role, int part) => role.Keep<Closet>().Worn.GetValueOrDefault(part);

    /// <summary>Its model; 0 for none.</summary>
    public static int Model(Role role, int part) => JsonDB.Get_fashionsystemDB(Worn(role, part))?._avata ?? 0;

    /// <summary>What his mount looks add to the rates of his mount, by attribute, in hundredths of a percent.</summary>
    public static Dictionary<int, int> MountRates(Role role)
    {
        var rates = new Dictionary<int, int>();
        foreach (var (look, held) in role.Keep<Closet>().Looks)
        {
            if (Star(look, held.Star) is not { } star) continue;
            foreach (var rate in FashionRules.MountRates(star)) rates[rate._key] = rates.GetValueOrDefault(rate._key) + rate._value;
        }
        return rates;
    }

    protected internal override void Greet(Player player)
    {
        var looks = player.Keep<Closet>().Looks.Select(look => Stars(look.Key, look.Value));
        player.Tell(Window, AllStars, new S_C_FashionInfo { FashionList = [.. looks] });
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var closet = player.Keep<Closet>();
        foreach (var (look, held) in closet.Looks) traits.Add(Star(look, held.Star)?._attributecolumn ?? []);
        foreach (var (suit, count) in closet.Suits)
        {
            if (JsonDB.Get_fashionsuitDB(suit) is { } row) traits.Add(row._attribute.Take(Steps(row).Count(step => step <= count)));
        }
    }

    /// <summary>0 as well, since clients keep a look until they hear of another.</summary>
    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        looks[Looks.Wings] = Model(player.Role, Wings);
        looks[MountSystem] = Model(player.Role, Mount);
        // These two are drawn from the look's row.
        looks[Looks.Frame] = Worn(player.Role, Frame);
        looks[BubbleSystem] = Worn(player.Role, Bubble);
        looks[HaloSystem] = JsonDB.Get_fashionsuitDB(player.Keep<Closet>().Halo)?._halo_avata ?? 0;
    }

    protected internal override void EverySecond(Player player)
    {
        var over = player.Keep<Closet>().Looks.Where(look => look.Value.Until > 0 && look.Value.Until <= World.Seconds);
        foreach (var (look, _) in over.ToArray()) Lose(player, look);
        TellMenu(player);
    }

    protected internal override void Viewed(Player player, Player viewer)
    {
        var parts = player.Keep<Closet>().Looks.GroupBy(look => PartOf(look.Key)).Select(part => new ResFashionNode
        {
            nFashionType = part.Key,
            fashionList = [.. part.Select(look => new FashionInfo { nFashionID = look.Key, nStar = look.Value.Star })],
        });
        viewer.Tell(Window, OfOthers, new ResFashionData { nUiId = (int)player.Id, activeList = [.. parts] });
    }

    [Answer("fashion", 102)]
    private void Dress(Player player, C_S_ReqDressFashion ask)
    {
        if (JsonDB.Get_fashionsystemDB(ask.nFashionID) is not { } look || !IsListed(player, look)) player.Refuse("FASHION_NOT_HERE");
        else if (!player.Keep<Closet>().Looks.ContainsKey(look._id)) Activate(player, look);
        else Wear(player, [look._id], takeOff: true);
    }

    [Answer("fashion", 106)]
    private void Raise(Player player, C_S_ReqUpStar ask)
    {
        var looks = player.Keep<Closet>().Looks;
        if (JsonDB.Get_fashionsystemDB(ask.nFashionID) is not { } look || !looks.TryGetValue(look._id, out var held))
        {
            player.Refuse("FASHION_NOT_OWNED");
            return;
        }
        if (look is not { _time: <= 0, _fashionType: not Given } || Star(look._id, held.Star) is not { _next_id: > 0 } star)
        {
            player.Refuse("FASHION_NO_STAR");
            return;
        }
        if (!player.Pay(Parse.Piles([star._add_star_consume]))) return;
        held.Star++;
        player.Did(Deed.Played, Function);
        player.Did(Deed.Reached, Function, looks.Values.Sum(one => one.Star));
        Changed(player, [look._id], isRaised: true);
        player.Tell(Window, NewStars, new S_C_FashionInfo { FashionList = [Stars(look._id, held)] });
    }

    private static int PartOf(int look) => look / 1000;

    private static fashionsystem_attri_csv_jsonDB? Star(int look, int star) =>
        JsonDB.Get_fashionsystem_attri_csv_jsonDB(look * 1000 + star);

    private static FashionInfo Stars(int look, HeldLook held) =>
        new() { nFashionID = look, nStar = JsonDB.Get_fashionsystemDB(look)?._time > 0 ? -1 : held.Star };

    private void Activate(Player player, fashionsystemDB look)
    {
        if (look._fashionType == Given || look._material_id._key <= 0)
        {
            player.Refuse("FASHION_IS_GIVEN");
            return;
        }
        if (!player.Pay(Parse.Piles([look._material_id]))) return;
        player.Keep<Closet>().Looks[look._id] = new HeldLook { Until = look._time > 0 ? World.Seconds + look._time : 0 };
        player.Did(Deed.Played, Function);
        Changed(player, [look._id]);
    }

    /// <summary>Puts on what he has of these, in the place of what he wore there.</summary>
    /// <param name="takeOff">One that he wears already comes off.</param>
    private void Wear(Player player, IEnumerable<int> looks, bool takeOff = false)
    {
        var closet = player.Keep<Closet>();
        var changed = new HashSet<int>();
        foreach (var look in looks.Where(closet.Looks.ContainsKey))
        {
            var before = closet.Worn.GetValueOrDefault(PartOf(look));
            if (before == look && !takeOff) continue;
            closet.Worn[PartOf(look)] = before == look ? 0 : look;
            changed.UnionWith([look, before]);
        }
        changed.Remove(0);
        if (changed.Count > 0) Changed(player, changed);
    }

    private void Lose(Player player, int look)
    {
        var closet = player.Keep<Closet>();
        closet.Looks.Remove(look);
        if (closet.Worn.GetValueOrDefault(PartOf(look)) == look) closet.Worn[PartOf(look)] = 0;
        player.Alert(Starter.Say("FASHION_RUN_OUT", JsonDB.Get_fashionsystemDB(look)?._name ?? ""));
        Changed(player, [look]);
    }

    private void Changed(Player player, IReadOnlyCollection<int> looks, bool isRaised = false)
    {
        var update = new S_C_UpdateFashionInfo { fashionList = [.. looks.Select(look => Entry(player, look))] };
        if (isRaised) update.nType = 1;
        player.Tell(update);
        player.Renew();
        player.ShowLooks();
        if (looks.Any(look => PartOf(look) == Mount)) MountChanged?.Invoke(player);
    }

    private FashionData Entry(Player player, int look)
    {
        var closet = player.Keep<Closet>();
        if (!closet.Looks.TryGetValue(look, out var held))
        {
            return new() { nID = look, nTime = JsonDB.Get_fashionsystemDB(look)?._time ?? 0 };
        }
        return new()
        {
            nID = look,
            nStar = held.Star,
            nState = closet.Worn.ContainsValue(look) ? Wearing : Owned,
            nTime = Math.Max(0, held.Until - World.Seconds),
        };
    }

    private bool IsListed(Player player, fashionsystemDB look) =>
        look._show >= 1 && player.Level >= look._show && World.Get<Days>().OfServer >= look._open_date;

    public sealed class Closet
    {
        public SortedDictionary<int, HeldLook> Looks { get; set; } = [];

        /// <summary>By part; 0 for none.</summary>
        public Dictionary<int, int> Worn { get; set; } = [];

        /// <summary>By suit: for how many looks its attributes are activated.</summary>
        public Dictionary<int, int> Suits { get; set; } = [];

        /// <summary>The suit whose halo he wears.</summary>
        public int Halo { get; set; }
    }

    public sealed class HeldLook
    {
        public int Star { get; set; }

        /// <summary>In seconds of the world; 0: for ever.</summary>
        public int Until { get; set; }
    }
}
