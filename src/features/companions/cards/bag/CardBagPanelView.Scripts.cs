using System.Collections;

namespace Lantern;

// For scripts that show all tiles at once, without the list that recycles them.
public sealed partial class CardBagPanelView
{
    private const int TilesAtOnce = 10;
    private const float Pause = 0.05f;

    public readonly List<CardBagItemView> itemList = [];

    /// <summary>The tiles come ten by ten.</summary>
    public IEnumerator CreateBag()
    {
        var shown = bagTypeDic.GetValueOrDefault(ShowType, []).Where(card => !isShowHave || getNum(card) > 0).ToArray();
        foreach (var (i, card) in shown.Index())
        {
            if (i == itemList.Count)
            {
                if (i % TilesAtOnce == 0) yield return Engine.Wait.Seconds(Pause);
                itemList.Add(Global.AddWidget<CardBagItemView>(item_tf, CardBagItem_pref)!);
            }
            itemList[i].SetInfo(card, false);
            itemList[i].Node.SetActive(true);
        }
        foreach (var surplus in itemList.Skip(shown.Length)) surplus.Node.SetActive(false);
        item_sv.ResetPosition();
    }
}
