using CommonSpace;

namespace Lantern;

/// <summary>Somebody who can be asked, and not twice within ten seconds.</summary>
public sealed partial class HotSpringSelectPlayerItemData : Component
{
    private const int SecondsBetween = 10;

    public PlayerFacadeInfo? mInfo;
    public int inviteTime;

    public void SetData(PlayerFacadeInfo? info)
    {
        mInfo = info;
        if (info is null) return;
        head.Show(info.nHeadId, info.nGender, info.nJob, info.nHeadBgId);
        level_lbl.Text = Global.GetTotalLevelString(info.nLevel, true);
        name_lbl.Text = StringHelper.GetShortName(info.strRoleName) ?? "";
    }

    public void ClickBtn()
    {
        if (mInfo is null || inviteTime > 0) return;
        ToServer.sauna.InviteBathingPartner(new() { strTargetRoleID = mInfo.strRoleID });
        inviteTime = SecondsBetween;
        Global.SetGreyRecursively(invite_go, true);
        Wait();
    }

    public void SetBtn()
    {
        inviteTime = 0;
        Global.SetGreyRecursively(invite_go, false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    private void Wait() => After(1, () =>
    {
        if (--inviteTime < 1) SetBtn();
        else Wait();
    });
}
