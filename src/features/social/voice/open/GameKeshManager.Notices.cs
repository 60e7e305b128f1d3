namespace Lantern;

// What the provider tells by itself. Only texts reach the rest of the game.
public sealed partial class GameKeshManager
{
    public void OnRecvMessage(RoomMessage message)
    {
        if (message is RoomBytes bytes) Tell($"OnRecvMessage {Convert.ToBase64String(bytes.Content)} {message.Sender} {message.Receiver}");
        else Tell($"OnRecvMessage {message}");
        if (message is RoomText) MsgDispatch.SendMsg(LocalMsgType.RECV_PR_MESSAGE, message);
    }

    public void OnKickOff() => Tell(nameof(OnKickOff));

    public void OnSendMessageStatus(ulong request, int code) => Succeeds($"OnSendMessageStatus {request}", code);

    public void OnStartSendAudioMessage(ulong request, int code, string text, string path, int seconds) =>
        Succeeds($"OnStartSendAudioMessage {request} {path} {seconds} s", code);

    public void OnJoinRoom(int code, string room) => Succeeds("OnJoinRoom " + room, code);

    public void OnLeaveRoom(int code, string room) => Succeeds("OnLeaveRoom " + room, code);

    public void OnLeaveAllRooms(int code) => Succeeds(nameof(OnLeaveAllRooms), code);

    public void OnDownload(int code, ulong request, string path) => Succeeds($"OnDownload {request} {path}", code);

    public void OnPlayCompletion(int code, string path) => Succeeds("OnPlayCompletion " + path, code);

    public void OnGetMicrophoneStatus(int status) => Tell($"OnGetMicrophoneStatus {status}");

    public void OnStartReconnect() => Tell(nameof(OnStartReconnect));

    public void OnRecvReconnectResult(int result) => Tell($"OnRecvReconnectResult {result}");

    // For providers that tell more than the game needs.

    public void OnQueryHistoryMessage() { }

    public void OnQueryRoomHistoryMessageFromServer() { }

    public void OnRecvNewMessage() { }

    public void OnTranslateTextComplete() { }

    public void OnGetForbiddenSpeakInfo() { }

    public void OnAccusationResultNotify() { }

    public void OnGetRecognizeSpeechText() { }

    public void OnBlockUser() { }

    public void OnUnBlockAllUser() { }

    public void OnGetBlockUsers() { }

    public void OnRecordVolumeChange() { }

    public void OnUserJoinChatRoom() { }

    public void OnUserLeaveChatRoom() { }

    public void OnGetRoomMemberCount() { }
}
