using CampWar;

namespace Lantern;

/// <summary>One reward of the camp wars, with its things.</summary>
public sealed partial class CampWarAwardItemView : Component
{
    private const int TakePart = 1, Win = 2, Won = 3, Lost = 4, Drawn = 5;
    private const int Claimable = 1, Claimed = 2;

    private int selfType;

    public int GetSelfType => selfType;

    public void InitInfoShow(DailyAward award)
    {
        selfType = award.nType;
        if (selfType is >= TakePart and <= Drawn) title_lbl.Text = Global.GetTip("CampWarAwardPanel_Tip_" + selfType);
        SetAwardStateInfo(award.nType, award.nState);
        CreatAwardItem();
    }

    public void SetAwardStateInfo(int awardType, int awardState)
    {
        var claims = awardType is TakePart or Win;
        tip_lbl.Text = claims ? "" : Global.GetTip("CampWarAwardPanel_Tip_6");
        tip_go.SetActive(claims && awardState is >= 0 and <= Claimed);
        Global.SetGreyRecursively(tip_go, awardState != Claimable);
        tipBtnRp_go.SetActive(claims && awardState == Claimable);
    }

    /// <summary>Grey or not, the server decides.</summary>
    public void TipClick()
    {
        Global.OpenCloseSound();
        ToServer.CampWar.ClaimDailyCampWarReward(new() { nType = selfType });
    }

    private void CreatAwardItem()
    {
        var terms = JsonDB.Get_CampWarPublicCfgDB(1);
        var id = selfType switch
        {
            TakePart => terms?._joinAwards_show,
            Win => terms?._victoryAwards_show,
            Won => terms?._campWar_win_show,
            Lost => terms?._campWar_fail_show,
            Drawn => terms?._campWar_dogfall_show,
            _ => null,
        };
        ItemCell.Fill(awardItem_grid, Global.ParseAwardMsg(id ?? 0).Select((award, i) => new UtilItemParam
        {
            mTypeID = award.typeId, mZipNum = award.num, otherTipState1 = i == 0 && selfType == Won,
        }));
        awardItem_sv.ResetPosition();
    }
}
