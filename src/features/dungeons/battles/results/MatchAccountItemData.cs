namespace Lantern;

/// <summary>A place in the table at the end of a battle.</summary>
public sealed partial class MatchAccountItemData : Component
{
    private const int Medals = 3;
    private const float Striped = 0.01f;

    public void Init(int rank, string playerName, int kill, int death, int score, bool isMyRank)
    {
        if (isMyRank)
        {
            Label[] texts = [ranking_lbl, name_lbl, killNum_lbl, deathNum_lbl, score_lbl];
            foreach (var label in texts) label.Colour = ColorFormatHelper.GetDefaultColor();
        }
        (ranking_lbl.Text, score_lbl.Text) = (rank.ToString(), score.ToString());
        honor_spr.Node.SetActive(rank <= Medals);
        if (rank <= Medals) honor_spr.SpriteName = $"img_xmpm{rank}";
        name_lbl.Text = StringHelper.GetShortName(playerName) ?? "";
        (killNum_lbl.Text, deathNum_lbl.Text) = (kill.ToString(), death.ToString());
        bg_spr.Alpha = rank % 2 == 1 ? 1 : Striped;
    }

    /// <summary>For scripts.</summary>
    public void SetMineColor() { }

    public void PlaySound() => Global.OpenCloseSound();
}
