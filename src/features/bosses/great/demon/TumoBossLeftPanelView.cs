using BossMeet;

namespace Lantern;

/// <summary>At the left while one fights the demon: who hurts it most, what is left of it, and what one has learned.</summary>
public sealed partial class TumoBossLeftPanelView : Component, IHurtRankLeftPanel
{
    private const int Life = 1, Experience = 2;
    private const float Percent = 100;

    public readonly List<WorldBossLeftPanelItemView> itemList = [];
    public int myRank;

    public void FreshPanel(S_C_HurtRank info)
    {
        myRank = info.selfRank?.nRank ?? 0;
        CreateItem(info.list);
        mRank_lbl.Text = Global.GetTip("Asw_P_D_1", myRank);
        mAtk_lbl.Text = (info.selfRank?.nHurt ?? 0).ToString();
        if (info.extra.Count > 0) SetDownUI(info.extra);
    }

    public void CreateItem(List<HurtRankNode> rankList) =>
        Rows.Fill(itemsParent_grid, WorldBossLeftPanelItem_pref, rankList, (cell, node, index) =>
    {
        var row = cell.Get<WorldBossLeftPanelItemView>()!;
        if (index == itemList.Count)
        {
            itemList.Add(row);
            row.SetTumoAtkPos();
        }
        row.SetInfo(node, node.nRank == myRank);
    });

    public void SetDownUI(List<ExtraDataNode> list)
    {
        foreach (var value in list)
        {
            if (value.nKey == Life) blood_lbl.Text = Math.Max(0, value.sVal.QXToInt()) / Percent + "%";
            else if (value.nKey == Experience) exp_lbl.Text = value.sVal ?? "";
        }
    }
}
