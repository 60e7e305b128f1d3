/*
 * Keeps the friend table and the private chat partners in step, and turns news about letters into
 * what listeners use. A friend change updates both tables of mMainCharacter before it is passed
 * on. The letter handlers store nothing: they flatten the nested groups of a message into a
 * dictionary, a LetterItemInfo or a LetterItemAttributes and dispatch that.
 */
namespace Lantern;

/// <summary>Friends and letters.</summary>
public sealed partial class InterClient
{
    /// <summary>A title below 0 ends a friendship. An entry stays the same object, so whoever shows it sees the change.</summary>
    [Incoming]
    private void netNotifyFriendChange(cResFriendChange msg)
    {
        LoggerHelper.Debug($"countryId:{msg.countryId}");
        var (friends, partners) = (mMainCharacter.mFriends, mMainCharacter.mListPrivate);
        if (msg.title < 0)
        {
            // Both tables lose the entry, but DELETE_FRIEND is sent only if the role was in
            // mFriends. No cResFriendChange follows.
            partners.Remove(msg.ullRoleID);
            if (friends.Remove(msg.ullRoleID)) MsgDispatch.SendMsg(LocalMsgType.DELETE_FRIEND, msg.ullRoleID);
            return;
        }
        // The new values reach the old object by way of a buffer: the message is written out, the
        // first two bytes are skipped, and the known entry reads the rest. After that msg means
        // the old object, so the code below serves both cases.
        if (friends.TryGetValue(msg.ullRoleID, out var known))
        {
            var copy = new ByteArray();
            msg.Write(copy);
            copy.rpos = sizeof(short);
            known.Read(copy);
            msg = known;
        }
        friends[msg.ullRoleID] = msg;
        if (partners.TryGetValue(msg.ullRoleID, out var partner))
        {
            // A mark set on the partner's entry survives the update. It must be merged before the
            // entry is replaced, after which both tables hold the same object.
            msg.isNew |= partner.isNew;
            partners[msg.ullRoleID] = msg;
        }
        dispatchMsg(InterProtocol.cResFriendChange, msg);
    }

    [Incoming]
    private void netNotifyDeleteMessages(cNotifyDeleteMessages msg) => dispatchMsg(InterProtocol.cNotifyDeleteMessages, msg);

    [Incoming]
    private void netNotifyEmailChangePack(cNotifyEmailChangePack msg)
    {
        // If an index comes twice, the later state wins.
        var states = new Dictionary<int, int>();
        foreach (var mail in msg.mails) states[mail.index] = mail.state;
        dispatchMsg(InterProtocol.cNotifyEmailChangePack, states);
    }

    /// <summary>What is peculiar to pets, to equipment of growth systems and to excellent equipment, of a thing in a letter.</summary>
    [Incoming]
    private void netNotifyEmailItemCommonInfoInfo(S_C_EmailItem_CommonInfo_Ntfy msg)
    {
        // One object collects all groups. Its type ends as that of the last group, and fields set
        // by earlier groups stay filled.
        var told = new LetterItemInfo { mailIndex = msg.mailIndex, subItemIndex = msg.subItemIndex, itemTypeId = msg.itemTypeId };
        foreach (var group in msg.groups)
        {
            told.type = group.type;
            foreach (var entry in group.values) told.Set(group.type, entry.key, StringExpand.QXToInt(entry.value));
        }
        dispatchMsg(InterProtocol.S_C_EmailItem_CommonInfo_Ntfy, told);
    }

    [Incoming]
    private void netNotifyEmailItemAttrInfoInfo(S_C_EmailItem_AttrInfo_Ntfy msg)
    {
        // The groups are joined in order into two lists of equal length, where the id and the
        // value at one position belong together. The type is that of the last group, or 0 if there
        // are none.
        var all = msg.groups.SelectMany(group => group.values).ToArray();
        dispatchMsg(InterProtocol.S_C_EmailItem_AttrInfo_Ntfy, new LetterItemAttributes(
            msg.mailIndex, msg.subItemIndex, msg.itemTypeId, msg.groups.LastOrDefault()?.type ?? 0,
            [.. all.Select(attribute => attribute.attrId)], [.. all.Select(attribute => attribute.value)]));
    }
}

/// <summary>What event 1018 carries.</summary>
public sealed record LetterItemAttributes(
    int mailIndex, int subItemIndex, int itemTypeId, int type, List<int> propIDList, List<long> propValList);

/// <summary>What event 1017 carries; the type says which of it counts.</summary>
public sealed class LetterItemInfo
{
    public int mailIndex;
    public int subItemIndex;
    public int itemTypeId;

    /// <summary>3 a pet, 5 equipment of a growth system, 7 excellent equipment.</summary>
    public int type;
    public bool petLockFlag;
    public int petUpgradeCount;
    public int petMainAttributeKey;
    public int petExp;
    public int sysEqpState;
    public int excellentStar;

    /// <summary>
    /// Group and key together choose the field: (3, 102) with 4 sets petUpgradeCount to 4. Pairs
    /// that are not listed are ignored.
    /// </summary>
    internal void Set(int group, int key, int value)
    {
        switch (group, key)
        {
            case (3, 101): petLockFlag = value == 1; break;
            case (3, 102): petUpgradeCount = value; break;
            case (3, 103): petMainAttributeKey = value; break;
            case (3, 104): petExp = value; break;
            // The key does not matter in group 5, so with several entries the last value stays.
            case (5, _): sysEqpState = value; break;
            case (7, 201): excellentStar = value; break;
        }
    }
}
