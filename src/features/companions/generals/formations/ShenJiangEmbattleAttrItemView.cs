namespace Lantern;

/// <summary>A first value of a general, and what his seat makes of it.</summary>
public sealed partial class ShenJiangEmbattleAttrItemView : Component
{
    public int AttName;
    public long AttValue;
    public long addValue;

    public void SetInfo(int type, long value, long added)
    {
        (AttName, AttValue, addValue) = (type, value, added);
        attName_lbl.Text = $"{Global.GetAttributeName(type)} {value}";
        attValue_lbl.Text = $"+{added}";
        Add_spr.SetActive(added > 0);
        attValue_lbl.Node.SetActive(added > 0);
    }
}
