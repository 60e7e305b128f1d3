using System.Collections;
using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>The tabs Friends and Whispers: a list of players, and the conversation with the chosen one.</summary>
public partial class FriendPanelView : CustomBehavior
{
    public const int FRIENDS = FriendAttributePanelView.Friend;
    public const int ENEMY = FriendAttributePanelView.Enemy;
    public const int BLACKLIST = FriendAttributePanelView.Blocked;

    private const int itemListSv_X1 = 330, itemListSv_Y1 = 400, itemListSv_Y2 = 505;
    private const int RowsInAFrame = 6;

    private static readonly int[] Pages = [FRIENDS, ENEMY, BLACKLIST];
    private static readonly (string Why, string Way) NoTalks = ("F_D_11604", "FRIEND_NO_TALKS_WAY");
    private static readonly (string Why, string Way)[] EmptyPages =
        [("F_no_friend", "FRIEND_NONE_WAY"), ("F_D_11605", "FRIEND_NO_ENEMIES_WAY"), ("F_D_11606", "FRIEND_NONE_BLOCKED_WAY")];

    /// <summary>The tab, by its function.</summary>
    public string? mType;

    /// <summary>0 friends, 1 enemies, 2 blocked.</summary>
    public int mNowPage;

    /// <summary>In the order of the list.</summary>
    public readonly List<FriendItemView> mFriendItemList = [];

    /// <summary>To whom the player talks.</summary>
    public readonly List<cResFriendChange> listPrivateRole = [];

    /// <summary>With whom he came to talk.</summary>
    public cResFriendChange? RoleParam;

    private Routine? createFriendItemCor;

    public Colour btnSelectLabelColor, btnUnselectLabelColor;

    public string buttonSelectSprName { get; protected init; } = "btn_haoyou";

    public string buttonUnselectSprName { get; protected init; } = "btn_heimingdan";

    public bool IsWhispers => mType == $"{Functions.Whispers}";

    public FriendPanelLogic GetPanelLogic() => ModelManager.Instance.Get<FriendPanelLogic>();

    public override void Requestor(FullShieldWindowMsg menu)
    {
        mType = menu.menuUid;
        mButtons.SetActive(!IsWhispers);
        SetLeftBg(IsWhispers ? 0 : 1);
        if (!IsWhispers) RefreshFriend(Pages[mNowPage]);
    }

    public override void Init(object? param)
    {
        listPrivateRole.Clear();
        if (Relation.Read(param) is { } chosen)
        {
            RoleParam = chosen;
            CloseTalk();
        }
        if (IsWhispers) GetPrivateRole(RoleParam);
    }

    /// <summary>Below another window no rows are made, whoever came or wrote meanwhile.</summary>
    public override void OnStart()
    {
        if (IsWhispers && mFriendItemList.Count < listPrivateRole.Count) CreateChatRole();
        else if (!IsWhispers && mFriendItemList.Count == 0) RefreshFriend(Pages[mNowPage]);
    }

    /// <summary>One of the three pages.</summary>
    public virtual void SeleteButton(string button)
    {
        if (button == $"{mNowPage}" || button.QXToInt(-1) is not (>= 0 and <= 2 and var page)) return;
        mNowPage = page;
        if (Pages[page] == FRIENDS) LoggerHelper.Debug("查看好友");
        else if (Pages[page] == BLACKLIST) LoggerHelper.Debug("查看好友黑名单");
        CloseTalk();
        RefreshFriend(Pages[page]);
        ChangeButton_Label();
        ChangeButton_Sprite();
        itemList_sv.ResetPosition();
    }

    public void ChangeButton_Label()
    {
        for (var i = 0; i < Button_Label.Count; i++) Button_Label[i].Colour = i == mNowPage ? btnSelectLabelColor : btnUnselectLabelColor;
    }

    public void ChangeButton_Sprite()
    {
        foreach (var (i, button) in Button_sprite.Index()) button.SpriteName = i == mNowPage ? buttonSelectSprName : buttonUnselectSprName;
    }

    /// <summary>The list is lower where buttons stand around it.</summary>
    public void SetLeftBg(int index) =>
        itemList_sv.Panel.BaseClipRegion = new Vector4(0, 0, itemListSv_X1 + 12, index == 1 ? itemListSv_Y1 : itemListSv_Y2);

    public void RefreshFriend(int title) => Build([.. My.Character.mFriends.Values.Where(one => one.title == title)]);

    /// <summary>With somebody new the player has come to talk.</summary>
    public void GetPrivateRole(cResFriendChange? newcomer)
    {
        var partners = My.Character.mListPrivate;
        if (newcomer is not null && newcomer.ullRoleID != 0 && !partners.ContainsKey(newcomer.ullRoleID)) listPrivateRole.Add(newcomer);
        ChatMessage.CountUnread();
        listPrivateRole.AddRange(partners.Values);
        CreateChatRole();
    }

    public void CreateChatRole()
    {
        for (var i = 0; i < listPrivateRole.Count; i++)
        {
            if (My.Character.mFriends.TryGetValue(listPrivateRole[i].ullRoleID, out var known)) listPrivateRole[i] = known;
        }
        Build(listPrivateRole, first: RoleParam?.ullRoleID ?? 0);
    }

    /// <summary>Somebody has become something else to the player, or has come, gone or risen.</summary>
    public void ChangeInfo(cResFriendChange record)
    {
        var row = mFriendItemList.Find(one => one.ullRoleID == record.ullRoleID);
        var belongs = IsWhispers ? (bool)row : record.title == Pages[mNowPage];
        if (row && belongs) row.ChangeInfo(record);
        else if (row) Remove(row);
        else if (belongs) RefreshFriend(record.title);
    }

    public void DeleteFriend(long roleId)
    {
        listPrivateRole.RemoveAll(one => one.ullRoleID == roleId);
        if (mFriendItemList.Find(one => one.ullRoleID == roleId) is { } row) Remove(row);
        else ShowNone();
    }

    public int FriendSort(cResFriendChange a, cResFriendChange b) => Relation.Compare(a, b);

    public bool FriendListIsRepeat(long roleId) => mFriendItemList.Exists(row => row.ullRoleID == roleId);

    public void RefreshRP() => mReqFriendRP.SetActive(Global.uiMsgReceive is { Destroyed: false, mAllReqFriendInfoDic.Count: > 0 });

    public void OpenFriendApply() => UIManager.OpenPanel(FriendApplyPanelView.panelName, "");

    public void AddFriendClick() => AddFriend();

    public virtual void AddFriend()
    {
        var panel = mAddFriendPanel.Copy(Node);
        panel.SetActive(true);
        panel.Get<AddFriendPanelView>()!.SendMsg();
        MsgDispatch.SendMsg("FriendData_AddFriend", null, true);
    }

    /// <summary>The guide to one's first friend leads through here.</summary>
    public void InitGuide()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(GuideManagerLogic.GuideIdentify.GuideSociality)
            && !guide.CheckLastStepIsOpenPanel(Functions.Friends))
        {
            return;
        }
        guide.AddGuideAllBtnDic((int)GuideManagerLogic.GuideIdentify.GuideSocialityInAddFriend, addFriend_go, AddFriend, false);
        guide.DoNextGuideStep();
    }

    protected override void OnCreate()
    {
        this.Listen<cResFriendChange>(InterProtocol.cResFriendChange, ChangeInfo);
        this.Listen<long>(LocalMsgType.DELETE_FRIEND, DeleteFriend);
        this.Listen("FriendData_RefreshRP", RefreshRP);
        this.Listen(InterProtocol.S_C_Been_Friend_By, RefreshRP);
        ListenForTalk();
    }

    protected override void OnFirstFrame()
    {
        InitGuide();
        RefreshRP();
        ChangeButton_Label();
        ChangeButton_Sprite();
    }

    protected override void OnDestroy()
    {
        talk.End();
        // Whoever was not answered still lights the icon of the main screen.
        MsgDispatch.SendMsg(LocalMsgType.PRIVATEMESSAGE, null, true);
    }

    /// <param name="people">Comes into the order of the rows, so that it stays when somebody writes.</param>
    /// <param name="first">With whom the player has come to talk: the first of the list opens its conversation.</param>
    private void Build(List<cResFriendChange> people, long first = 0)
    {
        StopItemCreate();
        foreach (var row in mFriendItemList) row.Node.Destroy();
        mFriendItemList.Clear();
        people.Sort((a, b) => (a.ullRoleID == first) != (b.ullRoleID == first) ? (a.ullRoleID == first ? -1 : 1) : FriendSort(a, b));
        createFriendItemCor = StartRoutine(CreateFriendItem([.. people]));
    }

    private void StopItemCreate() => createFriendItemCor?.Stop();

    /// <summary>A long list comes over several frames. Rows that are there are used again.</summary>
    private IEnumerator CreateFriendItem(List<cResFriendChange> people)
    {
        GetPanelLogic().MyDebugLog("实例化好友Item==好友/黑名单数量==" + people.Count);
        ShowNone(people.Count == 0);
        for (var i = 0; i < people.Count; i++)
        {
            if (i == mFriendItemList.Count) mFriendItemList.Add(mFriendItem.Copy(itemParent_grid.Node).Get<FriendItemView>()!);
            mFriendItemList[i].Node.SetActive(true);
            mFriendItemList[i].GetData(this, people[i], i, itemList_sv);
            if (i == 0 || i % RowsInAFrame != 0) continue;
            RePosition();
            yield return null;
        }
        RePosition();
    }

    private void RePosition()
    {
        itemParent_grid.Reposition();
        itemList_sv.ResetPosition();
    }

    /// <summary>With the chosen one gone the talk goes on with the first that is left.</summary>
    private void Remove(FriendItemView row)
    {
        mFriendItemList.Remove(row);
        row.Node.Destroy();
        if (row.ullRoleID == nowFriendID)
        {
            CloseTalk();
            // What was meant for him is nothing for the next.
            writer.Clear();
            mFriendItemList.FirstOrDefault().OrNull()?.SeleteFriend();
        }
        ShowNone();
        After(0, RePosition);
    }

    private void ShowNone() => ShowNone(mFriendItemList.Count == 0);

    /// <summary>For scripts: another line in place of an empty list.</summary>
    public void SetNoneTip(string key) => none_lbl.Text = Global.GetTip(key);

    private void ShowNone(bool show)
    {
        none_tf.SetActive(show);
        var (why, way) = IsWhispers ? NoTalks : EmptyPages[mNowPage];
        SetNoneTip(why);
        noneWay_lbl.Text = Global.GetTip(way);
    }
}
