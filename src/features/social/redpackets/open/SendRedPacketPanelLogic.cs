using System.Globalization;
using Lantern;
using RedPacket;

namespace LogicLibrary;

/// <summary>Red packets that players send to their guild or nation, and those that the game hands out.</summary>
public sealed partial class SendRedPacketPanelLogic : ModelBase
{
    public const string systemName = "red_packet";

    /// <summary>Packets of the guild, the nation, and of a gathering such as a wedding.</summary>
    public const int redPacketType_1 = 1, redPacketType_2 = 5, redPacketType_3 = 3;

    public const string debugLogTitle = "红包系统==";

    // Events: a list of packets, a packet that is grabbed, lists that are out of date, a packet whose time is up, free sends.
    public const string ListCame = "RedPacketRecordShow", Grabbed = "ChatPanel_ChangeRedPacketState", Refresh = "GetRefresh";
    public const string Expired = "DeleteRefresh", FreeSendsCame = "RefreshFreeMoneyNum";

    private const int ListOfKind = 100, Send = 102, Grab = 103, Record = 104, Thank = 106, FreeSends = 107;
    private const int AllMembers = 101;

    public Dictionary<int, player_red_packetDB> allPlayerRedPacketDb = [];
    public Dictionary<int, player_red_packetDB> bangPaiRedPacketDb = [];
    public Dictionary<int, player_red_packetDB> countryRedPacketDb = [];

    /// <summary>Every packet that this client has grabbed or found empty. The value is always 1.</summary>
    public Dictionary<int, int> allRobRedPacketIds = [];

    /// <summary>Above all others, so that it lies over the page from which it was opened.</summary>
    public static void Open(string panel, object? param = null) => UIManager.GetInstance().Open(panel, param, 1000);

    /// <param name="msgId">The request.</param>
    /// <param name="param1">A number, or a map with what the request needs.</param>
    /// <param name="param2">For callers that hand over two; never read.</param>
    public void SendMsg(int msgId, object? param1 = null, object? param2 = null)
    {
        switch (msgId)
        {
            case ListOfKind when Number(param1) is { } kind:
                ToServer.red_packet.RedPacketsOfKind(kind.ToString(CultureInfo.InvariantCulture));
                break;
            case Send:
                var packet = new Msg_C2S_RedPacket_Notify_Add
                {
                    nPacketType = Number(param1, "RedPacketType") ?? 0, nTotalMoney = Number(param1, "TotalMoney") ?? 0,
                    nCount = Number(param1, "Count") ?? 0, strContent = Text(param1, "Content"),
                    nCfgId = Number(param1, "redPacketId") ?? 0,
                };
                MyDebugLog($"send {packet.nCfgId} of kind {packet.nPacketType}: {packet.nTotalMoney} in {packet.nCount}");
                ToServer.red_packet.SendRedPacket(packet);
                break;
            case Grab when Number(param1) is { } id:
                MyDebugLog($"grab {id}");
                ToServer.red_packet.GrabRedPacket(new() { nPacketID = id });
                break;
            case Record:
                MyDebugLog($"record of {Text(param1, "RedPacketID")}");
                ToServer.red_packet.WhoGrabbedRedPacket(new() { nPacketID = Number(param1, "RedPacketID") ?? 0 });
                break;
            case Thank when Number(param1, "RedPacketID") is { } id:
                MyDebugLog($"thank for {id}");
                Global.Alert("RedPacketThanks_SendTip", true);
                ToServer.red_packet.ThankSender(new()
                {
                    sSendRoleId = Text(param1, "SendRoleID"), nPacketID = id, sWordsOfThanks = Text(param1, "WordsOfThanks"),
                });
                break;
            case FreeSends:
                ToServer.red_packet.FreeRedPacketsLeft();
                break;
        }
    }

    public void RedPacket_Answer_List(Msg_S2C_RedPacket_Answer_List list) => MsgDispatch.SendMsg(ListCame, list);

    public void RedPacket_Answer_Get(Msg_S2C_RedPacket_Answer_Get result)
    {
        allRobRedPacketIds[result.nPacketID] = 1;
        MsgDispatch.SendMsg(Grabbed, result.nPacketID);
        if (result.nMoney < 1)
        {
            MsgDispatch.SendMsg(Refresh, null);
            Global.Alert("RedpacketNoHave_Tip", true);
            return;
        }
        Open("robredpacketgetpanel", result);
    }

    public void RedPacket_Notify_History(Msg_S2C_RedPacket_Answer_History record) => Open("robredpacketrecordpanel", record);

    public void RedPacket_SendResult(Msg_S2C_RedPacket_Add_Result result)
    {
        if (!result.bSuccess) return;
        Global.Alert("SendRedPacket_SuccessTip", true);
        // The list below may be open.
        MsgDispatch.SendMsg(Refresh, null);
    }

    /// <summary>The thanks were confirmed when they left.</summary>
    public void RedPacket_ThankResult(Msg_S2C_RedPacket_Notify_ThankResult result) => MyDebugLog($"thanked: {result.nResult}");

    public void BackData_SendRedPacketPanel(Msg_S2C_RedPacket_SendPanel free) => MsgDispatch.SendMsg(FreeSendsCame, free);

    public void InitSaveExcelDb()
    {
        foreach (var row in JsonDB.player_red_packetDBDict.Values)
        {
            allPlayerRedPacketDb.TryAdd(row._id, row);
            if (row._type == redPacketType_1) bangPaiRedPacketDb.TryAdd(row._id, row);
            if (row._type == redPacketType_2) countryRedPacketDb.TryAdd(row._id, row);
        }
    }

    public player_red_packetDB? GetPlayerRedPacketDb(int redPacketId)
    {
        FillOnce();
        return allPlayerRedPacketDb.GetValueOrDefault(redPacketId);
    }

    public red_packetDB? GetRed_PacketDB(int redPacketId) => JsonDB.Get_red_packetDB(redPacketId);

    /// <summary>What can be sent to the guild, or for any other kind to the nation.</summary>
    public List<player_red_packetDB> GetCurPlayerRedPacketDb(int curType)
    {
        FillOnce();
        return [.. (curType == redPacketType_1 ? bangPaiRedPacketDb : countryRedPacketDb).Values];
    }

    public int GetPlayerRedPacketType(player_red_packetDB row)
    {
        FillOnce();
        return countryRedPacketDb.ContainsKey(row._id) ? redPacketType_2 : redPacketType_1;
    }

    /// <summary>The words on a packet's card in the chat.</summary>
    public string GetChatRedPacketName(int redPacketId, int redPacketType) =>
        (IsSentByPlayers(redPacketType) ? GetPlayerRedPacketDb(redPacketId)?._content : GetRed_PacketDB(redPacketId)?._name) ?? "";

    /// <summary>As a link has them. Scripts name packets of a gathering by the other table here.</summary>
    public string GetChatRedPacketName(string redPacketId, string redPacketType)
    {
        if (Number(redPacketId) is not { } id || Number(redPacketType) is not { } type) return "";
        return type == redPacketType_3 ? GetRed_PacketDB(id)?._name ?? "" : GetChatRedPacketName(id, type);
    }

    public void RequestGuildNumberData()
    {
        if (OwnGuild is { mRealMembers: null }) AskWhoIsOnline();
    }

    public static void AskWhoIsOnline()
    {
        if (OwnGuild is { } guild) My.Session.ListGuildMember(guild.mName, AllMembers);
    }

    /// <summary>Members who are in the world; 0 while they are not known.</summary>
    public long GetGuildLineNumberNum() => OwnGuild?.mRealMembers?.Values.Count(member => member.online > 0) ?? 0;

    /// <summary>What can be grabbed first, what is empty last; among equals, what stays longest comes first.</summary>
    public List<RedPacketMainInfoData> SortRedPacketList(List<RedPacketMainInfoData> list)
    {
        foreach (var entry in list)
        {
            entry.redPacketTime = entry.redPacketMainInfo.nTime;
            entry.getState = entry.redPacketMainInfo switch { { bGet: true } => 2, { nRemainCount: < 1 } => 3, _ => 1 };
        }
        list.Sort((one, other) => (one.getState, -one.redPacketTime).CompareTo((other.getState, -other.redPacketTime)));
        return list;
    }

    public void MyDebugLog(string content) => LoggerHelper.Debug(debugLogTitle + content);

    public void MyDebugError(string content) => LoggerHelper.Error(debugLogTitle + content);

    public static bool IsSentByPlayers(int kind) => kind is redPacketType_1 or redPacketType_2 or redPacketType_3;

    private static InterGuild? OwnGuild => My.Session.mGuildList.GetValueOrDefault(My.Character.mGuildName);

    private void FillOnce()
    {
        if (allPlayerRedPacketDb.Count == 0) InitSaveExcelDb();
    }

    private static string Text(object? map, string key) => $"{(map as System.Collections.IDictionary)?[key]}";

    private static int? Number(object? map, string key) => Number(Text(map, key));

    private static int? Number(object? value) =>
        int.TryParse($"{value}", NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
}

/// <summary>A packet of the list while that is sorted.</summary>
public sealed class RedPacketMainInfoData
{
    public required sRedPacketMainInfo redPacketMainInfo;

    /// <summary>1 can be grabbed, 2 is grabbed already, 3 is empty.</summary>
    public int getState;

    public int redPacketTime;
}
