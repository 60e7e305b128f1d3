namespace Lantern;

/// <summary>An attribute with its value, or a ready text in its place.</summary>
public sealed class CommonAttrData
{
    public int attrKey;
    public long attrValue;
    public string specialDesc = "";

    public CommonAttrData(int attr_key, long attr_value) => SetAttrData(attr_key, attr_value);

    public CommonAttrData(string special_desc) => SetSpecialDesc(special_desc);

    public void SetAttrData(int attr_key, long attr_value)
    {
        attrKey = attr_key;
        attrValue = attr_value;
        specialDesc = "";
    }

    public void SetSpecialDesc(string special_desc) => specialDesc = special_desc;

    /// <summary>As the rows show it, coloured.</summary>
    internal string Text => specialDesc.Length > 0
        ? ColorFormatHelper.GetAttrTypeColorHex() + specialDesc
        : Global.GetCommonAttrDesc(attrKey, attrValue, true);
}
