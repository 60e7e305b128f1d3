namespace Lantern.Practice;

/// <summary>A character as it is kept from run to run.</summary>
public sealed class Role
{
    public long Id { get; set; }

    public string Account { get; set; } = "";

    /// <summary>Where he was made; 0 for the first server.</summary>
    public int Server { get; set; }

    public string Name { get; set; } = "";

    public int Job { get; set; }

    /// <summary>200 a man, 201 a woman.</summary>
    public int Gender { get; set; }

    public int Nation { get; set; }

    /// <summary>Seconds since 1970.</summary>
    public uint Created { get; set; }

    public int Level { get; set; } = 1;

    /// <summary>Who changes it calls <c>Renew</c> and <see cref="Bags.TellSizes"/>: cells open with it.</summary>
    public int VipLevel { get; set; }

    /// <summary>Until this second somebody without a rank is VIP on trial.</summary>
    public long VipTrialEnds { get; set; }

    /// <summary>A robe that he wears for a while over his own; 0 without one.</summary>
    public int LentCloth { get; set; }

    public long Experience { get; set; }

    public long Life { get; set; }

    public long Mana { get; set; }

    public string Map { get; set; } = "";

    /// <summary>Which copy of the map, where there are several.</summary>
    public int Line { get; set; } = 1;

    public float X { get; set; }

    public float Y { get; set; }

    public int Direction { get; set; }

    /// <summary>Combat power when it was last seen, for the list of characters.</summary>
    public long Power { get; set; }

    public int AttackMode { get; set; } = 101;

    /// <summary>What he has chosen himself. Battles and caves put him into modes of theirs.</summary>
    public int OwnMode { get; set; } = 101;

    public Dictionary<int, int> Money { get; set; } = [];

    /// <summary>Everything it has, by position: from 0 the bag, from 1000 the depot, below 0 what it wears; side bags from 2000.</summary>
    public SortedList<int, Item> Items { get; set; } = [];

    public SortedDictionary<int, LearntSkill> Skills { get; set; } = [];

    public SortedDictionary<int, Quest> Quests { get; set; } = [];

    /// <summary>Numbers that the client stores here and reads back at the next login.</summary>
    public int[] Settings { get; set; } = [];

    /// <summary>What each feature keeps of its own, by the name of its record.</summary>
    public Kept Kept { get; set; } = new();

    /// <summary>The reader refuses null for a property, but not inside a collection.</summary>
    internal bool IsWhole => !Items.ContainsValue(null!) && !Skills.ContainsValue(null!) && !Quests.ContainsValue(null!);

    /// <summary>The same object as <see cref="Player.Keep{T}"/>, also while the character is away.</summary>
    public T Keep<T>() where T : class, new() => Kept.Get<T>();
}

public sealed class LearntSkill
{
    public int Level { get; set; } = 1;

    /// <summary>Its place on the wheel from 1 on; 0: none.</summary>
    public int Slot { get; set; }
}

/// <summary>How far a quest has come. The story's state is its step.</summary>
public sealed class Quest
{
    public int State { get; set; }

    public int Count { get; set; }

    /// <summary>What its kind marks on it: 0 for nothing.</summary>
    public int Mark { get; set; }

    /// <summary>Its place among the quests of the day, from 1 on; 0 where they have none.</summary>
    public int Ring { get; set; }
}
