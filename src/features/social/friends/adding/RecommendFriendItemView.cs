namespace Lantern;

/// <summary>A player who was recommended or found.</summary>
public class RecommendFriendItemView : PlayerCardView
{
    public long roleID;

    private AddFriendPanelView mTarget = null!;

    public void GetData(FriendWndMsg.MSG_S2C_FriendRecommendNode player, AddFriendPanelView target)
    {
        (mTarget, roleID) = (target, QXUtil.ParseInt64(player.strRoleID, 0));
        Show(player.strPlayerName, player.iLevel, player.iCE);
        head.Show(player.iHeadIcon, player.iGender, player.iJob, player.iHeadBgIcon);
    }

    public override void AddFriend()
    {
        MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, roleID);
        Global.Alert("R_F_I_D_11611", true);
        mTarget.DestroyRecommendFriend(this);
    }
}
