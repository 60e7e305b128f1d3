using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Everybody moves as the server says.</summary>
public partial class GameMsgReceive
{
    private const float PushSpeed = 10;
    private const float SamePlace = 0.01f;
    private const float Arrived = 0.02f;

    public void Process_Walk(cNotifyWalk walk)
    {
        if (Figure(walk.srcid) is { } walker)
        {
            walker.SetLastRecMoveInfo(walk.newx, walk.newy);
            var speed = walker.ConvertMoveSpeedByLastRec(walk.newx, walk.newy, walk.walkSpeedGap);
            if (walk.srcid == Me?.mID) walker.SetMainMoveSpeed(speed);
            else walker.SetMoveSpeed(speed);
            walker.Walk(walk.dir, walk.newx, walk.newy);
        }
        CheckTargetMove(walk.srcid);
    }

    /// <summary>For scripts: like <see cref="Process_Walk"/>, with the speed as it was sent.</summary>
    public void Process_RUN(object? param)
    {
        if (Figure(BusParam.Get<uint>(param, "srcid")) is not { } runner) return;
        runner.SetMoveSpeed(BusParam.Get<int>(param, "walkSpeedGap"));
        runner.Walk(BusParam.Get<int>(param, "dir"), BusParam.Get<int>(param, "newx"), BusParam.Get<int>(param, "newy"));
    }

    public void processTurn(cNotifyTurn turn)
    {
        if (Figure(turn.srcid) is { } turned) turned.Direction = turn.dir;
    }

    public void Process_FORCE_MOVE(cNotifyForceMove move)
    {
        if (Find(move.srcid) is not { Destroyed: false } moved) return;
        var character = moved as Player3D;
        switch (move.action)
        {
            case 0 when character is { Destroyed: false }:
                character.StopMove();
                character.ForceIdle(move.dir, move.newx, move.newy, character.IsDoubleMountFollow(false));
                break;
            case 0 or 3: moved.SetPositionLogic(move.newx, move.newy); break;
            case 1 when character is { Destroyed: false }: character.DelayQuickMoveToLogic(move.newx, move.newy, PushSpeed, 0); break;
            case 2 when character is { Destroyed: false }: StartRoutine(QuickMove(character, move.newx, move.newy)); break;
        }
    }

    /// <summary>A dash takes its time from the skill, and its speed from how far the ground lets one go.</summary>
    public IEnumerator QuickMove(Player3D dop, float new_x, float new_y)
    {
        yield return null;
        if (SkillUtil.GetDefByIDAndLevel(SkillUtil.Dash, -1) is not { } skill) yield break;
        var (wait, duration) = Player3D.DashTimes(skill._t_change_pos_time, dop.IsOnMount());
        if (wait > 0) yield return Wait.Seconds(wait);
        if (!dop) yield break;
        var steps = dop.FreeSteps(dop.GetDirForPlayer(skill._t_pos_change >= 0), Math.Abs(skill._t_pos_change));
        if (steps > 0) dop.DelayQuickMoveToLogic(new_x, new_y, steps / duration, 0);
        else dop.SetPositionLogic(new_x, new_y);
    }

    public void processResRun(cResWalk answer)
    {
        if (Player is not { } player) return;
        player.SetMainMoveSpeed(answer.walkSpeedGap);
        if (DisplayMap.mAutoFightState == 0) XmlDataParse.TryPickupItem(answer.newx, answer.newy);
    }

    /// <summary>For scripts: puts the player where the server has him.</summary>
    public void ResRunHander(int dir, float newx, float newy)
    {
        if (Player is not { } player) return;
        player.Direction = dir;
        if (player.CurrentAction is Player3D.PLAYER_ACTION_RUN or Player3D.PLAYER_ACTION_MOUNT_RUN) player.MoveLogic(newx, newy);
        else player.SetPositionLogic(newx, newy);
    }

    /// <summary>The server corrects a place only while the player still stands as he reported it.</summary>
    public void processMainPlayerPosition(cResMainPlayerLocalPosition answer)
    {
        DisplayMap.mUpdatePos = false;
        if (Player is not { } player || player.Direction != answer.cdir) return;
        var (x, z) = (player.GetTransformX(), player.GetTransformZ());
        if (!UtilGameHelper.CheckPosIsEqual(x, z, answer.cpos_x, answer.cpos_y, SamePlace)) return;
        player.AutoGoToNavPos(new Vector3(answer.spos_x, 0, answer.spos_y), Arrived);
    }

    /// <summary>Whoever follows somebody has to know when he moves.</summary>
    public void CheckTargetMove(uint playerid)
    {
        if (playerid != 0 && playerid == DisplayMap.mFollowTargetID) MsgDispatch.SendMsg(LocalMsgType.FOLLOWTARGETMOVE, null, true);
    }

    private static DisplayPixesObject? Find(uint id) => DisplayMap.mLayerMid?.find_object(id).OrNull();

    /// <summary>Whoever walks, fights or grows there; none for a thing that lies on the ground.</summary>
    private static Player3D? Figure(uint id) => Find(id) as Player3D;
}
