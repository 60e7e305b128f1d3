using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

// Ways to get somewhere.
internal static partial class FigureScenes
{
    private static IEnumerable<float> Ride(FigureStrip strip)
    {
        strip.Eye = new Vector3(5.2f, 2.4f, 2.6f);
        strip.Height = 1.3f;
        strip.Say("/level 5", 2);
        strip.Say("/wear 200 36001", 0);
        for (var i = 0; i < 3; i++) yield return 0.2f;
        Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + 8);
        for (var i = 0; i < 6; i++) yield return 0.13f;
        Own.StopMove();
        Own.DownMount3D();
        for (var i = 0; i < 3; i++) yield return 0.2f;
    }

    /// <summary>The horse comes when it is called with the button, and runs off again.</summary>
    private static IEnumerable<float> Call(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(7, 2.6f, 1), 1.3f);
        strip.Say("/level 5", 2);
        strip.Say("/wear 200 36001");
        foreach (var up in new[] { false, true })
        {
            Global.uiMsgReceive!.isClickHandleCtrlMount = true;
            if (up) Own.UpMount3D();
            else Own.DownMount3D();
            for (var i = 0; i < 6; i++) yield return 0.2f;
        }
    }

    /// <summary>Somebody behind him in the saddle; then he himself behind somebody else.</summary>
    private static IEnumerable<float> Pillion(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(5, 2.4f, 2), 1.3f);
        strip.Say("/level 5", 2);
        strip.Say("/wear 200 36001", 1.6f);
        var guest = Guests.Player(2, Own.GetTransformX(), Own.GetTransformZ());
        Seat(guest, Own, 2);
        Seat(Own, guest, 1);
        yield return 0.8f;
        Own.MovePixel(Own.GetTransformX(), Own.GetTransformZ() + 4);
        for (var i = 0; i < 2; i++) yield return 0.4f;
        Seat(guest, Own, 0);
        Seat(Own, guest, 0);
        yield return 0.8f;
        Own.DownMount3D();
        strip.Shown = guest;
        Seat(Own, guest, 2);
        Seat(guest, Own, 1);
        for (var i = 0; i < 2; i++) yield return 0.6f;

        void Seat(Player3D who, Player3D with, int state) => strip.OnServer.Tell(new S_C_DoubleMount_State_Ntfy
        {
            info = new DoubleMountFollowInfo
            {
                nSrcID = (int)who.mParam, nState = state, nTargetID = (int)with.mParam, nSrcMountID = 36001, szTName = with.mName,
                nTJob = with.mGhostJob, nTGender = with.mGender, nTCloth = -1, nTWeapon = -1, nTWing = with.mIsMain ? 0 : 37001,
            },
        });
    }

    /// <summary>From the horse into the boat, and out of it onto the horse.</summary>
    private static IEnumerable<float> Boat(FigureStrip strip)
    {
        (strip.Eye, strip.Height) = (new Vector3(6, 3.6f, -2), 1.1f);
        strip.Say("/level 20");
        strip.Say("/wear boat 36101");
        strip.Say("/wear 200 36001");
        strip.Say("/go mistfall 76 94", 4);
        foreach (var z in new[] { 85, 94 })
        {
            Own.MovePixel(76, z);
            for (var i = 0; i < 6; i++) yield return 0.45f;
        }
    }

    private static IEnumerable<float> Swim(FigureStrip strip)
    {
        strip.Eye = new Vector3(3, 3, 4);
        strip.Say("/go mistfall 68 84", 4);
        Own.MovePixel(78, 82);
        for (var i = 0; i < 9; i++) yield return 0.35f;
        Own.StopMove();
        for (var i = 0; i < 3; i++) yield return 0.35f;
    }

    /// <summary>Over the lake in two bounds, and on to where he was going.</summary>
    private static IEnumerable<float> Leap(FigureStrip strip)
    {
        strip.Eye = new Vector3(-3, 3.5f, -7.5f);
        strip.Say("/go mistfall 63 92", 4);
        Own.MovePixel(66, 92);
        for (var i = 0; i < 24; i++) yield return 0.16f;
    }

    /// <summary>After the leader of his team, five metres behind.</summary>
    private static IEnumerable<float> Follow(FigureStrip strip)
    {
        strip.Eye = new Vector3(0, 15, -11);
        var leader = strip.Everybody.Last(one => one.Client is null && one.Place == strip.OnServer.Place);
        strip.OnServer.Tell(new S_C_Group_Update_Follow_OBJ_ID { id = leader.Id });
        for (var i = 0; i < 12; i++)
        {
            for (var wait = 0; wait < 200 && !Own.IsWalking; wait++) strip.Wait(0.1f);
            yield return 0.4f;
        }
    }

    /// <summary>Once called off by a step, once to another map.</summary>
    private static IEnumerable<float> Fly(FigureStrip strip)
    {
        (strip.Panels, strip.Eye) = (true, new Vector3(3, 3, 6));
        strip.Say("/level 20", 3);
        strip.Say("/give 1132 2", 3);
        Own.Fly(new FlyParam("mistfall", 59, 28) { flyTime = 1.2f });
        for (var i = 0; i < 2; i++) yield return 0.3f;
        Own.MovePixelAdd(new Vector3(50, 0, 0));
        for (var i = 0; i < 4; i++) yield return 0.4f;
        Own.Fly(new FlyParam("mistfall", 59, 28) { flyTime = 1.2f });
        for (var i = 0; i < 6; i++) yield return i < 4 ? 0.3f : 1.6f;
    }
}
