/*
 * Answers the title requests of the panel and keeps each player's titles. A title's state is not
 * stored: State derives it from the TitleBook, the player's deeds and his character. Titles come
 * into possession through Hold, called from Activate, Make and Furnish, which then sends the new
 * state, totals and red points. EverySecond takes away those whose time is up. Start has to read
 * the table first, since State and Use rely on deeds and things.
 */
using TitleSystem;

namespace Lantern.Practice;

/// <summary>Titles are earned by the deeds and things of <c>honours.csv</c>, count once they are activated, and one is worn.</summary>
public sealed class Titles : Service
{
    private const int Missing = 0, Earned = 1, Owned = 2, Wearing = 3;
    /// <summary>
    /// Groups leaves out the player's own group, which the panel counts as group 0.
    /// </summary>
    private const int Custom = 55, Groups = 6;

    /// <summary>
    /// Title id to the goal and the count it takes.
    /// </summary>
    private Dictionary<int, (Goal Goal, int Count)> deeds = [];
    /// <summary>
    /// Item type to the title it offers.
    /// </summary>
    private Dictionary<int, int> things = [];

    public override int Function => Functions.Titles;

    /// <summary>0: none.</summary>
    public static int Worn(Role role) => role.Keep<TitleBook>().Worn;

    /// <summary>Lets him activate a title, also one that has run out. False when he has it or may activate it already.</summary>
    public bool Offer(Player player, int title)
    {
        if (JsonDB.Get_titleDB(title) is not { } row || State(player, row) != Missing) return false;
        // Noted before Info is sent, because State reads this set.
        player.Keep<TitleBook>().Offered.Add(title);
        player.Tell(Info(player, row));
        player.Alert(Starter.Say("TITLE_EARNED", row._t_title));
        return true;
    }

    protected internal override void Start()
    {
        // A row with a goal earns its title by a deed, one without by an item. A title may stand
        // once among the first and an item once among the second, as ToDictionary throws on a
        // repeated key.
        var rows = Starter.Rows("honours.csv").ToLookup(row => row["goal"].Length > 0);
        deeds = rows[true].ToDictionary(row => row.Whole("title"), row => (Goal.Read(row["goal"]), row.Whole("count")));
        things = rows[false].ToDictionary(row => row.Whole("item"), row => row.Whole("title"));
    }

    protected internal override void Greet(Player player)
    {
        var traits = new Traits();
        AddTraits(player, traits);
        player.Tell(new cNotifyTitleSysAttributeChange
        {
            titlenum = player.Keep<TitleBook>().Held.Count, powerNum = traits.Power,
            attributes = [.. traits.All.Select(trait => new LongAttribute { attrId = trait.Key, value = trait.Value })],
        });
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (title, held) in player.Keep<TitleBook>().Held)
        {
            if (JsonDB.Get_titleDB(title) is not { } row) continue;
            // A custom title counts just with the attributes picked for it.
            traits.Add(row._attribute.Where(pair => row._t_type != Custom || held.Chosen.Contains(pair._key)));
        }
    }

    protected internal override IEnumerable<BinaryMessage> Present(Player player)
    {
        var book = player.Keep<TitleBook>();
        // With no title worn, or one without a name of its own, an empty name is sent.
        var name = book.Held.GetValueOrDefault(book.Worn)?.Name ?? "";
        yield return new cNotifyTitleUsed { id = player.Id, titleId = [(short)book.Worn, 0, 0], customTitle = [name, "", ""] };
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Waiting(player).Count();

    protected internal override bool Use(Player player, Usage thing)
    {
        if (!things.TryGetValue(thing.Piece.Type, out var title)) return false;
        // The item is used up just when the offer succeeds; otherwise the client is told that the
        // title is there already. Both ways count as handled.
        if (Offer(player, title)) thing.Spend();
        else player.Tell(new S_C_Use_Title_Item { id = thing.Piece.Type });
        return true;
    }

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players.Where(Serves))
        {
            var book = player.Keep<TitleBook>();
            // Takes one title for each player in a second, lowest id first; a second one due at
            // the same time follows in the next. Where none is due, the key is 0 and Remove finds
            // nothing.
            var title = book.Held.FirstOrDefault(one => one.Value.Until > 0 && one.Value.Until <= World.Seconds).Key;
            if (!book.Held.Remove(title)) continue;
            // Keeps State from seeing the title as earned again by the same deed.
            book.Lapsed.Add(title);
            if (book.Worn == title) book.Worn = 0;
            player.ShowLooks();
            if (JsonDB.Get_titleDB(title) is not { } row) continue;
            Changed(player, row);
            player.Alert(Starter.Say("TITLE_RUN_OUT", row._t_title));
        }
    }

    protected internal override void Furnish(Player player)
    {
        const int Begun = 2;
        // Fixed in an array first, because Hold changes what Waiting would find. The last of the
        // two ends up worn.
        foreach (var row in Waiting(player).Take(Begun).ToArray())
        {
            Hold(player, row, new HeldTitle());
            player.Keep<TitleBook>().Worn = row._t_id;
        }
    }

    [Answer("title", 100)]
    private void List(Player player)
    {
        player.Tell(new titlestate { statelist = [.. JsonDB.titleDBDict.Values.Select(row => Info(player, row))] });
        // Where nothing waits, the panel opens the last group that it hears of: so it hears only of the one that he wears.
        var worn = JsonDB.Get_titleDB(Worn(player.Role))?._t_label_type ?? 1;
        // With something waiting, all six groups are reported, and the panel picks the lowest that
        // has points.
        TellGroups(player, Waiting(player).Any() ? Enumerable.Range(1, Groups) : [worn]);
    }

    [Answer("title", 101)]
    private void Activate(Player player, string title)
    {
        var row = JsonDB.Get_titleDB(Parse.Number(title));
        // An unknown id fails the pattern and is refused. Custom titles are turned away here too;
        // they go through Make, which needs a name and attributes.
        if (row is { _t_type: not Custom } && State(player, row) == Earned) Hold(player, row, new HeldTitle());
        else player.Refuse("TITLE_NOT_EARNED");
    }

    [Answer("title", 102)]
    private void Wear(Player player, string title)
    {
        var book = player.Keep<TitleBook>();
        if (JsonDB.Get_titleDB(Parse.Number(title)) is not { } row || !book.Held.ContainsKey(row._t_id))
        {
            player.Refuse("TITLE_NOT_OWNED");
            return;
        }
        var former = JsonDB.Get_titleDB(book.Worn);
        book.Worn = row._t_id;
        // Told after Worn has changed, so the former title is reported as owned and its entry
        // loses the mark of the worn one.
        if (former is not null) player.Tell(Info(player, former));
        player.Tell(Info(player, row));
        player.ShowLooks();
    }

    [Answer("title", 103)]
    private void Make(Player player, C_S_ActCustomTitle ask)
    {
        // The item at the given place decides which title is made; with no item there, the title
        // id in the request counts.
        var item = ask.nItemPosition >= 0 ? player.Role.Items.GetValueOrDefault(ask.nItemPosition)?.Type : null;
        var row = JsonDB.titleDBDict.Values.FirstOrDefault(row =>
            row._t_type == Custom && (item is null ? row._t_id == ask.nTitleId : row._consume is [var cost, ..] && cost._key == item));
        // Repeats are dropped, so naming one attribute twice does not fill two choices.
        var wish = new HeldTitle { Name = ask.sCustomName?.Trim() ?? "", Chosen = [.. ask.attrKey.Distinct()] };
        if (row is null) player.Refuse("TITLE_NOT_EARNED");
        else if (MayMake(player, row, wish) && player.Pay(Parse.Piles(row._consume.Take(1)))) Hold(player, row, wish);
    }

    [Answer("title", 104)]
    private void Check(Player player, C_S_CheckTitleIsAct ask) => player.Tell(new S_C_TitleIsAct
    {
        nTitleId = ask.nTitleId, nState = JsonDB.Get_titleDB(ask.nTitleId) is { } row ? State(player, row) : Missing,
    });

    private static bool MayMake(Player player, titleDB row, HeldTitle wish)
    {
        // The number to be picked, exactly. With _t_param2 at 2 and five attributes it is 2; with
        // 0 and three attributes all three are needed, which the window then selects by itself.
        var choices = row._t_param2 > 0 ? row._t_param2 : row._attribute.Length;
        if (player.Keep<TitleBook>().Held.ContainsKey(row._t_id)) return player.Refuse("T_D_11230");
        if (wish.Name.Length > row._t_param1 || !Login.IsProperName(wish.Name)) return player.Refuse("TITLE_BAD_NAME", row._t_param1);
        var offered = wish.Chosen.TrueForAll(kind => row._attribute.Any(pair => pair._key == kind));
        return offered && wish.Chosen.Count == choices || player.Refuse("T_D_11232", choices);
    }

    private static bool Suits(Role role, titleDB row) => (row._job == 0 || row._job == role.Job)
        && (row._t_sex == 0 || row._t_sex == role.Gender) && (row._t_country == 0 || row._t_country == role.Nation);

    private void Hold(Player player, titleDB row, HeldTitle held)
    {
        var book = player.Keep<TitleBook>();
        // At world second 1000 a title of 3600 seconds lasts until 4600.
        held.Until = row._t_time > 0 ? World.Seconds + row._t_time : 0;
        book.Held[row._t_id] = held;
        book.Offered.Remove(row._t_id);
        player.Did(Deed.Played, Function);
        // Counts after the new title is in the book, so it is included.
        player.Did(Deed.Reached, Function, book.Held.Count);
        Changed(player, row);
        // Comes last, so the panel has the new state when the red point of this group is updated.
        TellGroups(player, [row._t_label_type]);
    }

    private void Changed(Player player, titleDB row)
    {
        player.Tell(Info(player, row));
        player.Renew();
        Greet(player);
    }

    private void TellGroups(Player player, IEnumerable<int> groups)
    {
        // A group with nothing waiting gives an empty set, so it is reported with 0 and its red
        // point goes out.
        var waiting = Waiting(player).ToLookup(row => row._t_label_type);
        player.Tell(new labelRedPoint
        {
            labelRedPointList = [.. groups.Select(group => new labelRedPointInfo { id = group, num = waiting[group].Count() })],
        });
    }

    /// <summary>
    /// Counts what the player could activate now: earned titles, and custom ones whose first cost
    /// he can pay. The query is lazy and asks State anew each time it is run.
    /// </summary>
    private IEnumerable<titleDB> Waiting(Player player) => JsonDB.titleDBDict.Values.Where(row => State(player, row) switch
    {
        Missing => row._t_type == Custom && player.Has(Parse.Piles(row._consume.Take(1))),
        var state => state == Earned,
    });

    private int State(Player player, titleDB row)
    {
        var (book, title) = (player.Keep<TitleBook>(), row._t_id);
        // Possession comes first, before deeds, offers or character are looked at.
        if (book.Held.ContainsKey(title)) return book.Worn == title ? Wearing : Owned;
        // A lapsed title is barred from its deed but not from an offer: with the deed still met it
        // is Missing, and an offer makes it Earned if it suits the role.
        var done = !book.Lapsed.Contains(title) && deeds.TryGetValue(title, out var deed) && Deeds.Total(player, deed.Goal) >= deed.Count;
        return (done || book.Offered.Contains(title)) && Suits(player.Role, row) ? Earned : Missing;
    }

    private titleInfo Info(Player player, titleDB row)
    {
        var held = player.Keep<TitleBook>().Held.GetValueOrDefault(row._t_id);
        var info = new titleInfo
        {
            id = row._t_id, state = State(player, row), labelType = row._t_label_type, attrKey = [.. held?.Chosen ?? []],
        };
        // Sends the seconds left: until 4600 at second 4000 gives 600. A title without limit has
        // Until 0, which comes out as 0 as well.
        if (held is not null) (info.ostime, info.customName) = (Math.Max(0, held.Until - World.Seconds), held.Name);
        return info;
    }

    public sealed class TitleBook
    {
        /// <summary>
        /// Sorted by title id, which settles the order in which EverySecond finds those that are
        /// due.
        /// </summary>
        public SortedDictionary<int, HeldTitle> Held { get; set; } = [];

        public HashSet<int> Offered { get; set; } = [];

        /// <summary>These have run out, and their deed does not earn them again.</summary>
        public HashSet<int> Lapsed { get; set; } = [];

        /// <summary>
        /// 0 or the id of a title in Held; EverySecond sets it back when the worn title runs out.
        /// </summary>
        public int Worn { get; set; }
    }

    public sealed class HeldTitle
    {
        /// <summary>In seconds of the world; 0: for ever.</summary>
        public int Until { get; set; }

        public string Name { get; set; } = "";

        /// <summary>
        /// Attribute keys; they matter just for custom titles.
        /// </summary>
        public List<int> Chosen { get; set; } = [];
    }
}
