using EscortPrincess;

namespace Lantern;

/// <summary>Somebody who fought in the war, or the line of a player who is in no ranking.</summary>
public sealed partial class warEndRoleItemView : Component
{
    /// <param name="index">Counts from 0.</param>
    public void SetInfo(Country.RoleInfo? role, int index) =>
        Show(role is { roleId: not 0 } ? index + 1 : 0, role?.name, role?.killNum ?? 0);

    public void SetCampWarInfo(CampWar.RankPlayerNode? node, int index)
    {
        Show(node is { nRank: > 0 } ? index + 1 : 0, node?.sName, node?.nKillNum ?? 0);
        camp_spr.SpriteName = node is null ? "" : Global.GetCountryIconName(node.nCountryId);
    }

    public void SetPrincessInfo(RankStu? entry) => Show(entry?.nRank ?? 0, entry?.sName, entry?.nKillNum ?? 0);

    private void Show(int rank, string? name, int kills)
    {
        if (rank < 1)
        {
            name_lbl.Text = Global.GetTip("Rank3DPanel_selfRankTips");
            return;
        }
        (rank_lbl.Text, name_lbl.Text, num_lbl.Text) = ($"{rank}", StringHelper.GetShortName(name) ?? "", $"{kills}");
    }
}
