namespace Lantern;

/// <summary>A value of the active fates of a chapter.</summary>
public sealed partial class CardDetailsAttrView : Component
{
    public void SetInfo(string type, string value, int size)
    {
        (attrName_lbl.Text, attrValue_lbl.Text) = (type, value);
        if (size > 0) attrName_lbl.FontSize = attrValue_lbl.FontSize = size;
    }
}
