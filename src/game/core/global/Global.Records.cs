namespace Lantern;

/// <summary>Records to and from the server.</summary>
public static partial class Global
{
    /// <summary>
    /// Sends a request to one of the server's systems: a record, or a text; none is the empty text. Without a session it goes nowhere.
    /// </summary>
    public static void SendLuaMsg<T>(string lua, int msgid, T? t)
    {
        var bytes = ToBytes(t);
        mInterClient.OrNull()?.ByteLuaMsg(lua, msgid, bytes);
    }

    public static MemoryStream ProtoSerialize<T>(T t)
    {
        var stream = new MemoryStream();
        stream.Write(ToBytes(t));
        return stream;
    }

    /// <summary>Reads a record from the beginning of the stream, however often it was read before.</summary>
    public static T? ProtoDeserialize<T>(Stream? source) where T : ProtoRecord, new()
    {
        if (source is null) return null;
        source.Position = 0;
        if (source is MemoryStream memory && memory.TryGetBuffer(out var bytes)) source.Seek(0, SeekOrigin.End);
        else
        {
            bytes = new byte[source.Length];
            source.ReadExactly(bytes);
        }
        return ModelSerializer.FromBytes<T>(bytes);
    }

    private static byte[] ToBytes(object? value)
    {
        if (value is ProtoRecord record) return ModelSerializer.ToBytes(record);
        if (value is not (null or string)) throw new InvalidOperationException($"{value.GetType()} is no record.");
        // A text travels as the first field of a record that has no other.
        const int FirstText = 1 << 3 | 2;
        var writer = new ProtoWriter();
        writer.Text(FirstText, value as string ?? "");
        return writer.Written.ToArray();
    }
}
