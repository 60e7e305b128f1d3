using System.Globalization;
using LogicLibrary;
using MarrySystem;

namespace Lantern;

/// <summary>Asks somebody to marry the player, with a ring and a few words.</summary>
public sealed partial class MarryProposePanelDataView : CustomBehavior
{
    public long reqRoleID;

    /// <summary>Known as soon as the server has told of him.</summary>
    public InterGhost? interGhost;

    /// <summary>0 while none is chosen.</summary>
    public int ringItemID;

    public int intimacy;

    public override void Init(object? param)
    {
        PopupFrame.Show(Node, Global.GetTip("MARRY_PROPOSAL"), Close, 620, 430);
        if (param is not MarryProposeParam chosen)
        {
            LoggerHelper.Debug("MarryProposePanelData.SetData，param为空");
            return;
        }
        editorInput.DefaultText = Global.GetTip("TIP_MARRY_PROPOSE_DEFAULT_INFO");
        reqRoleID = chosen.rollID;
        My.Session.InfoPlayer(chosen.rollID, chosen.name);
    }

    public void Close() => UIManager.GetInstance().Close("marryproposepanel");

    public void MaskClick() => Close();

    public void CloseClick() => Close();

    public void cResInfoPlayer(cResInfoPlayer told)
    {
        if (told.role_id != reqRoleID || Global.GetMiniPlayer(told.player_id) is not { } other) return;
        interGhost = other;
        intimacy = My.Character.mFriends.GetValueOrDefault(told.role_id)?.intimacy ?? 0;
        person.Show(SuitorRow.FaceOf(other), intimacy);
    }

    public void OnRingItemSelect(int item)
    {
        ringItemID = item;
        marryProposeItem.SetData(item);
    }

    public void ProposeClick()
    {
        if (interGhost is not { } other) return;
        ToServer.marrySystem.Propose(new()
        {
            SendInfo = new()
            {
                PlayerInfo = new() { strRoleID = other.roleID.ToString(CultureInfo.InvariantCulture), strRoleName = other.mName },
                strLable = editorInput.Value.Length > 0 ? editorInput.Value : editorInput.DefaultText, nRingID = ringItemID,
            },
        });
    }

    public void UpdateProposeStatus(S_C_SendPropose? answer)
    {
        if (answer is { bResult: true }) Close();
    }

    protected override void OnCreate()
    {
        this.Listen<int>(MarrySystemLogic.CLICK_RING_ITEM, OnRingItemSelect);
        this.Listen<cResInfoPlayer>(InterProtocol.cResInfoPlayer, cResInfoPlayer);
        this.Listen<S_C_SendPropose?>(MarrySystemLogic.SET_PROPOSE_STATUS, UpdateProposeStatus);
        marryProposeItem.SetData(0);
    }
}

/// <summary>The ring that goes with the question. A tap opens the choice.</summary>
public sealed partial class MarryProposeItemDataView : Component
{
    public void SetData(int itemID)
    {
        select_go.SetActive(itemID == 0);
        icon_tf.SetActive(itemID != 0);
        if (itemID != 0) ItemCell.Show(icon_tf, itemID);
    }

    public void IconBGClick() => UIManager.OpenPanel("marryselectringpanel");
}
