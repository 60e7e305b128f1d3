namespace Lantern;

/// <summary>Blessings and ailments come and go.</summary>
public partial class GameMsgReceive
{
    /// <summary>Shows all that somebody has.</summary>
    public void processPlayer_Buff(uint id)
    {
        if (id == 0 || DisplayMap.mLayerMid is null || Record(id) is not { } ghost) return;
        RefreshBuffPanels(ghost);
        if (Figure(id) is not { } somebody) return;
        if (somebody.mIsMain) somebody.CheckMainBuffState();
        foreach (var status in ghost.mStatus.Values) ShowBuff(somebody, status);
    }

    public void processPlayer_BuffChange(StatusChange change)
    {
        if (Record(change.ID) is not { } ghost || DisplayMap.mLayerMid is null) return;
        var (id, left) = (change.status.id, change.status.dura);
        RefreshBuffPanels(ghost);
        if (ghost.mID == Me!.mID && left > 0)
        {
            MsgDispatch.SendMsg(LocalMsgType.PLAY_BUFF_WORD, new BuffWordManagerData.PlayParam { buffID = id, time_ = left });
        }
        if (Figure(change.ID) is not { } somebody || !ghost.mStatus.TryGetValue(id, out var status)) return;
        if (somebody.mIsMain) somebody.CheckMainBuffState();
        ShowBuff(somebody, status);
    }

    private static void RefreshBuffPanels(InterGhost ghost)
    {
        if (ghost.mID == Me!.mID) BuffManagerData.Instance.OrNull()?.Init(ghost.mID);
        if (BuffManagerData.InstanceOther is { Destroyed: false } other && other.GetTargetParam() == ghost.mID) other.Init(ghost.mID);
    }

    private static void ShowBuff(Player3D somebody, InterStatus status)
    {
        if (status.dura < 1) somebody.RemoveBuffEffect(status.id);
        else somebody.AddBuffEffect(status.id);
    }
}
