using BossMeet;
using FuBenDisplayInfo;

namespace Lantern;

/// <summary>A player, a team or a nation in the ranking of a boss.</summary>
public partial class WorldBossLeftPanelItemView : Component
{
    private const float RightEdge = 126;

    public Colour OwnColor = Colour.White, OtherColor = Colour.White;
    public Colour cor;

    public void SetInfo(HurtRankNode node, bool isMy)
    {
        Show(node.nRank, StringHelper.GetShortName(node.sName) ?? "", node.nHurt, isMy);
        SettingCountryIcon(false, 0);
    }

    public void SetInfo_CountryRank(InjuryRankingNode node, bool isMy)
    {
        Show(node.nRank, "", node.nDamage, isMy);
        SettingCountryIcon(true, node.nId);
    }

    public void SetColor(bool isMy) => cor = name_lbl.Colour = atk_lbl.Colour = rank_lbl.Colour = isMy ? OwnColor : OtherColor;

    public void SettingCountryIcon(bool state, int countryId)
    {
        countryIcon_spr.Node.SetActive(state);
        if (state) countryIcon_spr.SpriteName = Global.GetCountryIconName(countryId);
    }

    public void SetTumoAtkPos()
    {
        atk_lbl.Pivot = Pivot.Right;
        atk_lbl.Node.LocalPosition = atk_lbl.Node.LocalPosition with { X = RightEdge };
    }

    private void Show(int rank, string name, long harm, bool isMy)
    {
        SetColor(isMy);
        (rank_lbl.Text, name_lbl.Text, atk_lbl.Text) = (rank.ToString(), name, StringHelper.ParseNumber(harm));
    }
}
