/*
 * Sends the messages that open and close map loading and lets time pass with Play, to see when the
 * cover on the camera and the stop flag of DisplayMap go away.
 */
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class MapChangeTests : IDisposable
{
    private const float Frame = 0.02f;

    public void Dispose() => Scene.Clear();

    [Fact]
    public void A_new_map_may_be_played_on_a_second_after_its_ground_was_last_reported()
    {
        var cover = new Node("MainCamera").Add<CameraEffect>();
        var ready = 0;
        cover.Listen(LocalMsgType.END_MAP_LOADING, () => ready++);
        DisplayMap.mIsStopDoingSth = true;

        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, 0, true);
        MsgDispatch.SendMsg(LocalMsgType.QUITMAPLOADING);
        Play(0.4f);
        // The second report starts the wait anew: after the next 0.9 s, about 1.3 s after the
        // first report, the cover is still there, and only the last 0.2 s carry it past one
        // second.
        MsgDispatch.SendMsg(LocalMsgType.QUITMAPLOADING);
        Play(0.9f);
        Assert.Equal((0, true, true), (ready, cover.showLoading, DisplayMap.mIsStopDoingSth));
        Play(0.2f);
        Assert.Equal((1, false, false), (ready, cover.showLoading, DisplayMap.mIsStopDoingSth));
    }

    [Fact]
    public void Whoever_travels_on_at_once_does_not_see_the_next_map_before_it_is_there()
    {
        var cover = new Node("MainCamera").Add<CameraEffect>();
        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, 0, true);
        MsgDispatch.SendMsg(LocalMsgType.QUITMAPLOADING);
        Play(0.4f);
        // Opening again has to call off the end that is already pending, or the cover would vanish
        // during the two seconds that follow.
        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, 0, true);
        Play(2);
        Assert.True(cover.showLoading);
    }

    private static void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame) Scene.Frame(Frame);
    }
}
