namespace Lantern;

/// <summary>The gifts for levels.</summary>
public sealed partial class DengJiLiBaoData() : WelfarePage("DengJiLiBao")
{
    public void Button_Click(Lantern.Engine.Node button) => Post(nameof(Button_Click), button);
}

/// <summary>The mark of a row in there.</summary>
public sealed class DengjilibaoItemPrefabData : GiftRowData;
