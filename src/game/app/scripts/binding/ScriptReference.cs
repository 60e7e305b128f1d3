using System.Collections;

namespace Lantern;

/// <summary>Holds a value that lives in Lua, until nobody holds this.</summary>
public class ScriptReference
{
    internal ScriptReference(LuaEnvironment home, int number)
    {
        Home = home;
        Number = number;
    }

    ~ScriptReference() => Home.Drop(Number);

    internal LuaEnvironment Home { get; }

    internal int Number { get; }
}

public sealed class ScriptFunction : ScriptReference
{
    private readonly Dictionary<Type, Delegate> delegates = [];

    internal ScriptFunction(LuaEnvironment home, int number) : base(home, number) { }

    /// <summary>Throws <see cref="ScriptError"/> when the script fails.</summary>
    public object?[] Call(params object?[] arguments) => Home.Call(this, arguments);

    /// <summary>Always the same one for a type, so that a listener can be taken off again.</summary>
    internal Delegate As(Type type)
    {
        if (delegates.TryGetValue(type, out var made)) return made;
        return delegates[type] = ScriptDelegates.Make(type, this);
    }
}

/// <summary>A Lua table; to the client's own code it looks like any other map.</summary>
public sealed class ScriptTable : ScriptReference, IDictionary
{
    internal ScriptTable(LuaEnvironment home, int number) : base(home, number) { }

    public object? this[object key]
    {
        get => Home.GetEntry(this, key);
        set => Home.SetEntry(this, key, value);
    }

    public ScriptFunction? Function(string name) => this[name] as ScriptFunction;

    /// <summary>Without what the table inherits.</summary>
    public object? Own(string name) => Home.GetOwnEntry(this, name);

    public IEnumerable<KeyValuePair<object, object?>> Entries => Home.EntriesOf(this);

    public int Count => Entries.Count();

    public ICollection Keys => Entries.Select(entry => entry.Key).ToList();

    public ICollection Values => Entries.Select(entry => entry.Value).ToList();

    public bool Contains(object key) => this[key] is not null;

    public void Add(object key, object? value) => this[key] = value;

    public void Remove(object key) => this[key] = null;

    public void Clear()
    {
        foreach (var key in Keys) Remove(key);
    }

    bool IDictionary.IsFixedSize => false;

    bool IDictionary.IsReadOnly => false;

    bool ICollection.IsSynchronized => false;

    object ICollection.SyncRoot => this;

    void ICollection.CopyTo(Array array, int index) =>
        ((ICollection)Entries.Select(entry => new DictionaryEntry(entry.Key, entry.Value)).ToArray()).CopyTo(array, index);

    IDictionaryEnumerator IDictionary.GetEnumerator() =>
        Entries.ToDictionary(entry => entry.Key, entry => entry.Value).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => ((IDictionary)this).GetEnumerator();
}
