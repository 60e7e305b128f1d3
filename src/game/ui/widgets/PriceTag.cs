namespace Lantern;

/// <summary>An amount with its coin, on the template <c>price</c>. Any item can be the coin.</summary>
public sealed class PriceTag : Component
{
    /// <summary>Prices from here on are shortened, like the purse beside them.</summary>
    private const long WrittenOut = 1_000_000;

    private Label? label;
    private int currency;
    private long amount;
    private Manner manner;

    private enum Manner { Amount, Cost, Held }

    public static void Show(Node price, int currency, long amount) =>
        Show(price.Get<Sprite>()!, price.GetBelow<Label>()!, currency, amount);

    /// <summary>Red as long as the player has less; it keeps up with his purse.</summary>
    public static void ShowCost(Node price, int currency, long amount) =>
        ShowCost(price.Get<Sprite>()!, price.GetBelow<Label>()!, currency, amount);

    public static void Show(Sprite coin, Label label, int currency, long amount) => Fill(coin, label, currency, amount, Manner.Amount);

    public static void ShowCost(Sprite coin, Label label, int currency, long amount) => Fill(coin, label, currency, amount, Manner.Cost);

    /// <summary>What the player has against the price, such as 2/3.</summary>
    public static void ShowHeld(Sprite coin, Label label, int currency, long amount) => Fill(coin, label, currency, amount, Manner.Held);

    protected override void OnCreate()
    {
        this.Listen((int)InterProtocol.cNotifyGameMoneyChange, Write);
        this.Listen((int)InterProtocol.cNotifyItemChange, Write);
    }

    protected override void OnEnable() => Write();

    private static void Fill(Sprite coin, Label label, int currency, long amount, Manner manner)
    {
        var own = currency.ToString();
        Icon.Set(coin, SpriteAtlas.Common.Has(own) ? own : JsonDB.Get_itemdefDB(currency)?._icon_id.ToString() ?? "");
        var tag = coin.Node.Need<PriceTag>();
        (tag.label, tag.currency, tag.amount, tag.manner) = (label, currency, amount, manner);
        tag.Write();
    }

    private void Write()
    {
        if (!label) return;
        var text = StringHelper.GetMoneyShortNum(amount, WrittenOut);
        var held = manner == Manner.Amount ? 0 : InterItemDef.GetItemNumInBag(currency);
        label.Text = manner switch
        {
            Manner.Held => Global.GetTip(held < amount ? "PRICE_HELD_TOO_FEW" : "PRICE_HELD", held, amount),
            Manner.Cost when held < amount => $"{ColorFormatHelper.GetEnoughColorHex(false, true)}{text}[-]",
            _ => text,
        };
    }
}
