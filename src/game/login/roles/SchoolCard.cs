namespace Lantern;

/// <summary>Names a school and how it fights.</summary>
public sealed partial class SchoolCard : Component
{
    private static readonly Dictionary<int, string> Titles = new()
    {
        [100] = "img_cj_wz1",
        [101] = "img_cj_yn1",
        [102] = "img_cj_ql1",
        [103] = "img_cj_qs1",
        [104] = "img_cj_jsbs1",
        [105] = "img_cj_jsbs2",
    };

    public void SetJobUI(int job)
    {
        if (Titles.TryGetValue(job, out var title)) titleSpr_spr.SpriteName = title;
        titleSpr_spr.MakePixelPerfect();
        var about = Global.GetJobParam(job);
        (type1_lbl.Text, type2_lbl.Text) = (about.mType1, about.mType2);
    }
}
