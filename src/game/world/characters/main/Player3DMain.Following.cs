using WeddingParty;

namespace Lantern;

// After the leader of his team, or in a wedding parade.
public partial class Player3DMain
{
    private const float Distance = 5;
    private const float ParadeSeconds = 4;

    public bool IsWeddingPartyFollow;
    public S_C_Wedding_Send_Cruise_Info? S_C_Wedding_Cruise_Info;

    private DelayedCall? parade;

    public void Update_Follow_OBJ_ID(int id)
    {
        DisplayMap.mFollowTargetID = (uint)id;
        CheckmFollowState(true);
    }

    public void FollowTargetMove(object? param) => CheckmFollowState(true);

    /// <summary>Every second, in case the leader has gone out of sight.</summary>
    public void CheckTargetMissing() => CheckmFollowState(false);

    public void CheckmFollowState(bool autogoto)
    {
        if (DisplayMap.mFollowTargetID == 0 || DisplayMap.mLayerMid is not { } layer) return;
        // Who sits behind somebody is carried. A step of his own would ask him to get down.
        if (IsDoubleMountFollow(false)) return;
        if (layer.find_object(DisplayMap.mFollowTargetID) is not { Destroyed: false } leader) FindTargetMsg();
        else if (autogoto) AutoGotoNavPosHasDis(leader.GetTransformX(), leader.GetTransformZ(), Distance);
    }

    /// <summary>Out of sight; the server knows where he is.</summary>
    public void FindTargetMsg() => Global.mInterClient.OrNull()?.ReqLeaderPos();

    public bool IsWeddingPartyFollowMode(bool showBox)
    {
        if (IsWeddingPartyFollow && showBox) Global.CancelDoubleMountBox(1);
        return IsWeddingPartyFollow;
    }

    public void SetWeddingPartyFollow(bool isFollow)
    {
        IsWeddingPartyFollow = isFollow;
        parade?.Cancel();
        parade = null;
        if (!isFollow)
        {
            S_C_Wedding_Cruise_Info = null;
            return;
        }
        DownMount3D();
        FindWeddingPartyTargetMsg();
        parade = Every(0, ParadeSeconds, CheckWeddingPartyTargetMissing);
    }

    /// <summary>Every few seconds, since the couple moves on.</summary>
    public void CheckWeddingPartyTargetMissing() => CheckWeddingPartyFollowState();

    public void FindWeddingPartyTargetMsg() => ToServer.WeddingParty.PlaceOfWeddingCruise();

    public void UpdateWeddingFollowData(S_C_Wedding_Send_Cruise_Info? info)
    {
        S_C_Wedding_Cruise_Info = info;
        CheckWeddingPartyFollowState();
    }

    public void CheckWeddingPartyFollowState()
    {
        if (S_C_Wedding_Cruise_Info is not { nObjID: not 0 } info || DisplayMap.mLayerMid is not { } layer) return;
        var couple = layer.find_object((uint)info.nObjID);
        if (couple) AutoGotoNavPosHasDis(couple.GetTransformX(), couple.GetTransformZ(), Nearly);
        else if (info.nPosX == 0 || info.nPosY == 0) FindWeddingPartyTargetMsg();
        else
        {
            AutoGotoNavPosHasDis(info.nPosX, info.nPosY, Distance);
            // They move on; the next time it has to be asked for.
            info.nPosX = info.nPosY = 0;
        }
    }
}
