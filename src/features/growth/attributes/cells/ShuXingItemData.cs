namespace Lantern;

/// <summary>An attribute on paper: name, value, and what it gains. Its layout is <c>role-gain</c>.</summary>
public sealed partial class ShuXingItemData : Component
{
    public void SetData(string _name, string _value, string _addNum) =>
        (attaibuteName_lbl.Text, attaibuteValue_lbl.Text, attaibuteAddValue_lbl.Text) = (_name, _value, _addNum);
}
