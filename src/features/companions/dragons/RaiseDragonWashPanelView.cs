using DataLibrary;
using RaiseDragons;

namespace Lantern;

/// <summary>Rolls the washed values of a dragon anew; the player locks those he likes, and keeps a roll or washes again.</summary>
public sealed partial class RaiseDragonWashPanelView : Component
{
    private const int HelpText = 294, Tab = UtilRedPointType.RedP_RaiseDragonWash;

    public DragonStageView stage = null!;
    public WashBoard board = null!;
    public WashButtons buttons = null!;
    public MaterialCost washMaterial = null!;
    public MaterialCost lockMaterial = null!;

    private RaiseDragonItemView? Chosen => stage.curSelectItem.OrNull();

    private bool AutoBuy => autoBuyFlag_go.ActiveSelf;

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void WashClick()
    {
        if (Chosen is not { } dragon) return;
        var ask = new C_S_ReqWash { nDragonId = dragon.Id, nAutoBuy = AutoBuy ? 1 : 0 };
        ask.nLockIndex.AddRange(board.Locked);
        ToServer.RaiseDragons.WashDragon(ask);
    }

    public void SaveClick()
    {
        if (Chosen is { } dragon) ToServer.RaiseDragons.KeepWashedValues(new() { nDragonId = dragon.Id });
    }

    protected override void OnCreate()
    {
        stage.On(Show);
        buttons.On(WashClick, SaveClick);
        TickBox.On(autoBuy_go, autoBuyFlag_go, _ => ShowConsume());
        this.Listen<S_C_WashPanel>(RaiseDragonViewData.RaiseDragonPanel_WashOpenPanel, WashOpenPanel);
        this.Listen<S_C_WashResult>(RaiseDragonViewData.RaiseDragonPanel_Wash, Result_WashData);
        this.Listen<RaiseDragonWashAttrItemView>(RaiseDragonViewData.RaiseDragonWashAttrLockChange, row =>
        {
            if (board.ToggleLock(row)) ShowConsume();
        });
        this.Listen(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
    }

    protected override void OnEnable() => ToServer.RaiseDragons.DragonWashingPage();

    private static RaiseDragonsWashDB? WashRow(RaiseDragonItemView dragon) => JsonDB.Get_RaiseDragonsWashDB(dragon.gradeDB?._quality ?? 0);

    private void WashOpenPanel(S_C_WashPanel page)
    {
        stage.Fill(page.washList, dragon => dragon.nDragonId, (cell, row, dragon) => cell.InitItem(row, dragon));
        RefreshRedPoint();
    }

    private void Show(bool same)
    {
        var dragon = Chosen!;
        youData_go.SetActive(dragon.IsActive);
        not_tf.SetActive(!dragon.IsActive);
        if (!dragon.IsActive)
        {
            if (dragon.raiseDragonsOverviewDB._actConsume is [var egg, ..]) ItemCell.ShowCost(egg_tf, egg._key, egg._value);
            return;
        }
        var (washable, values) = (WashRow(dragon) is not null, dragon.dataParam);
        var (now, pending) = ((values.washDataList, values.washPower), (values.washDataTempList, values.washTempPower));
        board.Show(RaiseDragonWashAttrItem_pre, now, pending, washable, same);
        buttons.ShowPending(values.washTempPower > 0);
        costs_go.SetActive(washable);
        ShowConsume();
    }

    private void ShowConsume()
    {
        if (Chosen is not { } dragon) return;
        if (dragon.DragonsUpLevelDB is { } level)
        {
            needMoney_go.SetActive(level._washConsume > 0);
            PriceTag.ShowCost(washNeedMoney_spr, washNeedMoney_lbl, UtilCurrencyItemID.Yinzi, level._washConsume);
        }
        var row = WashRow(dragon);
        if (row?._washConsume is [var wash, ..]) washMaterial.Show(wash._key, wash._value, AutoBuy);
        if (row?._lockConsume is [var pin, ..]) lockMaterial.Show(pin._key, pin._value * board.Locked.Count, AutoBuy);
    }

    private void Result_WashData(S_C_WashResult result)
    {
        if (stage.CellOf(result.nDragonId) is not { washInfo: { } dragon }) return;
        (dragon.nCurWashCE, dragon.nAfterWashCE) = (result.nCurWashCE, result.nAfterWashCE);
        Replace(dragon.curWashAttr, result.curWashAttr);
        Replace(dragon.afterWashAttr, result.afterWashAttr);
        stage.ShowAgain();

        static void Replace(List<WashAttributeStu> old, List<WashAttributeStu> now)
        {
            old.Clear();
            old.AddRange(now);
        }
    }

    private void RefreshRedPoint()
    {
        foreach (var dragon in stage.raiseDragonItemList) dragon.CheckCapTrainRP(RedPointTipsData.HasRedPoint(Tab));
    }
}

public sealed partial class RaiseDragonWashAttrItemView : WashRowView
{
    protected override string LockEvent => RaiseDragonViewData.RaiseDragonWashAttrLockChange;
}
