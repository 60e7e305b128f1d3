using CommonSpace;
using MarrySystem;

namespace Lantern;

/// <summary>Somebody whom the player follows, or who follows him.</summary>
public sealed partial class MarryFanItemDataView : SuitorRow
{
    /// <summary>1: followed by the player, 2: follows him.</summary>
    public int relationType;

    public Relationship_Data? relationship_Data;

    protected override PlayerFacadeInfo? Person => relationship_Data?.PlayerInfo;

    public void SetData(int relationType, Relationship_Data? relationship_Data)
    {
        (this.relationType, this.relationship_Data) = (relationType, relationship_Data);
        foreach (var button in (Node[])[addFriend_btn, propose_btn, contact_btn, removeConcern_btn, removeFan_btn]) button.SetActive(false);
        if (relationship_Data?.PlayerInfo is not { } person)
        {
            LoggerHelper.Debug("MarryFanItemDataView.SetData，relationship_Data为空");
            return;
        }
        var online = relationship_Data.sOnlineState?.bOnline ?? false;
        head.Show(person.nHeadId, person.nGender, person.nJob, person.nHeadBgId, away: !online);
        online_go.SetActive(!online);
        name_lbl.Text = StringHelper.GetShortName(person.strRoleName) ?? "";
        level_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(person.nLevel, false));
        intimacy_lbl.Text = Global.GetTip("F_S_P_10") + relationship_Data.nIntimacy;
        status_lbl.Text = Global.GetTip(relationship_Data.ullMateRoleId != 0 ? "M_F_I_D_11528" : "M_F_I_D_11529");
        country_spr.SpriteName = Global.SetCardNationIcon(person.nCountry);
        SetMButtonStatus();
        SetRButtonStatus();
    }

    /// <summary>It still offers to make friends with him.</summary>
    public bool Befriends(long role) => addFriend_btn.Active && RoleId == role;

    public void SetMButtonStatus()
    {
        if (relationship_Data is not { nButtonState: >= 0 and <= 2 and var state }) return;
        addFriend_btn.SetActive(state == 0);
        propose_btn.SetActive(state == 1);
        contact_btn.SetActive(state == 2);
    }

    public void SetRButtonStatus()
    {
        if (relationType is not (MarryHallPanelDataView.Followed or MarryHallPanelDataView.Fans)) return;
        removeConcern_btn.SetActive(relationType == MarryHallPanelDataView.Followed);
        removeFan_btn.SetActive(relationType == MarryHallPanelDataView.Fans);
    }

    public void IconClick()
    {
        if (Person is { } person) Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(About(person), null, null, true);
    }

    public void ContactClick()
    {
        if (Person is { } person) ChatMessage.OpenPrivatePanel(About(person));
    }

    public void RemoveConcernClick()
    {
        if (relationship_Data is not { } other) return;
        ToServer.marrySystem.EndFollowRelation(new() { nRelationType = relationType, strTargetRoleId = $"{other.ullRoleId}" });
    }

    public void RemoveFanClick() => RemoveConcernClick();
}
