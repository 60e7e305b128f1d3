/*
 * Answers the beauty requests 101 to 105 for a player. Win, Give and Bind check the request,
 * change his Circle and end in Changed, which reports the new state to the client; Overview and
 * Show read without changing. Sums and power are worked out anew from Circle through SumOf and
 * BeautyRules.Values, so no total has to be kept in step with it.
 */
using BeautySystem;

namespace Lantern.Practice;

/// <summary>Beauties who know the character: won, given presents, and bound to him by fates, which ask for cards and take none.</summary>
public sealed class Beauties : Service
{
    public const int Page = 1314;

    public override int Function => Page;

    /// <summary>Her active fates that include a card.</summary>
    public static IEnumerable<int> FatesWith(Player player, int card) =>
        ActiveFates(player).Where(fate => Needed(JsonDB.Get_Beauty_FateDB(fate), card) > 0);

    /// <summary>How many of a card a fate still asks for.</summary>
    public static int MostNeeded(Player player, int card)
    {
        var active = ActiveFates(player).ToHashSet();
        // Max over int? gives null for an empty sequence, which becomes 0. If fates ask for 2, 5
        // and 0 of the card and the one with 5 is active, the result is 2.
        return JsonDB.Beauty_FateDBDict.Values.Where(row => !active.Contains(row._id)).Max(row => (int?)Needed(row, card)) ?? 0;
    }

    protected internal override void Start()
    {
        const int chart = 106;
        World.Get<Charts>().Add(chart, player => PowerOf(SumOf(player)), player => player.Keep<Circle>().Known.Count);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        traits.Add(SumOf(player));
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var known = player.Keep<Circle>().Known;
        // One beauty with something to do is enough for a 1: a won one needs a present or a fate
        // at hand, another a price that can be paid. The 0 is written too, so the key is there
        // either way.
        points[Page] = JsonDB.BeautyDBDict.Values.Any(row => known.TryGetValue(row._id, out var beauty)
            ? HasPresent(row, beauty) || HasFate(row, beauty)
            : BeautyRules.Covers(row._consume, player.Count)) ? 1 : 0;

        // At the top, presents in the bag no longer raise the point; fates still do.
        bool HasPresent(BeautyDB row, Beauty beauty) =>
            !BeautyRules.IsAtTop(row._id, beauty.Level) && Gifts(row).Any(gift => player.Count(gift.Item) > 0);

        bool HasFate(BeautyDB row, Beauty beauty) => BeautyRules.FatesOf(row._id)
            .Any(fate => !beauty.Fates.Contains(fate._id) && BeautyRules.Covers(fate._cy_card, player.Count));
    }

    protected internal override void Furnish(Player player)
    {
        var known = player.Keep<Circle>().Known;
        // Sets the entries 1 and 2, replacing what stood there, and leaves others alone.
        known[1] = new() { Level = 3, Experience = 60, Fates = [101] };
        known[2] = new() { Level = 1, Experience = 20 };
    }

    protected internal override void Outfit(Player member, Companion part)
    {
        var known = member.Keep<Circle>().Known;
        // Emptied before the check, so a member for whom the page is closed ends with no beauties.
        known.Clear();
        if (!member.HasOpen(Page)) return;
        // The ids decide who is left out, so the same companion gets the same set each time: with
        // Id 1, rows 2, 5 and 8 are missing.
        foreach (var row in JsonDB.BeautyDBDict.Values.Where(row => (part.Id + row._id) % 3 != 0))
        {
            // Whole division, held between 1 and 5: level 60 gives 28 / 8 = 3, levels below 48
            // give 1, and from 72 on it is 5.
            known[row._id] = new() { Level = Math.Clamp((member.Level - 32) / 8, 1, 5) };
        }
    }

    [Answer("BeautySystem", 101)]
    private void Win(Player player, C_S_UnLockBeauty ask)
    {
        var known = player.Keep<Circle>().Known;
        if (!player.Needs(Page) || JsonDB.Get_BeautyDB(ask.nBeautyId) is not { } row || known.ContainsKey(row._id)) return;
        // Payment is the last condition, so a failed one leaves Circle untouched. The new entry is
        // added before Did, and the count reported there includes her.
        if (!player.Pay(Parse.Piles(row._consume))) return;
        known[row._id] = new();
        player.Did(Deed.Reached, Page, known.Count);
        Changed(player, row._id);
    }

    /// <summary>One present, all of a kind, or all kinds; never more than she can take in on her way to the top.</summary>
    [Answer("BeautySystem", 102)]
    private void Give(Player player, C_S_AddIntimacy ask)
    {
        if (JsonDB.Get_BeautyDB(ask.nBeautyId) is not { } row) return;
        if (!player.Keep<Circle>().Known.TryGetValue(row._id, out var beauty))
        {
            player.Refuse("MeiRen_TipsJiHuo");
            return;
        }
        if (BeautyRules.IsAtTop(row._id, beauty.Level))
        {
            player.Refuse("TIP_GODSKILL_MAXLEVEL");
            return;
        }
        // Item 0 stands for each kind, but just together with bSelectAllSend; without it nothing
        // matches and the request ends unanswered. Another item picks its own kind.
        var kinds = Gifts(row).Where(gift => ask.nItemId == 0 ? ask.bSelectAllSend : gift.Item == ask.nItemId).ToArray();
        if (kinds.Length == 0) return;
        var missing = BeautyRules.NeedToTop(row._id, beauty.Level) - beauty.Experience;
        var (given, gained) = (new List<Pile>(), 0);
        foreach (var (item, worth) in kinds.Select(gift => (gift.Item, gift.Count)))
        {
            // Rounded up, so the last present may overshoot. With 100 missing and a worth of 30,
            // (100 + 29) / 30 = 4 are wanted; if he has 2, 60 is gained, and a next kind worth 50
            // needs (40 + 49) / 50 = 1. Once enough is gained, Max keeps the number from falling
            // below 0.
            var most = ask.bSelectAllSend ? Math.Max(0, (missing - gained + worth - 1) / worth) : 1;
            var count = Math.Min(most, player.Count(item));
            if (count > 0) given.Add(new Pile(item, count));
            gained += count * worth;
        }
        // Whoever has none hears what he lacks.
        if (given.Count == 0) given.Add(new Pile(kinds[0].Item, 1));
        // The lacking pile added above makes the payment fail, so Raise is reached with presents
        // that were really taken.
        if (!player.Pay(given)) return;
        Raise(row._id, beauty, gained);
        Changed(player, row._id);
    }

    [Answer("BeautySystem", 103)]
    private void Bind(Player player, C_S_UnlockFriend ask)
    {
        if (JsonDB.Get_Beauty_FateDB(ask.nFriendId) is not { } row) return;
        // She has to be won first, and a fate already bound is passed over in silence. The cards
        // are counted and stay with him, so one card can serve several fates.
        if (!player.Keep<Circle>().Known.TryGetValue(row._cy_belong, out var beauty)) player.Refuse("MeiRen_TipsJiHuo");
        else if (beauty.Fates.Contains(row._id)) return;
        else if (!BeautyRules.Covers(row._cy_card, player.Count)) player.Refuse("NoItem_tips");
        else
        {
            beauty.Fates.Add(row._id);
            Changed(player, row._cy_belong);
        }
    }

    [Answer("BeautySystem", 104)]
    private void Overview(Player player)
    {
        var sum = SumOf(player);
        player.Tell(new S_C_OpenAllData
        {
            unLockAllBeauty = player.Keep<Circle>().Known.Count, nAllCE = (int)PowerOf(sum),
            attributeList = [.. sum.Select(value => new sAttribute { key = value.Key, value = value.Value })],
        });
    }

    /// <summary>
    /// Goes through the whole table, so that beauties still to be won get a row on the page too.
    /// </summary>
    [Answer("BeautySystem", 105)]
    private void Show(Player player) =>
        player.Tell(new S_C_OpenBeautyPanel { beautyList = [.. JsonDB.BeautyDBDict.Keys.Select(id => Tell(player, id))] });

    private static IEnumerable<int> ActiveFates(Player player) => player.Keep<Circle>().Known.Values.SelectMany(beauty => beauty.Fates);

    private static IEnumerable<Pile> Gifts(BeautyDB row) => Parse.Piles(row._expItemAddExp);

    /// <summary>
    /// A missing row, or a card that the fate does not name, counts as 0; FatesWith relies on that.
    /// </summary>
    private static int Needed(Beauty_FateDB? row, int card) => CellPair.WholeOf(row?._cy_card).Find(need => need.Id == card).Amount;

    private static void Raise(int id, Beauty beauty, int gained)
    {
        beauty.Experience += gained;
        // Each turn pays for one level and carries the rest over. From level 1 with 280, needs of
        // 100 and 150 lead to level 3 with 30 left. At the top nothing is left to fill, so the
        // rest is dropped.
        while (!BeautyRules.IsAtTop(id, beauty.Level) && beauty.Experience >= BeautyRules.Need(id, beauty.Level))
        {
            beauty.Experience -= BeautyRules.Need(id, beauty.Level);
            beauty.Level++;
        }
        if (BeautyRules.IsAtTop(id, beauty.Level)) beauty.Experience = 0;
    }

    /// <summary>
    /// Circle must hold the change before this is called, since Tell reads it to build the answer.
    /// </summary>
    private static void Changed(Player player, int id)
    {
        player.Renew();
        player.Did(Deed.Played, Page);
        player.Tell(new S_C_reqBeautyMsg { bSuccess = true, beautyList = Tell(player, id) });
    }

    private static SortedDictionary<int, long> SumOf(Player player)
    {
        // Kinds given by several beauties are added up: 100 and 50 of kind 1 make 150. The sorting
        // lets Overview list them by rising kind.
        var sum = new SortedDictionary<int, long>();
        foreach (var (id, beauty) in player.Keep<Circle>().Known)
        {
            foreach (var (type, value) in BeautyRules.Values(id, beauty.Level, beauty.Fates))
            {
                sum[type] = sum.GetValueOrDefault(type) + value;
            }
        }
        return sum;
    }

    private static long PowerOf(IEnumerable<KeyValuePair<int, long>> values) => new Traits(values).Power;

    /// <summary>Whether he can pay for one who is still to be won the client sees for itself.</summary>
    private static beauty_info Tell(Player player, int id)
    {
        if (!player.Keep<Circle>().Known.TryGetValue(id, out var beauty)) return new() { nBeautyId = id, bActivation = BeautyRules.Ready };
        return new()
        {
            nBeautyId = id, bActivation = BeautyRules.Active, level = beauty.Level, exp = beauty.Experience,
            nCe = (int)PowerOf(BeautyRules.Values(id, beauty.Level, beauty.Fates)), friendId = [.. beauty.Fates],
        };
    }

    public sealed class Circle
    {
        /// <summary>
        /// Keyed by the beauty's id. Being in here is what makes her won; there is no other flag.
        /// </summary>
        public SortedDictionary<int, Beauty> Known { get; set; } = [];
    }

    public sealed class Beauty
    {
        public int Level { get; set; } = 1;

        /// <summary>
        /// Counted from the beginning of her present level, not in total: Raise takes off what each
        /// finished level needed.
        /// </summary>
        public int Experience { get; set; }

        public SortedSet<int> Fates { get; set; } = [];
    }
}
