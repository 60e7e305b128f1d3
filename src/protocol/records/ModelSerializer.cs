namespace Lantern;

/// <summary>Turns records into bytes and back, and gives every record type a key by which scripts can reach it.</summary>
public sealed class ModelSerializer
{
    [ThreadStatic] private static ProtoWriter? _writer;
    [ThreadStatic] private static ProtoReader? _reader;

    public static byte[] ToBytes(ProtoRecord record)
    {
        // Not shared while in use: a script that stands in for a member may send another record meanwhile.
        var writer = _writer ?? new ProtoWriter();
        _writer = null;
        writer.Clear();
        record.Write(writer);
        var bytes = writer.Written.ToArray();
        _writer = writer;
        return bytes;
    }

    /// <summary>No bytes at all are a record with nothing set.</summary>
    public static T FromBytes<T>(ArraySegment<byte> bytes) where T : ProtoRecord, new()
    {
        var reader = _reader ?? new ProtoReader(bytes);
        _reader = null;
        reader.Open(bytes);
        var record = new T();
        record.Read(reader);
        _reader = reader;
        return record;
    }

    public static void Write(ProtoRecord record, ProtoWriter writer) => record.Write(writer);

    public static T Read<T>(T? record, ProtoReader reader) where T : ProtoRecord, new()
    {
        record ??= new T();
        record.Read(reader);
        return record;
    }

    /// <summary>The key of a record or enumeration type, -1 for any other type.</summary>
    public int GetKeyImpl(Type type) =>
        type.Assembly == typeof(ModelSerializer).Assembly && Keys.ByName.TryGetValue(type.FullName!, out var key) ? key : -1;

    /// <summary>Writes a value of the type that has this key; an unknown key writes nothing.</summary>
    public void Serialize(int key, object? value, ProtoWriter writer)
    {
        if (TypeOf(key) is not { } type) return;
        if (value is not null && !type.IsInstanceOfType(value)) throw Mistaken(value, type);
        if (type.IsEnum) writer.Int32(1 << 3, Member(type, (int)value!));
        else ((ProtoRecord)value!).Write(writer);
    }

    /// <summary>Reads into the given value, or into a new one; an unknown key reads nothing and gives null.</summary>
    public object? Deserialize(int key, object? value, ProtoReader reader)
    {
        if (TypeOf(key) is not { } type) return null;
        // Of an enumeration only the number in the bytes counts; what is given may be any other member or number.
        var fits = value is null || (type.IsEnum ? value is Enum or int : type.IsInstanceOfType(value));
        if (!fits) throw Mistaken(value!, type);
        if (type.IsEnum) return Enum.ToObject(type, Member(type, reader.Int32()));
        var record = (ProtoRecord)(value ?? Activator.CreateInstance(type)!);
        record.Read(reader);
        return record;
    }

    private static InvalidCastException Mistaken(object value, Type type) => new($"{value.GetType().FullName} is no {type.FullName}.");

    private static int Member(Type type, int number)
    {
        if (Enum.IsDefined(type, number)) return number;
        throw new ArgumentOutOfRangeException(nameof(number), $"{number} is no member of {type.FullName}.");
    }

    private static Type? TypeOf(int key) =>
        (uint)key < (uint)RecordNames.All.Length ? typeof(ModelSerializer).Assembly.GetType(RecordNames.All[key]) : null;

    /// <summary>Built when a key is first asked for; the session itself never does.</summary>
    private static class Keys
    {
        public static readonly Dictionary<string, int> ByName =
            RecordNames.All.Index().ToDictionary(record => record.Item, record => record.Index);
    }
}
