namespace Lantern;

/// <summary>For views that need one record of the server and have no logic of their own for it.</summary>
public static class RecordListening
{
    /// <summary>Hears the records of a window and talk until the component is destroyed.</summary>
    public static IDisposable ListenRecord<T>(this Component owner, int window, int talk, Action<T> action) where T : ProtoRecord, new() =>
        owner.Listen<object?>(InterMsg.InterProtocol.cResCommonLuaMsg, param =>
        {
            if (BusParam.Get<int>(param, "windowid") != window || BusParam.Get<int>(param, "talkid") != talk) return;
            if (Global.ProtoDeserialize<T>(BusParam.Get(param, "msg") as Stream) is { } record) action(record);
        });
}
