/*
 * Shows a cape's washed values beside a waiting roll, and sends the requests to wash again or to
 * keep that roll. ShowPiece fills board, buttons and costs from the cape's data; the server's
 * changes come back through CapeChanged, which shows the page anew. The locks live in the board:
 * they set the price of the lock material and go along with the wash request.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Rolls the washed values of a cape anew; the player locks those he likes and keeps a roll or washes again.</summary>
public sealed partial class EquipCapeWashPanelView : CapePageView
{
    private const int HelpText = 216;

    public WashBoard board = null!;
    public WashButtons buttons = null!;
    public MaterialCost washMaterial = null!;
    public MaterialCost lockMaterial = null!;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.CapeWash;

    protected override int Function => EquipFunction.CapeWash;

    protected override void OnCreate()
    {
        base.OnCreate();
        OfferBagItems("_EquipCapeWashShowBag");
        buttons.On(WashClick, SaveClick);
        this.Listen<EquipCapeWashAttrItemView>(EquipUpgradeViewData.EquipCapeWashAttrLockChange, row =>
        {
            if (board.ToggleLock(row)) ShowCost();
        });
    }

    protected override void ShowPiece(InterItem piece, bool same)
    {
        // A cape can be washed when the wash table has a row for its item's quality; otherwise the
        // costs are hidden.
        var washable = WashRow(piece) is not null;
        board.Show(EquipCapeWashAttrItem_pref, piece.mCapeDataParam, washable, same);
        // The power of the waiting roll serves as its sign: 0 means that there is nothing to keep.
        buttons.ShowPending(piece.mCapeDataParam.washTempPower > 0);
        costs_go.SetActive(washable);
        ShowCost();
    }

    protected override void CapeChanged(InterItem cape) => ShowAgain();

    protected override void ShowCost()
    {
        if (Piece is not { } cape) return;
        if (LevelRow(cape, cape.mCapeDataParam.level) is { } level)
        {
            PriceTag.ShowCost(washNeedMoney_spr, washNeedMoney_lbl, Money.Gold, level._washConsume);
        }
        var row = WashRow(cape);
        if (row?._washConsume is [var wash, ..]) washMaterial.Show(wash._key, wash._value, AutoBuy);
        // The lock material is charged per lock: 2 for one lock makes 6 for three, and no locks
        // make 0.
        if (row?._lockConsume is [var pin, ..]) lockMaterial.Show(pin._key, pin._value * board.Locked.Count, AutoBuy);
    }

    private static EquipCapeWashDB? WashRow(InterItem cape) =>
        JsonDB.Get_itemdefDB(cape.mTypeID) is { } item ? JsonDB.Get_EquipCapeWashDB(item._quality) : null;

    private void WashClick()
    {
        if (Piece is not { } cape) return;
        // The server compares these indexes with places counted from 1.
        ToServer.EquipSystem.WashCapeAttributes(
            new() { nCapePos = cape.mPosition, nAutoBuy = AutoBuy ? 1 : 0, nLockIndex = [.. board.Locked] });
    }

    private void SaveClick()
    {
        if (Piece is { } cape) ToServer.EquipSystem.KeepWashedCapeAttributes(new() { nCapePos = cape.mPosition });
    }

    private void HelpClick() => Global.ShowHelp(HelpText);
}

public sealed partial class EquipCapeWashAttrItemView : WashRowView
{
    protected override string LockEvent => EquipUpgradeViewData.EquipCapeWashAttrLockChange;
}
