using TreasureWare;

namespace Lantern.Practice;

/// <summary>
/// The treasures of a character: made from shards, fed, given stars and beads. All give their values; the one that is worn floats
/// beside him.
/// </summary>
public sealed class Treasures : Service
{
    private const int Overview = 131801, LevelPage = 131802, StarPage = 131803, BeadPage = 131804, MakePage = 131805;
    private const int Look = 3100;
    private const int BeadPouch = 6251;

    private const int Make = 1, Feed = 2, AddStar = 3, Inlay = 4, TakeOut = 5, Wear = 6, TakeOff = 7;

    /// <summary>What a feed adds to one attribute, and how it may be multiplied.</summary>
    private const int Meal = 10, LuckyOneIn = 5, MostTimes = 3;

    /// <summary>Beads and sets are told in hundredths of a percent. A set raises everything.</summary>
    private const int Whole = 10000, Everything = 0;

    /// <summary>Whoever takes his treasure off wants none, and no red point calls for one.</summary>
    private const int NoneWanted = -1;

    public override int Function => 1318;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var (id, treasure) in player.Keep<Treasury>().Owned)
        {
            traits.Add(Values(id, treasure).All);
        }
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        // Clients keep a look until they hear of another.
        var treasury = player.Keep<Treasury>();
        if (treasury.Owned.Count > 0) looks[Look] = JsonDB.Get_TreasureWareFusionDB(treasury.Worn)?._baoqi_model ?? 0;
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var treasury = player.Keep<Treasury>();
        points[Overview] = treasury.Owned.Count > 0 && treasury.Worn == 0 ? 1 : 0;
        points[LevelPage] = treasury.Owned.Count(own => own.Value.Level < Row(own.Key)._max_level && player.Has(Food(own.Key, own.Value)));
        points[StarPage] = treasury.Owned.Count(own => own.Value.Stars < Row(own.Key)._max_star
            && StarRow(own.Key, own.Value) is var row && player.Has(Parse.Piles(row._consume1)) && own.Value.Copies >= CopiesFor(row));
        points[MakePage] = JsonDB.TreasureWareFusionDBDict.Values
            .Count(row => !treasury.Owned.ContainsKey(row._id) && player.Has(Price(row)));
        points[BeadPage] = player.HasOpen(BeadPage) ? treasury.Owned.Count(own => Slots.Any(slot => Improves(player, own.Value, slot))) : 0;
    }

    protected internal override void Furnish(Player player)
    {
        var treasury = player.Keep<Treasury>();
        treasury.Owned[1] = new() { Level = 4, Stars = 2, Copies = 2, Beads = new() { [1] = 7111, [2] = 7120, [4] = 7140 } };
        treasury.Owned[2] = new();
        treasury.Worn = 1;
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != BeadPouch) return false;
        World.Get<Boxes>().Draw(thing, [.. Slots.SelectMany(slot => slot.Beads).Select(bead => new Pile(bead, 1))]);
        return true;
    }

    private static (int Slot, int[] Beads)[] Slots =>
    [
        .. JsonDB.Get_TreasureWareCfgDB(1)!._spilitBead_pos.Split('|').Select(entry => entry.Split('_'))
            .Select(entry => (Parse.Number(entry[0]), Parse.Numbers(entry[1]))),
    ];

    [Answer("TreasureWare", 100)]
    private void Show(Player player) =>
        player.Tell(new S_C_housePet_base_data { list = [.. player.Keep<Treasury>().Owned.Keys.Select(id => Tell(player, id))] });

    [Answer("TreasureWare", 300)]
    private void ShowTotals(Player player)
    {
        var (sum, owned) = (new Traits(), player.Keep<Treasury>().Owned);
        AddTraits(player, sum);
        player.Tell(new S_C_TreasureWareAllInfo { nActNum = owned.Count, nAllCe = (int)sum.Power, allAttrList = [.. Listed(sum)] });
    }

    /// <summary>Every request is answered, since feeding goes on until one is refused.</summary>
    [Answer("TreasureWare", 200)]
    private void Handle(Player player, C_S_Fusion ask)
    {
        if (JsonDB.Get_TreasureWareFusionDB(ask.nId) is not { } row) return;
        var answer = new S_C_RetTreasureWareInfo { nType = ask.nType };
        var own = player.Keep<Treasury>().Owned.GetValueOrDefault(ask.nId);
        answer.bResult = ask.nType == Make ? MakeOne(player, row)
            : own is null ? player.Refuse("BaoQiPanel_Tip_20")
            : ask.nType switch
            {
                Feed => FeedOne(player, ask, own, answer),
                AddStar => GiveStar(player, ask, own),
                Inlay => InlayBeads(player, ask, own),
                TakeOut => TakeBeads(player, ask, own),
                Wear or TakeOff => Put(player, ask.nId, ask.nType == Wear),
                _ => false,
            };
        if (answer.bResult) player.Renew();
        answer.newInfo = Tell(player, ask.nId);
        player.Tell(answer);
    }

    private static bool MakeOne(Player player, TreasureWareFusionDB row)
    {
        var owned = player.Keep<Treasury>().Owned;
        // Copies are for stars alone.
        if (owned.TryGetValue(row._id, out var same) && same.Stars >= row._max_star) return player.Refuse("BaoQiPanel_Tip_11");
        if (!player.Needs(MakePage) || !player.Pay(Price(row))) return false;
        if (same is not null) same.Copies++;
        else owned[row._id] = new();
        player.Did(Deed.Played, MakePage);
        player.Did(Deed.Reached, Overview, owned.Count);
        return true;
    }

    private bool FeedOne(Player player, C_S_Fusion ask, Treasure own, S_C_RetTreasureWareInfo answer)
    {
        if (own.Level >= Row(ask.nId)._max_level) return player.Refuse("TREASURES_TOP_LEVEL");
        if (!player.Pay(Food(ask.nId, own), ask.bAutoBuy)) return false;
        var needs = Parse.Groups(LevelRow(ask.nId, own)._need_exp).ToDictionary(need => need[0], need => need[1]);
        var hungry = needs.Keys.Where(type => own.Fed.GetValueOrDefault(type) < needs[type]).ToArray();
        var type = hungry[World.Chance.Next(hungry.Length)];
        var times = World.Chance.Next(LuckyOneIn) == 0 ? World.Chance.Next(2, MostTimes + 1) : 1;
        own.Fed[type] = Math.Min(needs[type], own.Fed.GetValueOrDefault(type) + Meal * times);
        if (times > 1) (answer.nCritId, answer.nCritNum) = (type, times);
        if (needs.All(need => own.Fed.GetValueOrDefault(need.Key) >= need.Value))
        {
            own.Level++;
            // At the highest level all stays full.
            if (own.Level < Row(ask.nId)._max_level) own.Fed.Clear();
            player.Did(Deed.Reached, LevelPage, own.Level);
        }
        player.Did(Deed.Played, LevelPage);
        return true;
    }

    private static bool GiveStar(Player player, C_S_Fusion ask, Treasure own)
    {
        if (own.Stars >= Row(ask.nId)._max_star) return player.Refuse("BaoQiPanel_Tip_11");
        var row = StarRow(ask.nId, own);
        if (own.Copies < CopiesFor(row)) return player.Refuse("TREASURES_NEEDS_COPIES", CopiesFor(row));
        if (!player.Pay(Parse.Piles(row._consume1), ask.bAutoBuy)) return false;
        own.Copies -= CopiesFor(row);
        own.Stars++;
        player.Did(Deed.Played, StarPage);
        player.Did(Deed.Reached, StarPage, own.Stars);
        return true;
    }

    /// <summary>All of them or none. What lay in a slot before goes back into the bag.</summary>
    private static bool InlayBeads(Player player, C_S_Fusion ask, Treasure own)
    {
        if (!player.Needs(BeadPage)) return false;
        var fits = ask.tSelectList.Count > 0 && ask.tSelectList.DistinctBy(entry => entry.nPos).Count() == ask.tSelectList.Count
            && ask.tSelectList.All(entry => Slots.Any(slot => slot.Slot == entry.nPos && slot.Beads.Contains(entry.nItemId)));
        if (!fits || !player.Pay(ask.tSelectList.Select(entry => new Pile(entry.nItemId, 1)))) return false;
        foreach (var entry in ask.tSelectList)
        {
            Return(player, own, entry.nPos);
            own.Beads[entry.nPos] = entry.nItemId;
        }
        player.Did(Deed.Played, BeadPage);
        return true;
    }

    private static bool TakeBeads(Player player, C_S_Fusion ask, Treasure own)
    {
        var slots = ask.tSelectList.Select(entry => entry.nPos).Distinct().Where(own.Beads.ContainsKey).ToArray();
        if (slots.Length == 0) return player.Refuse("BaoQiPanel_Tip_26");
        foreach (var slot in slots) Return(player, own, slot);
        return true;
    }

    private static void Return(Player player, Treasure own, int slot)
    {
        if (own.Beads.Remove(slot, out var bead)) player.Reward(new Pile(bead, 1) { Bound = true });
    }

    private static bool Put(Player player, int id, bool on)
    {
        var treasury = player.Keep<Treasury>();
        if (on == (treasury.Worn == id)) return false;
        treasury.Worn = on ? id : NoneWanted;
        player.ShowLooks();
        return true;
    }

    private static TreasureWareFusionDB Row(int id) => JsonDB.Get_TreasureWareFusionDB(id)!;

    private static TreasureWareLevelDB LevelRow(int id, Treasure own) => JsonDB.Get_TreasureWareLevelDB(id * 100 + own.Level)!;

    private static TreasureWareStarDB StarRow(int id, Treasure own) => JsonDB.Get_TreasureWareStarDB(id * 100 + own.Stars)!;

    private static IEnumerable<Pile> Price(TreasureWareFusionDB row) => [.. Parse.Piles(row._consumeId), .. Parse.Piles(row._handing_fee)];

    private static IEnumerable<Pile> Food(int id, Treasure own) =>
        LevelRow(id, own) is var row ? [.. Parse.Piles(row._consume1), .. Parse.Piles(row._handing_fee)] : [];

    private static int CopiesFor(TreasureWareStarDB row) => Parse.Piles(row._consume2).Sum(copies => copies.Count);

    private static int Quality(int bead) => JsonDB.Get_itemdefDB(bead)?._quality ?? 0;

    private static bool Improves(Player player, Treasure own, (int Slot, int[] Beads) slot)
    {
        var now = own.Beads.TryGetValue(slot.Slot, out var bead) ? Quality(bead) : -1;
        return slot.Beads.Any(other => Quality(other) > now && player.Count(other) > 0);
    }

    /// <summary>Level and stars, raised by the beads and their set; its skill comes on top.</summary>
    private static Traits Values(int id, Treasure own)
    {
        var (plain, raises, all) = (new Traits(), new Traits(), new Traits());
        plain.Add(LevelRow(id, own)._attributes);
        var star = StarRow(id, own);
        plain.Add(star._attributes);
        foreach (var bead in own.Beads.Values) raises.Add(JsonDB.Get_TreasureWareSpiritDB(id + bead * 100)?._attributes ?? "");
        var rises = raises.All.ToDictionary();
        var set = own.Beads.Count >= Row(id)._beadSpiritCount ? SetBonus(id, own.Beads.Values.Min(Quality)) : 0;
        foreach (var (type, value) in plain.All)
        {
            all.Add(type, (long)Math.Round(value * (Whole + rises.GetValueOrDefault(type) + set) / (double)Whole));
        }
        all.Add(JsonDB.Get_bufftriggerDB(Row(id)._skill_Id * 1000 + star._skill_level)?._attributecolumn ?? []);
        return all;
    }

    private static int SetBonus(int id, int quality) =>
        Parse.Groups(JsonDB.Get_TreasureWareSuitDB(id * 10000 + quality * 100 + Row(id)._beadSpiritCount)?._attributes ?? "")
            .Where(pair => pair[0] == Everything).Sum(pair => pair[1]);

    private static IEnumerable<sAttribute> Listed(Traits traits) =>
        traits.All.Where(trait => trait.Value != 0).Select(trait => new sAttribute { key = trait.Key, value = trait.Value });

    /// <summary>Also of a treasure that is not there yet: answers always name one.</summary>
    private static TreasureWareInfo Tell(Player player, int id)
    {
        var treasury = player.Keep<Treasury>();
        if (!treasury.Owned.TryGetValue(id, out var own)) return new() { nId = id, nLevel = 1, nSkillLv = 1 };
        var values = Values(id, own);
        return new()
        {
            nId = id, nLevel = own.Level, nStar = own.Stars, nCe = (int)values.Power, nSkillLv = StarRow(id, own)._skill_level,
            nWear = treasury.Worn == id ? 1 : 0, nNum = own.Copies,
            attributeList = [.. Listed(values)],
            attrLvList = [.. own.Fed.Select(fed => new sAttribute { key = fed.Key, value = fed.Value })],
            tSpiritList = [.. own.Beads.Select(bead => new tspiritMosaic { nPos = bead.Key, nItemId = bead.Value })],
        };
    }

    public sealed class Treasury
    {
        public SortedDictionary<int, Treasure> Owned { get; set; } = [];

        /// <summary>0 before the first is worn, <see cref="NoneWanted"/> once it is taken off.</summary>
        public int Worn { get; set; }
    }

    public sealed class Treasure
    {
        public int Level { get; set; } = 1;

        public int Stars { get; set; }

        /// <summary>Made again, and kept for the next stars.</summary>
        public int Copies { get; set; }

        /// <summary>What was fed since the last level, by attribute.</summary>
        public SortedDictionary<int, int> Fed { get; set; } = [];

        /// <summary>Filled slots only.</summary>
        public SortedDictionary<int, int> Beads { get; set; } = [];
    }
}
