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
    /// <summary>Counts for the lowest and the highest attack alike.</summary>
    Attack = 32,
    MostLife = 10000,
    MostMana = 10001,
}

/// <summary>Sums of traits; what was never given is 0.</summary>
public sealed class Traits
{
    private readonly SortedDictionary<int, long> values = [];

    public Traits(params IEnumerable<KeyValuePair<int, long>> values) => Add(values);

    public long this[Trait trait]
    {
        get => values.GetValueOrDefault((int)trait);
        set => values[(int)trait] = value;
    }

    public IEnumerable<KeyValuePair<int, long>> All => values;

    /// <summary>The combat power that these are worth: each by its rate in the table.</summary>
    public long Power => (long)values.Sum(trait => trait.Value * (double)(JsonDB.Get_character_attributeDB(trait.Key)?._rate ?? 0));

    public void Add(int trait, long amount) => values[trait] = values.GetValueOrDefault(trait) + amount;

    public void Add(IEnumerable<KeyValuePair<int, long>> amounts)
    {
        foreach (var (trait, amount) in amounts) Add(trait, amount);
    }

    /// <summary>A row's pairs of attribute and amount, or so many percent of them.</summary>
    public void Add(IEnumerable<DBVectorL2> pairs, int percent = 100)
    {
        foreach (var pair in pairs) Add(pair._key, pair._value * percent / 100);
    }

    public void Add(IEnumerable<DBVector2> pairs, int percent = 100) =>
        Add(pairs.Select(pair => new DBVectorL2(pair._key, pair._value)), percent);

    /// <summary>Pairs in a text: <c>1;40|2;3</c>.</summary>
    public void Add(string pairs, int percent = 100) =>
        Add(Parse.Groups(pairs).Where(pair => pair is [> 0, _, ..]).Select(pair => new DBVectorL2(pair[0], pair[1])), percent);

    public void Add(IEnumerable<Buff> buffs)
    {
        foreach (var buff in buffs)
        {
            if (buff.Does is { Trait: { } trait } does) this[trait] += (long)does.Points * buff.Strength;
        }
    }
}
