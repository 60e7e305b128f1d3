using GrabFlagWar;

namespace Lantern;

/// <summary>A place at the end of the flag war.</summary>
public sealed partial class ZhanJiangOverRankItemView : Component
{
    public void InitShowInfo(int rank, RankRoleInfo? roleInfo)
    {
        RankPlace.Show(medal_spr, rank_lbl, rank);
        name_lbl.Text = StringHelper.GetShortName(roleInfo?.playerName) ?? "";
        killNum_lbl.Text = $"{roleInfo?.nKillPlayerCount ?? 0}";
        deathNum_lbl.Text = $"{roleInfo?.nBeKilledPlayerCount ?? 0}";
        score_lbl.Text = $"{roleInfo?.nCredit ?? 0}";
    }

    public void PlaySound() => Global.OpenCloseSound();
}
