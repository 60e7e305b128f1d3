using System.Collections;
using DataLibrary;
using DragonPulse;

namespace Lantern;

/// <summary>What a find has brought, one thing after the other, and the offer to find again.</summary>
public sealed partial class DragonGetItemPanelView : CustomBehavior
{
    public const string panelName = "dragongetitempanel";

    private const int ThreeButtons = 180, TwoButtons = 270, MostCentred = 10;
    private const float Pause = 0.3f, BetweenItems = 0.1f;

    public int findType;

    private List<PubItemView> itemList = [];
    private Action? Fun;

    private bool IsFine => findType == DragonVienSystemPanelView.FindFine;

    /// <param name="fun">Finds again in the same way.</param>
    /// <param name="str">The price of that: <c>coin;amount</c>.</param>
    public void InitInfo(S_C_RetFindDragon info, Action fun, string str, int findType)
    {
        (this.findType, Fun) = (findType, fun);
        Node.QXSetXY(0, 0);
        ten_go.SetActive(IsFine);
        var buttons = dragon_go.Get<Grid>()!;
        buttons.CellWidth = IsFine ? ThreeButtons : TwoButtons;
        buttons.Reposition();
        StopRoutines();
        StartRoutine(CreateItems(info));
        SetPriceInfo(str);
    }

    public void OnClickClose()
    {
        DragonVienSystemViewData.isCanFind = true;
        MsgDispatch.SendMsg(DragonVienSystemViewData.Dragon_CloseGetAward, null, true);
        UIManager.GetInstance().Close(panelName);
    }

    protected override void OnCreate() => HeldNews.Hold(Node);

    private void SetPriceInfo(string str)
    {
        var (price, known) = (CellPair.Of(str), str.Contains(';'));
        (findPrice_lbl.Text, tenFindPrice_lbl.Text) = known ? ($"{price.Amount}", $"{price.Amount * 10}") : ("", "");
        Bead.ShowIcon(priceIcon_tex, price.Id);
        if (IsFine) Bead.ShowIcon(tenPriceIcon_tex, price.Id);
    }

    private IEnumerator CreateItems(S_C_RetFindDragon dpinfo)
    {
        dragon_go.QXHide();
        yield return Wait.Seconds(Pause);
        var mGrid = item_tf.Get<Grid>()!;
        mGrid.Pivot = item_sv.ContentPivot = dpinfo.tItemList.Count > MostCentred ? Pivot.Top : Pivot.Centre;
        itemList = ItemCell.Fill(mGrid, dpinfo.tItemList.Select(found => UtilItemParam.BuildItemParam(item_tf, found.nItemId, found.nNum)));
        item_sv.ResetPosition();
        foreach (var cell in itemList) cell.Node.QXHide();
        foreach (var cell in itemList)
        {
            cell.Node.QXShow();
            Global.DoShake(cell.Node);
            yield return Wait.Seconds(BetweenItems);
        }
        yield return Wait.Seconds(Pause);
        dragon_go.QXShow();
    }

    private void FindClick()
    {
        OnClickClose();
        Fun?.Invoke();
    }

    private void TenFindClick()
    {
        OnClickClose();
        DragonVienSystemViewData.Instance.Send_FindDragon(DragonVienSystemPanelView.FindTenFine);
    }
}
