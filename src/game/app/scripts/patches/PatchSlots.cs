using System.Reflection;

namespace Lantern;

/// <summary>
/// The slots that the build puts in front of the client's methods (tools/patchslots). A method names its place in the table
/// in its own first instructions, so nothing else has to keep count.
/// </summary>
internal static class PatchSlots
{
    private const byte LoadStaticField = 0x7E;
    private const byte LoadNumber = 0x20;

    /// <summary>False where the build left the slots out, as it does in the inner loop.</summary>
    public static bool Has(MethodBase method) => TableOf(method) is { } table && PlaceOf(method, table) is not null;

    public static Func<object?, object?[], object?>? Read(MethodBase method) => Find(method, out var place)[place];

    public static void Fill(MethodBase method, Func<object?, object?[], object?>? patch) => Find(method, out var place)[place] = patch;

    private static Func<object?, object?[], object?>?[] Find(MethodBase method, out int place)
    {
        var table = TableOf(method);
        place = table is null ? -1 : PlaceOf(method, table) ?? -1;
        if (place < 0) throw new ScriptError($"{method.DeclaringType?.Name}.{method.Name} can't be replaced");
        return (Func<object?, object?[], object?>?[])table!.GetValue(null)!;
    }

    private static FieldInfo? TableOf(MethodBase method) => method.Module.Assembly.GetType("<PatchSlots>")?.GetField("Table");

    private static int? PlaceOf(MethodBase method, FieldInfo table)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var i = 0; i + 10 <= code.Length; i++)
        {
            if (code[i] == LoadStaticField && code[i + 5] == LoadNumber
                && BitConverter.ToInt32(code, i + 1) == table.MetadataToken)
            {
                return BitConverter.ToInt32(code, i + 6);
            }
        }
        return null;
    }
}
