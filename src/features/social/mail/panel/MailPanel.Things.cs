using System.Collections;

namespace Lantern;

/// <summary>What came with the letters, as closely as the server describes it.</summary>
public abstract partial class MailPanel<TEntry>
{
    private const int Pet = 3, SystemGear = 5, ExcellentGear = 7;

    /// <summary>Things that the server has described, by their letter and their place in it.</summary>
    public readonly Dictionary<int, Dictionary<int, InterItem>> mEmailItemMsgDic = [];
    public readonly Dictionary<int, Dictionary<int, List<int>>> mEmailRefineMsgDic = [];

    /// <summary>The letter whose things are shown, from the frame after the choice.</summary>
    protected int mCurShowEmailIndex;

    private Dictionary<int, PubItemView> cells = [];

    public void SetCurIndex(int letter) => mCurShowEmailIndex = letter;

    public void ChangeStrongMsg(object? told) => Describe(told, item =>
    {
        item.mTypeID = Number(told, "itemTypeId");
        (item.mUpgradeCount, item.mSubUpgradeCount) = (Number(told, "upgrade_count"), Number(told, "sub_upgrade_count"));
        item.mStrongVitality = BusParam.Get<long>(told, "strongVitality");
        (item.mStrongDef, item.mStrongMDef) = (Number(told, "strongDef"), Number(told, "strongMDef"));
        (item.mStrongPower, item.mStrongAccuracy) = (Number(told, "strongPower"), Number(told, "strongAccuracy"));
        (item.mStrongDodge, item.mStrongCritRate) = (Number(told, "strongDodge"), Number(told, "strongCritRate"));
        item.mStrongAntiCritRate = Number(told, "strongAntiCritRate");
    });

    public void ChangeWashPrayMsg(object? told) => Describe(told, item => item.SetWashing(
        [.. Enumerable.Range(1, 6).Select(i => (Number(told, "WashPrayAdd" + i), Number(told, "WashPrayflags" + i)))]));

    public void ChangeRefineMsg(object? told)
    {
        var index = Number(told, "mailIndex");
        if (!mEmailRefineMsgDic.TryGetValue(index, out var letter)) mEmailRefineMsgDic[index] = letter = [];
        letter[Number(told, "subItemIndex")] = [.. (BusParam.Get(told, "attrTb") as IEnumerable ?? Array.Empty<int>()).Cast<int>()];
    }

    public void ChangePurifyMsg(object? told) => Describe(
        told, item => (item.mTypeID, item.mPurifyLevel) = (Number(told, "ItemTypeId"), Number(told, "PurifyLevel")));

    public void ChangeCommonMsg(object? told) => Describe(told, item =>
    {
        item.mTypeID = Number(told, "itemTypeId");
        switch (Number(told, "type"))
        {
            case ExcellentGear: item.mExcellentStar = Number(told, "excellentStar"); break;
            case SystemGear: item.mSuitFlag = Number(told, "sysEqpState"); break;
            case Pet:
                (item.mPetLockFlag, item.mPetUpgradeCount) = (BusParam.Get<bool>(told, "petLockFlag"), Number(told, "petUpgradeCount"));
                (item.mPetMainAttributeKey, item.mPetExp) = (Number(told, "petMainAttributeKey"), Number(told, "petExp"));
                break;
        }
    });

    public void ChangeAttrMsg(object? told) => Describe(told, item =>
    {
        item.mTypeID = Number(told, "itemTypeId");
        (List<int> Keys, List<long> Values)? kept = Number(told, "type") switch
        {
            ExcellentGear => (item.mExcellentAttriKeyList, item.mExcellentAttriValList),
            SystemGear => (item.mFourSystemEquipAttributeKeyList, item.mFourSystemEquipAttributeValueList),
            Pet => (item.mPetExtraAttributeKeyList, item.mPetExtraAttributeValList),
            _ => null,
        };
        if (kept is not { } lists) return;
        lists.Keys.Clear();
        lists.Values.Clear();
        lists.Keys.AddRange(BusParam.Get<List<int>>(told, "propIDList") ?? []);
        lists.Values.AddRange(BusParam.Get<List<long>>(told, "propValList") ?? []);
    });

    /// <summary>The details come under the numbers of their messages.</summary>
    protected void ListenForDetails(Component owner)
    {
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_StrongInfo_Ntfy, ChangeStrongMsg);
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_WashPrayInfo_Ntfy, ChangeWashPrayMsg);
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_RefineInfo_Ntfy, ChangeRefineMsg);
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_PurifyInfo_Ntfy, ChangePurifyMsg);
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_CommonInfo_Ntfy, ChangeCommonMsg);
        owner.Listen<object?>(InterProtocol.S_C_EmailItem_AttrInfo_Ntfy, ChangeAttrMsg);
    }

    protected void HideCells() => cells = FillCells(parts.Things, []);

    protected void ShowThings(int istate, IEnumerable items)
    {
        var things = new SortedDictionary<int, UtilItemParam>();
        foreach (var (place, thing) in items.Cast<object>().Index())
        {
            var (type, count) = (Number(thing, "type_id"), Number(thing, "num"));
            if (!InterClient.mItemDesp2.ContainsKey(type)) continue;
            things[place] = Describe(new UtilItemParam { mTypeID = type, mZipNum = count, IsSetGrey = istate == Taken }, place);
        }
        cells = FillCells(parts.Things, things);
    }

    protected virtual UtilItemParam Describe(UtilItemParam thing, int place) => thing;

    private static int Number(object? told, string name) => BusParam.Get<int>(told, name);

    /// <summary>Keeps what is told of a thing, and shows it where its cell stands.</summary>
    private void Describe(object? told, Action<InterItem> set)
    {
        var (letter, place) = (Number(told, "mailIndex"), Number(told, "subItemIndex"));
        if (!mEmailItemMsgDic.TryGetValue(letter, out var things)) mEmailItemMsgDic[letter] = things = [];
        if (!things.TryGetValue(place, out var item)) things[place] = item = new InterItem();
        set(item);
        if (letter != mCurShowEmailIndex || !cells.TryGetValue(place, out var cell) || cell.itemParam is not { } shown) return;
        shown.mItem = item;
        cell.Create(shown);
    }
}
