using Lantern;

namespace LogicLibrary;

public sealed partial class PubItemInitLogic
{
    public void SetNum()
    {
        if (pubItemInit is not { Destroyed: false } cell || mParam is not { } param) return;
        if (param.IsBagItem)
        {
            SetBagItemNum();
            return;
        }
        var own = InterItemDef.GetItemNumInBag(param.mTypeID);
        if (param.IsFreshGrey)
        {
            SetGrey(own < 1);
            // What is missing can be tapped in any case, to learn where to get it.
            cell.mCollider.Enabled = param.CanClick || own < 1;
        }
        var text = CountText(param, own);
        if (!param.ShowNumInDown)
        {
            var shows = param.mZipNum > 1 || param.mAlwaysShowNum || param is { mZipNum: >= 1, ShowNumInBag: true };
            ShowCount(text, shows);
            return;
        }
        cell.itemName_lbl.Text = text;
        cell.itemName_lbl.Node.SetActive(true);
        cell.num_go.SetActive(false);
    }

    /// <summary>In the bag equipment shows its level and things their number.</summary>
    public void SetBagItemNum()
    {
        if (mParam?.mItem is not { } item)
        {
            ShowCount("", false);
            return;
        }
        var row = Definition?._DB;
        if (InterItemDef.IsMaterial(item.mTypeID) || InterItemDef.IsSlaveAwakeEquip(item.mTypeID))
        {
            var count = item.mZipNum > 0 ? item.mZipNum : Math.Max(0, item.mNum);
            ShowCount(count.ToString(), IsKept(item) && count > 1);
        }
        else if (row is { _phase: > 0 } && InterItemDef.IsGodPowerEquip(item.mTypeID))
        {
            ShowCount(Global.GetTip("G_S_M_L_I_D_2", row._phase), true);
        }
        else if (row is not null && InterItemDef.IsEquip(item.mTypeID))
        {
            SetEquipLv();
        }
        else
        {
            ShowCount("", false);
        }
    }

    public void SetEquipLv() => ShowCount(Global.GetTip("G_I_E_11316", Definition?._DB?._need_level ?? 0), true);

    public static string CountText(UtilItemParam param, int own)
    {
        var needed = param.mZipNum;
        if (param.ShowComparNum)
        {
            return $"{ColorFormatHelper.GetEnoughColorHex(param.mComparNum >= needed, false)}{param.mComparNum}[-]/{needed}";
        }
        if (!param.ShowNumInBag) return param.shortNum ? StringHelper.GetShortNum(needed) : needed.ToString();
        var colour = ColorFormatHelper.GetEnoughColorHex(own >= needed, param.ShowNumInDown);
        if (param.ShowNumInDown) return $"{colour}{StringHelper.GetShortNum(own)}[-][583E2C]/{needed}";
        var money = Global.mInterClient && Global.mInterClient.CurrencyNumDic.ContainsKey(param.mTypeID);
        var text = money ? StringHelper.GetMoneyShortNum(own, 0) : StringHelper.GetShortNum(own);
        return needed > 0 ? $"{colour}{text}[-]/{needed}" : text;
    }

    public void ShowUpgrade(InterItem? item)
    {
        if (mParam!.showUpgradeLevel && item is { mUpgradeCount: >= 1 }) ShowCount("+" + item.mUpgradeCount, true);
    }

    public void ShowGodPowerEquipPhase(int typeId)
    {
        if (mParam!.showGodPowerEquipPahse && JsonDB.Get_itemdefDB(typeId) is { _phase: > 0 } row && InterItemDef.IsGodPowerEquip(typeId))
        {
            ShowCount(Global.GetTip("G_S_M_L_I_D_2", row._phase), true);
        }
    }

    private void ShowCount(string text, bool shows)
    {
        pubItemInit!.num_lbl.Text = text;
        pubItemInit.num_go.SetActive(shows);
    }
}
