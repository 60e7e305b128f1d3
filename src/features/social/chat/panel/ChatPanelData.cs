using System.Collections;
using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>The chat's panel: its tabs and the rows of one of them. What is said and sent is <see cref="ChatPanelLogic"/>'s.</summary>
public sealed partial class ChatPanelData : CustomBehavior
{
    public const string chatPanelClose = "ChatPanelClose";

    /// <summary>Asks for the last row.</summary>
    public const string autoMoveDown = "AutoMoveDown";

    private const int MostRows = 36, MostCounted = 999;
    private const int HeaderHeight = 40, ListHeight = 568;

    /// <summary>Share of the way to the last row that the list glides in a second.</summary>
    private const float Glide = 20;

    /// <summary>In a long session the rows would sink to where a float no longer holds a pixel.</summary>
    private const float Far = 50_000;

    /// <summary>Following: new rows come into view. Else they are counted.</summary>
    public bool mOpenSlide = true;

    /// <summary>A row came in below what can be seen while the list was locked.</summary>
    public bool resetIs;
    public int newMsgNum;
    public bool startAutoMove;

    /// <summary>Oldest first; the last ones wait hidden for lines to come.</summary>
    private readonly List<ChatItemData> rows = [];

    /// <summary>Rows are set when the frame ends.</summary>
    private readonly Queue<ChatItemParam> pending = [];

    private int used;
    private float mNowItemPositionY;
    private bool jumpToEnd;
    private double restsUntil;
    private ChatItemData? mNowPlaySoundChatItem;

    public IEnumerable<ChatItemData> ShownRows => rows.Take(used);

    public ChatPanelLogic? Logic => GetTypeObj() as ChatPanelLogic;

    public override void Init(object? param)
    {
        if (Logic is null) LoadLogic(nameof(ChatPanelLogic));
        if (Logic is { } own) own.QXUIInit(this, param);
        else TellScripts(param as IDictionary);
    }

    /// <summary>A fresh list of the last lines of a history, following.</summary>
    public void CreateChatItems(List<ChatItemParam> history, bool header)
    {
        mTitleParent.SetActive(header);
        ResetChatList(header ? ListHeight - HeaderHeight : ListHeight);
        foreach (var entry in history.TakeLast(MostRows)) pending.Enqueue(entry);
        Follow(true);
    }

    /// <summary>Empties the list; the header takes from its height.</summary>
    public void ResetChatList(int height)
    {
        mMsgItemListNew.DisableSpring();
        mMsgItemListNew.Node.LocalPosition = Vector3.Zero;
        mMsgItemListNew.Panel.ClipOffset = Vector2.Zero;
        mMsgItemListNew.Panel.BaseClipRegion = mMsgItemListNew.Panel.BaseClipRegion with { W = height };
        parentTf.QXSetY((height - ListHeight) / 2f);
        foreach (var row in rows) row.Node.SetActive(false);
        (used, mNowItemPositionY, jumpToEnd, resetIs) = (0, height / 2f, true, false);
        restsUntil = 0;
        pending.Clear();
    }

    public void AddMsgToList(ChatItemParam entry)
    {
        if (pending.Count == MostRows) pending.Dequeue();
        pending.Enqueue(entry);
        if (mOpenSlide) return;
        mMsgNum.Text = Global.GetTip("CHAT_NEW_LINES", Math.Min(++newMsgNum, MostCounted));
        badge_go.SetActive(true);
    }

    public void Slide_Button() => Follow(!mOpenSlide);

    public void Follow(bool follow)
    {
        mOpenSlide = follow;
        SliderButton_Label.Text = Global.GetTip(follow ? "C_P_L_10588" : "C_P_L_10587");
        SliderIcon.SpriteName = follow ? "switch-on" : "switch-off";
        badge_go.SetActive(false);
        (startAutoMove, resetIs, newMsgNum) = (follow && (resetIs || startAutoMove), false, 0);
    }

    public void DragEnd()
    {
        if (resetIs) Follow(true);
    }

    public void ChangeButtonEffet(int index)
    {
        for (var i = 0; i < Button_Effect.Count; i++) Button_Effect[i].SetActive(i == index);
    }

    public void OpenInputType() => ShowInput(true);

    /// <summary>This tab takes no lines, and says so.</summary>
    public void CloseInputType() => ShowInput(false);

    public void ChangeInputType()
    {
        if (Global.ChatYuYinIsOpen()) ShowKeyboard(!mKeyBoardType.ActiveSelf);
        else Global.Alert("Function_OpenTip", true);
    }

    public void ShowKeyboard(bool keyboard)
    {
        mKeyBoardType.SetActive(keyboard);
        mYuYinType.SetActive(!keyboard);
        mIconType.SpriteName = keyboard ? "btn_yuyin" : "btn_wenzi";
    }

    /// <summary>A locked list remembers that there is more below.</summary>
    public void ChatListScrollViewAutoMoveDown() => (startAutoMove, resetIs) = (mOpenSlide, resetIs || !mOpenSlide);

    public void SetNowPlayingSoundChat(ChatItemData row)
    {
        if (mNowPlaySoundChatItem != row) mNowPlaySoundChatItem.OrNull()?.StopPlaySound();
        mNowPlaySoundChatItem = row;
    }

    public void ChangeRedPacketState(int id) => ShownRows.FirstOrDefault(row => row.redPacketId == id).OrNull()?.ChangeRedPacketState();

    public void ClickLabaBtn() => UIManager.OpenPanel(ChatHornPanelData.panelName);

    public void ClickForbidBtn() => UIManager.GetInstance().Open(ChatSelectData.panelName, null, 1000);

    protected override void OnCreate()
    {
        this.Listen<ChatItemData>("ChatPanel_SetNowPlayingSoundChat", SetNowPlayingSoundChat);
        this.Listen<int>("ChatPanel_ChangeRedPacketState", ChangeRedPacketState);
        this.Listen(autoMoveDown, ChatListScrollViewAutoMoveDown);
        mMsgItemListNew.DragFinished = DragEnd;
    }

    protected override void OnDestroy() => Logic?.OnDestroy();

    protected override void OnLateUpdate()
    {
        if (pending.Count > 0 && Clock.RealNow >= restsUntil) PlaceRows();
        if (startAutoMove) ChatListScrollViewAutoMoveAnim();
    }

    /// <summary>A logic of scripts hears of its view, and of all that the panel was opened with.</summary>
    private void TellScripts(IDictionary? given)
    {
        var opening = new Dictionary<string, object?>();
        foreach (DictionaryEntry entry in given ?? opening) opening[$"{entry.Key}"] = entry.Value;
        opening["data"] = this;
        MsgDispatch.SendMsg("ChatPanel_QXUIInit", opening);
    }

    private void ShowInput(bool open)
    {
        mDownPanel.SetActive(open);
        mNoSpeak.SetActive(!open);
    }

    private void PlaceRows()
    {
        restsUntil = jumpToEnd ? 0 : Clock.RealNow + pending.Count * ChatMessage.RestForALine;
        while (pending.TryDequeue(out var entry)) CreateMsgItem(entry);
        var view = mMsgItemListNew.Panel.Area;
        var top = rows[0].Node.LocalPosition.Y;
        // The rows that were in view may be gone.
        if (view.Top > top) mMsgItemListNew.MoveRelative(new Vector2(0, view.Top - top));
        if (mOpenSlide) startAutoMove = true;
        else resetIs |= mNowItemPositionY < view.Bottom;
        if (top < -Far) MoveAllUp(-top);
    }

    private void CreateMsgItem(ChatItemParam entry)
    {
        var row = NextRow();
        row.GetData(this, entry);
        row.Node.LocalPosition = new Vector3(0, mNowItemPositionY, 0);
        mNowItemPositionY -= row.Height;
    }

    private void MoveAllUp(float by)
    {
        foreach (var row in rows) row.Node.LocalPosition += new Vector3(0, by, 0);
        mNowItemPositionY += by;
        mMsgItemListNew.MoveRelative(new Vector2(0, -by));
    }

    /// <summary>A full list gives its oldest row.</summary>
    private ChatItemData NextRow()
    {
        if (used == MostRows)
        {
            rows.Add(rows[0]);
            rows.RemoveAt(0);
            return rows[^1];
        }
        if (used == rows.Count) rows.Add(mMsgItem.Copy(mMsgItemListNew.Node).Get<ChatItemData>()!);
        rows[used].Node.SetActive(true);
        return rows[used++];
    }

    private void ChatListScrollViewAutoMoveAnim()
    {
        var way = Math.Max(0, mMsgItemListNew.Panel.Area.Bottom - mNowItemPositionY);
        startAutoMove = way > 1 && !jumpToEnd;
        mMsgItemListNew.DisableSpring();
        mMsgItemListNew.MoveRelative(new Vector2(0, startAutoMove ? way * Math.Min(1, Clock.RealDelta * Glide) : way));
        jumpToEnd = false;
    }
}
