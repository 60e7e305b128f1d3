using DataLibrary;
using DragonGodTarget;

namespace Lantern;

/// <summary>A level of a dragon god's pass: something for everybody, and more for whoever has bought the golden pass.</summary>
public sealed partial class dragonTargetShopItemView : Component
{
    private const int NotReached = 0, Ready = 1, FreeClaimed = 2;

    private readonly List<targetAwardItemView> awardList = [];
    private BattlePassAwdNode node = new();

    public void SetInfo(BattlePassAwdNode told, int nActHigh)
    {
        node = told;
        if (JsonDB.Get_DragonGodBattlePassDB(told.nId) is not { _level: > 0 } row) return;
        lv_lbl.Text = $"{row._level}";
        if (row._ordinary_reward is [var free, ..]) normalAward.SetOtherInfo(free);
        awardList.Clear();
        Rows.Fill<targetAwardItemView, DBVector3>(award_grid, targetAwardItem_pref, row._high_reward, (cell, award) =>
        {
            cell.SetOtherInfo(award);
            awardList.Add(cell);
        });
        SetState(nActHigh == 1);
    }

    private void SetState(bool isActive)
    {
        var (reached, free, all) = (node.nState != NotReached, node.nState is not (NotReached or Ready), node.nState > FreeClaimed);
        normalAward.SetState(free ? 2 : 0);
        normalAward.SetMask(!reached);
        foreach (var award in awardList)
        {
            award.SetMask(!reached || !isActive && !all);
            award.SetState(all ? 2 : 0);
        }
        get_go.SetActive(node.nState == Ready || node.nState == FreeClaimed && isActive);
        state_lbl.Text = !reached ? Global.GetTip("W_S_T_D_11570")
            : node.nState == FreeClaimed && !isActive ? Global.GetTip("DGT_Tip") : "";
        done_go.SetActive(all);
    }

    private void GetClick() => ModelManager.Instance.Get<DragonGodTargetViewData>().Send_GetBattlePassRwd(node.nId);
}
