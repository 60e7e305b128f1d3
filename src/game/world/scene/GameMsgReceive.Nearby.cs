namespace Lantern;

/// <summary>Whom the player could talk to and what he could gather from where he stands.</summary>
public partial class GameMsgReceive
{
    private const int PigRange = 3;

    private int showNpcTalkBtnRange;
    private int showGyjtTaklBtnRange;

    /// <summary>The first one in reach counts.</summary>
    public void CheckNearNpc(object? param)
    {
        if (Player is not { } player || DisplayMap.mLayerMid is not { } layer) return;
        foreach (var other in layer.mObjs)
        {
            var range = ReachOf(other);
            if (range < 0 || !other || player.DistanceTo(other) > range) continue;
            if (other.mObjectType == InterGhost.GHOST_TYPE_PLANT) NearPlantScrid = other.mParam;
            else NearNPCscrid = other.mParam;
            return;
        }
        NearNPCscrid = NearPlantScrid = 0;
    }

    public bool IsGyjtNPC(int npc_id) => npc_id is >= 10408 and <= 10411;

    public void NpcTalkOver()
    {
        if (!TalkToNpc) return;
        (TalkToNpc, LastFindNpcID, LastFindNpcName, mTalkNpc) = (false, 0, "", null);
    }

    /// <summary>The player keeps his eyes on whom he is walking to, until he wants to go elsewhere.</summary>
    private void KeepTalkTarget()
    {
        if (!TalkToNpc || Player is not { } player) return;
        if (DisplayMap.mLastFindTargetName != LastFindNpcName && DisplayMap.mLastFindTargetID != LastFindNpcID)
        {
            player.AttackTarget = null;
            NpcTalkOver();
        }
        else if (mTalkNpc) player.AttackTarget = mTalkNpc;
    }

    /// <summary>From how far one can talk to it or gather it; below 0 not at all.</summary>
    private int ReachOf(DisplayPixesObject other)
    {
        if (Global.MonsterIsPig(other.mUniqueID)) return CanTalkToPig(other.mParam) ? PigRange : -1;
        return other.mObjectType switch
        {
            InterGhost.GHOST_TYPE_NPC when IsGyjtNPC(other.mUniqueID.QXToInt()) => Range(ref showGyjtTaklBtnRange, "ShowGyjtTalkBtnRange"),
            InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_PLANT => Range(ref showNpcTalkBtnRange, "ShowNpcTalkBtnRange"),
            _ => -1,
        };
    }

    private static int Range(ref int known, string setting) => known != 0 ? known : known = Global.GetGlobalConfig(setting).QXToInt();

    /// <summary>Members of its guild do; others once it may be slain and one of another nation is there.</summary>
    private static bool CanTalkToPig(uint id)
    {
        var pigs = ModelManager.Instance.Get<LogicLibrary.BangPaiActivityPanelLogic>().pigMeetDatas;
        if (pigs.GetValueOrDefault(id) is not { sGuildName.Length: > 0 } pig) return false;
        return Session!.mMap.mGhosts.Values.Any(ghost => ghost.mNamePre.Length > 0 && ghost.mNamePre == Me!.mGuildName
            || pig.nKillFlag == 1 && ghost.mNation != Me!.mNation && ghost.mNation != Me.mAllyNation);
    }
}
