namespace Lantern;

/// <summary>One of the floors on which the bosses of a page live.</summary>
public partial class BossLayerView : Component
{
    /// <summary>Its number, from 1 on.</summary>
    public int mIndex;

    public void SetLayerData(int layer, string tip = "")
    {
        mIndex = layer;
        layer_lbl.Text = Global.WithUnit(StringHelper.NumberToCharacter(layer), "E_P_L_11341");
        tip_lbl.Text = tip;
    }

    public void ClickLayerItem() => MsgDispatch.SendMsg(GetType().Name + "_ClickLayerItem", this);
}
