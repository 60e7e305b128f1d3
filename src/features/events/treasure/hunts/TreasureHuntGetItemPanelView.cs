using System.Collections;
using DataLibrary;

namespace Lantern;

/// <summary>Shows the prizes of a draw, one after the other, and offers the next draw.</summary>
public sealed partial class TreasureHuntGetItemPanelView : CustomBehavior
{
    private const string Panel = "treasurehuntgetitempanel";
    private const int FullPage = 10;

    private static readonly Wait Pause = Wait.Seconds(0.3f), BetweenPrizes = Wait.Seconds(0.1f);

    public readonly List<PubItemView> itemList = [];
    public Grid mGrid = null!;
    public Routine? mCoroutine;

    /// <param name="type">How many were drawn.</param>
    public void InitInfo(int type, List<(int Item, int Count, int Extra)> arrList, int priceId, int priceNum)
    {
        mCoroutine?.Stop();
        mCoroutine = StartRoutine(CreateItem(arrList));
        findOne_lbl.Text = Global.GetTip(type == 1 ? "TreasureHunt_btn1" : "TreasureHunt_btn10");
        Icon.Set(priceIcon_spr, TreasureHuntPanelView.IconOf(priceId));
        findPrice_lbl.Text = $"{InterItemDef.GetItemNum(priceId)}/{priceNum}";
    }

    public void FindClick()
    {
        MsgDispatch.SendMsg(TreasureHuntSytemViewData.TreasureHunt_Again);
        OnClickClose();
    }

    /// <summary>For scripts: a second button.</summary>
    public void TenFindClick()
    {
    }

    public void SureClick() => OnClickClose();

    public void OnClickClose() => UIManager.GetInstance().Close(Panel);

    protected override void OnCreate()
    {
        mGrid = item_tf.Get<Grid>()!;
        HeldNews.Hold(Node);
    }

    private IEnumerator CreateItem(List<(int Item, int Count, int Extra)> prizes)
    {
        dragon_go.SetActive(false);
        yield return Pause;
        mGrid.Pivot = item_sv.ContentPivot = prizes.Count > FullPage ? Pivot.Top : Pivot.Centre;
        itemList.Clear();
        itemList.AddRange(ItemCell.Fill(mGrid, prizes.Select(prize => new UtilItemParam { mTypeID = prize.Item, mZipNum = prize.Count })));
        item_sv.ResetPosition();
        foreach (var cell in itemList) cell.Node.SetActive(false);
        foreach (var cell in itemList)
        {
            cell.Node.SetActive(true);
            Global.DoShake(cell.Node);
            yield return BetweenPrizes;
        }
        yield return Pause;
        dragon_go.SetActive(true);
    }
}
