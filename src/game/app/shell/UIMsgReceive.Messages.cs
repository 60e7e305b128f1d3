using System.Text;

namespace Lantern;

/// <summary>Records of the server that belong to no single feature, by window and talk.</summary>
public sealed partial class UIMsgReceive
{
    private const int AuctionWindow = 86;

    private readonly Dictionary<(int Window, int Talk), Action<Stream>> records = [];

    public void CommonLuaMsg(object? param)
    {
        if (records.Count == 0) ListRecords();
        var key = (Window: BusParam.Get<int>(param, "windowid"), Talk: BusParam.Get<int>(param, "talkid"));
        if (BusParam.Get(param, "msg") is not Stream bytes) return;
        try
        {
            if (records.TryGetValue(key, out var take)) take(bytes);
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"{key.Window} {key.Talk} {error.Message}    StackTrace:{error.StackTrace}");
        }
        if (key.Window == AuctionWindow) MsgDispatch.SendMsg("AuctionLogic_CommonLuaMsg", param, true);
    }

    private static string TextOf(Stream bytes)
    {
        bytes.Position = 0;
        using var reader = new StreamReader(bytes, Encoding.ASCII, leaveOpen: true);
        return reader.ReadToEnd();
    }

    private void On<T>(int window, int talk, Action<T> take) where T : ProtoRecord, new() =>
        records[(window, talk)] = bytes => take(Global.ProtoDeserialize<T>(bytes)!);

    private void ListRecords()
    {
        ListResults();
        ListIcons();
        ListOffers();
        ListPlayers();
        ListAuction();
        records[(998, 2)] = bytes => AnswerFlight(LocalMsgType.FLY_BEFORE_CHECK_RESULT, TextOf(bytes));
        records[(998, 3)] = bytes =>
        {
            var answer = TextOf(bytes);
            LoggerHelper.Debug("传送地图名称==结果==" + answer);
            AnswerFlight(LocalMsgType.FLY_AFTER_CHECK_RESULT, answer);
        };
        records[(998, 4)] = _ => JumpToLink();
    }
}
