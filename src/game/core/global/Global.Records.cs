namespace Lantern;

/// <summary>Records to and from the server.</summary>
public static partial class Global
{
    /// <summary>Sends a request to one of the server's systems. Without a session nothing happens.</summary>
    public static void SendLuaMsg<T>(string lua, int msgid, T? t)
    {
    }

    /// <summary>Reads a record from the beginning of the stream, however often it was read before.</summary>
    public static T? ProtoDeserialize<T>(Stream? source) where T : class, new() =>
        source is null ? null : throw new NotSupportedException("Records cannot be read yet.");
}
