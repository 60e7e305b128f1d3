namespace Lantern;

/// <summary>Somebody who was found for a match.</summary>
public sealed partial class MatchPlayerItemData : Component
{
    private const float TextX = -151, OwnX = 19, FaceX = -204, NationX = -224;

    internal static readonly Colour Blue = ColorFormatHelper.CreateColor(52, 132, 214);

    public static MatchPlayerItemData Add(Grid grid, Node template)
    {
        var cell = Global.AddWidget<MatchPlayerItemData>(grid.Node, template)!;
        cell.Node.SetActive(true);
        return cell;
    }

    /// <param name="isRight">Mirrored, in the colours of the other side.</param>
    public void Init(string iconName, string iconBgName, string playerName, bool isRight, string jobStr)
    {
        (playerIcon_spr.SpriteName, playerIconBg_spr.SpriteName) = (iconName, iconBgName);
        playerName_lbl.Text = StringHelper.GetShortName(playerName) ?? "";
        job_lbl.Text = jobStr;
        self_spr.Node.SetActive(playerName == My.Character.mName);
        if (!isRight) return;
        playerName_lbl.Pivot = Pivot.Left;
        playerName_lbl.Node.QXSetX(TextX);
        job_lbl.Node.QXSetX(TextX);
        self_spr.Node.QXSetX(OwnX);
        playerIcon_spr.Node.QXSetX(FaceX);
        headbg_spr.Node.QXSetX(FaceX);
        Country_spr.Node.QXSetX(NationX);
        Wear("img_qizhi2", "img_gdpp_zyd1", Blue);
        ItemBg_spr.MakePixelPerfect();
    }

    /// <param name="edge">Around his name.</param>
    internal void Wear(string flag, string ground, Colour edge)
    {
        (self_spr.SpriteName, ItemBg_spr.SpriteName) = (flag, ground);
        playerName_lbl.EffectColour = self_lbl.EffectColour = edge;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
