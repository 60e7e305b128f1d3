/*
 * Gives the cape pages their common base: the list of capes, the auto-buy tick box, the red points
 * and the answer to changed items. OnCreate wires the events. A change to the chosen cape refills
 * its cell and then goes to the subclass through CapeChanged, while a click on the tick box asks
 * the subclass for its costs again.
 */
namespace Lantern;

/// <summary>A page that lists the worn cape and, if wished, those in the bag.</summary>
public abstract class CapePageView : EquipPageView
{
    public Node autoBuy_go = null!;
    public Node autoBuyFlag_go = null!;

    protected abstract int Function { get; }

    protected bool AutoBuy => autoBuyFlag_go.ActiveSelf;

    protected static EquipCapeUpLevelDB? LevelRow(InterItem cape, int level) =>
        JsonDB.Get_EquipCapeUpLevelDB(InterItemDef.GetCapeUpLevelDBId(cape.mTypeID, level));

    protected abstract void ShowCost();

    /// <summary>The server has sent the chosen cape anew.</summary>
    protected abstract void CapeChanged(InterItem cape);

    protected override IEnumerable<InterItem> Pieces() =>
        Worn([UtilEquipPos.Cape]).Concat(My.Session.BagItemDic.Values.Where(item => isShowBagItem && InterItemDef.IsCape(item.mTypeID)));

    protected override void FillCell(EquipUpgradeEQItemView cell, InterItem piece)
    {
        base.FillCell(cell, piece);
        RefreshRedPoint(cell);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        TickBox.On(autoBuy_go, autoBuyFlag_go, _ => ShowCost());
        this.Listen(LocalMsgType.FRESH_RED_POINT, () => list.Cells.ForEach(RefreshRedPoint));
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, NotifyItemChange);
    }

    private void RefreshRedPoint(EquipUpgradeEQItemView cell) => cell.CheckCapTrainRP(RedPointTipsData.HasRedPoint(Function));

    private void NotifyItemChange(ItemChange change)
    {
        // With no piece chosen the right side is null, which equals no position, so the change is
        // passed over.
        if (!InterItemDef.IsCape(change.typeID) || change.position != Piece?.mPosition) return;
        if (!My.Character.mItems.TryGetValue(change.position, out var cape)) return;
        // The cell is refilled before the subclass hears of the change.
        RefillCell(change.position);
        CapeChanged(cape);
    }
}
