namespace Lantern;

/// <summary>A place in the scores of the rift.</summary>
public sealed partial class PanguAccountItemData : Component
{
    /// <summary>In place of an index: his own row, which stands by itself.</summary>
    public const int Own = -1;

    private const int Medals = 3;

    public void Init(int rank, string playerName, int score, int index)
    {
        name_lbl.EffectStyle = score_lbl.EffectStyle = ranking_lbl.EffectStyle = index == Own ? TextEdge.Outline : TextEdge.None;
        if (index != Own) bg_spr.Alpha = 1;
        honor_spr.Node.SetActive(rank is >= 1 and <= Medals);
        if (rank is >= 1 and <= Medals) honor_spr.SpriteName = Global.GetRankIconStr(rank);
        ranking_lbl.Text = rank < 1 ? Global.GetTip("P_A_I_D_11543") : rank.ToString();
        score_lbl.Text = rank < 1 ? "0" : score.ToString();
        name_lbl.Text = StringHelper.GetShortName(playerName) ?? "";
    }
}
