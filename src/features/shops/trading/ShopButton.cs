namespace Lantern;

/// <summary>The action button of a shop. Its row says <c>caption;1;function;parameter</c>, or <c>caption;2</c> for new stock.</summary>
public static class ShopButton
{
    private const string None = "0", OpensFunction = "1", Restocks = "2";

    public static bool IsThere(shopDB shop) => shop._buttonEvent is not (None or "");

    public static bool IsRestock(shopDB shop) => shop._buttonEvent.Split(';') is [_, Restocks, ..];

    public static string Caption(shopDB shop) => shop._buttonEvent.Split(';')[0];

    public static void Press(shopDB? shop, Action restock)
    {
        switch (shop?._buttonEvent.Split(';'))
        {
            case [_, OpensFunction, var function, .. var given]:
                SystemOpenUtil.OpenPanel(function.QXToInt(), given.Length > 0 ? given[0].QXToInt() : null);
                break;
            case [_, Restocks, ..]: restock(); break;
        }
    }
}
