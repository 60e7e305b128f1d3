using GameActivity2;

namespace Lantern;

/// <summary>A guild in its place, or a member without one.</summary>
public sealed partial class guildRebateRankItemData : Component
{
    private const float NameX = -160, UnplacedX = -270;

    public GuildRebateStringStruct? mInfo;

    public void SetData(int type, int index, GuildRebateStringStruct info)
    {
        mInfo = info;
        (num_lbl.Text, name_lbl.Text) = (info.sValue ?? "", StringHelper.GetShortName(info.sName) ?? "");
        var placed = type != guildRebateRankPanelData.OfDay;
        name_lbl.Node.QXSetX(placed ? NameX : UnplacedX);
        if (placed) RankPlace.Show(rank_spr, rank_lbl, index + 1);
        else foreach (var part in (Node[])[rank_spr.Node, rank_lbl.Node]) part.SetActive(false);
    }
}
