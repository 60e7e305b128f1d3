using System.Collections;
using DataLibrary;

namespace Lantern;

// One tap shows the tip with its buttons, two taps do the obvious.
public partial class BagItemActions
{
    private const float SecondTap = 0.3f;

    /// <summary>From this quality on, only a single tap marks a thing for the quick sale.</summary>
    private const int Precious = 5;

    /// <summary>It stands in a list of what is to be sold.</summary>
    public bool inDecompose;

    protected static bool IsSelling => QuickSellView.instance.OrNull()?.isDecomposeOpen == true;

    protected bool InDepot => InterItemDef.IsDepotPos(mPostion) || InterItemDef.IsTreasureDepotPos(mPostion);

    protected virtual bool IsMarked => QuickSellView.IsListed(mPostion);

    private static bool DepotIsOpen => EquipDepotView.instance.OrNull()?.depotIsOpen == true;

    /// <summary>Does what one tap does, unless a second one follows.</summary>
    public IEnumerator WaitCheckIsDoubleClick(Func<bool> doubleClicked)
    {
        yield return null;
        for (var waited = Clock.Delta; waited <= SecondTap; waited += Clock.Delta)
        {
            if (doubleClicked()) yield break;
            yield return null;
        }
        SingleTap();
    }

    public void DoubleTap()
    {
        if (mInterItem is null) return;
        Global.OpenCloseSound();
        if (InDepot) PutToEquip();
        else if (!InterItemDef.IsBagPos(mPostion)) return;
        else if (DepotIsOpen) PutToDepot();
        else if (!IsSelling) Use_Click();
        else if (inDecompose || Row is { _quality: < Precious }) ToggleMark();
    }

    private void SingleTap()
    {
        if (mInterItem is not { } item) return;
        Global.OpenCloseSound();
        if (inDecompose || IsSelling)
        {
            ToggleMark();
            return;
        }
        var request = new Dictionary<string, object> { ["typeid"] = mTypeID, ["interitem"] = item };
        var storing = DepotIsOpen && !InterItemDef.IsDepotPos(mPostion);
        request["buttons"] = storing ? [Button("p_10172", PutToDepot)] : ButtonsFor(item).ToList();
        if (!storing) request["inbag"] = 1;
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request, true);
    }

    private void ToggleMark()
    {
        if (!inDecompose && !CanSell(Row)) return;
        MsgDispatch.SendMsg(inDecompose || IsMarked ? EquipBagView.RemoveItem : EquipBagView.AddItem, mPostion, true);
    }

    private IEnumerable<UtilButtonParam> ButtonsFor(InterItem item)
    {
        if (InDepot) yield return Button("U_D_O_P_2", PutToEquip);
        if (!InterItemDef.IsBagPos(mPostion) || Row is not { } row) yield break;
        if (row._use_type > 0)
        {
            yield return InterItemDef.IsMaterial(mTypeID) ? Button("Use_tip", Use_Click) : Button("p_10167", Use_Click);
            if (item.mZipNum > 1 && InterItemDef.CouldUseBatch(mInterItemDef)) yield return Button("p_10184", BatchUseClick);
            if (item.mZipNum > 1 && InterItemDef.CouldUseAll(mInterItemDef)) yield return Button("ZZDA_P_1", OneKeyUse_Click);
        }
        var gear = InterItemDef.IsEquip(mTypeID);
        var worked = gear && (item.mSubUpgradeCount > 0 || item.mUpgradeCount > 0 || item.IsWashed);
        if (!worked && !InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind) && InterItemDef.CanPutaway(mTypeID))
        {
            yield return Button("Good_putaway_tip", GotoAucitonShelvePanel);
        }
        if (gear && EquipFunction.IsOpen(EquipFunction.Compose) && JsonDB.Get_EquipFusionDB(mTypeID) is not null)
        {
            yield return Button("M_S_P_1", OpenEquipComposePanel);
        }
        if (!gear && InterItemDef.CanCompose(mTypeID)) yield return Button("M_S_P_1", HeCheng_Click);
        if (InterItemDef.IsCapeEquip(mTypeID))
        {
            yield return Button("Common_Train", EquipCapeTrain_Click);
            yield return Button("Common_Wash", EquipCapeWash_Click);
            var yields = EquipRules.Row?._capeDecomposeItem is not (null or [] or ["" or "0"]);
            if (yields || item.mCapeDataParam.capeAttrPosLevel.Exists(level => level > 1))
            {
                yield return Button("R_BTN_T", EquipCapeCompose_Click);
            }
        }
        else if (row._decompose.Contains(';') && SystemOpenUtil.CheckUIDOpen(Functions.QuickSale.ToString()))
        {
            yield return Button("M_T_B_L_10932", BreakDown_Click);
        }
    }

    /// <summary>The bag may change while the tip stands: the button acts on what was tapped, or not at all.</summary>
    private UtilButtonParam Button(string key, Action action)
    {
        var tapped = (mPostion, mTypeID);
        return new UtilButtonParam
        {
            ButtonFont = Global.GetTip(key),
            CallBack = () =>
            {
                if (tapped == (mPostion, mTypeID) && mInterItem is not null) action();
                else Global.Alert("BAG_ITEM_GONE", true);
            },
        };
    }
}
