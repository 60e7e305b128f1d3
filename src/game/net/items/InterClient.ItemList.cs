/*
 * Applies the server's item reports to the player's own things and to the guild's depot.
 * UpdateItemSystemDate walks through a report and hands each block that is present to its parser.
 * Base data of own things goes to ChangeOwnItem, which keeps mItems, the place tables and the
 * totals in step. netNotifyItemChangePackage is the short way for things that only go. On both
 * ways cNotifyItemChange is sent after the tables have changed.
 */
namespace Lantern;

/// <summary>The server reports items: they come, change and go.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// The bagType of a report: AnyItem chooses the table to search by it. Base data is taken for
    /// own things and the guild's depot only, and letters are merely kept by KeepDetails.
    /// </summary>
    public const int OwnThings = 1;
    private const int GuildDepot = 2;
    private const int Consigned = 3;
    private const int ViewedPlayer = 4;
    private const int Letter = 5;

    [Incoming]
    private void netcResCommonItemMsg(cResCommonItem msg) => UpdateItemSystemDate(msg.record);

    public void UpdateItemSystemDate(item.s_c_item_list_res? list)
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法UpdateItemSystemDate 0开始");
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法UpdateItemSystemDate 1");
        // A missing report or list counts as an empty one.
        foreach (var each in list?.itemList ?? [])
        {
            var (bag, type, pos) = (each.bagType, each.typeId, each.pos);
            // Must come first, as it creates the item and sets its type. Otherwise OwnedItem would
            // find nothing for a new thing, and its strength, washing and purifying would be lost.
            if (each.baseData is { } data) parseBaseData(bag, type, pos, data);
            if (each.extAttr is { } attributes) parseExtraAttr(bag, type, pos, attributes);
            if (each.strongData is { } strong) parseStrongData(bag, type, pos, strong);
            if (each.wpData is { } washed) parseWashPrayData(bag, type, pos, washed);
            if (each.refineData is { } refined) parseRefineData(bag, type, pos, refined);
            if (each.purifyData is { } purified) parsePurifyData(bag, type, pos, purified);
            if (each.extData is { } extra)
            {
                parseExtraData(bag, type, pos, extra);
                KeepDetails(each, extra);
            }
        }
        GameTimeWatchLog.GameEnterMapWatchPrint("调用InterClient方法UpdateItemSystemDate 2结束");
    }

    public void parseBaseData(int bagType, int typeId, int pos, item.BaseData msg)
    {
        if (bagType == GuildDepot)
        {
            // A type below 1 means that the place is empty now.
            if (typeId < 1) UnionDepotItemDic.Remove(pos);
            else UnionDepotItemDic[pos] = Fill(UnionDepotItemDic.GetValueOrDefault(pos) ?? new InterItem(), bagType, typeId, pos, msg);
        }
        else if (bagType == OwnThings)
        {
            ChangeOwnItem(typeId, pos, msg);
        }
        else
        {
            return;
        }
        dispatchMsg(InterProtocol.cNotifyItemChange, new ItemChange(pos, typeId, msg.showFlags, bagType));
    }

    [Incoming]
    private void netNotifyItemChangePackage(cNotifyItemChangePack msg)
    {
        foreach (var gone in msg.items)
        {
            mMainCharacter.mItems.Remove(gone.position);
            // The old type comes from the message and is passed on, so a worn piece that can be
            // upgraded still leads to a rebuild.
            RemoveFromDic(gone.position, gone.oldTypeId);
            dispatchMsg(InterProtocol.cNotifyItemChange, new ItemChange(gone.position, gone.oldTypeId, -1, OwnThings));
        }
    }

    private void ChangeOwnItem(int typeId, int pos, item.BaseData msg)
    {
        var items = mMainCharacter.mItems;
        // The object found here is refilled below, so its old amount must be taken off first. When
        // a stack of 5 becomes 3, removal takes off 5 and 3 are added; after refilling, it would
        // take off 3, add 3 and leave the total at 5.
        var thing = items.GetValueOrDefault(pos);
        // Taken out as what it was, then filed as what it is now.
        RemoveFromDic(pos, thing?.mTypeID ?? 0);
        if (typeId < 1)
        {
            items.Remove(pos);
            mEquipRefineDataDic.Remove(pos);
            return;
        }
        // Using the same object again keeps the details that Fill does not touch, such as
        // strength.
        items[pos] = thing = Fill(thing ?? new InterItem(), OwnThings, typeId, pos, msg);
        thing.serverEquipCE = msg.equipCE;
        AddToDic(pos, thing);
        // Counting follows filing, because it may rebuild the raising tables from EquipInBag.
        if (InterItemDef.IsBagPos(pos)) BagItemNumAdd(typeId, msg.zipNum);
        else if (InterItemDef.IsCardItem(pos)) CardItemNumAdd(typeId, msg.zipNum);
        // Worn, or worn by the spirit.
        if (pos is < 0 or (>= 6000 and <= 6099)) MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "dressequip", true);
    }

    private static InterItem Fill(InterItem thing, int bagType, int typeId, int pos, item.BaseData msg)
    {
        (thing.mBagType, thing.mTypeID, thing.mPosition) = (bagType, typeId, pos);
        (thing.mDuraMax, thing.mDuration, thing.mValidation) = (msg.durationMax, msg.duration, msg.useValidate);
        (thing.mRemainTime, thing.mItemFlags, thing.show_flags) = (msg.remainTime, msg.itemFlags, msg.showFlags);
        (thing.addPower, thing.addDefence, thing.mZipNum) = (msg.addPower, msg.addDefence, msg.zipNum);
        (thing.mComat_effectiveness, thing.mCreateTime) = (msg.ce, msg.createTime);
        // Sets the subtype, by which AddToDic chooses a special bag table, so it has to happen
        // before filing.
        Define(thing);
        return thing;
    }

    /// <summary>Gives an item the definition of its type.</summary>
    private static void Define(InterItem thing)
    {
        thing.DB = JsonDB.Get_itemdefDB(thing.mTypeID);
        // Without a definition the item keeps its former subtype, which is 0 for a new one.
        if (thing.DB is not null) thing.mSubType = thing.DB._sub_type;
    }
}

/// <summary>What event 1000003 carries.</summary>
public sealed record ItemChange(int position, int typeID, int show_flags, int bagType, int clientmsg = 0)
{
    /// <summary>There may be more or less of this kind now: a place that was emptied does not say what it held.</summary>
    public bool MayConcern(int kind) => typeID == kind || typeID == 0;
}
