namespace Lantern;

/// <summary>Sells some or all of one pile. It closes when the pile goes or another takes its place.</summary>
public sealed partial class SellSingleItemPanelView : CustomBehavior
{
    public InterItem? sellIt;
    public int singlePrice;
    public int curTypeId;

    private CountChooser count = null!;
    private int position;

    public int sellNum => count.Value;

    private InterItem? Pile => My.Character.mItems.GetValueOrDefault(position) is { mZipNum: not 0 } item ? item : null;

    /// <param name="param">The pile's position.</param>
    public override void Init(object? param)
    {
        if (param is not int at) return;
        position = at;
        if (Pile is { } item) Show(item);
        else CloseWith("P&S_S_I_P&9");
    }

    public void ReduceNumClick() => count.Less();

    public void AddNumClick() => count.More();

    public void MaxNumClick() => count.Most();

    public void SelectNumClick() => count.OpenPad();

    public void SellClick()
    {
        if (sellIt is null || Pile is null)
        {
            CloseWith("P&S_S_I_P&9");
            return;
        }
        My.Session.DecomposeEquip(position, curTypeId, sellNum);
        MaskClick();
    }

    public void MaskClick() => UIManager.GetInstance().Close("sellsingleitempanel");

    protected override void OnCreate()
    {
        count = CountChooser.Of(selectNum_go, sellNum_lbl, reduceNum_go, addNum_go, CheckPrice);
        count.PadTip = Global.GetTip("P&S_S_I_P&8");
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, ItemChanged);
    }

    private void Show(InterItem item)
    {
        (sellIt, curTypeId) = (item, item.mTypeID);
        ItemCell.Show(item_tf, item.mTypeID);
        hasNum_lbl.Text = Global.GetTip("P&S_S_I_P&3", item.mZipNum);
        hasBind_lbl.Node.SetActive(InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind));
        if (item._DB is { } row)
        {
            itemName_lbl.Text = ColorFormatHelper.GetHexColorByQuality(row._quality, false, true) + row._name;
            itemType_lbl.Text = row._type_desp;
            needLevel_lbl.Text = Global.GetTip("P&S_S_I_P&2", row._need_level);
            ShowPrice(row._decompose);
        }
        count.Show(sellNum >= 1 ? sellNum : item.mZipNum, item.mZipNum);
    }

    /// <summary>Of all that a thing yields, the first entry is its price.</summary>
    private void ShowPrice(string decompose)
    {
        if (decompose.Split(':')[0].Split(';') is not [var coin, var price, ..]) return;
        singlePrice = price.QXToInt();
        singlePrice_lbl.Text = price;
        Icon.Set(singlePrice_spr, singlePrice_tex, coin);
        Icon.Set(totalPrice_spr, totalPrice_tex, coin);
    }

    private void CheckPrice(int chosen) => totalPrice_lbl.Text = ((long)chosen * singlePrice).ToString();

    private void ItemChanged(ItemChange change)
    {
        if (change.clientmsg == 1 || sellIt is null || change.position != position) return;
        if (Pile is not { } item) CloseWith("P&S_S_I_P&9");
        else if (item.mTypeID != curTypeId) CloseWith("P&S_S_I_P&10");
        else Show(item);
    }

    private void CloseWith(string reason)
    {
        sellIt = null;
        Global.Alert(Global.GetTip(reason));
        MaskClick();
    }
}
