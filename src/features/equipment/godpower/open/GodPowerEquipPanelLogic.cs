/*
 * Keeps the player's god-power state and tells the pages when it changes. Updates that carry
 * lasting state write it into godPowerEquipData or otherPlayerData and then send a message with
 * the answer; the rest pass the answer straight on. The full state from UpdateEnterGameSendData
 * has to come first, because the partial updates change an object that is already there. Without
 * it they still send their message but keep nothing.
 */
using GodPowerEquip;
using Lantern;

namespace DataLibrary;

/// <summary>What the server has told of equipment with god power; none until it has.</summary>
public sealed class GodPowerEquipPanelLogic : ModelBase
{
    /// <summary>
    /// These texts are the keys on the message bus. Senders and listeners meet by them, so each
    /// must stay different from the others.
    /// </summary>
    public const string UPDATE_ENTERGAME_SENDDATA = "GodPowerEquipPanelLogic_EnterGameSendData";
    public const string UPDATE_GODPOWEREQUIPPANEL_DATA = "GodPowerEquipPanelLogic_UpdateGodPowerEquipPanelData";
    public const string UPDATE_STRENGTHEN_DATA = "GodPowerEquipPanelLogic_UpdateStrengthenData";
    public const string UPDATE_UPGRADESUCC_DATA = "GodPowerEquipPanelLogic_UpdateUpgradeSuccData";
    public const string UPDATE_SUBSYSTEM_DATA = "GodPowerEquipPanelLogic_UpdateSubSystemData";
    public const string UPDATE_ENERGY_DATA = "GodPowerEquipPanelLogic_UpdateEnergyData";
    public const string UPDATE_AWARDSCOUNT_DATA = "GodPowerEquipPanelLogic_UpdateAwardsCountData";
    public const string UPDATE_POWERVALUE_DATA = "GodPowerEquipPanelLogic_UpdatePowerValueData";
    public const string UPDATE_SHOPPANEL_DATA = "GodPowerEquipPanelLogic_UpdateShopPanelData";
    public const string UPDATE_OTHERPLAYER_GODPOWER_DATA = "GodPowerEquipPanelLogic_UpdateOtherPlayerGodPowerData";
    public const string UPDATE_GODPOWERBOSSPANEL = "GodPowerEquipPanelLogic_UpdateGodPowerBossPanel";
    public const string UPDATE_GODPOWERBOSSLEFTPANEL = "GodPowerEquipPanelLogic_UpdateGodPowerBossLeftPanel";
    public const string CLICK_TYPE_ITEM = "GodPowerEquipPanelLogic_ClickTypeItem";
    public const string UPPANELCLICKLEFTITEM = "GodPowerEquipPanelLogic_UpPanelClickLeftItem";
    public const string CLICK_SHOPPNAL_TAGITEM_ITEM = "GodPowerEquipPanelLogic_ClickShopTagItem";
    public const string SELECT_GODPOWERBOSSLAYER = "Select_GodPowerBossLayer";
    public const string SELECT_GODPOWERBOSSTYPE = "Select_GodPowerBossType";
    public const string SELECT_GODPOWERBOSSITEM = "Select_GodPowerBossItem";
    public const string SELECT_GODPOWERBOSSLEFTITEM = "GodPowerEquipPanelLogic_SelectGodPowerBossLeftItem";
    public const string GodPower_SelectTypeBtn = "GodPower_SelectTypeBtn";
    public const string GodPower_ComItemAddBtn = "GodPower_ComItemAddBtn";
    public const string GodPower_SelceCanUseComItem = "GodPower_SelceCanUseComItem";

    /// <summary>The player who was looked at last.</summary>
    public static uint curPlayerId;
    public static long curPlayerRoleId;

    /// <summary>
    /// Later updates change this same object in place, so whoever holds it sees the new values
    /// until the next full state replaces it.
    /// </summary>
    public S_C_EnterGameSendData? godPowerEquipData;

    /// <summary>The boss that the player last set out for; his row is marked on the boss's map.</summary>
    public int lastSelectTargetBossId;

    /// <summary>Of the player who is looked at.</summary>
    public ResGodPowerData? otherPlayerData;

    public void UpdateEnterGameSendData(S_C_EnterGameSendData? state)
    {
        // Stored before the message goes out, so a listener that reads the field finds the new
        // state. Null is taken too and puts LevelAt back to 0.
        godPowerEquipData = state;
        MsgDispatch.SendMsg(UPDATE_ENTERGAME_SENDDATA, state);
    }

    public void UpdateGodPowerPnaelData(S_C_GodPowerPanelData? attributes) =>
        MsgDispatch.SendMsg(UPDATE_GODPOWEREQUIPPANEL_DATA, attributes);

    public void UpdateStrengthenData(S_C_RefreshStrengthenData? changed)
    {
        // A null answer is walked as an empty list, and its message is still sent.
        foreach (var node in changed?.Strengthenlist ?? [])
        {
            if (godPowerEquipData is null) break;
            // A place that is already known gets the new level and a new one is added, so no
            // second node arises for the same system and place. If system 1, place 3 stands at 4
            // and the answer says 5, that node becomes 5.
            if (LevelNode(godPowerEquipData.Strengthenlist, node.nSystemId, node.nPos) is { } known) known.nLevel = node.nLevel;
            else godPowerEquipData.Strengthenlist.Add(node);
        }
        MsgDispatch.SendMsg(UPDATE_STRENGTHEN_DATA, changed);
    }

    /// <summary>
    /// Nothing is stored here; the composing page takes flag and place from the message itself.
    /// </summary>
    public void UpdateEquipUpGrageSucc(S_C_EquipUpGrageSucc? result) => MsgDispatch.SendMsg(UPDATE_UPGRADESUCC_DATA, result);

    public void UpdateSubSystem(S_C_RefreshSubSystem? open)
    {
        if (godPowerEquipData is not null)
        {
            // The list is emptied and filled again instead of replaced, so the answer counts as
            // the whole set of open systems. A null answer leaves none open.
            godPowerEquipData.nOpenSystem.Clear();
            godPowerEquipData.nOpenSystem.AddRange(open?.nOpenSystem ?? []);
        }
        MsgDispatch.SendMsg(UPDATE_SUBSYSTEM_DATA, open);
    }

    public void UpdateEnergyData(S_C_RefreshEnergyData? energy)
    {
        // Energy, purchases left and price are taken over together, and only when both the state
        // and the answer are there.
        if (godPowerEquipData is { } own && energy is not null)
        {
            own.nEnergy = energy.nEnergy;
            (own.nRemainBuyEnergyCnt, own.nBuyEnergyPrice) = (energy.nRemainBuyEnergyCnt, energy.nBuyEnergyPrice);
        }
        MsgDispatch.SendMsg(UPDATE_ENERGY_DATA, energy);
    }

    public void UpdatePartInAwardsCount(S_C_RefreshPartInAwardsCount? count)
    {
        if (godPowerEquipData is { } own && count is not null) own.nPartInAwardsCnt = count.nPartInAwardsCnt;
        MsgDispatch.SendMsg(UPDATE_AWARDSCOUNT_DATA, count);
    }

    public void UpdateTotalGodPowerValue(S_C_RefreshGodPowerValue? value)
    {
        // Written before the message goes out. The composing page reads nGodPowerValue from here
        // when it decides which pieces can rise.
        if (godPowerEquipData is { } own && value is not null)
        {
            (own.nGodPowerValue, own.nGodPowerLevel) = (value.nGodPowerValue, value.nGodPowerLevel);
        }
        MsgDispatch.SendMsg(UPDATE_POWERVALUE_DATA, value);
    }

    public void UpdateShopPanel(S_C_GodPowerShopPanel? purchases) => MsgDispatch.SendMsg(UPDATE_SHOPPANEL_DATA, purchases);

    public void UpdateOtherPlayerGodPowerData(ResGodPowerData? other)
    {
        // Takes the place of the player looked at before; null clears him, and the message is sent
        // all the same.
        otherPlayerData = other;
        var systems = other?.GodPowerEquipList ?? [];
        LoggerHelper.Debug($"返回其他玩家的神力数据=={other?.nGodPowerLevel}=={other?.nGodPowerValue}=={systems.Count}");
        foreach (var system in systems) LoggerHelper.Debug($"其他玩家的神力数据==attrList-->{system.attrList.Count}");
        MsgDispatch.SendMsg(UPDATE_OTHERPLAYER_GODPOWER_DATA, other);
    }

    public void UpdateGodPowerBossPanel(S_C_GodPowerBossPanel? bosses) => MsgDispatch.SendMsg(UPDATE_GODPOWERBOSSPANEL, bosses);

    public void UpdateGodPowerBossLeftPanel(S_C_LeadPanelData? bosses) => MsgDispatch.SendMsg(UPDATE_GODPOWERBOSSLEFTPANEL, bosses);

    public void GetGodPowerBossPanel() => ToServer.GodPowerEquip.GodPowerBosses();

    public void GoToKillGodPowerBoss_Req(int bossId) => ToServer.GodPowerEquip.ChallengeGodPowerBoss(new() { nBossId = bossId });

    /// <summary>How far a place is strengthened; 0 before the server has told.</summary>
    public int LevelAt(int system, int place) =>
        godPowerEquipData is { } own ? LevelNode(own.Strengthenlist, system, place)?.nLevel ?? 0 : 0;

    /// <summary>
    /// Both numbers must match, since each system counts its places from 1. A place that was not
    /// told gives null, which LevelAt turns into 0.
    /// </summary>
    private static StrengthenNode? LevelNode(List<StrengthenNode> nodes, int system, int place) =>
        nodes.Find(node => node.nSystemId == system && node.nPos == place);
}
