/*
 * Reads item parameters, which come in groups of subKey and text. parseExtraData turns them into
 * fields of the item and sends an event; KeepDetails, called right after it for the same block,
 * stores the block itself for letters, talisman places and consigned talismans. The small readers
 * at the end share one rule: if a subKey comes more than once, the last pair counts.
 */
namespace Lantern;

/// <summary>Parameters of items, which travel as numbered texts.</summary>
public sealed partial class InterClient
{
    public void parseExtraData(int bagType, int typeId, int pos, item.ExtraData block)
    {
        // Only some fields are reset before reading: without group 2 the spirit level ends at 0,
        // but the upgrade counts, the cape and the level keep what they had.
        if (AnyItem(bagType, pos, block.ullZipConsignmentItemId, block.srcId) is not { } thing) return;
        (thing.mSpiritLevel, thing.mSuitFlag, thing.mExcellentStar) = (0, 0, 0);
        (thing.mPetExp, thing.mPetLockFlag, thing.mPetUpgradeCount, thing.mPetMainAttributeKey) = (0, false, 0, 0);
        foreach (var group in block.paramInfoList)
        {
            switch (group.key)
            {
                case 2: thing.mSpiritLevel = Last(group, 101); break;
                case 3:
                    (thing.mPetLockFlag, thing.mPetUpgradeCount) = (Last(group, 101) == 1, Last(group, 102));
                    (thing.mPetMainAttributeKey, thing.mPetExp) = (Last(group, 103), Last(group, 104));
                    break;
                case 5:
                    // Falls back to the present count, which parseStrongData may have set from the
                    // same report just before. A group with only 101=7 sets mUpgradeCount to 7 and
                    // leaves mSubUpgradeCount alone.
                    thing.mSubUpgradeCount = Last(group, 102, thing.mSubUpgradeCount);
                    thing.mUpgradeCount = Last(group, 101, thing.mUpgradeCount);
                    thing.mSuitFlag = Last(group, 100);
                    break;
                case 7: thing.mExcellentStar = Last(group, 201, thing.mExcellentStar); break;
                case 11: thing.mCapeDataParam = Cape(group); break;
                // The first pair is taken here, whatever its subKey.
                case 12: thing.mLevel = Number(group.kvList.FirstOrDefault()?.value); break;
            }
        }
        dispatchMsg(InterProtocol.S_C_Item_Extra_Param_Common_Change_Ntfy, thing);
    }

    /// <summary>Blocks that panels read as they came: those of talismans, of goods in the auction house and of things in letters.</summary>
    private void KeepDetails(item.SingleItemData each, item.ExtraData extra)
    {
        LoggerHelper.Debug($"bagType-->{each.bagType}==pos-->{each.pos}");
        if (each.bagType == Letter)
        {
            // Things in letters have no place of their own, so they are filed by letter and then
            // by index within it; the first one creates the inner table.
            if (!EmailItemOtherInfos.TryGetValue(extra.mailIndex, out var letter)) EmailItemOtherInfos[extra.mailIndex] = letter = [];
            letter[extra.mailSubIndex] = extra;
        }
        else if (each.bagType == OwnThings && (InterItemDef.IsLingFuItem(each.pos) || InterItemDef.IsBaGuaItem(each.pos)))
        {
            Keep(LingFuItemAttrInfos, LingFuItemOtherInfos);
        }
        else if (each.bagType == OwnThings && (InterItemDef.ShenBing_IsLingFuItem(each.pos) || InterItemDef.ShenBing_IsBaGuaItem(each.pos)))
        {
            Keep(ShenBing_LingFuItemAttrInfos, ShenBing_LingFuItemOtherInfos);
        }
        else if (each.bagType == Consigned && InterItemDef.IsLingFuItemTypeId(each.typeId))
        {
            KeepConsigned(LingFuItemData_JiShouHang, each, extra);
        }
        else if (each.bagType == Consigned && InterItemDef.ShenBing_IsLingFuItemTypeId(each.typeId))
        {
            KeepConsigned(ShenBing_LingFuItemData_JiShouHang, each, extra);
        }

        void Keep(Dictionary<int, item.ExtraAttr> attributes, Dictionary<int, item.ExtraData> others)
        {
            others[each.pos] = extra;
            // Both tables must speak of the same thing: a report without attributes removes the
            // block that an earlier one left at this position.
            if (each.extAttr is { } block) attributes[each.pos] = block;
            else attributes.Remove(each.pos);
        }
    }

    private static void KeepConsigned<T>(Dictionary<long, T> goods, item.SingleItemData each, item.ExtraData extra)
        where T : LianLingItemData, new()
    {
        // The id in the extra data is used only when there is no attribute block at all; an id of
        // 0 in that block is still taken.
        var id = each.extAttr?.ullZipConsignmentItemId ?? extra.ullZipConsignmentItemId;
        LoggerHelper.Debug($"寄售行==灵符物品数据=={id}=={extra.ullZipConsignmentItemId}");
        // A known id keeps its object, which is then refilled, so whoever holds it sees the new
        // data.
        if (!goods.TryGetValue(id, out var talisman)) goods[id] = talisman = new T();
        (talisman.attrData, talisman.extraData) = (each.extAttr, extra);
        (talisman.dataItem, talisman.nStar2) = (new InterItem { mTypeID = each.typeId }, 0);
        foreach (var group in extra.paramInfoList)
        {
            if (group.key == 13 && int.TryParse(group.kvList.Find(pair => pair.subKey == 1)?.value, out var power)) talisman.nCe = power;
            if (group.key == 14) talisman.nStar1 = group.kvList.Count(IsStar);
        }
    }

    /// <summary>
    /// Counts pairs, not their values: 101=5, 103=2 and 104=x make one star, since 101 is excluded
    /// and x is no number.
    /// </summary>
    private static bool IsStar(item.ParamKeyValue pair) => pair.subKey is not (101 or 102) && int.TryParse(pair.value, out _);

    /// <summary>
    /// Builds a new object, so nothing of the former cape remains. The washing entry "12;300;4"
    /// gives attrKey from 12, attrValue from 300, washStar from 4 and lockValue 0; "12;300" is too
    /// short, and an empty text gives an empty list. Position levels keep the order in which the
    /// pairs arrive, and a missing one leaves no gap.
    /// </summary>
    private static UtilCapeDataParam Cape(item.ParamInfo group) => new()
    {
        level = Last(group, 1),
        exp = Last(group, 2),
        washDataList = Washed(TextOf(group, 3)),
        washPower = StringExpand.QXToInt64(TextOf(group, 4)),
        washDataTempList = Washed(TextOf(group, 5)),
        washTempPower = StringExpand.QXToInt64(TextOf(group, 6)),
        capeAttrPosLevel = [.. group.kvList.Where(pair => pair.subKey is >= 101 and <= 104).Select(pair => Number(pair.value))],
    };

    /// <summary>"attribute;value;stars" or "attribute;value;stars;locked", joined by "|"; what is shorter is left out.</summary>
    private static List<UtilCapeWashDataParam> Washed(string text) =>
    [
        .. text.Split('|').Select(entry => entry.Split(';')).Where(parts => parts.Length >= 3).Select(parts => new UtilCapeWashDataParam(
            Number(parts[0]), StringExpand.QXToInt64(parts[1]), Number(parts[2]), parts.Length > 3 ? Number(parts[3]) : 0)),
    ];

    /// <summary>
    /// The fallback stands in for an absent pair only; a pair that is there goes through Number,
    /// whatever its text.
    /// </summary>
    private static int Last(item.ParamInfo group, int subKey, int missing = 0) =>
        group.kvList.FindLast(pair => pair.subKey == subKey) is { } pair ? Number(pair.value) : missing;

    private static string TextOf(item.ParamInfo group, int subKey) => group.kvList.FindLast(pair => pair.subKey == subKey)?.value ?? "";

    private static int Number(string? text) => StringExpand.QXToInt(text ?? "");
}
