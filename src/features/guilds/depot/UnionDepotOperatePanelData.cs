using System.Numerics;
using LogicLibrary;

namespace Lantern;

/// <summary>How many of a thing go into the guild's depot, or come out of it.</summary>
public sealed partial class UnionDepotOperatePanelData : CustomBehavior
{
    // For a tip of the thing beside this panel, which scripts may bring
    public const string ShowItemTip = "MatItemTip_Show_Tip", CloseItemTip = "MatItemTip_Close_Tip";

    private const int Width = 681, Height = 388;

    private static readonly Vector3 TipPlace = new(-338, -12, 0);

    private CountChooser count = null!;

    public int operateType;
    public InterItem? currentItem;

    /// <summary>Points for each.</summary>
    public int singlePrice;

    public int buyNum => count.Value;

    public int maxBuyNum => count.Max;

    private bool IsDeposit => operateType == UnionBagItemData.Deposit;

    private static int Points => ModelManager.Instance.Get<UnionSystemLogic>().depotMoneyNum;

    /// <param name="param">"type": into the depot or out of it; "interItem": the thing.</param>
    public override void Init(object? param)
    {
        operateType = BusParam.Get<int>(param, "type");
        currentItem = BusParam.Get<InterItem>(param, "interItem");
        var row = currentItem?.DB;
        singlePrice = Math.Max(0, (IsDeposit ? row?._guild_depot_integral : row?._guild_depot_take_out_integral) ?? 0);
        PopupFrame.Show(bg_tf, Global.GetTip(IsDeposit ? "p_10172" : "U_D_O_P_2"), Close, Width, Height);
        numName_lbl.Text = Global.GetTip(IsDeposit ? "U_D_O_P_D_11735" : "U_D_O_P_D_11736");
        operateName_lbl.Text = Global.GetTip(IsDeposit ? "p_10172" : "U_D_O_P_2");
        ShowItemData();
        count.Show(1, Most());
        if (currentItem is null) return;
        MsgDispatch.SendMsg(ShowItemTip, new Dictionary<string, object>
        {
            ["interitem"] = currentItem, ["uipos"] = TipPlace, ["showsec"] = false, ["closeGoto"] = true, ["closeBlackBg"] = true,
        });
    }

    public void ShowItemData()
    {
        if (currentItem is not { } item) return;
        ItemCell.Show(item_tf, new UtilItemParam { mItem = item, mTypeID = item.mTypeID, mZipNum = item.mZipNum });
        itemName_lbl.Text = item.DB is { } row ? $"{EquipUtil.GetEffectLabelColor(row._quality)}{row._name}[-]" : "";
    }

    public void ShowTotalPrice()
    {
        var total = (long)count.Value * singlePrice;
        moneyNum_lbl.Text = IsDeposit ? Global.GetTip("U_D_O_P_D_11737") + total : $"{Global.GetTip("U_D_O_P_D_11738")}{Points} / {total}";
    }

    public void OperateClick()
    {
        if (currentItem is { } item)
        {
            if (!IsDeposit && Points < (long)buyNum * singlePrice) Global.Alert("U_D_O_P_D_11734", true);
            else UnionBagItemData.Move(operateType, item, buyNum);
        }
        Close();
    }

    public void Close()
    {
        MsgDispatch.SendMsg(CloseItemTip);
        UIManager.GetInstance().Close("uniondepotoperatepanel");
    }

    protected override void OnCreate()
    {
        count = CountChooser.On(itemNum_go, max_btn, _ => ShowTotalPrice());
        count.PadTip = Global.GetTip("B_S_L_10995");
        this.Listen<int>(UnionSystemLogic.UPDATE_DEPOT_MONEY_DATA, _ => count.Show(count.Value, Most()));
    }

    /// <summary>One can always be tried, also without the points for it: then the button tells.</summary>
    private int Most()
    {
        var pile = Math.Max(1, currentItem?.mZipNum ?? 1);
        return IsDeposit || singlePrice < 1 ? pile : Math.Clamp(Points / singlePrice, 1, pile);
    }
}
