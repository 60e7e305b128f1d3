namespace Lantern;

public sealed class AnswerRankData(string playerName, string score, int rank)
{
    public string playerName = playerName;
    public string score = score;
    public int rank = rank;
}

/// <summary>A place in the ranking of the quiz.</summary>
public sealed partial class AnswerRankItemData : Component
{
    private const string str1 = "img_phb_dymicon", str2 = "img_phb_demicon", str3 = "img_phb_dsmicon", None = "null";

    public void SetData(AnswerRankData data)
    {
        playerName_lbl.Text = StringHelper.GetShortName(data.playerName) ?? "";
        answerCorrectlyNumLab_lbl.Text = data.score;
        rankIcon_spr.SpriteName = data.rank switch { 1 => str1, 2 => str2, 3 => str3, _ => None };
        rank_lbl.Text = data.rank is >= 1 and <= 3 ? " " : data.rank.ToString();
    }
}
