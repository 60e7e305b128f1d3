using CommonSpace;

namespace Lantern;

/// <summary>Who asks to be a friend.</summary>
public partial class FriendApplyPanelView : CustomBehavior
{
    public const string panelName = "friendapplypanel";

    private const int Width = 716, Height = 460;

    private static Dictionary<string, PlayerFacadeInfo> Waiting => Global.uiMsgReceive!.mAllReqFriendInfoDic;

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("F_friend_req1"), Width, Height);
        CreateItem();
    }

    public void CreateItem()
    {
        Rows.Fill<FriendApplyItemView, PlayerFacadeInfo>(itemParent_grid, Item, Waiting.Values, (card, info) => card.GetData(info, this));
        itemList_tf.ResetPosition();
        SettingNoTipState();
    }

    public void SettingNoTipState()
    {
        var some = itemParent_grid.Node.Children.Any(card => card.ActiveSelf);
        noTip_tf.SetActive(!some);
        mTips_lbl.Node.SetActive(some);
    }

    /// <summary>No to all.</summary>
    public void Clear_Click() => AnswerAll(0);

    public void OneKeyAddFriendsData() => AnswerAll(1);

    public void Close() => UIManager.GetInstance().Close(panelName);

    public void DestroyFriendApply(FriendApplyItemView friend, string name)
    {
        friend.Node.SetActive(false);
        var waiting = MainPanelIconNotify.FriendApplys;
        if (waiting.Find(entry => entry.ContainsValue(name)) is { } known) waiting.Remove(known);
        itemParent_grid.Reposition();
        SettingNoTipState();
    }

    protected override void OnFirstFrame() => mTips_lbl.Text = Global.GetTip("FRIEND_REQUESTS_NOTE");

    /// <summary>However it was closed, the icon and the red point follow what still waits.</summary>
    protected override void OnDestroy()
    {
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_FRIEND_TIP, null, true);
        MsgDispatch.SendMsg("FriendData_RefreshRP", null, true);
    }

    private void AnswerAll(int agree)
    {
        ToServer.FriendSystem.AcceptOrRefuseFriendRequests(new() { nAgree = agree, nOneKey = 1 });
        Waiting.Clear();
        Close();
    }
}
