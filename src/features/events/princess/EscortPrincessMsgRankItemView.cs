using EscortPrincess;

namespace Lantern;

/// <summary>Somebody who fights for the princess, or against her.</summary>
public sealed partial class EscortPrincessMsgRankItemView : Component
{
    public Colour normalColor, mineColor;

    public void InitData(RankStu row, bool isMine)
    {
        rank_lbl.Text = row.nRank.ToString();
        playerName_lbl.Text = StringHelper.GetShortName(row.sName) ?? "";
        killNum_lbl.Text = row.nKillNum.ToString();
        bg_go.SetActive(row.nRank % 2 == 0);
        rank_lbl.Colour = playerName_lbl.Colour = killNum_lbl.Colour = isMine ? mineColor : normalColor;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
