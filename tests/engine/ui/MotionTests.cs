using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class MotionTests : Stage
{
    private int ends;

    [Fact]
    public void A_tween_runs_on_real_time_there_and_back_and_again()
    {
        Clock.Scale = 0;
        var node = new Node("a", Root);
        var tween = TweenPosition.Begin(node, 1, new Vector3(100, 0, 0));
        tween.Delay = 0.5f;
        tween.ResetToBeginning();
        tween.Finished = () => ends++;

        Assert.Equal([0, 50, 100, 100], Watch(node, 0.5f, 0.5f, 0.5f, 0.5f));
        tween.PlayReverse();
        Assert.Equal([60, 0, 0], Watch(node, 0.4f, 0.7f, 0.1f));
        Assert.Equal(2, ends);
        Assert.Same(tween, TweenPosition.Begin(node, 1, Vector3.Zero));
    }

    [Theory]
    [InlineData(TweenStyle.Loop, new float[] { 75, 50, 25, 0 })]
    [InlineData(TweenStyle.PingPong, new float[] { 75, 50, 25, 100 })]
    public void Endless_tweens_lose_no_time_at_their_turns(TweenStyle style, float[] expected)
    {
        var node = new Node("a", Root);
        TweenPosition.Begin(node, 1, new Vector3(100, 0, 0)).Style = style;
        Assert.Equal(expected, Watch(node, 0.75f, 0.75f, 0.75f, 0.75f));
    }

    [Fact]
    public void A_killed_motion_stays_or_jumps_to_its_end()
    {
        var node = new Node("a", Root);
        Motion.Move(node, new Vector3(100, 0, 0), 1).Then(() => ends++);
        Watch(node, 0.25f);
        Motion.Kill(node);
        Assert.Equal([25, 25], Watch(node, 0.5f, 0.5f));

        Motion.Move(node, new Vector3(125, 0, 0), 1).Then(() => ends++);
        Motion.Kill(node, complete: true);
        Assert.Equal((125, 1), (node.LocalPosition.X, ends));

        Motion.Move(node, Vector3.Zero, 1).Then(() => ends++);
        node.DestroyNow();
        Watch(node, 2);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_typewriter_counts_letters_not_mark_up()
    {
        var label = Add<Label>("label", 0, 0, 200, 30);
        label.Text = "[FF0000]ab[-]c";
        Typewriter.Begin(label, () => ends++);
        Frame(0.11f);
        Assert.Equal((2, 0), (label.VisibleCharacters, ends));
        Frame(0.05f);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_second_motion_begins_where_the_first_has_ended()
    {
        var node = new Node("a", Root);
        TweenPosition.Begin(node, 1, new Vector3(100, 0, 0));
        Watch(node, 0.5f, 1);
        TweenPosition.Begin(node, 1, Vector3.Zero);
        Assert.Equal([50], Watch(node, 0.5f));
    }

    private List<float> Watch(Node node, params float[] frames)
    {
        var places = new List<float>();
        foreach (var seconds in frames)
        {
            Frame(seconds);
            places.Add(MathF.Round(node.LocalPosition.X));
        }
        return places;
    }
}
