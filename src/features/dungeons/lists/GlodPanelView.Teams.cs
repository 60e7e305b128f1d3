using LogicLibrary;
using static LogicLibrary.ExperiencePanelLogic;

namespace Lantern;

// Dungeons for teams, and the garden for two.
public sealed partial class GlodPanelView
{
    /// <summary>What the server last said of the garden.</summary>
    public copy.S_C_Brief_Info? Info;

    private bool wedMultileWinIs;

    /// <summary>The tick at the doubled gain.</summary>
    public bool GetWedMultileWinResult
    {
        get => wedMultileWinIs;
        set
        {
            wedMultileWinIs = value;
            wedGou_spr.Node.SetActive(value);
        }
    }

    public void WedGouBgClick()
    {
        if (GetWedMultileWinResult) GetWedMultileWinResult = false;
        else if (!CoupleGain.IsForHim()) return;
        else if (Info?.bBuyGainScale == true) GetWedMultileWinResult = true;
        else CoupleGain.Offer();
    }

    /// <summary>Whoever takes the tick away and sets it again does not pay again.</summary>
    private void GainIsBought()
    {
        if (Info is not null) Info.bBuyGainScale = true;
        GetWedMultileWinResult = true;
    }

    private void ShowRaid(GroupCopy.Msg_S2C_OpenPanel state)
    {
        var kind = type == TEAM_KING ? 1 : 2;
        foreach (var raid in state.copyInfoList)
        {
            if (JsonDB.Get_group_copy_configDB(raid.copyId) is not { } row || row._copy_type != kind) continue;
            lv_lbl.Text = Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(row._need_level, true));
            power_lbl.Text = Global.GetTip("J_J_I_5", Advised(My.Session.mGroupMemberList.Count, row._recommend_power));
            ShowPlace(raid.copyId, row._name, row._pic, row._front_awards);
            challengeRp_go.SetActive(raid.enterNum > 0);
            count_lbl.Text = Global.GetTip("WheelSurf_1", raid.enterNum);
            OfferTeam("BTN_TYPE_15");
        }
    }

    private void ShowCouple(copy.S_C_Brief_Info state)
    {
        Info = state;
        if (JsonDB.Get_copy_common_configDB(ExperiencePanelLogic.Instance.GetConfigId(EXPERIENCE_TEAM_COUPLE, 1)) is not { } row) return;
        ShowPlace(state.nCopyTypeID, row._copy_name, row._icon_name, row._front_first_finish_awards);
        OfferTeam("MarryCopy_Tip_1");
        wedGetTip_go.SetActive(true);
        state_lbl.Text = state.nMateState == copy.MateState.enOffline ? Global.GetTip("MarryCopy_Tip_2") : "";
        wedTip1_lbl.Text = Global.GetTip("WedCopy_Tip_1", state.nRemainEnterCount);
        GetWedMultileWinResult = state.bBuyGainScale;
    }

    private void OfferTeam(string caption)
    {
        price_go.SetActive(true);
        one_lbl.Text = Global.GetTip(caption);
    }
}
