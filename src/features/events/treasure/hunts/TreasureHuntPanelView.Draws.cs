using System.Collections;
using TreasureHunt;

namespace Lantern;

// Prices, draws and what they bring.
public sealed partial class TreasureHuntPanelView
{
    private const float BeforePrizes = 0.3f;

    public int onePriceTypeId, onePriceNum;
    public int tenPriceTypeId, tenPriceNum;

    /// <summary>The last draw: its hunt, its key, how many of those, and its count.</summary>
    public int clickHunt, clickTypeId, clickPrice, nCount;

    public TreasureHuntGetItemPanelView? getItemView;
    public Routine? co;

    /// <summary>Until its finds lie before him, a second tap would pay for others that take their place.</summary>
    private ExpectedAnswer finds;

    public void OneClick() => Draw(1, onePriceTypeId, onePriceNum);

    public void TenClick() => Draw(10, tenPriceTypeId, tenPriceNum);

    public void LotteryAgain() => ShowNewTip();

    public void Result_LotteryInfo(S_C_LotteryResult result)
    {
        // The other hunt has its own luck and its own finds.
        if (result.nType == nType)
        {
            recordList.AddRange(result.recordList);
            ShowFinds();
            SetBar(result.nLuckVal);
        }
        co?.Stop();
        co = StartRoutine(ShowLotterPanel(result.nNumber));
        RefreshPriceNum();
    }

    public void RefreshPriceNum()
    {
        onePrice_lbl.Text = $"{InterItemDef.GetItemNum(onePriceTypeId)}/{onePriceNum}";
        tenPrice_lbl.Text = $"{InterItemDef.GetItemNum(tenPriceTypeId)}/{tenPriceNum}";
    }

    private void SetPrice(string prices)
    {
        foreach (var price in prices.Split('|').Select(price => price.Split(';')).Where(price => price.Length > 2))
        {
            var (item, amount) = (price[1].QXToInt(), price[2].QXToInt());
            if (price[0].QXToInt() == 1) (onePriceTypeId, onePriceNum) = (item, amount);
            else (tenPriceTypeId, tenPriceNum) = (item, amount);
        }
        Icon.Set(oneIcon_spr, IconOf(onePriceTypeId));
        Icon.Set(tenIcon_spr, IconOf(tenPriceTypeId));
        RefreshPriceNum();
    }

    internal static string IconOf(int item) => (JsonDB.Get_itemdefDB(item)?._icon_id ?? item).ToString();

    private void Draw(int count, int item, int price)
    {
        if (finds.IsDue) return;
        (clickHunt, nCount, clickTypeId, clickPrice) = (nType, count, item, price);
        ShowNewTip();
    }

    /// <summary>Draws, or asks first whether the missing keys are to be bought.</summary>
    private void ShowNewTip()
    {
        var missing = clickPrice - InterItemDef.GetItemNum(clickTypeId);
        if (missing <= 0 || !viewData.mTreasureHuntBuyTip || JsonDB.Get_itemdefDB(clickTypeId) is not { } key)
        {
            Send(viewData.autoBuy);
            return;
        }
        var price = CheckFuncHelper.GetShopPrice(Money.Jade, clickTypeId, missing);
        var text = Global.GetTip("TreasureHunt_tip1", PrizeName.Of(key), price, missing);
        Confirm.Show(DrawQuestion.Make(text, () => Send(1)), SettleBuying);
    }

    private void Send(int autoBuy)
    {
        finds.Expect();
        // He may look at the other hunt by now.
        viewData.Send_Lottery(clickHunt, nCount, autoBuy);
    }

    /// <summary>Without the tick his yes holds for this draw alone.</summary>
    private void SettleBuying(bool always) => (viewData.mTreasureHuntBuyTip, viewData.autoBuy) = (!always, always ? 1 : 0);

    private IEnumerator ShowLotterPanel(IReadOnlyList<int> numbers)
    {
        yield return Wait.Seconds(BeforePrizes);
        var prizes = numbers.Where(pondDic.ContainsKey).Select(number => pondDic[number]).ToList();
        UIManager.GetInstance().Open("treasurehuntgetitempanel", callback: (panel, _) =>
        {
            getItemView = panel.OrNull()?.Get<TreasureHuntGetItemPanelView>();
            getItemView.OrNull()?.InitInfo(nCount, prizes, clickTypeId, clickPrice);
        });
        while (!getItemView) yield return null;
        finds.Came();
    }
}
