using CommonSpace;

namespace Lantern;

/// <summary>Somebody who asks to be a friend.</summary>
public class FriendApplyItemView : PlayerCardView
{
    public string thisName = "";
    public long ullRoleID;

    private FriendApplyPanelView mTarget = null!;

    public void GetData(PlayerFacadeInfo info, FriendApplyPanelView target)
    {
        (mTarget, thisName, ullRoleID) = (target, info.strRoleName ?? "", QXUtil.ParseInt64(info.strRoleID, 0));
        Show(thisName, info.nLevel, info.nCE);
        head.Show(info.nHeadId, info.nGender, info.nJob, info.nHeadBgId);
    }

    public override void AddFriend()
    {
        ToServer.FriendSystem.AcceptOrRefuseFriendRequests(new() { strTargetRoleID = $"{ullRoleID}", nAgree = 1 });
        Global.Alert("F_A_I_D_11603", true);
        Global.uiMsgReceive!.mAllReqFriendInfoDic.Remove($"{ullRoleID}");
        mTarget.DestroyFriendApply(this, thisName);
    }
}
