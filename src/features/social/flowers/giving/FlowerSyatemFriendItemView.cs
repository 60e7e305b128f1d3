using LogicLibrary;

namespace Lantern;

/// <summary>A friend who can be chosen for flowers.</summary>
public sealed partial class FlowerSyatemFriendItemView : Component
{
    public FlowerMember? member;

    public void SetData(FlowerMember? member, ScrollView list)
    {
        this.member = member;
        if (member is null)
        {
            LoggerHelper.Debug("FlowerSyatemFriendItemView.SetData，member为空");
            return;
        }
        var who = member.facade;
        playerName_lbl.Text = StringHelper.GetShortName(who.strRoleName) ?? "";
        haoYouDu_lbl.Text = Global.GetTip("FlowerSystem_Tip3", member.intimacy);
        level_lbl.Text = Global.GetTip("HUD_LEVEL", who.nLevel);
        head.Show(who.nHeadId, who.nGender, who.nJob, who.nHeadBgId, away: member.online == 0);
    }

    public void ItemClick()
    {
        MsgDispatch.SendMsg("RefreshSelectFrientData", member);
        MsgDispatch.SendMsg("CloseXiaLaMenu");
        MsgDispatch.SendMsg("CloseChangeFriendPanel");
    }

    /// <summary>Shows who he is.</summary>
    public void IconClick()
    {
        if (member?.facade is not { } who) return;
        Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(new Dictionary<string, object?>
        {
            ["title"] = My.Character.mFriends.GetValueOrDefault((who.strRoleID ?? "").QXToInt64())?.title ?? 0, ["job"] = who.nJob,
            ["level"] = who.nLevel, ["name"] = who.strRoleName, ["ullRoleID"] = (who.strRoleID ?? "").QXToInt64(),
            ["headIconID"] = who.nHeadId, ["gender"] = who.nGender, ["head_bg_id"] = who.nHeadBgId,
        });
    }
}
