/*
 * Checks that BodySounds turns walking and injury messages into sounds only when they concern the
 * player in DisplayMap.mTarget. That target is static, so Dispose clears it along with the scene.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class BodySoundTests : IDisposable
{
    private const uint Own = 7, Wolf = 8, Other = 9;

    private readonly List<string> heard = [];

    public void Dispose()
    {
        DisplayMap.mTarget = null;
        Scene.Clear();
    }

    [Fact]
    public void Own_steps_and_blows_are_heard_and_not_those_of_others()
    {
        DisplayMap.mTarget = new Node("Player").Add<Player3DMain>();
        DisplayMap.mTarget.mParam = Own;
        new Node("World").Add<BodySounds>().Listen<string>(LocalMsgType.PLAY_SOUND, heard.Add);
        // Twenty frames of 0.02 seconds are 0.4 seconds. A message in every frame still gives just
        // two steps, and those of the other body add none.
        for (var frame = 0; frame < 20; frame++)
        {
            MsgDispatch.SendMsg("mHeroSound_Walk", Own, true);
            MsgDispatch.SendMsg("mHeroSound_Walk", Other, true);
            Scene.Frame(0.02f);
        }
        Assert.Equal(["step", "step2"], heard);

        heard.Clear();
        // Striking gives "hit", being struck gives "injure", and a blow between two others is
        // silent.
        foreach (var (attacker, struck) in new[] { (Own, Wolf), (Wolf, Own), (Other, Wolf) })
        {
            MsgDispatch.SendMsg(InterProtocol.cNotifyInjury, new cNotifyInjury { attacker = (int)attacker, srcid = struck }, true);
            Scene.Frame(0.1f);
        }
        Assert.Equal(["hit", "injure"], heard);
    }
}
