namespace Lantern.Practice;

/// <summary>What a fighter is good at, by the numbers of the table <c>character_attribute</c>.</summary>
public enum Trait
{
    /// <summary>Learns more from everything; no trait of the table.</summary>
    Learning = 0,
    Life = 1,
    AttackLow = 2,
    AttackHigh = 3,
    Armour = 4,
    Ward = 5,
    Accuracy = 6,
    Dodge = 7,
    CriticalChance = 8,
    CriticalResistance = 9,
    CriticalDamage = 10,
    CriticalProtection = 11,
    TakenLess = 12,
    Piercing = 13,
    WalkingSpeed = 14,
    AttackSpeed = 15,
    DealtMore = 30,
    MostLife = 10000,
    MostMana = 10001,
}

/// <summary>Sums of traits; what was never given is 0.</summary>
public sealed class Traits
{
    private readonly SortedDictionary<int, long> values = [];

    public long this[Trait trait]
    {
        get => values.GetValueOrDefault((int)trait);
        set => values[(int)trait] = value;
    }

    public IEnumerable<KeyValuePair<int, long>> All => values;

    public void Add(IEnumerable<DBVectorL2> pairs)
    {
        foreach (var pair in pairs) values[pair._key] = values.GetValueOrDefault(pair._key) + pair._value;
    }

    public void Add(IEnumerable<Buff> buffs)
    {
        foreach (var buff in buffs)
        {
            if (buff.Does is { Trait: { } trait } does) this[trait] += (long)does.Points * buff.Strength;
        }
    }
}
