using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// The character walks to the wolves of the valley and fights by himself until the first one has fallen and two blows have landed on
/// the next. The view is turned as an onlooker would want it: from the side, and from close by.
/// </summary>
internal sealed class FightStage : IStage
{
    private const string Valley = "mistfall";
    private const float Arrival = 0.5f;
    private const float ViewDistance = 6.5f, ViewTilt = 11, ViewAside = 80;

    /// <summary>Frames after a blow in which its star and its number are at their best.</summary>
    private const int Peak = 3;

    private static readonly Vector3 WayOut = new(44, 0, 100);
    private static readonly Vector3 Pack = new(64, 0, 37);

    private bool listens;
    private bool arrived;
    private int slain, blows;
    private int? struck;

    public string Name => "fight";

    public string? After => "world";

    public bool Reached => struck >= Peak;

    public string Waiting => Global.GetMapID() != Valley ? "the way to the valley"
        : HookController.instance is { Destroyed: false, mIsHooking: true } ? "a wolf to fall" : "automatic battle";

    public void Step()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        if (DisplayMap.mGround is not { Destroyed: false, initflag: DisplayGround.Shown }) return;
        if (!listens)
        {
            listens = true;
            Global.uiMsgReceive!.Listen(LocalMsgType.ADD_CONTINUOUS_KILL, () => slain++);
            Global.uiMsgReceive!.Listen<cNotifyInjury>(InterProtocol.cNotifyInjury, blow =>
            {
                if (slain > 0 && blow.attacker == player.mID && blow.newhp > 0 && player.IsComboSkill() && ++blows == 2) struck = 0;
            });
        }
        struck++;
        Watch(player);
        if (Global.GetMapID() != Valley)
        {
            if (!player.mFinding) player.AutoGoToNavPos(WayOut, Arrival);
        }
        else if (!arrived)
        {
            arrived = DisplayMap.CalPointDistance(player.GetTransformX(), player.GetTransformZ(), Pack.X, Pack.Z) < 2;
            if (!player.mFinding) player.AutoGoToNavPos(Pack, Arrival);
        }
        else if (HookController.instance is { Destroyed: false, mIsHooking: false })
        {
            MsgDispatch.SendMsg("hook", true);
        }
    }

    private static void Watch(Player3DMain player)
    {
        if (player.AttackTarget is not { Destroyed: false } wolf || CameraController.instance is not { Destroyed: false } view) return;
        var way = wolf.Node.Position - player.Node.Position;
        view.QuickMoveCamera(ViewTilt, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - ViewAside, ViewDistance);
    }
}
