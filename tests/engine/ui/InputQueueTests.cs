using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class InputQueueTests : Stage
{
    private readonly InputQueue queue = new();

    [Fact]
    public void Clicks_within_one_frame_each_reach_their_own_button()
    {
        Ui.Input = queue.Now;
        var clicked = new List<float>();
        foreach (var x in new[] { -100f, 100f })
        {
            var button = Add<Sprite>("button", x, 0, 50, 50).Node;
            button.Add<TouchArea>().Size = new Vector2(50);
            button.OnClick(() => clicked.Add(x));
            queue.Add(Key.MouseLeft, true, new Vector2(640 + x, 360));
            queue.Add(Key.MouseLeft, false, new Vector2(640 + x, 360));
        }
        for (var frame = 0; frame < 6; frame++)
        {
            queue.NextFrame(Vector2.Zero);
            Scene.Frame(0.2f);
        }
        Assert.Equal([-100, 100], clicked);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_within_one_frame_count_each_time_and_keep_their_company(bool heldBefore)
    {
        queue.Add(Key.LeftControl, true);
        if (heldBefore) queue.NextFrame(Vector2.Zero);
        for (var press = 0; press < 2; press++) queue.Add((Key)'v', true);
        queue.Add(Key.LeftControl, false);
        queue.Add((Key)'v', false);
        var pasted = 0;
        for (var frame = 0; frame < 6; frame++)
        {
            queue.NextFrame(Vector2.Zero);
            if (queue.Now.IsDown(Key.LeftControl) && queue.Now.WentDown((Key)'v', false)) pasted++;
        }
        Assert.Equal(2, pasted);
        Assert.False(queue.Now.IsDown(Key.LeftControl));
    }

    [Fact]
    public void Two_keys_in_turn_are_not_heard_late()
    {
        var (next, before) = ((Key)'a', (Key)'d');
        for (var frame = 0; frame < 9; frame++)
        {
            queue.Add(next, true);
            queue.Add(before, false);
            queue.NextFrame(Vector2.Zero);
            Assert.Equal((true, false), (queue.Now.IsDown(next), queue.Now.IsDown(before)));
            (next, before) = (before, next);
        }
    }

    [Fact]
    public void What_is_typed_after_Enter_or_Backspace_within_one_frame_stays_behind_it()
    {
        Ui.Input = queue.Now;
        var label = Add<Label>("label", 0, 0, 200, 30);
        var field = label.Node.Add<InputField>();
        (field.Label, field.IsSelected) = (label, true);
        var sent = "";
        field.Submitted = () => (sent, field.Value) = (field.Value, "");
        foreach (var key in new[] { 'b', 'u', '\b', 'y', 'e', '\r', 'o', 'k' })
        {
            if (key >= ' ') queue.Type($"{key}");
            queue.Add((Key)key, true);
        }
        for (var frame = 0; frame < 3; frame++)
        {
            queue.NextFrame(Vector2.Zero);
            Scene.Frame(0.25f);
        }
        Assert.Equal(("bye", "ok"), (sent, field.Value));
    }
}
