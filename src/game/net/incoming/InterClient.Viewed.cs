/*
 * Builds up the record of a player whose details are being looked at, apart from the objects on
 * the map. Viewed finds or creates that record in mMiniGhosts, netResInfoPlayer fills in the
 * person, and netNotifyInfoItemChange puts items into its slots. Further messages refine an item
 * already there, and they are matched by slot and type so that they cannot land on a different
 * one. Refinements are kept in a table of their own, by player and item key.
 */
namespace Lantern;

/// <summary>Another player is looked at: who he is, what he wears.</summary>
public sealed partial class InterClient
{
    [Incoming]
    private void netResInfoPlayer(cResInfoPlayer msg)
    {
        // Set before the length test, so it names the player last answered for even if the answer
        // is then dropped.
        mTempSrcId = msg.player_id;
        // Stands before the first write, so an answer with too many attributes leaves the record
        // as it was. Exactly MostAttributes is still accepted.
        if (msg.attributes.Length > MostAttributes || msg.longAttributes.Length > MostAttributes) return;
        var other = Viewed(msg.player_id);
        (other.mID, other.roleID, other.mName, other.mShortName) = (msg.player_id, msg.role_id, msg.name, ShortName(msg.name));
        (other.mGuildName, other.mGuildTitle, other.mNation) = (msg.guild, msg.guildTitle, msg.mNation);
        (other.mGhostGender, other.mGhostJob, other.mLevel, other.mRebornLevel) = (msg.gender, msg.job, msg.level, msg.rebornlevel);
        (other.mVip, other.mVipLevel, other.mGold, other.mLuckyValue) = (0, msg.vipLevel, msg.gamemoney, msg.lucky);
        (other.mNowExp, other.mMaxExp, other.mAllce) = (msg.now_exp, msg.max_exp, msg.allce);
        (other.mWalkSpeed, other.attack_speed) = (msg.walk_speed, msg.attack_speed);
        (other.mCloth, other.mWeapon, other.mWing, other.mGemStone) = (msg.mCloth, msg.mWeapon, msg.mWing, msg.gemstone);
        (other.mPKValue, other.hardenEffectId, other.mRealm) = (msg.mPKValue, msg.hardenEffectId, msg.realm_level);
        (other.mTitleID, other.mUsedTitles[0]) = (msg.nTitleID, (short)msg.nTitleID);
        (other.mSumCharm, other.mWeekCharm, other.mCoupleName) = (msg.sum_charm_value, msg.week_charm_value, msg.szMateName);
        other.mTalismanLevel = msg.talismanLevel;
        other.mPlayerSystem[UtilPlayerSystemType.HEAD_BACKGROUND] = msg.head_background_id;
        other.mPlayerSystem[UtilPlayerSystemType.HEAD_ICON] = msg.head_icon_id;
        other.mPlayerSystem[UtilPlayerSystemType.CLOAK] = msg.cloakId;
        // Both lists go in together, and their lengths have been checked at the top.
        other.SetAttributes(msg.attributes, msg.longAttributes);
        dispatchMsg(InterProtocol.cResInfoPlayer, msg);
    }

    [Incoming]
    private void netNotifyInfoItemChange(cNotifyInfoItemChange msg)
    {
        var items = Viewed((uint)msg.player_id).mInfoItems;
        // A new item is not yet in the slot; the end of the method decides whether it gets there.
        if (!items.TryGetValue(msg.pos, out var thing)) thing = new InterItem { mPosition = msg.pos };
        (thing.mTypeID, thing.mDuraMax, thing.mDuration, thing.mItemFlags) = (msg.typeId, msg.mDuraMax, msg.mDuration, msg.mItemFlags);
        (thing.addPower, thing.addDefence) = (msg.addPower, msg.addDefence);
        (thing.mZipNum, thing.mComat_effectiveness) = (msg.mZipNum, msg.ce);
        Define(thing);
        // A type below 1 means the slot is now empty: type 0 at position 3 removes whatever
        // position 3 held.
        if (msg.typeId < 1) items.Remove(msg.pos);
        else items[msg.pos] = thing;
    }

    [Incoming]
    private void netNotifyInfoItemStrongChange(cNotifyInfoItemStrongChange msg)
    {
        // Without a matching item the message is ignored, so the item itself has to arrive first.
        if (ViewedItem((uint)msg.player_id, msg.typeId, msg.pos) is not { } thing) return;
        (thing.mUpgradeCount, thing.mSubUpgradeCount) = (msg.mUpgradeCount, msg.mSubUpgradeCount);
        thing.mStrongVitality = msg.mStrongVitality;
        (thing.mStrongDef, thing.mStrongMDef, thing.mStrongPower) = (msg.mStrongDef, msg.mStrongMDef, msg.mStrongPower);
        (thing.mStrongAccuracy, thing.mStrongDodge) = (msg.mStrongAccuracy, msg.mStrongDodge);
        (thing.mStrongCritRate, thing.mStrongAntiCritRate) = (msg.mStrongCritRate, msg.mStrongAntiCritRate);
    }

    [Incoming]
    private void netNotifyInfoItemTalismanChange(cNotifyInfoItemTalismanChange msg)
    {
        if (ViewedItem((uint)msg.player_id, msg.typeId, msg.pos) is { } thing)
        {
            // Hands over the complete set of pairs from the message, in its order.
            thing.SetWashing(Array.ConvertAll(msg.changes, change => (change.add, change.flags)));
        }
    }

    [Incoming]
    private void S_C_GetOtherPlayerEuqipRefineMsg(S_C_Info_Item_Refine_Change_Ntfy msg)
    {
        // The player's table is created on his first refined item.
        if (!mOtherPlayerEquipRefineDataTb.TryGetValue(msg.player_id, out var equipment))
        {
            mOtherPlayerEquipRefineDataTb[msg.player_id] = equipment = [];
        }
        // Replaces the former list for this item; refinements are not added to it.
        equipment[msg.itemKey] = [.. msg.refineId];
    }

    [Incoming]
    private void Purified(S_C_Info_Item_Spirit_Equip_Purify_Change_Ntfy msg)
    {
        // Works on the record in the map, not on the one from Viewed. A missing player, an empty
        // slot or another type in the slot each end it without an event.
        if (mMap.Ghost(msg.id)?.mInfoItems.GetValueOrDefault(msg.pos) is not { } thing || thing.mTypeID != msg.typeId) return;
        thing.mPurifyLevel = msg.purifyLevel;
        dispatchMsg(InterProtocol.S_C_Info_Item_Spirit_Equip_Purify_Change_Ntfy, msg.id);
    }

    private InterGhost Viewed(uint id)
    {
        // The new record is stored at once but blank, so items arriving before netResInfoPlayer
        // have a place to go. Its name and id stay unset until then.
        if (!mMap.mMiniGhosts.TryGetValue(id, out var other)) mMap.mMiniGhosts[id] = other = new InterGhost();
        return other;
    }

    /// <summary>
    /// Gives null if the slot is empty or holds another type. If position 4 holds type 1001 and the
    /// message speaks of 1002, the message does not fit the item and must not change it.
    /// </summary>
    private InterItem? ViewedItem(uint player, int type, int pos) =>
        AnyItem(ViewedPlayer, pos, 0, player) is { } thing && thing.mTypeID == type ? thing : null;
}
