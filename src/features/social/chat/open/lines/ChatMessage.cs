using System.Numerics;

namespace Lantern;

/// <summary>Takes in all that is said, keeps it in the histories, and shows the last lines on the main screen.</summary>
public partial class ChatMessage : Component, ChatEventHandler
{
    public const string PanelName = "chatpanel";
    public const string NameLink = "event:local_name_";

    /// <summary>Carries every new <see cref="ChatItemParam"/>.</summary>
    public const string NewEntry = "ChatPanel_SendMsg";

    public const int MAXCHATMESSAGE = 5;

    /// <summary>Seconds that a list rests for each line that it has set: in a flood, most lines go by without being set at all.</summary>
    public const float RestForALine = 0.02f;

    private const int MostHeight = 126, Margins = 18;

    /// <summary>The texts of the main screen's lines and their channels, newest last.</summary>
    public readonly List<string> AllRecieveMessage = [];
    public readonly List<int> AllMessageType = [];

    /// <summary>Where the line stands that was tapped last.</summary>
    public Vector3 ShowItemPos;

    /// <summary>They are set when the frame ends.</summary>
    private readonly Queue<ChatText.InitDataParam> pending = [];
    private double restsUntil;

    public static void OpenPrivatePanel(object? param) => SystemOpenUtil.OpenPanel(Functions.Whispers, param);

    public static void AddQitaMsg(int type, string msg) =>
        MsgDispatch.SendMsg(LocalMsgType.CHAT_GET_MSG_FROM_SERVER, new Dictionary<string, object> { ["type"] = type, ["msg"] = msg });

    public void ChatClick() => UIManager.OpenPanel(PanelName);

    public void HadleLink(string? link, ChatText sender)
    {
        ShowItemPos = sender.Node.Position;
        if (link is not null) XmlDataParse.mInstance.OrNull()?.GotoTheTarget(link);
    }

    public SpriteAtlas? GetFaceAtlas() => LabelEmoticons.Atlas;

    public void AddChat(ChatItemParam entry, string text)
    {
        if (AllRecieveMessage.Count > ChatChannel.MostLines)
        {
            AllRecieveMessage.RemoveAt(0);
            AllMessageType.RemoveAt(0);
        }
        AllRecieveMessage.Add(text);
        AllMessageType.Add(entry.type);
        AddQitaMsg(entry.type, text);
        if (pending.Count == MAXCHATMESSAGE) pending.Dequeue();
        pending.Enqueue(new(entry, this, entry.type, text, entry.isRight));
    }

    /// <summary>The character has left: nothing that he read or wrote is for the next one.</summary>
    public void Clear()
    {
        AllRecieveMessage.Clear();
        AllMessageType.Clear();
        ClearChatText();
        OnMapLeave();
        ClearTipsLabel();
        if (Global.uiMsgReceive.OrNull() is { } shell) (shell.mChatInputContent, shell.mSelectItem, shell.mSelectSlave) = ("", null, null);
    }

    public void ClearChatText()
    {
        pending.Clear();
        foreach (var line in ChatTextList) line.Node.SetActive(false);
        ground_spr.Node.SetActive(false);
    }

    protected override void OnCreate()
    {
        ListenToChannels();
        BeginTips();
        ListenForVoices();
        this.Listen<int>(LocalMsgType.Mouse_Click, OnMouseEvent);
    }

    /// <summary>All lines come to life now, so that nothing is added to the screen while the chat fills.</summary>
    protected override void OnFirstFrame()
    {
        foreach (var line in ChatTextList.Where(line => !line.Node.ActiveSelf))
        {
            line.Node.SetActive(true);
            line.Node.SetActive(false);
        }
    }

    protected override void OnLateUpdate()
    {
        WatchForName();
        if (pending.Count == 0 || Clock.RealNow < restsUntil) return;
        restsUntil = Clock.RealNow + pending.Count * RestForALine;
        while (pending.TryDequeue(out var next)) AddChatMessage(next);
        var newest = ChatTextList[^1];
        newest.Node.LocalPosition = Vector3.Zero;
        for (var i = ChatTextList.Count - 2; i >= 0; i--) ChatTextList[i].AttachChatTextTop(ChatTextList[i + 1]);
        var top = ChatTextList.Find(line => line.Node.ActiveSelf)!;
        ground_spr.Node.SetActive(true);
        ground_spr.Height = Math.Min(MostHeight, (int)top.Node.LocalPosition.Y + top.RealHeight() + Margins);
    }

    /// <summary>The oldest line becomes the newest.</summary>
    private void AddChatMessage(ChatText.InitDataParam next)
    {
        var line = ChatTextList[0];
        ChatTextList.RemoveAt(0);
        ChatTextList.Add(line);
        line.Node.SetActive(true);
        line.init(next.param, this, next.type, next.text, next.right);
    }
}
