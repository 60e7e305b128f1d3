namespace Lantern;

/// <summary>One line of an overview of attributes: name and value in the colour of a gain. Its layout is <c>role-sum</c>.</summary>
public sealed partial class ZongLanShuxItemView : Component
{
    private const string Gain = "[4bdb5b]";

    public void Init(int _attname, long _value) =>
        label_AttName.Text = $"{Gain}{Global.GetDBAttriTypeName(_attname, false)}: {Gain}{Global.GetAttributeNum(_attname, (int)_value)}";
}
