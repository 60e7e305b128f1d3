using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The character walks to the wolves of the valley and fights by himself until the first one lies on the ground.</summary>
internal sealed class FightStage : IStage
{
    private const string Valley = "mistfall";
    private const float Arrival = 0.5f;

    private static readonly Vector3 WayOut = new(44, 0, 100);
    private static readonly Vector3 Pack = new(64, 0, 37);

    private bool listens;
    private bool arrived;
    private int slain;

    public string Name => "fight";

    public string? After => "world";

    public bool Reached => slain > 0;

    public string Waiting => Global.GetMapID() != Valley ? "the way to the valley"
        : HookController.instance is { Destroyed: false, mIsHooking: true } ? "a wolf to fall" : "automatic battle";

    public void Step()
    {
        if (DisplayMap.mTarget is not { Destroyed: false } player || DisplayMap.mGround is not { Destroyed: false, initflag: DisplayGround.Shown }) return;
        if (!listens)
        {
            listens = true;
            Global.uiMsgReceive!.Listen(LocalMsgType.ADD_CONTINUOUS_KILL, () => slain++);
        }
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
}
