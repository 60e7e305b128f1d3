namespace Lantern;

/// <summary>What can be done with the thing at one position of the bag or a depot.</summary>
public partial class BagItemActions
{
    private const string NotForSale = "-1";
    private const int FirstFunction = 1000;
    private const int ModelDepth = 1000;

    public int mPostion = UtilItemParam.NoPosition;
    public int mTypeID;

    /// <summary>None once it has gone, or something else lies there.</summary>
    public InterItem? mInterItem => My.Character.mItems.GetValueOrDefault(mPostion) is { } item && item.mTypeID == mTypeID ? item : null;

    public InterItemDef? mInterItemDef => InterClient.mItemDesp2.GetValueOrDefault(mTypeID);

    protected itemdefDB? Row => mInterItemDef?.DB;

    public static bool CanSell(itemdefDB? row) => row is { _decompose: not NotForSale };

    public static bool hasPrayed(InterItem it) => it.IsWashed;

    /// <summary>Takes it out of a depot, into the bag.</summary>
    public void PutToEquip()
    {
        if (!MoveTo(InterItemDef.ITEM_BAG_BEGIN, InterItemDef.GetBagSlotNum())) Global.Alert("EQI_L_10609", true);
    }

    public void PutToDepot()
    {
        if (!MoveTo(InterItemDef.ITEM_DEPOT_BEGIN, InterItemDef.GetDepotSlotNum())) Global.Alert("ALERT_DEPOT_ROOM_NOT_ENOUGH", true);
    }

    public void Use_Click()
    {
        if (Row is not { } row) return;
        if (InterItemDef.IsEquip(mTypeID)) Wear(row);
        else if (InterItemDef.IsSignatureSoulItem(mTypeID)) SystemOpenUtil.OpenPanel(EquipFunction.Signature);
        else if (row._use_type < FirstFunction) Use(1);
        else ProcessUserParamOpenPanel(row._use_param);
    }

    /// <summary>Opens the function that the thing stands for. "0;x" hands over the text x, "1;x" the number.</summary>
    public void ProcessUserParamOpenPanel(string useParam)
    {
        if (Row is not { } row) return;
        object? param = useParam.Split(';') switch
        {
            ["0", var text] => text,
            ["1", var number] => number.QXToInt(),
            _ => null,
        };
        SystemOpenUtil.OpenPanel(row._use_type, param, skipzhiyin: true, model_z: ModelDepth);
    }

    /// <summary>Puts it on. What was done to the piece that it replaces is to pass over to it.</summary>
    public void CheckZhuanYi()
    {
        if (Row is not { } row) return;
        var me = My.Character;
        if (!FitsJob(row)) Global.Alert(Global.GetTip("ID_USE_ITEM_JOB").Replace("%s", row._name));
        else if (me.mLevel >= row._need_level) Use(1, transfer: me.mItems.ContainsKey(InterItemDef.GetEquipPosition(mTypeID)));
    }

    public void OneKeyUse_Click() => Use(mInterItem?.mZipNum ?? 1);

    public void BatchUseClick()
    {
        if (mInterItem is not { } item) return;
        var position = mPostion;
        UIManager.GetInstance().Open(
            BatchUseItemPanelView.PanelName,
            callback: (panel, _) => panel.OrNull()?.Get<BatchUseItemPanelView>().OrNull()?.SetInfo(position, item));
    }

    /// <summary>Equipment goes to the quick sale, anything else is sold by number.</summary>
    public void BreakDown_Click()
    {
        if (InterItemDef.IsEquip(mTypeID)) MsgDispatch.SendMsg(EquipBagView.OpenBreak, this, true);
        else UIManager.OpenPanel("sellsingleitempanel", mPostion);
    }

    public void GotoAucitonShelvePanel() => SystemOpenUtil.OpenPanel(Functions.AuctionShelf);

    public void OpenEquipComposePanel() => SystemOpenUtil.OpenPanel(EquipFunction.Compose, mPostion);

    /// <summary>Leads to merging, with the recipe that takes it.</summary>
    public virtual void HeCheng_Click() => SystemOpenUtil.OpenPanel(Functions.Merging, mTypeID);

    public void EquipCapeTrain_Click() => SystemOpenUtil.OpenPanel(EquipFunction.CapeTrain, mPostion);

    public void EquipCapeWash_Click() => SystemOpenUtil.OpenPanel(EquipFunction.CapeWash, mPostion);

    public void EquipCapeCompose_Click() => UIManager.OpenPanel("capecomposepanel", mInterItem);

    protected static bool FitsJob(itemdefDB row) => row._need_job == 0 || row._need_job == My.Character.mJob;

    protected void Use(int count, bool transfer = false) => My.Session.BagUseItem(mPostion, mTypeID, count, 0, transfer ? 1 : 0);

    private void Wear(itemdefDB row)
    {
        if (!InterItemDef.IsGodPowerEquip(mTypeID))
        {
            CheckZhuanYi();
            return;
        }
        var system = InterItemDef.GetGodPowerEquipSystem(row._sub_type);
        ToServer.GodPowerEquip.WearGodPowerEquipment(new() { nSystemId = system, nEquipId = mTypeID, nPos = mPostion });
    }

    /// <summary>To the first free one of these places; false when there is none.</summary>
    private bool MoveTo(int first, int count)
    {
        for (var place = first; place < first + count; place++)
        {
            if (My.Character.mItems.ContainsKey(place)) continue;
            My.Session.ItemPositionExchange(mPostion, place);
            return true;
        }
        return false;
    }
}
