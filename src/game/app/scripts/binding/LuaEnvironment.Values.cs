using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using KeraLua;

namespace Lantern;

/// <summary>Values on their way between Lua and C#. Numbers arrive as <c>long</c> or <c>double</c>.</summary>
public sealed partial class LuaEnvironment
{
    private static readonly UTF8Encoding Strict = new(false, throwOnInvalidBytes: true);

    // Objects are known to Lua by their place in this list, each by one value, so that it can compare them and use them as keys.
    private readonly List<object?> objects = [null];
    private readonly Stack<int> freePlaces = new();
    private readonly Dictionary<object, int> places = new(ReferenceEqualityComparer.Instance);
    private int objectCache;
    private int objectKind;

    private void Push(object? value) => Push(lua, value);

    private void Push(Lua to, object? value)
    {
        switch (value)
        {
            case null: to.PushNil(); break;
            case bool flag: to.PushBoolean(flag); break;
            case string text: to.PushBuffer(Encoding.UTF8.GetBytes(text)); break;
            case byte[] bytes: to.PushBuffer(bytes); break;
            case long or int or uint or short or ushort or byte or sbyte: to.PushInteger(Convert.ToInt64(value)); break;
            // Ids beyond the signed range keep their bits.
            case ulong big: to.PushInteger(unchecked((long)big)); break;
            case float or double or decimal: to.PushNumber(Convert.ToDouble(value)); break;
            case Enum constant: to.PushInteger(Convert.ToInt64(constant)); break;
            case char letter: to.PushBuffer(Encoding.UTF8.GetBytes(letter.ToString())); break;
            case ScriptReference reference: to.RawGetInteger(LuaRegistry.Index, reference.Number); break;
            // A function that went out as a delegate comes home as itself.
            case Delegate made when ScriptDelegates.FunctionOf(made) is { } function: Push(to, function); break;
            default: PushObject(to, value); break;
        }
    }

    private void PushObject(Lua to, object thing)
    {
        to.RawGetInteger(LuaRegistry.Index, objectCache);
        if (places.TryGetValue(thing, out var place))
        {
            if (to.RawGetInteger(-1, place) == LuaType.UserData)
            {
                to.Remove(-2);
                return;
            }
            to.Pop(1);
        }
        else
        {
            place = freePlaces.TryPop(out var free) ? free : objects.Count;
            if (place == objects.Count) objects.Add(thing);
            else objects[place] = thing;
            places[thing] = place;
        }
        Marshal.WriteInt32(to.NewUserData(sizeof(int)), place);
        to.RawGetInteger(LuaRegistry.Index, objectKind);
        to.SetMetaTable(-2);
        to.PushCopy(-1);
        to.RawSetInteger(-3, place);
        to.Remove(-2);
    }

    private object? Read(Lua from, int at)
    {
        switch (from.Type(at))
        {
            case LuaType.Boolean: return from.ToBoolean(at);
            case LuaType.Number: return from.IsInteger(at) ? (object)from.ToInteger(at) : from.ToNumber(at);
            case LuaType.String: return TextOrBytes(from.ToBuffer(at, false));
            case LuaType.UserData: return ObjectAt(from, at);
            case LuaType.Table: return Reference(from, at, number => new ScriptTable(this, number));
            case LuaType.Function: return Reference(from, at, number => new ScriptFunction(this, number));
            case LuaType.Thread: return Reference(from, at, number => new ScriptReference(this, number));
            default: return null;
        }
    }

    /// <summary>Lua has one kind for both.</summary>
    private static object TextOrBytes(byte[]? bytes)
    {
        try
        {
            return Strict.GetString(bytes ?? []);
        }
        catch (DecoderFallbackException)
        {
            return bytes!;
        }
    }

    private object? ObjectAt(Lua from, int at)
    {
        if (!from.GetMetaTable(at)) return null;
        from.RawGetInteger(LuaRegistry.Index, objectKind);
        var ours = from.RawEqual(-1, -2);
        from.Pop(2);
        return ours ? objects[Marshal.ReadInt32(from.ToUserData(at))] : null;
    }

    /// <summary>One C# object for one table or function, as long as somebody holds it: listeners are found again by it.</summary>
    private ScriptReference Reference(Lua from, int at, Func<int, ScriptReference> make)
    {
        at = from.AbsIndex(at);
        from.RawGetInteger(LuaRegistry.Index, referenceNumbers);
        from.PushCopy(at);
        if (from.RawGet(-2) == LuaType.Number)
        {
            var known = (int)from.ToInteger(-1);
            // A number that was freed may be somebody else's by now.
            from.RawGetInteger(LuaRegistry.Index, known);
            var same = from.RawEqual(-1, at);
            from.Pop(1);
            if (same && references.TryGetValue(known, out var weak) && weak.TryGetTarget(out var living))
            {
                from.Pop(2);
                return living;
            }
        }
        from.Pop(1);
        from.PushCopy(at);
        var number = from.Ref(LuaRegistry.Index);
        from.PushCopy(at);
        from.PushInteger(number);
        from.RawSet(-3);
        from.Pop(1);
        var made = make(number);
        references[number] = new WeakReference<ScriptReference>(made);
        return made;
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private void Forget(Lua from)
    {
        var place = Marshal.ReadInt32(from.ToUserData(1));
        from.RawGetInteger(LuaRegistry.Index, objectCache);
        // The object may have gone out again under a new value since this one died.
        if (from.RawGetInteger(-1, place) != LuaType.Nil || objects[place] is not { } thing) return;
        places.Remove(thing);
        objects[place] = null;
        freePlaces.Push(place);
    }
}
