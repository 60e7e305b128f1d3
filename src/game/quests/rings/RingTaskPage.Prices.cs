namespace Lantern;

// What can be had for money. The page warns by colours alone; the server decides.
public abstract partial class RingTaskPage
{
    /// <summary>None while the settings are missing.</summary>
    protected abstract RingCosts? Costs { get; }

    private int AllPrice => Costs is { } costs ? (costs.AtOnce + Pair(costs.Double).Amount) * Math.Max(0, mTaskMaxNum - mTaskFinNum) : 0;

    public void NotifyGameMoneyChange(object? param) => CheckMoney();

    public void CheckMoney()
    {
        onekeyNeedMoneyAll_lbl.Colour = ColorFormatHelper.GetEnoughColor(IsEnoughMoneyOnekeyFinishAll(), false);
        // The others lie on paper.
        Colour(onekeyNeedMoney_lbl, IsEnoughMoneyOnekeyFinishOne());
        Colour(refreshMoney_lbl, IsEnoughMoneyRefreshTask());
        Colour(doubleFinishMoney_lbl, IsEnoughMoneyDoubleFinish());
    }

    public bool IsEnoughMoneyOnekeyFinishOne() => Costs is not { } costs || Has(costs.Currency, costs.AtOnce);

    public bool IsEnoughMoneyOnekeyFinishAll() => Costs is not { } costs || Has(costs.Currency, AllPrice);

    public bool IsEnoughMoneyRefreshTask() => Has(Pair(Costs?.Exchange));

    public bool IsEnoughMoneyDoubleFinish() => Has(Pair(Costs?.Double));

    public void ShowOnekeyPrice()
    {
        if (Costs is not { } costs) return;
        onekeyNeedMoney_lbl.Text = costs.AtOnce.ToString();
        onekeyNeedMoneyAll_lbl.Text = AllPrice.ToString();
        Icon.Set(onekeyNeedMoney_spr, costs.Currency.ToString());
        Icon.Set(onekeyNeedMoneyAll_spr, costs.Currency.ToString());
        CheckMoney();
    }

    public void ShowRefreshPrice() => ShowPair(Costs?.Exchange, refreshMoney_lbl, refreshNeedMoney_spr);

    public void ShowDoubleGetPrice() => ShowPair(Costs?.Double, doubleFinishMoney_lbl, doubleFinishMoney_spr);

    private static void ShowPair(string? price, Label label, Sprite coin)
    {
        if (price?.Split(';') is not [var item, var amount, ..]) return;
        label.Text = amount;
        Icon.Set(coin, item);
    }

    private static (int Item, int Amount) Pair(string? price) =>
        price?.Split(';') is [var item, var amount, ..] ? (item.QXToInt(), amount.QXToInt()) : default;

    private static bool Has((int Item, int Amount) price) => Has(price.Item, price.Amount);

    private static bool Has(int item, int amount) => amount <= 0 || InterItemDef.GetItemNumInBag(item) >= amount;

    private static void Colour(Label label, bool enough) => label.Colour = ColorFormatHelper.GetEnoughColor(enough, true);

    private void OnekeyFinishClick()
    {
        if (nowTask is null || Costs is not { } costs) return;
        Buy(costs, costs.AtOnce, () => ToServer.task.FinishRingTaskAtPrice(new() { nTaskID = nowTask.mTaskID }));
    }

    private void OnekeyFinishAllClick()
    {
        if (nowTask is null || Costs is not { } costs) return;
        LoggerHelper.Debug($"悬赏任务==singlePrice-->{costs.AtOnce}==allPrice-->{AllPrice}");
        Buy(costs, AllPrice, () => FinishAll(nowTask.mTaskID));
    }

    /// <summary>Whoever would pay in jade is asked first.</summary>
    private static void Buy(RingCosts costs, int price, Action finish)
    {
        if (costs.Currency is not (Money.BoundJade or Money.Jade))
        {
            finish();
            return;
        }
        var mode = Global.GetGlobalConfig("TASK_QUICK_FINISH_COST") is { Length: > 0 } set ? set : "1";
        var name = NameOf(costs.Currency);
        Confirm.Show(new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = mode switch
            {
                "1" or "2" => Global.GetTip("TIP_GUILD_RWWARD_ONEKEYTIP_1", price, name),
                "3" => Global.GetTip("TIP_GUILD_RWWARD_ONEKEYTIP_3", price, name, NameOf(Money.Jade)),
                _ => "",
            },
            RCallBack = finish.Invoke,
        });
    }

    private static string NameOf(int item) => JsonDB.Get_itemdefDB(item)?._name ?? "";
}

/// <param name="AtOnce">For finishing one quest without doing it, in that currency.</param>
/// <param name="Exchange">"item;count"</param>
/// <param name="Double">"item;count", for twice the reward.</param>
public sealed record RingCosts(int Currency, int AtOnce, string Exchange, string Double);
