/*
 * Gives C# access to the entries of a Lua table. GetEntry and SetEntry go through small compiled
 * Lua functions, so metamethods run and their errors come back as ScriptError. GetOwnEntry and
 * EntriesOf work on the stack directly and see just what the table itself holds.
 */
namespace Lantern;

/// <summary>Reading and writing Lua tables from C#; what a table inherits counts.</summary>
public sealed partial class LuaEnvironment
{
    private ScriptFunction? getEntry;
    private ScriptFunction? setEntry;

    internal object? GetEntry(ScriptTable table, object key)
    {
        // The first ones are asked for while the bridge is still being built.
        getEntry ??= (ScriptFunction)Run("return function(t, k) return t[k] end", "get")[0]!;
        return getEntry.Call(table, key).FirstOrDefault();
    }

    internal object? GetOwnEntry(ScriptTable table, string key)
    {
        Push(table);
        Push(key);
        lua.RawGet(-2);
        var value = Take();
        lua.Pop(1);
        return value;
    }

    internal void SetEntry(ScriptTable table, object key, object? value)
    {
        setEntry ??= (ScriptFunction)Run("return function(t, k, v) t[k] = v end", "set")[0]!;
        setEntry.Call(table, key, value);
    }

    internal List<KeyValuePair<object, object?>> EntriesOf(ScriptTable table)
    {
        var entries = new List<KeyValuePair<object, object?>>();
        var top = lua.GetTop();
        Push(table);
        lua.PushNil();
        // Next needs the previous key on the stack, so only the value is popped. The result is a
        // copy, apart from the table.
        while (lua.Next(top + 1))
        {
            entries.Add(new(Read(lua, -2)!, Read(lua, -1)));
            lua.Pop(1);
        }
        lua.SetTop(top);
        return entries;
    }
}
