/*
 * Plays short stories with TimelinePlayer and checks what their clips tell the message bus and
 * what they do to an actor's animator. A test sets Tracks, calls Play and moves time on with
 * Frames, a quarter of a second at a time. Clips without a Start begin at once, and those without
 * a Length take a default.
 */
using Lantern.Engine;
using MarloEngine.Timeline;

namespace Lantern.Tests.World;

public sealed class StoryClipTests : IDisposable
{
    private readonly TimelinePlayer player = new Node("story").Add<TimelinePlayer>();

    public void Dispose() => Scene.Clear();

    [Fact]
    public void A_clip_is_announced_at_its_beginning_and_its_end_also_when_the_story_breaks_off()
    {
        var heard = new List<string>();
        MsgDispatch.AddListener(DialogClip.STORY_SHOW_DIALOG, about => heard.Add($"shows {((Dictionary<string, object>)about!)["dialogID"]}"));
        MsgDispatch.AddListener(DialogClip.STORY_OVER_DIALOG, _ => heard.Add("over"));
        // The sound clip further down has no sound set, so nothing may come from this listener,
        // which the comparisons would show.
        MsgDispatch.AddListener(StoryAudioClip.STORY_PLAY_SOUND, _ => heard.Add("sound"));
        player.Tracks =
        [
            new() { Clips = [new() { Start = 0.5f, Asset = new DialogPlayableAsset { dialogID = 7 } }, new() { Start = 2, Asset = new DialogPlayableAsset { dialogID = 8 } }] },
            new() { Clips = [new() { Length = 3, Asset = new StoryAudioPlayableAsset() }] },
        ];
        player.Play();
        Frames(2);
        // Half a second has passed and the clip starts just there, but its message has not come
        // yet.
        Assert.Empty(heard);
        Frames(2);
        Assert.Equal(["shows 7"], heard);
        Frames(7);
        // At 2.75 s the first dialog has ended and the second, begun at 2, is still open.
        Assert.Equal(["shows 7", "over", "shows 8"], heard);
        // Stopping in the middle has to close the open dialog as well. Frames must follow, since
        // the message is not heard before them.
        player.Stop();
        Frames(2);
        Assert.Equal(["shows 7", "over", "shows 8", "over"], heard);
    }

    [Fact]
    public void Values_of_an_actor_are_his_own_again_after_the_clip()
    {
        var actor = new Node("actor");
        var animator = actor.Add<Animator>();
        animator.Controller = new AnimatorController(
            "actor", [new("speed", ParameterKind.Float), new("sits", ParameterKind.Bool)], [new("idle", "idle", "idle")], [], []);
        // This is the actor's own value, which the clip covers with 0.5 and which has to return
        // afterwards. sits is left at false for the same purpose.
        animator.SetFloat("speed", 2.5f);
        player.Tracks =
        [
            new AnimatorControlTrack
            {
                // The values of the clips are texts and are read according to their type. The last
                // one, perhaps, is no truth value and changes nothing, so sits stays true from the
                // clip before it.
                Bound = actor,
                Clips =
                [
                    new() { Asset = new AnimationClipPlayableAsset { type = AnimationControllerType.Float, variableName = "speed", value = "0.5" } },
                    new() { Asset = new AnimationClipPlayableAsset { type = AnimationControllerType.Bool, variableName = "sits", value = "True" } },
                    new() { Asset = new AnimationClipPlayableAsset { type = AnimationControllerType.Bool, variableName = "sits", value = "perhaps" } },
                ],
            },
        ];
        player.Play();
        Frames(1);
        Assert.Equal((0.5f, true), (animator.GetFloat("speed"), animator.GetBool("sits")));
        Frames(5);
        // After 1.5 s the clips are over, the values are back, and the player has stopped by
        // itself.
        Assert.Equal((2.5f, false, false), (animator.GetFloat("speed"), animator.GetBool("sits"), player.Playing));
    }

    private static void Frames(int quarters)
    {
        for (var i = 0; i < quarters; i++) Scene.Frame(0.25f);
    }
}
