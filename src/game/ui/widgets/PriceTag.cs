namespace Lantern;

/// <summary>An amount with its coin, on the template <c>price</c>. Any item can be the coin.</summary>
public sealed class PriceTag : Component
{
    /// <summary>Prices from here on are shortened, like the purse beside them.</summary>
    private const long WrittenOut = 1_000_000;

    private Label? label;
    private int currency;
    private long amount;
    private bool isCost;

    public static void Show(Node price, int currency, long amount) =>
        Show(price.Get<Sprite>()!, price.GetBelow<Label>()!, currency, amount);

    /// <summary>Red as long as the player has less; it keeps up with his purse.</summary>
    public static void ShowCost(Node price, int currency, long amount) =>
        ShowCost(price.Get<Sprite>()!, price.GetBelow<Label>()!, currency, amount);

    public static void Show(Sprite coin, Label label, int currency, long amount) => Fill(coin, label, currency, amount, isCost: false);

    public static void ShowCost(Sprite coin, Label label, int currency, long amount) => Fill(coin, label, currency, amount, isCost: true);

    protected override void OnCreate()
    {
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, Write);
        this.Listen((int)InterProtocol.cNotifyItemChange, Write);
    }

    protected override void OnEnable() => Write();

    private static void Fill(Sprite coin, Label label, int currency, long amount, bool isCost)
    {
        var own = currency.ToString();
        Icon.Set(coin, SpriteAtlas.Common.Has(own) ? own : JsonDB.Get_itemdefDB(currency)?._icon_id.ToString() ?? "");
        var tag = coin.Node.Need<PriceTag>();
        (tag.label, tag.currency, tag.amount, tag.isCost) = (label, currency, amount, isCost);
        tag.Write();
    }

    private void Write()
    {
        if (!label) return;
        var text = StringHelper.GetMoneyShortNum(amount, WrittenOut);
        var lacking = isCost && InterItemDef.GetItemNumInBag(currency) < amount;
        label.Text = lacking ? $"{ColorFormatHelper.GetEnoughColorHex(false, true)}{text}[-]" : text;
    }
}
