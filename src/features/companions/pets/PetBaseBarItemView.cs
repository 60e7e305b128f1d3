using HousePet;

namespace Lantern;

/// <summary>An aptitude against what the pet's stars allow, and what a wash would change. The template <c>pets-aptitude</c>.</summary>
public sealed partial class PetBaseBarItemView : Component
{
    private int type;
    private float have;
    private float need;
    private float add;

    public void SetInfo(Qqualification info, float max, Qqualification? last) =>
        SetInfo(info.attrId, info.value, max, last is { attrId: > 0 } && last.attrId == info.attrId ? last.value - info.value : 0);

    public void SetInfo(int type, float have, float max, float add)
    {
        (this.type, this.have, need, this.add) = (type, have, max, add);
        Draw();
    }

    public void SetMaxNum(int max)
    {
        need = max;
        Draw();
    }

    /// <summary>A gain lengthens the bar in green, a loss is the red end of it.</summary>
    private void Draw()
    {
        var (now, then) = need > 0 ? (have / need, (have + add) / need) : (0, 0);
        bar_spr.FillAmount = Math.Min(now, then);
        addBar_spr.FillAmount = add == 0 ? 0 : Math.Max(now, then);
        if (add != 0) addBar_spr.SpriteName = add > 0 ? "img_jindu_zqlv" : "img_jindu_zqh";
        var change = add switch { > 0 => $"[-][64CC72FF](+{add})", < 0 => $"[-][A51614FF](-{-add})", _ => "" };
        name_lbl.Text = Global.GetDBAttriTypeName(type, false) + Global.GetTip("ZZDA_D_11572");
        bar_lbl.Text = ColorFormatHelper.GetUIColorStr(UtilUIColor.Orange, true) + have
            + ColorFormatHelper.GetUIColorStr(UtilUIColor.Brown_Light, true) + "/" + need + change;
    }
}
