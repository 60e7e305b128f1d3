namespace Lantern;

/// <summary>An attribute of a growth system, and what its next step adds.</summary>
public sealed partial class FaZhenRightAttrView : Component
{
    private const int GainWidth = 108;

    public void SettingInfo(string attrInfo, string attrInfo1, string attrInfo2, bool upIconState)
    {
        SettingAttrName(attrInfo);
        SettingAttrName1(attrInfo1);
        SettingAttrName2(attrInfo2);
        SettingUpIconState(upIconState);
    }

    public void SettingAttrName(string content) => attrName_lbl.Text = content;

    public void SettingAttrName1(string content) => attrValue1_lbl.Text = content;

    public void SettingAttrName2(string content) => attrValue2_lbl.Text = content;

    /// <summary>Without an arrow the value takes the place of what would be added.</summary>
    public void SettingUpIconState(bool showState)
    {
        img_jiantou_spr.Node.SetActive(showState);
        attrValue1_lbl.Node.QXSetX(attrValue2_lbl.Node.LocalPosition.X - (showState ? GainWidth : 0));
    }
}
