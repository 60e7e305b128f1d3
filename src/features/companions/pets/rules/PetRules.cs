using System.Globalization;
using HousePet;

namespace Lantern;

/// <summary>What the rows of the house pets add up to, for their panels and for the server.</summary>
internal static class PetRules
{
    /// <summary>Fate bonuses and growths are parts of this.</summary>
    public const double Whole = 10000;

    private const int StarsInAKey = 1000;
    private const int Growth = 3;

    public static int LevelCap => JsonDB.housePet_levelDBDict.Count;

    public static int StarKey(int pet, int stars) => pet * StarsInAKey + stars;

    public static housePet_starDB? StarRow(int pet, int stars) => JsonDB.Get_housePet_starDB(StarKey(pet, stars));

    /// <summary>From that level to the next, for a pet of that quality.</summary>
    public static int Experience(housePet_levelDB level, int quality) =>
        Groups(level._upgrade_exp).ElementAtOrDefault(quality - 1) is [_, var need, ..] ? (int)need : 0;

    /// <summary>What its partner adds with so many stars, in ten-thousandths.</summary>
    public static int Fate(housePet_baseDB pet, int partnerStars)
    {
        var steps = Groups(pet._fate_star_attr);
        return steps.ElementAtOrDefault(Math.Min(partnerStars, steps.Length) - 1) is [_, var ratio, ..] ? (int)ratio : 0;
    }

    public static bool IsWashed(housePet_starDB? row, IReadOnlyList<Qqualification> aptitudes) =>
        row is not null && aptitudes.Index().All(one => one.Item.value >= row._qua_max_limit.ElementAtOrDefault(one.Index)._value);

    /// <summary>Everything that a pet gives its master, by attribute. Its talent comes on top while it is in battle.</summary>
    /// <param name="partnerStars">0 while the partner is not there.</param>
    /// <param name="fated">The attributes that the partner raises.</param>
    public static Dictionary<int, long> Total(
        housePet_baseDB pet, int level, int stars, IEnumerable<Qqualification> aptitudes, int partnerStars, string fated)
    {
        var sum = new Dictionary<int, long>();
        Add(pet._attr);
        var growths = Groups(pet._qualification);
        foreach (var aptitude in aptitudes)
        {
            if (Array.Find(growths, entry => entry[0] == aptitude.attrId) is not { Length: > Growth } growth) continue;
            var grown = growth[Growth] / Whole * aptitude.value * (level - 1);
            if (grown > 0) sum[aptitude.attrId] = sum.GetValueOrDefault(aptitude.attrId) + (long)Math.Round(grown);
        }
        Add(JsonDB.Get_housePet_levelDB(level)?._attr ?? "");
        if (partnerStars > 0) Add(fated, Fate(pet, partnerStars) / Whole);
        Add(StarRow(pet._id, stars)?._attr ?? "");
        return sum;

        void Add(string list, double factor = 1)
        {
            foreach (var (type, amount) in CellPair.WholeOf(list))
            {
                var value = (long)Math.Round(amount * factor);
                if (value > 0 || sum.ContainsKey(type)) sum[type] = sum.GetValueOrDefault(type) + value;
            }
        }
    }

    /// <summary>Numbers of a cell: entries parted by bars, their fields by semicolons.</summary>
    public static double[][] Groups(string cell) => cell.Length == 0 ? [] : Array.ConvertAll(cell.Split('|'), entry =>
        Array.ConvertAll(entry.Split(';'), field => double.TryParse(field, CultureInfo.InvariantCulture, out var number) ? number : 0));
}
