using FuBenDisplayInfo;

namespace Lantern;

/// <summary>A camp and its points.</summary>
public sealed partial class ImmortalScoreItemData : Component
{
    private const int Medals = 3;

    public void InitBase(int place)
    {
        rank_spr.SpriteName = "img_ph" + place;
        rank_lbl.Text = place.ToString();
        rank_spr.Node.SetActive(place <= Medals);
        rank_lbl.Node.SetActive(place > Medals);
    }

    public void Init(sLeftTipsInfo info)
    {
        if (info.nFlag >= 1) SetPoint(info.strParam4, info.strParam3);
        Node.SetActive(info.nFlag >= 1);
    }

    public void SetPoint(string? points, string camp)
    {
        var colour = camp == My.Character.mTeamID.ToString() ? "[078707]" : "[FF0600]";
        camp_lbl.Text = $"{colour}{LogicLibrary.ImmortalWarLogic.GetCampName(camp)}({(string.IsNullOrEmpty(points) ? "0" : points)})";
    }
}
