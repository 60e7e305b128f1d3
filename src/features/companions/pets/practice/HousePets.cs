using HousePet;

namespace Lantern.Practice;

/// <summary>The pets of a character: each is woken with a thing of its own, then fed, given stars and washed. One walks along.</summary>
public sealed class HousePets : Service
{
    public const int BasePage = 131903, StarPage = 131901, WashPage = 131902;

    private const int Basket = 4654, SpringWater = 6602, Chart = 154;

    /// <summary>What can be asked for beside a wash: the roll that still waits.</summary>
    private const int AskForRoll = 1, Wash = 2;
    private const int Keep = 1, Battle = 1, Rest = 2;

    /// <summary>So much of a thing lights a red point: the panels go by the same.</summary>
    private const int ManyFeeds = 5, ManyWashes = 5;

    /// <summary>Aptitudes never fall below what the pet came with.</summary>
    private const int AptitudeAtFirst = 1;

    public override int Function => 1319;

    protected internal override void Start() => World.Get<Charts>().Add(Chart, player => PowerOf(player.Keep<PetFamily>()));

    protected internal override void AddTraits(Player player, Traits traits)
    {
        var family = player.Keep<PetFamily>();
        foreach (var (id, pet) in family.Pets) traits.Add(Total(family, id, pet));
        if (JsonDB.Get_housePet_baseDB(family.InBattle) is { } row) traits.Add(row._talent_attr);
    }

    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        // Clients keep a look until they hear of another: 0 lets it stay at home.
        var family = player.Keep<PetFamily>();
        if (family.Pets.Count > 0) looks[Looks.Pet] = JsonDB.Get_housePet_baseDB(family.InBattle)?._m_id ?? 0;
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var family = player.Keep<PetFamily>();
        var pets = family.Pets;
        var feeds = Parse.Piles(JsonDB.Get_housePet_levelDB(1)!._upgrade_cost).Sum(food => player.Count(food.Item));
        var wakes = JsonDB.housePet_baseDBDict.Values.Any(row => !pets.ContainsKey(row._id) && player.Has(Parse.Piles(row._active_cost)));
        var grows = feeds >= ManyFeeds && pets.Values.Any(pet => pet.Level < PetRules.LevelCap);
        points[BasePage] = wakes || grows || (pets.Count > 0 && family.InBattle == 0) ? 1 : 0;
        points[StarPage] = pets.Count(pet => NextStar(pet.Key, pet.Value) is { } next && pet.Value.Level >= next._level_limit
            && player.Has(Parse.Piles(next._upgrade_cost)));
        var washes = JsonDB.housePet_refineDBDict.Values.Sum(row => player.Count(row._item_id)) >= ManyWashes;
        points[WashPage] = washes && player.HasOpen(WashPage) ? pets.Count(pet => !IsWashed(pet.Key, pet.Value)) : 0;
    }

    protected internal override void Furnish(Player player)
    {
        var family = player.Keep<PetFamily>();
        (family.Pets[1], family.Pets[2]) = (Born(1), Born(2));
        (family.Pets[1].Level, family.Pets[1].Stars, family.Pets[1].Experience) = (4, 3, 10);
        family.InBattle = 1;
    }

    /// <summary>Whoever is seen with one owns it; the others keep theirs at home.</summary>
    protected internal override void Outfit(Player member, Companion part)
    {
        var family = member.Keep<PetFamily>();
        var seen = part.Wears.Where(look => look[0] == Looks.Pet).Select(look => look[1]).FirstOrDefault();
        family.Pets.Clear();
        family.InBattle = 0;
        foreach (var row in JsonDB.housePet_baseDBDict.Values)
        {
            if (row._m_id != seen && (part.Id + row._id) % 3 != 0 && !part.Roles.Contains("showcase")) continue;
            var pet = family.Pets[row._id] = Born(row._id);
            (pet.Level, pet.Stars) = (Math.Clamp(member.Level / 8, 1, PetRules.LevelCap), Math.Clamp(member.Level / 12, 1, 7));
            if (row._m_id == seen) family.InBattle = row._id;
        }
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type != Basket) return false;
        World.Get<Boxes>().Offer(thing, [.. JsonDB.housePet_baseDBDict.Values.SelectMany(row => Parse.Piles(row._active_cost))]);
        return true;
    }

    protected internal override void Viewed(Player player, Player viewer)
    {
        var family = player.Keep<PetFamily>();
        var sum = new Traits();
        foreach (var (id, pet) in family.Pets) sum.Add(Total(family, id, pet));
        viewer.Tell(new ResHousePetData
        {
            nUiId = (int)player.Id, nBattlePetId = family.InBattle, nAllCe = PowerOf(family),
            list = [.. family.Pets.Select(pet => new housePetNode { nId = pet.Key, nLevel = pet.Value.Level, nStar = pet.Value.Stars })],
            attr = [.. sum.All.Select(trait => new sAttribute { key = trait.Key, value = trait.Value })],
        });
    }

    [Answer("HousePet", 100)]
    private void Show(Player player)
    {
        var family = player.Keep<PetFamily>();
        player.Tell(new s_c_housePet_base_data { list = [.. family.Pets.Keys.Select(id => Tell(family, id))] });
    }

    [Answer("HousePet", 101)]
    private void Wake(Player player, c_s_housePet_active ask)
    {
        var family = player.Keep<PetFamily>();
        if (JsonDB.Get_housePet_baseDB(ask.id) is not { } row || family.Pets.ContainsKey(ask.id)) return;
        if (!player.Pay(Parse.Piles(row._active_cost))) return;
        family.Pets[ask.id] = Born(ask.id);
        Changed(player, BasePage);
        player.Did(Deed.Reached, Function, family.Pets.Count);
        player.Did(Deed.Reached, BasePage, family.Pets[ask.id].Level);
        player.Tell(new s_c_housePet_active { newInfo = Tell(family, ask.id) });
    }

    [Answer("HousePet", 102)]
    private void Feed(Player player, c_s_housePet_levelup ask)
    {
        if (Find(player, ask.id) is not { } pet) return;
        if (pet.Level >= PetRules.LevelCap)
        {
            player.Refuse("PETS_FULL_GROWN");
            return;
        }
        var foods = Parse.Piles(JsonDB.Get_housePet_levelDB(pet.Level)!._upgrade_cost).ToArray();
        if (ask.useAll != 1) foods = [.. foods.Where(food => food.Item == ask.itemId)];
        if (foods.Length == 0) return;
        // It eats no more than it takes to grow up.
        var missing = Missing(ask.id, pet);
        var (meal, gained) = (new List<Pile>(), 0);
        foreach (var food in foods.Where(_ => missing > gained))
        {
            var eaten = Math.Min((missing - gained + food.Count - 1) / food.Count, player.Count(food.Item));
            if (eaten > 0) meal.Add(new Pile(food.Item, eaten));
            gained += eaten * food.Count;
        }
        if (!player.Pay(meal.Count > 0 ? meal : [new Pile(foods[0].Item, 1)])) return;
        Grow(ask.id, pet, gained);
        Changed(player, BasePage);
        player.Did(Deed.Reached, BasePage, pet.Level);
        player.Tell(new s_c_housePet_levelup { newInfo = Tell(player.Keep<PetFamily>(), ask.id) });
    }

    [Answer("HousePet", 103)]
    private void AddStar(Player player, c_s_housePet_upgrade_star ask)
    {
        if (Find(player, ask.id) is not { } pet) return;
        if (NextStar(ask.id, pet) is not { } next) player.Refuse("PETS_ALL_STARS");
        else if (pet.Level < next._level_limit) player.Refuse("PETS_TOO_YOUNG", next._level_limit);
        else if (player.Pay(Parse.Piles(next._upgrade_cost)))
        {
            pet.Stars = next._star;
            Changed(player, StarPage);
            player.Did(Deed.Reached, StarPage, pet.Stars);
            player.Tell(new s_c_housePet_upgrade_star { newInfo = Tell(player.Keep<PetFamily>(), ask.id) });
        }
    }

    /// <summary>A roll waits until it is kept or discarded, and no other is paid for meanwhile.</summary>
    [Answer("HousePet", 104)]
    private void Refine(Player player, c_s_housePet_refine ask)
    {
        if (!player.Keep<PetFamily>().Pets.TryGetValue(ask.id, out var pet))
        {
            if (ask.optType == AskForRoll) player.Tell(new s_c_housePet_refine { optType = ask.optType, id = ask.id });
            return;
        }
        if (ask.optType == Wash && pet.Roll.Count == 0)
        {
            if (!player.Needs(WashPage)) return;
            if (JsonDB.housePet_refineDBDict.Values.FirstOrDefault(row => row._item_id == ask.itemId) is not { } material) return;
            if (IsWashed(ask.id, pet))
            {
                player.Refuse("PETS_WASHED");
                return;
            }
            if (!player.Pay([new Pile(material._item_id, material._item_num)], buyMissing: ask.autoBuy == 1)) return;
            Roll(ask.id, pet, material._item_id == SpringWater);
            player.Did(Deed.Played, WashPage);
        }
        TellRoll(player, ask.id, pet);
    }

    [Answer("HousePet", 105)]
    private void Decide(Player player, c_s_housePet_refine_save ask)
    {
        if (Find(player, ask.id) is not { Roll.Count: > 0 } pet) return;
        var roll = pet.Roll;
        pet.Roll = [];
        if (ask.tp != Keep)
        {
            TellRoll(player, ask.id, pet);
            return;
        }
        pet.Aptitudes = [.. pet.Aptitudes.Select((value, i) => value + roll.ElementAtOrDefault(i))];
        player.Renew();
        player.Tell(new s_c_housePet_refine_save { newInfo = Tell(player.Keep<PetFamily>(), ask.id) });
    }

    /// <summary>Clients change only the pet that is named, so whoever makes room is named too.</summary>
    [Answer("HousePet", 106)]
    private void Send(Player player, c_s_housePet_battle ask)
    {
        var family = player.Keep<PetFamily>();
        if (Find(player, ask.id) is null || (ask.tp == Battle) == (family.InBattle == ask.id)) return;
        if (family.InBattle != 0) player.Tell(new s_c_housePet_battle { id = family.InBattle, tp = Rest });
        family.InBattle = ask.tp == Battle ? ask.id : 0;
        if (family.InBattle != 0) player.Tell(new s_c_housePet_battle { id = ask.id, tp = Battle });
        player.Renew();
        player.ShowLooks();
    }

    private static Pet? Find(Player player, int id) => player.Keep<PetFamily>().Pets.GetValueOrDefault(id);

    private static Pet Born(int id)
    {
        var row = JsonDB.Get_housePet_baseDB(id)!;
        var aptitudes = PetRules.Groups(row._qualification).Select(entry => (int)entry[AptitudeAtFirst]);
        return new() { Stars = row._init_star, Aptitudes = [.. aptitudes] };
    }

    private static housePet_starDB? NextStar(int id, Pet pet) =>
        PetRules.StarRow(id, pet.Stars) is { _next_star: > 0 } row ? JsonDB.Get_housePet_starDB(row._next_star) : null;

    private static List<Qqualification> Aptitudes(int id, IEnumerable<int> values) =>
    [
        .. PetRules.Groups(JsonDB.Get_housePet_baseDB(id)!._qualification).Zip(
            values, (entry, value) => new Qqualification { attrId = (int)entry[0], value = value }),
    ];

    private static bool IsWashed(int id, Pet pet) => PetRules.IsWashed(PetRules.StarRow(id, pet.Stars), Aptitudes(id, pet.Aptitudes));

    private static Dictionary<int, long> Total(PetFamily family, int id, Pet pet)
    {
        var row = JsonDB.Get_housePet_baseDB(id)!;
        var partner = family.Pets.GetValueOrDefault(row._fate_id)?.Stars ?? 0;
        return PetRules.Total(row, pet.Level, pet.Stars, Aptitudes(id, pet.Aptitudes), partner, row._attr);
    }

    private static long PowerOf(PetFamily family) => family.Pets.Sum(pet => new Traits(Total(family, pet.Key, pet.Value)).Power);

    private static HousePetInfo Tell(PetFamily family, int id)
    {
        var pet = family.Pets[id];
        return new()
        {
            id = id, star = pet.Stars, level = pet.Level, exp = pet.Experience, battle = family.InBattle == id ? Battle : 0,
            tab = Aptitudes(id, pet.Aptitudes),
        };
    }

    private static void TellRoll(Player player, int id, Pet pet) =>
        player.Tell(new s_c_housePet_refine { optType = AskForRoll, id = id, tab = Aptitudes(id, pet.Roll) });

    private static int Need(int id, int level) =>
        PetRules.Experience(JsonDB.Get_housePet_levelDB(level)!, JsonDB.Get_housePet_baseDB(id)!._quality);

    private static int Missing(int id, Pet pet) =>
        Enumerable.Range(pet.Level, PetRules.LevelCap - pet.Level).Sum(level => Need(id, level)) - pet.Experience;

    private static void Grow(int id, Pet pet, int experience)
    {
        pet.Experience += experience;
        while (pet.Level < PetRules.LevelCap && pet.Experience >= Need(id, pet.Level)) pet.Experience -= Need(id, pet.Level++);
        if (pet.Level >= PetRules.LevelCap) pet.Experience = 0;
    }

    /// <summary>Something changes whenever something can, and more often for the better.</summary>
    private void Roll(int id, Pet pet, bool fine)
    {
        var caps = PetRules.StarRow(id, pet.Stars)!._qua_max_limit;
        var least = Born(id).Aptitudes;
        var (worst, best) = fine ? (0, 8) : (-3, 6);
        do
        {
            pet.Roll = [.. pet.Aptitudes.Select((value, i) =>
                Math.Clamp(value + World.Chance.Next(worst, best + 1), least[i], Math.Max(value, caps[i]._value)) - value)];
        }
        while (pet.Roll.All(change => change == 0));
    }

    private static void Changed(Player player, int page)
    {
        player.Renew();
        player.Did(Deed.Played, page);
    }

    public sealed class PetFamily
    {
        public SortedDictionary<int, Pet> Pets { get; set; } = [];

        /// <summary>0 while all rest.</summary>
        public int InBattle { get; set; }
    }

    public sealed class Pet
    {
        public int Stars { get; set; }

        public int Level { get; set; } = 1;

        public int Experience { get; set; }

        /// <summary>In the order of its row.</summary>
        public List<int> Aptitudes { get; set; } = [];

        /// <summary>What the last wash would change; empty when nothing waits.</summary>
        public List<int> Roll { get; set; } = [];
    }
}
