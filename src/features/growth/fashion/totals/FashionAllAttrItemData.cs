using LogicLibrary;

namespace Lantern;

public sealed partial class FashionAllAttrItemData : Component
{
    private const string NameColour = "[705446]", ValueColour = "[C28451]";

    public int attrKey;
    public string attrName = "";

    /// <param name="convRateIs">Adds to a rate of the mount, in hundredths of a percent.</param>
    public void Init(int key, long value, bool convRateIs)
    {
        (attrKey, attrName) = (key, Global.GetAttributeName(key, show_selfName: true));
        attrKey_lbl.Text = NameColour + (convRateIs ? Global.GetTip("Fashion_Tip_1", attrName) : attrName);
        var amount = convRateIs ? FashionSurfacePanelLogic.AttrValueGetPercent(value, 2) : Global.GetAttributeNum(key, value);
        attrValue_lbl.Text = ValueColour + amount;
    }

    public void PlaySound() => Global.OpenCloseSound();
}
