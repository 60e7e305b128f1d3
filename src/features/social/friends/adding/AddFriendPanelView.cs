namespace Lantern;

/// <summary>Players whom the server recommends, or finds by their name. It lies over the friends' page.</summary>
public partial class AddFriendPanelView : Component
{
    private const int Width = 716, Height = 520;

    protected IEnumerable<RecommendFriendItemView> ShownCards =>
        mFriendItemParant_grid.Node.Children.Where(card => card.ActiveSelf).Select(card => card.Get<RecommendFriendItemView>()!);

    /// <summary>Asks for the first list, as the host that opens it does.</summary>
    public void SendMsg() => My.Session.LuaMsg("friendwnd ", 100, "");

    public void ChangeFriends() => ToServer.friendwnd.RecommendedPlayers();

    /// <summary>By a part of the name.</summary>
    public void FindFriends()
    {
        if (mFind_input.Value.Length == 0)
        {
            Global.Alert("A_F_P_D_11601", true);
            return;
        }
        ToServer.friendwnd.FindPlayer(new() { strPlayerName = mFind_input.Value });
        mFind_input.Value = "";
    }

    public void ClickOneKeyAddBtn()
    {
        var cards = ShownCards.ToArray();
        if (cards.Length == 0) Global.Alert("A_F_P_D_11602", true);
        foreach (var card in cards) card.AddFriend();
        Close();
    }

    public void Close() => Node.Destroy();

    public void DestroyRecommendFriend(RecommendFriendItemView card)
    {
        card.Node.SetActive(false);
        mFriendItemParant_grid.Reposition();
    }

    /// <summary>Over the lines of a conversation too, which lie above their page.</summary>
    protected override void OnEnable() => UIManager.GetInstance().AddOtherPanelLayer(Node, false, 1000);

    protected override void OnDisable() => UIManager.GetInstance().RemoveOtherPanelLayer(Node);

    protected override void OnCreate()
    {
        PopupFrame.Show(bgParent_tf, Global.GetTip("F_add_friend"), Close, Width, Height);
        mFind_input.Desk = [find_go];
        this.ListenRecord<FriendWndMsg.MSG_S2C_FriendRecommends>(63, 100, ShowPlayers);
        this.ListenRecord<FriendWndMsg.MSG_S2C_FriendRecommends>(63, 200, ShowPlayers);
    }

    public void SettingNoTipState() => noTip_tf.SetActive(!mFriendItemParant_grid.Node.Children.Any(card => card.ActiveSelf));

    protected override void OnFirstFrame()
    {
        ChangeFriends();
        mFind_input.DefaultText = Global.GetTip("F_click_input");
        mTips_lbl.Text = Global.GetTip("HAOYOUTIPS");
    }

    private void ShowPlayers(FriendWndMsg.MSG_S2C_FriendRecommends found)
    {
        Rows.Fill<RecommendFriendItemView, FriendWndMsg.MSG_S2C_FriendRecommendNode>(
            mFriendItemParant_grid, mFriendItem, found.recommends, (card, player) => card.GetData(player, this));
        itemList_tf.ResetPosition();
        SettingNoTipState();
    }
}
