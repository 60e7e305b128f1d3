/*
 * Collects a count for one card and sends it to the server as a resolve or a make request. Init
 * takes a dictionary of wishes, fills the fields from it and lets SetUI lay out the panel for
 * nType. The chooser holds the count, which Num reads and writes, and its callback keeps allPrice
 * and the price label in step. The right button sends the request, and both buttons end in the
 * CardResolveCloseBtn message. OnCreate has to run before a count is set, because it makes the
 * chooser.
 */
using DataLibrary;

namespace Lantern;

/// <summary>Asks how many of a card to resolve, or to make. It never closes itself: its owner puts it out of sight.</summary>
public sealed partial class SolvePanelView : CustomBehavior
{
    public const int Resolve = 1, Make = 2;

    private const int CountWhenResolving = 12, CountWhenMaking = -18;

    public int nType;
    public int max;
    public int itemId;

    /// <summary>What is paid with, or gained.</summary>
    public int priceId;

    /// <summary>For one card.</summary>
    public int cost;
    public int allPrice;

    private CountChooser count = null!;

    public int Num
    {
        get => count.Value;
        set => count.Show(value, max);
    }

    private static CardSystemViewData Model => ModelManager.Instance.Get<CardSystemViewData>();

    public override void Init(object? param)
    {
        // Anything but a dictionary leaves the panel untouched, and a missing key keeps the value
        // of the time before. The values are unboxed by casts, so a number must be an int and the
        // price a string.
        if (param is not IReadOnlyDictionary<string, object> wish) return;
        if (wish.TryGetValue("itemId", out var item)) itemId = (int)item;
        if (wish.TryGetValue("nType", out var type)) nType = (int)type;
        if (wish.TryGetValue("nMax", out var most)) max = (int)most;
        if (wish.TryGetValue("nStr", out var price))
        {
            (priceId, cost) = CellPair.Of((string)price);
            Global.SetPrice(priceId.ToString(), "", priceIcon_spr, priceIcon_tex, allPrice_lbl);
        }
        // Comes after nMax and nStr, because the setter hands max to the chooser and the chooser's
        // callback multiplies by cost.
        if (wish.TryGetValue("nNum", out var number)) Num = (int)number;
        SetUI(nType);
    }

    public void SetInfo(object? param) => Init(param);

    public void RClick()
    {
        Global.OpenCloseSound();
        // Each type other than Resolve is sent as a make request, matching how SetUI chooses its
        // texts.
        if (nType == Resolve) Model.Send_CardDecompositionBtn(itemId, Num);
        else Model.Send_CardCompound(itemId, Num);
        OnClickClose();
    }

    public void LClick()
    {
        Global.OpenCloseSound();
        OnClickClose();
    }

    public void OnClickClose() => MsgDispatch.SendMsg(CardSystemViewData.CardResolveCloseBtn, "");

    public void SetUI(int type)
    {
        var resolves = type == Resolve;
        countTitle_lbl.Text = resolves ? Global.GetTip("C_R_T2") : "";
        setCount_go.QXSetY(resolves ? CountWhenResolving : CountWhenMaking);
        compound_go.SetActive(!resolves);
        priceDesc_lbl.Text = Global.GetTip(resolves ? "C_R_T" : "C_C_T");
        sure_lbl.Text = Global.GetTip(resolves ? "C_RESOLVE" : "CARDS_MAKE");
        if (resolves) PopupFrame.Show(bg_tf, Global.GetTip("C_RESOLVE"), OnClickClose, 642, 392);
        else PopupFrame.Show(bg_tf, Global.GetTip("C_COMPOUND"), OnClickClose, 614, 354);
        card_spr.Node.SetActive(resolves);
        // For an item without a row the texts and the frame are already set, but icon, name and
        // owned count keep what they showed before.
        if (JsonDB.Get_itemdefDB(itemId) is not { } row) return;
        Icon.Set(card_spr, row._icon_id.ToString());
        if (resolves) return;
        ItemCell.Show(item_tf, itemId);
        haveNum_lbl.Text = Global.GetTip("M_R_F_P_D_11532", InterItemDef.GetItemNumInBag(itemId));
        name_lbl.Text = EquipUtil.GetEffectLabelColor(row._quality) + row._name;
    }

    protected override void OnCreate()
    {
        // With a cost of 5 and 3 chosen, allPrice becomes 15 and the label shows it.
        count = CountChooser.On(count_go, max_go, chosen => allPrice_lbl.Text = (allPrice = cost * chosen).ToString());
        l_go.OnClick(LClick);
        r_go.OnClick(RClick);
    }
}
