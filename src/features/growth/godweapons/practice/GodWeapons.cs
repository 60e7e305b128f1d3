using GodWeapon;

namespace Lantern.Practice;

/// <summary>Raises all that a divine weapon gives, in hundredths of a percent.</summary>
public interface IWeaponBonus
{
    int WeaponBonus(Player player, int weapon);
}

/// <summary>Divine weapons are fed until they wake, then strengthened; the slots that open on the way can be refined.</summary>
public sealed class GodWeapons : Service
{
    private const int Page = 221701, Whole = 10000;

    /// <summary>
    /// The red point of the weapons alone; that of the page also stands for the symbols, as the main screen's button has its number.
    /// </summary>
    private const int Point = 2217;

    public override int Function => Page;

    public static bool IsAwake(Player player, int weapon) => player.Keep<Armoury>().Of(weapon).Level > 0;

    protected internal override void AddTraits(Player player, Traits traits)
    {
        foreach (var id in JsonDB.godWeapon_baseDBDict.Keys.Where(id => IsAwake(player, id)))
        {
            var weapon = player.Keep<Armoury>().Of(id);
            var refined = weapon.Picks.Select((pick, slot) => WeaponRules.Options(WeaponRules.Slot(id, slot + 1)!)[pick - 1]);
            var own = new Traits();
            foreach (var (trait, amount) in WeaponRules.Own(id, weapon.Level).Concat(refined)) own.Add(trait, amount);
            var bonus = Bonus(player, id);
            foreach (var (trait, amount) in own.All) traits.Add(trait, amount + amount * bonus / Whole);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Point] = JsonDB.godWeapon_baseDBDict.Keys.Count(id => StepOf(player, id) is { } row
            ? row._next_lv > 0 && player.Has(Parse.Piles(row._cost_item))
            : Food(id).Any(food => player.Count(food.Item) > 0));

    protected internal override void Furnish(Player player)
    {
        var armoury = player.Keep<Armoury>();
        (armoury.Of(1).Level, armoury.Of(1).Picks) = (34, [2, 4]);
        armoury.Of(2).Experience = JsonDB.Get_godWeapon_baseDB(2)!._unlock_exp / 2;
    }

    private static IEnumerable<Pile> Food(int id) => Parse.Piles(JsonDB.Get_godWeapon_baseDB(id)!._unlock_cost);

    /// <summary>None while the weapon sleeps.</summary>
    private static godWeapon_strengthenDB? StepOf(Player player, int id) => WeaponRules.Step(id, player.Keep<Armoury>().Of(id).Level);

    private int Bonus(Player player, int id) => World.Services.OfType<IWeaponBonus>()
        .Where(service => ((Service)service).Serves(player))
        .Sum(service => service.WeaponBonus(player, id));

    private GodWeaponInfo Info(Player player, int id)
    {
        var weapon = player.Keep<Armoury>().Of(id);
        return new()
        {
            id = id,
            lockState = weapon.Level > 0,
            exp = weapon.Experience,
            strengthenLv = weapon.Level,
            hostAttrAdd = Bonus(player, id),
            refineList = [.. weapon.Picks.Select((pick, slot) => new RefineInfo { refineIndex = slot + 1, selectIndex = pick })],
        };
    }

    /// <summary>Slots that a weapon has grown up to begin with their first option.</summary>
    private static void OpenSlots(int id, Armoury.Weapon weapon)
    {
        while (WeaponRules.Slot(id, weapon.Picks.Count + 1) is { } slot && weapon.Level >= slot._need_strengthen_lv) weapon.Picks.Add(1);
    }

    [Answer("GodWeapon", 100)]
    private void List(Player player) =>
        player.Tell(new s_c_godWeapon_base_data { list = [.. JsonDB.godWeapon_baseDBDict.Keys.Select(id => Info(player, id))] });

    [Answer("GodWeapon", 101)]
    private void Feed(Player player, c_s_godWeapon_unlock ask)
    {
        if (JsonDB.Get_godWeapon_baseDB(ask.id) is not { } row || IsAwake(player, ask.id)) return;
        var food = Food(ask.id).FirstOrDefault(food => food.Item == ask.itemList.FirstOrDefault()?.itemId);
        if (food.Count < 1 || !player.Pay([food with { Count = 1 }], ask.autoBuy)) return;
        var weapon = player.Keep<Armoury>().Of(ask.id);
        weapon.Experience = Math.Min(weapon.Experience + food.Count, row._unlock_exp);
        if (weapon.Experience == row._unlock_exp)
        {
            weapon.Level = 1;
            OpenSlots(ask.id, weapon);
            player.Renew();
            player.Did(Deed.Reached, Function, JsonDB.godWeapon_baseDBDict.Keys.Count(id => IsAwake(player, id)));
        }
        player.Tell(new s_c_godWeapon_unlock { newInfo = Info(player, ask.id) });
    }

    /// <summary>Clients celebrate every new state, so a blow that fails is answered without one.</summary>
    [Answer("GodWeapon", 102)]
    private void Strengthen(Player player, c_s_godWeapon_strengthen ask)
    {
        if (JsonDB.Get_godWeapon_baseDB(ask.id) is null || StepOf(player, ask.id) is not { _next_lv: > 0 } row) return;
        if (WeaponRules.Step(ask.id, row._next_lv) is not { } next || !player.Pay(Parse.Piles(row._cost_item), ask.autoBuy)) return;
        if (!World.Happens(next._prob / 100.0))
        {
            player.Refuse("ARMOURY_FAILED");
            player.Tell(new s_c_godWeapon_strengthen());
            return;
        }
        var weapon = player.Keep<Armoury>().Of(ask.id);
        weapon.Level = row._next_lv;
        OpenSlots(ask.id, weapon);
        player.Renew();
        player.Did(Deed.Played, Function);
        player.Tell(new s_c_godWeapon_strengthen { newInfo = Info(player, ask.id) });
    }

    [Answer("GodWeapon", 103)]
    private void Refine(Player player, c_s_godWeapon_refine ask)
    {
        if (WeaponRules.Slot(ask.id, ask.refineIndex) is not { } slot) return;
        var picks = player.Keep<Armoury>().Of(ask.id).Picks;
        if (ask.refineIndex > picks.Count)
        {
            player.Refuse("ARMOURY_SLOT_CLOSED", slot._need_strengthen_lv);
            return;
        }
        if (!player.Pay(Parse.Piles(slot._cost_item), ask.autoBuy)) return;
        // Always another one: it was paid for.
        var (at, options) = (ask.refineIndex - 1, WeaponRules.Options(slot).Length);
        picks[at] = (picks[at] + World.Chance.Next(options - 1)) % options + 1;
        player.Renew();
        player.Tell(new s_c_godWeapon_refine { newInfo = Info(player, ask.id) });
    }

    public sealed class Armoury
    {
        public Dictionary<int, Weapon> Weapons { get; set; } = [];

        public Weapon Of(int id) => Weapons.TryGetValue(id, out var weapon) ? weapon : Weapons[id] = new();

        public sealed class Weapon
        {
            /// <summary>What it was fed while it slept.</summary>
            public int Experience { get; set; }

            /// <summary>0 while it sleeps.</summary>
            public int Level { get; set; }

            /// <summary>The option of each open slot, from 1.</summary>
            public List<int> Picks { get; set; } = [];
        }
    }
}
