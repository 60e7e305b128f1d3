/*
 * Translates between a Lua table and the protobuf wire format, led by a definition that was
 * registered at run time. Write and Read walk the fields and hand single values to their private
 * namesakes, which choose the encoding by type number. A nested record is another ScriptRecord
 * over a table of its own, so both directions recurse.
 */
namespace Lantern;

/// <summary>A record whose fields lie in a Lua table.</summary>
internal sealed class ScriptRecord(ScriptRecords all, RecordKind kind, ScriptTable values) : ProtoRecord
{
    private const int Varint = 0, Long = 1, Sized = 2, Short = 5;

    public ScriptTable Values => values;

    public override void Write(ProtoWriter writer)
    {
        // Sorting by number makes the output independent of the order in which the definition
        // lists its fields.
        foreach (var field in kind.ByNumber.Values.OrderBy(field => field.Number))
        {
            if (values[field.Name] is not { } value) continue;
            // A list ends at its first nil: with entries at 1, 2 and 4, two items are written,
            // each under its own tag.
            if (!field.Repeated) Write(writer, field, value);
            else for (long i = 1; ((ScriptTable)value)[i] is { } item; i++) Write(writer, field, item);
        }
    }

    public override void Read(ProtoReader reader)
    {
        while (reader.NextField() is var number and > 0)
        {
            if (!kind.ByNumber.TryGetValue(number, out var field))
            {
                // Skipping an unknown field brings the reader to the next one, so data from a
                // newer definition can still be read.
                reader.Skip();
                continue;
            }
            if (!field.Repeated)
            {
                values[field.Name] = Read(reader, field);
                continue;
            }
            // Items of one list may be spread over several occurrences of the field, so a later
            // one continues the table. A list without items leaves no table at all.
            if (values[field.Name] is not ScriptTable list) values[field.Name] = list = values.Home.NewPlainTable();
            var next = (long)list.Count;
            // A sized field holds one item per occurrence; for the other types a single occurrence
            // may yield a run of several.
            if (WireOf(field.Type) == Sized) list[next + 1] = Read(reader, field);
            else for (var run = reader.Run(WireOf(field.Type)); reader.InRun(ref run);) list[++next] = Read(reader, field);
        }
    }

    private static int WireOf(int type) => type switch
    {
        1 or 6 or 16 => Long,
        2 or 7 or 15 => Short,
        9 or 11 or 12 => Sized,
        _ => Varint,
    };

    private void Write(ProtoWriter writer, RecordField field, object value)
    {
        // Field number and wire type share the tag: field 3 of type 9 gives 3 << 3 | 2 = 26.
        var tag = field.Number << 3 | WireOf(field.Type);
        switch (field.Type)
        {
            case 1: writer.Double(tag, To<double>(value)); break;
            case 2: writer.Float(tag, To<float>(value)); break;
            case 6 or 16: writer.Double(tag, BitConverter.Int64BitsToDouble(To<long>(value))); break;
            // The bits are carried over, not the numeric value. Cutting to 32 bits lets 4294967295
            // go out as the same four bytes as -1; on reading, type 7 gives the former and type 15
            // the latter.
            case 7 or 15: writer.Float(tag, BitConverter.Int32BitsToSingle(unchecked((int)To<long>(value)))); break;
            case 8: writer.Bool(tag, To<bool>(value)); break;
            case 9: writer.Text(tag, To<string>(value)); break;
            case 11: writer.Record(tag, new ScriptRecord(all, all.Kind(field.Kind), To<ScriptTable>(value))); break;
            case 12: writer.Bytes(tag, To<byte[]>(value)); break;
            // Zigzag keeps small negative numbers short: -3 becomes -6 ^ -1 = 5, and 2 becomes 4.
            case 17 or 18: writer.Int64(tag, To<long>(value) << 1 ^ To<long>(value) >> 63); break;
            default: writer.Int64(tag, To<long>(value)); break;
        }
    }

    private object? Read(ProtoReader reader, RecordField field)
    {
        switch (field.Type)
        {
            case 1: return reader.Double();
            case 2: return reader.Float();
            case 6 or 16: return BitConverter.DoubleToInt64Bits(reader.Double());
            case 7: return (long)BitConverter.SingleToUInt32Bits(reader.Float());
            case 15: return (long)BitConverter.SingleToInt32Bits(reader.Float());
            case 8: return reader.Bool();
            case 9: return reader.Text();
            case 11:
                // Enter narrows the reader to the nested record, which is what ends the inner
                // loop; Leave needs the returned value to restore the outer range.
                var outer = reader.Enter();
                var inner = new ScriptRecord(all, all.Kind(field.Kind), values.Home.NewPlainTable());
                inner.Read(reader);
                reader.Leave(outer);
                return inner.Values;
            case 12: return reader.Bytes();
            case 17 or 18:
                var folded = reader.UInt64();
                // Undoes the zigzag: 5 gives 2 ^ -1 = -3.
                return (long)(folded >> 1) ^ -(long)(folded & 1);
            default: return reader.Int64();
        }
    }

    private static T To<T>(object value) => (T)ScriptValue.Fit(value, typeof(T))!;
}
