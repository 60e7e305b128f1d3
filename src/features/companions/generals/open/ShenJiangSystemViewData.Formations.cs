/*
 * Takes in what the server tells of bonds and formations and passes it on to the panels as
 * messages. Answers about formations first change petDouZhenStateDict, so whoever hears the
 * message finds the new places there. DouZhenOpenPanel fills that dictionary, while joining and
 * leaving go through Seat, which only changes entries that exist. UpdatePlayerSkill stands apart:
 * it records in playerSkillDict which general has a skill on the wheel, and turns the wheel by
 * messages.
 */
using Lantern;
using Slave;

namespace DataLibrary;

// Formations, bonds and the skill wheel.
public sealed partial class ShenJiangSystemViewData
{
    private const int GeneralSkill = 100026;

    public void InitPetFetterData(S_C_Fetter_Race_Data_Res? told) => MsgDispatch.SendMsg(ShenJiang_PetFetterData, told);

    public void UpdatePetFetterLv(S_C_Fetter_Upgrade_Res? told) => MsgDispatch.SendMsg(UPDATE_PETFETTERLV, told);

    public void DouZhenOpenPanel(S_C_Slave_Embattle_Panel? told)
    {
        // Without formations in the answer the known places stay as they were, but the message
        // still goes out.
        if (told is { list.Count: > 0 })
        {
            foreach (var (id, general) in ShenJiangDataDict)
            {
                if (general.sSlaveInfo is null) continue;
                // A general who is in none of the told formations gets 0, which also clears a
                // place he had before.
                petDouZhenStateDict[id] = told.list.Find(formation => formation.nSlaveId.Contains(id))?.nId ?? 0;
            }
        }
        MsgDispatch.SendMsg(ShenJiang_DouZhenOpenPanel, told);
    }

    public void UpdateUpEmbattleLevelInfo(S_C_Slave_Up_Embattle_Level_Succ? told) =>
        MsgDispatch.SendMsg(UPDATE_EMBATTLE_UP_LEVEL_DATA, told);

    public void UpdateSlaveJoinFormationInfo(S_C_Slave_Join_Formation_Succ? told)
    {
        Seat(told?.slaveList);
        MsgDispatch.SendMsg(UPDATE_FORMATION_PETJOIN, told);
    }

    public void UpdateSlaveLeaveFormationInfo(S_C_Slave_Leave_Formation_Succ? told)
    {
        Seat(told?.slaveList);
        MsgDispatch.SendMsg(UPDATE_FORMATION_PETLeave, told);
    }

    /// <summary>For scripts: puts a general's skill onto the wheel of the main screen; the skill 0 takes it off.</summary>
    public void UpdatePlayerSkill(int petID, int skillID)
    {
        // The wheel may not be there; playerSkillDict is kept all the same.
        var wheel = Global.uiMsgReceive.OrNull()?.Rotary is { Destroyed: false };
        if (playerSkillDict.TryGetValue(petID, out var there))
        {
            // A general who has a skill on the wheel keeps it: another one is ignored until a call
            // with 0 has removed the first.
            if (skillID != 0) return;
            if (wheel) Turn(0, 0, RotaryContrillerView.GetTargetButtonPos(there), 0);
            playerSkillDict.Remove(petID);
        }
        else if (skillID != 0)
        {
            if (wheel) Turn(skillID, GeneralSkill, RotaryContrillerView.GetEmptyButtonPos(), 1);
            playerSkillDict[petID] = skillID;
        }
    }

    private static void Turn(int skill, int kind, int place, int shown)
    {
        // A negative place means that there is no button to change, so nothing is sent.
        if (place < 0) return;
        MsgDispatch.SendMsg(LocalMsgType.RIGHTROTARY_ADD, new Dictionary<string, int>
        {
            ["Type_Id"] = skill, ["Button_Type"] = kind, ["IconID"] = 0, ["Cover"] = 1, ["Button_Pos"] = place, ["IsShow"] = shown,
        });
    }

    /// <summary>Only those whose place is known move.</summary>
    private void Seat(List<SlaveBelongFomation>? told)
    {
        foreach (var seated in told ?? [])
        {
            if (petDouZhenStateDict.ContainsKey(seated.nSlaveId)) petDouZhenStateDict[seated.nSlaveId] = seated.nFormationId;
        }
    }
}
