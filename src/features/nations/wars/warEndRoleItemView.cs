using EscortPrincess;
using Lantern.Engine;

namespace Lantern;

/// <summary>Somebody who fought in the war, or the line of a player who is in no ranking.</summary>
public sealed partial class warEndRoleItemView : Component
{
    public void SetPrincessInfo(RankStu? entry)
    {
        if (entry is { nRank: > 0 })
        {
            (rank_lbl.Text, name_lbl.Text, num_lbl.Text) = (entry.nRank.ToString(), StringHelper.GetShortName(entry.sName) ?? "", entry.nKillNum.ToString());
        }
        else name_lbl.Text = Global.GetTip("Rank3DPanel_selfRankTips");
    }
}
