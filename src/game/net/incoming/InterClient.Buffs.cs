namespace Lantern;

/// <summary>Buffs and other states of the objects on the map.</summary>
public sealed partial class InterClient
{
    private const int WorldLevelState = 260002;
    private const int TitleState = 100023;
    private const short TitleOfState = 11401;

    [Incoming]
    private void netNotifyStatusChangePacket(cNotifyStatusChangePacket msg)
    {
        foreach (var status in msg.statuses) SetStatus((uint)msg.srcID, status);
    }

    [Incoming]
    private void netNotifyStatusChange(cNotifyStatusChange msg)
    {
        if (mMap.Ghost(msg.srcID) is not { } ghost) return;
        if (msg.status.id == WorldLevelState) SetWorldLevel(msg.status);
        else if (msg.status.id == TitleState) LendTitle(ghost.mUsedTitles, msg.status.dura >= 1);
        SetStatus(msg.srcID, msg.status);
    }

    [Incoming]
    private void netNotifySkillBuffPicture(S_C_SKILLBUFF_PICTURE_Ntfy msg)
    {
        foreach (var picture in msg.pictures)
        {
            dispatchMsg(InterProtocol.S_C_SKILLBUFF_PICTURE_Ntfy, new SkillBuffFlyPicture(msg.nSrcID, picture.nType, picture.nTypeId));
        }
    }

    /// <summary>An entry stays the same object as long as its state is known, and also when it has ended.</summary>
    private void SetStatus(uint id, Status told)
    {
        if (mMap.Ghost(id) is not { } ghost) return;
        if (!ghost.mStatus.TryGetValue(told.id, out var status)) ghost.mStatus[told.id] = status = new InterStatus();
        status.id = told.id;
        status.dura = status.nowDura = told.dura;
        (status.passive, status.from_type, status.from_id, status.from_name) = (told.passive, told.from_type, told.from_id, told.from_name);
        status.paramList = [.. told.param];
        dispatchMsg(InterProtocol.cNotifyStatusChange, new StatusChange(id, status));
    }

    private static void SetWorldLevel(Status status)
    {
        if (UIMsgReceive.instance is not { Destroyed: false } shell) return;
        if (status.dura < 1) (shell.worldLevel, shell.worldLevelExpAddPec) = (0, 0);
        else
        {
            if (status.param.Length > 0) shell.worldLevel = status.param[0] / 100;
            if (status.param.Length > 1) shell.worldLevelExpAddPec = status.param[1] / 100;
        }
    }

    /// <summary>A title is worn in front of the own one while a state lasts.</summary>
    private static void LendTitle(short[] titles, bool lasts)
    {
        if (lasts == (titles[0] == TitleOfState)) return;
        (titles[0], titles[1]) = lasts ? (TitleOfState, titles[0]) : (titles[1], (short)0);
    }
}

/// <summary>What event 121 carries.</summary>
public sealed record StatusChange(uint ID, InterStatus status);

/// <summary>A picture that flies off an object when a buff takes hold.</summary>
public readonly record struct SkillBuffFlyPicture(int nSrcID, int nType, int nTypeId);
