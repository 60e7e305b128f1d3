using DataLibrary;
using StoneInlay;

namespace Lantern;

/// <summary>A hole of the chosen piece, or a gem in the bag that would fit.</summary>
public sealed partial class EquipGemItemView : Component
{
    private const float AboveFee = 13;

    private sStoneInlayEquipInfo? stoneEquipInfo;
    private sStoneInlayStoneInfo? stoneInfo;
    private InterItem? itemIt;
    private ExpectedAnswer answer;

    /// <summary>The finest gem in the bag for this hole, if it beats the one that is set.</summary>
    public InterItem? betterStoneIt { get; private set; }

    public bool IsLocked { get; private set; }

    private bool CanRaise =>
        JsonDB.Get_AutoFusionDB(stoneInfo?.nItemID ?? 0) is { } rule && InterItemDef.GetItemNumInBag(rule._id) >= rule._need_num;

    public void InitData(InterItem it)
    {
        itemIt = it;
        ShowGem(it.mTypeID, InterItemDef.GetItemNumInBag(it.mTypeID), false);
        CheckBetterStone(false);
    }

    /// <param name="lock_quality">What the piece must have for this hole to open.</param>
    public void InitData(sStoneInlayEquipInfo equip_info, sStoneInlayStoneInfo stone_info, bool is_lock, int lock_quality)
    {
        var sameHole = (equip_info.nPos, stone_info.nStonePos) == (stoneEquipInfo?.nPos, stoneInfo?.nStonePos);
        var sameGem = stone_info.nItemID == stoneInfo?.nItemID;
        // The answer for one hole tells of all.
        if (!sameHole || !sameGem) answer.Came();
        // Where the button was, the next tap would take the new gem out.
        if (sameHole && !sameGem && stone_info.nItemID > 0) readFirst.Begin();
        (stoneEquipInfo, stoneInfo, IsLocked) = (equip_info, stone_info, is_lock);
        ShowGem(stone_info.nItemID, 0, is_lock);
        lockTips_lbl.Text = Global.GetTip(
            "P&E_G_P&4", EquipUtil.GetEffectLabelColor(lock_quality), ColorFormatHelper.GetColorNameByQuality(lock_quality));
        CheckBetterStone(is_lock);
    }

    public void CheckBetterStone(bool is_lock)
    {
        var open = !is_lock && stoneInfo is not null;
        var empty = stoneInfo?.nItemID == 0;
        betterStoneIt = open ? FindBetter(JsonDB.Get_itemdefDB(stoneInfo!.nItemID)) : null;
        redPoint_go.SetActive(open && (betterStoneIt is not null || CanRaise));
        quickBtn_go.SetActive(open && empty);
        better_go.SetActive(redPoint_go.ActiveSelf && !empty);
        better_lbl.Text = Global.GetTip(betterStoneIt is null ? "GEM_RAISE" : "GEM_REPLACE");
        ShowFee(better_go.ActiveSelf && betterStoneIt is null ? GemRecipes.Of(stoneInfo!.nItemID) : []);
    }

    public void ItemClick()
    {
        if (itemIt is not null) MsgDispatch.SendMsg(EquipUpgradeViewData.EquipAutoStoneInlay, itemIt);
        else Extract();
    }

    public void QuickDressClick()
    {
        if (betterStoneIt is { } gem) Inlay(gem);
        else Global.Alert(Global.GetTip("P&E_G_P&5"));
    }

    public void BetterClick()
    {
        if (answer.IsDue) return;
        answer.Expect();
        if (betterStoneIt is { } gem)
        {
            Extract();
            Inlay(gem);
        }
        else if (CanRaise)
        {
            ToServer.stone_inlay.RaiseGem(new() { nPos = stoneEquipInfo!.nPos, nStonePos = stoneInfo!.nStonePos });
        }
    }

    /// <summary>The button makes room for its price.</summary>
    private void ShowFee(DBVector2[] recipe)
    {
        var fee = Array.Find(recipe, part => InterItemDef.IsResourcesItem(part._key));
        fee_go.SetActive(fee._value > 0);
        better_go.QXSetY(fee._value > 0 ? AboveFee : 0);
        if (fee._value > 0) PriceTag.ShowCost(fee_go, fee._key, fee._value);
    }

    private void Extract()
    {
        if (stoneInfo is not { nItemID: > 0 }) return;
        ToServer.stone_inlay.TakeGemOut(new() { nPos = stoneEquipInfo!.nPos, nStonePos = stoneInfo.nStonePos });
    }

    private void Inlay(InterItem gem) => ToServer.stone_inlay.InsertGem(
        new() { nPos = stoneEquipInfo!.nPos, nStonePos = stoneInfo!.nStonePos, nBagStonePos = gem.mPosition });

    private InterItem? FindBetter(itemdefDB? set) => My.Session.BagItemDic.Values
        .Select(item => (Item: item, Row: JsonDB.Get_itemdefDB(item.mTypeID)))
        .Where(gem => gem.Row is { } row && InterItemDef.IsGemStone(row._item_id) && stoneEquipInfo!.nStoneType.Contains(row._sub_type)
            && (set is null || row._sub_type == set._sub_type && row._phase > set._phase))
        .OrderByDescending(gem => gem.Row!._phase).FirstOrDefault().Item;

    private void ShowGem(int gem, long count, bool locked)
    {
        lock_go.SetActive(gem == 0 && locked);
        empty_go.SetActive(gem == 0 && !locked);
        item_tf.SetActive(gem != 0);
        if (gem != 0) ItemCell.Show(item_tf, new UtilItemParam { mItem = itemIt, mTypeID = gem, mZipNum = count, CanClick = false });
        gemName_lbl.Text = ItemName.Of(gem);
        attr_lbl.Text = gem != 0 && Global.GetBasicAttribute(gem).FirstOrDefault() is ( > 0 and var type, var value)
            ? $"{Global.GetAttributeName(type)}  +{Global.GetAttributeNum(type, value)}"
            : "";
    }
}
