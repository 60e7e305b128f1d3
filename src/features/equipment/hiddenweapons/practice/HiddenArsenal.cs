using HiddenWeapon;

namespace Lantern.Practice;

// What a weapon is made of, and what it gives.
public sealed partial class HiddenWeapons
{
    private static int Grades(int quality) =>
        Math.Max(1, HiddenWeaponRules.Common!._quality_max_level.FirstOrDefault(most => most._key == quality)._value);

    private int Draw(DBVector2[] weights)
    {
        var left = World.Chance.Next(weights.Sum(weight => weight._value));
        return weights.First(weight => (left -= weight._value) < 0)._key;
    }

    /// <summary>The better quality and grade, the higher the part of its range that a value comes from.</summary>
    private List<HiddenPower> RollPowers(int weapon, int quality, int grade)
    {
        var grades = HiddenWeaponRules.Common!._quality_max_level;
        var steps = grades.Sum(most => most._value);
        var step = grades.Where(most => most._key < quality).Sum(most => most._value) + grade - 1;
        var powers = new List<HiddenPower>();
        var slots = JsonDB.hiddenWeapon_superAttrDBDict.Values.Where(slot => HiddenWeaponRules.Slot(weapon, slot._pos) == slot);
        foreach (var slot in slots.OrderBy(slot => slot._pos))
        {
            var choice = slot._rand_attr.ToArray();
            World.Chance.Shuffle(choice);
            foreach (var range in choice.Take(Draw(slot._rand_num)))
            {
                var value = range._value_y + (range._value_z - range._value_y) * (step + World.Chance.NextDouble()) / steps;
                powers.Add(new() { Slot = slot._pos, Attribute = range._value_x, Value = (int)Math.Round(value) });
            }
        }
        return powers;
    }

    private static void AddTo(Traits traits, int id, HiddenArm weapon)
    {
        foreach (var (type, value) in HiddenWeaponRules.Values(Row(id), weapon.Quality, weapon.Level) ?? []) traits.Add(type, value);
        foreach (var (type, value) in LevelList.At(weapon.Quenched, Row(id)._quenching_attr)) traits.Add(type, value);
        foreach (var power in weapon.Powers.Where(power => weapon.Level >= HiddenWeaponRules.Slot(id, power.Slot)?._active_level))
        {
            traits.Add(power.Attribute, power.Value);
        }
    }

    private Traits Totals(Player player)
    {
        var totals = new Traits();
        AddTraits(player, totals);
        return totals;
    }

    private static HiddenWeaponInfo Tell(int id, HiddenArm weapon)
    {
        var values = new Traits();
        AddTo(values, id, weapon);
        return new()
        {
            nId = id, nQuality = weapon.Quality, nQualityLv = weapon.Grade, nLevel = weapon.Level, nCe = values.Power,
            nSuitType = weapon.Force, nSuitLv = weapon.Quenched, nSuitExp = weapon.Experience,
            superAttrNode = [.. weapon.Powers.GroupBy(power => power.Slot).Select(Tell)],
        };
    }

    private static superAttr Tell(IGrouping<int, HiddenPower> slot) => new()
    {
        nPos = slot.Key, attrNode = [.. slot.Select(power => new sAttribute { key = power.Attribute, value = power.Value })],
    };

    public sealed class HiddenArsenal
    {
        public SortedDictionary<int, HiddenArm> Owned { get; set; } = [];
    }

    /// <summary>What recasting rolls.</summary>
    public class HiddenCast
    {
        public int Quality { get; set; } = 1;

        public int Grade { get; set; } = 1;

        public List<HiddenPower> Powers { get; set; } = [];
    }

    public sealed class HiddenArm : HiddenCast
    {
        public int Level { get; set; }

        /// <summary>Its set; 0 for none.</summary>
        public int Force { get; set; }

        /// <summary>The set that it could join; 0 for none.</summary>
        public int Offered { get; set; }

        public int Quenched { get; set; }

        public int Experience { get; set; }

        /// <summary>Waits to be taken.</summary>
        public HiddenCast? Recast { get; set; }

        public HiddenArm With(HiddenCast cast) => new()
        {
            Quality = cast.Quality, Grade = cast.Grade, Powers = cast.Powers,
            Level = Level, Force = Force, Quenched = Quenched, Experience = Experience,
        };
    }

    public sealed class HiddenPower
    {
        public int Slot { get; set; }

        public int Attribute { get; set; }

        public int Value { get; set; }
    }
}
