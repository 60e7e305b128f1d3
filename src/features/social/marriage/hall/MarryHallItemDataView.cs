using CommonSpace;
using MarrySystem;

namespace Lantern;

/// <summary>A notice in the marriage hall.</summary>
public sealed partial class MarryHallItemDataView : SuitorRow
{
    public SeekingInfo? seekingInfo;

    /// <summary>The nation of whoever wrote it; -1 before.</summary>
    public int countryId = -1;

    protected override PlayerFacadeInfo? Person => seekingInfo?.PlayerInfo;

    private bool IsMine => RoleId == My.Character.roleID;

    public void SetData(SeekingInfo? seekingInfo)
    {
        this.seekingInfo = seekingInfo;
        foreach (var button in (Node[])[concern_btn, addFriend_btn, propose_btn]) button.SetActive(false);
        if (seekingInfo?.PlayerInfo is not { } person)
        {
            LoggerHelper.Debug("MarryHallItemData.SetData，seekingInfo为空");
            return;
        }
        countryId = person.nCountry;
        var online = seekingInfo.sOnlineState?.bOnline ?? false;
        head.Show(person.nHeadId, person.nGender, person.nJob, person.nHeadBgId, away: !online);
        online_go.SetActive(!online);
        name_lbl.Text = StringHelper.GetShortName(person.strRoleName) ?? "";
        level_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(person.nLevel, false));
        charm_lbl.Text = Global.GetTip("M_H_I_D_11530", person.nWeekCharm);
        notice_lbl.Text = seekingInfo.strNotice ?? "";
        country_spr.SpriteName = Global.SetCardNationIcon(countryId);
        flower_btn.SetActive(!IsMine);
        ground_spr.SpriteName = IsMine ? "row-jade" : "row";
        SetButtonStatus(seekingInfo.nIsFriend);
    }

    /// <summary>0 to follow, 1 to make friends, 2 to propose; anything else changes nothing.</summary>
    public void SetButtonStatus(int status)
    {
        if (status is < 0 or > 2) return;
        concern_btn.SetActive(status == 0);
        addFriend_btn.SetActive(status == 1);
        propose_btn.SetActive(status == 2);
    }

    /// <summary>Whom one follows and is friends with, one can ask.</summary>
    public void Befriended()
    {
        if (addFriend_btn.ActiveSelf) SetButtonStatus(2);
    }

    public void IconClick()
    {
        if (Person is not { } person) return;
        if (IsMine)
        {
            Global.Alert("M_H_I_D_1", true);
            return;
        }
        var about = About(person);
        about["online_state"] = seekingInfo!.sOnlineState?.bOnline == true ? 1 : 0;
        Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(about, null, null, true);
    }

    public override void FlowerClick()
    {
        if (IsMine) Global.Alert("ALERT_MARRY_SEND_FLOWER_TO_SELF", true);
        else base.FlowerClick();
    }

    public void ConcernClick()
    {
        if (Person is { } person) ToServer.marrySystem.FollowPlayer(new() { strTargetRoleId = person.strRoleID });
    }
}
