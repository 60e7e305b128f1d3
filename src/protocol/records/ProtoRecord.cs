using System.Buffers;
using System.ComponentModel;

namespace Lantern;

/// <summary>Fields of numbers that a record does not declare, as the bytes they came in; they are written back.</summary>
public sealed class ExtensionData
{
    private readonly ArrayBufferWriter<byte> _bytes = new();

    public ReadOnlySpan<byte> Bytes => _bytes.WrittenSpan;

    internal void Add(ReadOnlySpan<byte> field) => _bytes.Write(field);
}

/// <summary>
/// A record of the schema files. Its generated class reads and writes the fields directly; there is no description to look up.
/// </summary>
public abstract class ProtoRecord
{
    private ExtensionData? _extensionObject;

    public abstract void Write(ProtoWriter writer);

    /// <summary>Reads fields into this record up to the end of the current message: lists grow, nested records merge.</summary>
    public abstract void Read(ProtoReader reader);

    public virtual ExtensionData? GetExtensionObject(bool createIfMissing) =>
        createIfMissing ? _extensionObject ??= new ExtensionData() : _extensionObject;

    protected void WriteUnknown(ProtoWriter writer)
    {
        if (GetExtensionObject(false) is { } unknown) writer.Raw(unknown.Bytes);
    }

    protected void ReadUnknown(ProtoReader reader)
    {
        var field = reader.SkipField();
        GetExtensionObject(true)?.Add(field);
    }

    /// <summary>The number of an enumeration member; the members count from 0 without gaps.</summary>
    protected static int Member(int number, int last, string name) =>
        (uint)number <= (uint)last ? number : throw new InvalidEnumArgumentException($"{number} is no member of {name}.");
}
