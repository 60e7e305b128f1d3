using GodPowerEquip;

namespace Lantern.Practice;

/// <summary>Gear with god power: ten parts for each system. What is worn makes its value, and that the level and the title.</summary>
public sealed partial class GodPower : Service
{
    private const int Equipment = 221301, Compose = 221302, Chart = 153;

    /// <summary>The look, and the first of its models; two levels share one.</summary>
    private const int Look = 3200, FirstLook = 34301, LevelsToALook = 2;

    /// <summary>A row of <c>bufftrigger</c> is the buff x 1000 + its level.</summary>
    private const int BuffLevels = 1000;

    private Dictionary<string, GodPowerEquipStrengthenDB> steps = [];

    public override int Function => 2213;

    public static int ValueOf(Player player) =>
        Worn(player).Sum(worn => JsonDB.Get_GodPowerEquipConfigDB(worn.Row._item_id)?._godPowerVal ?? 0);

    public static int LevelOf(Player player) => GodPowerRules.LevelOf(ValueOf(player));

    protected internal override void Start()
    {
        steps = GodPowerRules.StrengtheningRows();
        World.Get<Charts>().Add(Chart, player => ValueOf(player));
    }

    protected internal override void Greet(Player player)
    {
        var energy = World.Get<GodPowerEnergy>();
        var (value, told) = (ValueOf(player), energy.Tale(player));
        player.Tell(new S_C_EnterGameSendData
        {
            nGodPowerValue = value, nGodPowerLevel = GodPowerRules.LevelOf(value), nEnergy = told.nEnergy, nEnergyMax = GodPowerEnergy.Most,
            nRemainBuyEnergyCnt = told.nRemainBuyEnergyCnt, nBuyEnergyPrice = told.nBuyEnergyPrice,
            nPartInAwardsCnt = energy.AwardsLeft(player), Strengthenlist = [.. Levels(player)], nOpenSystem = [.. OpenSystems(player)],
        });
    }

    protected internal override void Levelled(Player player) =>
        player.Tell(new S_C_RefreshSubSystem { nOpenSystem = [.. OpenSystems(player)] });

    protected internal override void Viewed(Player player, Player viewer)
    {
        var value = ValueOf(player);
        viewer.Tell(new ResGodPowerData
        {
            nId = (int)player.Id, nGodPowerValue = value, nGodPowerLevel = GodPowerRules.LevelOf(value),
            Strengthenlist = [.. Levels(player)], nOpenSystem = [.. OpenSystems(player)],
            GodPowerEquipList = [.. OpenSystems(player).Select(system => Attributes(player, system))],
        });
    }

    /// <summary>Others read the title from what they hear of his standing, his own plate from his new state.</summary>
    protected internal override void Dressed(Player player)
    {
        player.Place?.Tell(player.Standing());
        Greet(player);
        var value = ValueOf(player);
        player.Tell(new S_C_RefreshGodPowerValue { nGodPowerValue = value, nGodPowerLevel = GodPowerRules.LevelOf(value) });
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        var level = LevelOf(player);
        Looks.Below(looks, Look, level > 0 ? FirstLook + (level - 1) / LevelsToALook : 0);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var system in JsonDB.GodPowerSubSystemDBDict.Keys) AddTo(traits, player, system, withGear: false);
        var level = LevelOf(player);
        var gift = JsonDB.Get_bufftriggerDB((JsonDB.Get_GodPowerValueLevelDB(level)?._buffId ?? 0) * BuffLevels + level);
        if (gift is not null) traits.Add(gift._attributecolumn);
    }

    /// <summary>A worn piece also shows its power with the strength of its place. Pieces are compared by their own.</summary>
    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (!Bags.IsWorn(entry.pos) || JsonDB.Get_itemdefDB(piece.Type) is not { } row || !GodPowerRules.IsGear(row)) return;
        var traits = new Traits();
        traits.Add(row._attributes);
        AddStrength(traits, owner, row);
        entry.baseData!.equipCE = (int)traits.Power;
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var (value, worn) = (ValueOf(player), Worn(player).Select(piece => player.Role.Items[piece.Place]).ToArray());
        var bag = World.Get<Bags>().Bag(player).Of(player).Select(place => place.Value)
            .Where(piece => GodPowerRules.IsGear(RowOf(piece))).ToArray();
        var places = from system in OpenSystems(player) from part in Enumerable.Range(1, GodPowerRules.Parts) select (system, part);
        points[Equipment] = places.Any(place => HasWork(place.system, place.part)) ? 1 : 0;
        points[Compose] = worn.Any(piece => CanCompose(piece, inBag: false)) || bag.Any(piece => CanCompose(piece, inBag: true)) ? 1 : 0;

        bool CanCompose(Item piece, bool inBag)
        {
            var alike = bag.Count(other => other != piece && GodPowerRules.IsAlike(RowOf(piece)!, RowOf(other)!));
            return GodPowerRules.CanCompose(piece.Type, inBag, value, alike, player.Count);
        }

        bool HasWork(int system, int part)
        {
            var place = GodPowerRules.PlaceOf(system, part);
            var best = RowOf(GodPowerRules.Best(bag, piece => piece.Type, GodPowerRules.SubTypeOf(system, part)));
            if (RowOf(player.Role.Items.GetValueOrDefault(place)) is not { } row) return best is not null;
            return row._phase < best?._phase || GodPowerRules.CanStrengthen(steps, row, LevelAt(player, place), player.Count)
                || GodPowerRules.CanUpgrade(row._item_id, value, player.Count);
        }
    }

    /// <summary>Eight parts of each system, a few of a higher phase, and pieces for composing.</summary>
    protected internal override void Furnish(Player player)
    {
        for (var part = 1; part <= GodPowerRules.RegularParts; part++)
        {
            Put(player, system: 1, part, phase: part is 1 or 4 or 7 ? 2 : 1);
            Put(player, system: 2, part, phase: 1);
        }
        var levels = player.Keep<GodPowerPlaces>().Levels;
        (levels[GodPowerRules.PlaceOf(1, 1)], levels[GodPowerRules.PlaceOf(1, 2)]) = (4, 2);
        // Nothing that is better than what he wears, or it would be offered to him at once.
        player.Reward(new Pile(TypeOf(1, 1, 2), 2), new Pile(Money.GodPowerPoints, 2000));
    }

    /// <summary>Whoever is seen in its light wears all of it.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        if (!part.Wears.Any(look => look[0] == Look)) return;
        foreach (var system in OpenSystems(member))
        {
            for (var place = 1; place <= GodPowerRules.Parts; place++) Put(member, system, place, phase: 3);
        }
    }

    internal static IEnumerable<int> OpenSystems(Player player) =>
        JsonDB.GodPowerSubSystemDBDict.Values.Where(row => player.Level >= row._openNeedPlyLevel).Select(row => row._subSystemId).Order();

    private static IEnumerable<(int Place, itemdefDB Row)> Worn(Player player) =>
        from place in player.Role.Items.SkipWhile(place => place.Key < GodPowerRules.PlaceOf(1, 1))
        where Bags.IsWorn(place.Key)
        let row = RowOf(place.Value)
        where GodPowerRules.IsGear(row)
        select (place.Key, row);

    private static int TypeOf(int system, int part, int phase) =>
        JsonDB.itemdefDBDict.Values.First(row => row._phase == phase && row._sub_type == GodPowerRules.SubTypeOf(system, part))._item_id;

    private void Put(Player player, int system, int part, int phase) => player.Role.Items[GodPowerRules.PlaceOf(system, part)] =
        World.Get<Bags>().Pieces(new Pile(TypeOf(system, part, phase), 1) { Bound = true }).Single();

    private static itemdefDB? RowOf(Item? piece) => piece is null ? null : JsonDB.Get_itemdefDB(piece.Type);

    private static int LevelAt(Player player, int place) => player.Keep<GodPowerPlaces>().Levels.GetValueOrDefault(place);

    private static IEnumerable<StrengthenNode> Levels(Player player) =>
        player.Keep<GodPowerPlaces>().Levels.Select(place => Node(place.Key, place.Value));

    private static StrengthenNode Node(int place, int level) =>
        new() { nSystemId = GodPowerRules.SystemAt(place), nPos = place, nLevel = level };

    private S_C_GodPowerPanelData Attributes(Player player, int system)
    {
        var traits = new Traits();
        AddTo(traits, player, system, withGear: true);
        var given = traits.All.Where(trait => trait.Value > 0);
        return new()
        {
            nSystemId = system, attrList = [.. given.Select(trait => new AttributeNode { nAttrType = trait.Key, nValue = trait.Value })],
        };
    }

    /// <summary>All that one system gives: strength, suits, and what these add to the gear itself.</summary>
    private void AddTo(Traits traits, Player player, int system, bool withGear)
    {
        var worn = Worn(player).Select(piece => piece.Row).Where(row => GodPowerRules.SystemOf(row) == system).ToArray();
        foreach (var row in worn)
        {
            if (withGear) traits.Add(row._attributes);
            AddStrength(traits, player, row);
        }
        foreach (var (kind, first, last) in GodPowerRules.Suits)
        {
            var parts = worn.Where(row => GodPowerRules.PartOf(row) >= first && GodPowerRules.PartOf(row) <= last).ToArray();
            if (parts.Length <= last - first) continue;
            // The suits of a phase count in every system, though they are written for the first alone.
            var reached = JsonDB.GodPowerEquipSuitDBDict.Values.Where(suit => suit._isSpecialPart == kind
                && (kind == GodPowerRules.PhaseSuit || suit._systemId == system)
                && Array.TrueForAll(parts, row => row._phase >= suit._grade && row._phase_grade >= suit._phase_grade));
            if (reached.MaxBy(suit => suit._grade) is not { } best) continue;
            traits.Add(best._fixedAttr);
            foreach (var row in parts) AddShare(traits, row, best._addBaseAttrScale);
        }
    }

    private void AddStrength(Traits traits, Player player, itemdefDB row)
    {
        var (system, part) = (GodPowerRules.SystemOf(row), GodPowerRules.PartOf(row));
        var level = LevelAt(player, GodPowerRules.PlaceOf(system, part));
        traits.Add(steps.GetValueOrDefault(GodPowerRules.Key(system, part, level))?._fixAttr ?? []);
        var reached = Enumerable.Range(1, level).Select(step => steps.GetValueOrDefault(GodPowerRules.Key(system, part, step)));
        AddShare(traits, row, reached.Sum(step => step?._addBaseAttrScale ?? 0));
    }

    private static void AddShare(Traits traits, itemdefDB row, int rate)
    {
        foreach (var pair in row._attributes) traits.Add(pair._key, pair._value * rate / GodPowerRules.Whole);
    }

    /// <summary>How far each place is strengthened. It outlasts every change of the piece.</summary>
    public sealed class GodPowerPlaces
    {
        public SortedDictionary<int, int> Levels { get; set; } = [];
    }
}
