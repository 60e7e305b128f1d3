namespace Lantern;

/// <summary>One of the floors on which the bosses of a page live.</summary>
public partial class BossLayerView : Component
{
    private const float NameAlone = 0, NameOverTip = 9;

    /// <summary>Its number, from 1 on.</summary>
    public int mIndex;

    public void SetLayerData(int layer, string tip = "")
    {
        mIndex = layer;
        layer_lbl.Text = Global.WithUnit(StringHelper.NumberToCharacter(layer), "E_P_L_11341");
        layer_lbl.Node.QXSetY(tip.Length > 0 ? NameOverTip : NameAlone);
        tip_lbl.Text = tip;
    }

    public void ClickLayerItem() => MsgDispatch.SendMsg(GetType().Name + "_ClickLayerItem", this);
}
