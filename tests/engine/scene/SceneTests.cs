using System.Collections;
using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Scenes;

public sealed class SceneTests : IDisposable
{
    private readonly List<string> steps = [];

    public void Dispose() => Scene.Clear();

    [Fact]
    public void Steps_come_in_order_and_only_while_the_node_is_active()
    {
        var node = new Node("a");
        node.Add<Recorder>().Steps = steps;
        Scene.Frame(0.02f);
        node.SetActive(false);
        Scene.Frame(0.02f);
        node.Destroy();
        Assert.True(node);
        Scene.Frame(0.02f);

        Assert.Equal(["first", "update", "late", "disable", "destroy"], steps);
        Assert.True(node == null);
    }

    [Fact]
    public void Creation_waits_for_the_first_activation()
    {
        var node = new Node("hidden");
        node.SetActive(false);
        var recorder = node.Add<Recorder>();
        Assert.False(recorder.WasCreated);
        node.SetActive(true);
        Assert.True(recorder.WasCreated);
    }

    [Fact]
    public void An_error_in_one_component_stops_no_other()
    {
        var node = new Node("a");
        node.Add<Failing>();
        node.Add<Recorder>().Steps = steps;
        var output = Log.Output;
        Log.Output = null;
        try
        {
            Scene.Frame(0.01f);
        }
        finally
        {
            Log.Output = output;
        }
        Assert.Contains("update", steps);
    }

    [Fact]
    public void A_copy_points_into_itself_and_keeps_what_lies_outside()
    {
        var outside = new Node("outside");
        var original = new Node("cell");
        var child = new Node("icon", original);
        var holder = original.Add<Holder>();
        holder.Inside = child;
        holder.Outside = outside;
        holder.Many = [child, outside];
        holder.Enabled = false;

        var copy = original.Copy().Get<Holder>()!;

        Assert.Same(copy.Node.Find("icon"), copy.Inside);
        Assert.Same(outside, copy.Outside);
        Assert.Equal([copy.Inside!, outside], copy.Many);
        Assert.NotSame(holder.Many, copy.Many);
        Assert.False(copy.Enabled);
    }

    [Fact]
    public void A_dying_node_leaves_its_brothers_at_once()
    {
        var parent = new Node("grid");
        var old = new Node("old", parent);
        old.Destroy();
        _ = new Node("new", parent);
        Assert.Equal(["new"], parent.Children.Select(child => child.Name));
        Assert.True(old);
        Scene.Frame(0);
        Assert.False(old);
    }

    [Fact]
    public void Routines_wait_on_their_own_clock_and_end_with_their_node()
    {
        var node = new Node("a");
        var host = node.Add<Recorder>();
        Clock.Scale = 0.5f;
        host.StartRoutine(Wait2(Wait.Seconds(1), "game"));
        host.StartRoutine(Wait2(Wait.RealSeconds(1), "real"));
        Assert.Equal(["game starts", "real starts"], steps);

        for (var i = 0; i < 11; i++) Scene.Frame(0.1f);
        Assert.Equal("real", steps[^1]);
        node.SetActive(false);
        for (var i = 0; i < 20; i++) Scene.Frame(0.1f);
        Assert.DoesNotContain("game", steps);
    }

    [Fact]
    public void A_part_that_is_missing_is_named()
    {
        var row = new Node("goal");
        var cells = new Node("cells", new Node("items", row));
        Assert.Same(cells, row.Part("items/cells"));
        Assert.Equal("goal has no part 'items/note'.", Assert.Throws<ArgumentException>(() => row.Part("items/note")).Message);
    }

    [Fact]
    public void Placement_goes_through_the_tree_and_survives_a_new_parent()
    {
        var parent = new Node("p") { LocalPosition = new(10, 0, 0), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        var child = new Node("c", parent) { LocalPosition = new(0, 0, 1) };
        Near(new(12, 0, 0), child.Position);
        Near(new(1, 0, 0), child.Forward);

        child.SetParent(null, keepWorld: true);
        Near(new(12, 0, 0), child.LocalPosition);
        Near(new(0, 90, 0), child.LocalAngles);
        Near(new(2), child.LocalScale);

        child.SetParent(parent, keepWorld: true);
        Near(new(12, 0, 0), child.Position);
        Near(new(1, 0, 0), child.Forward);
        Near(new(1), child.LocalScale);
    }

    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"expected {expected}, got {actual}");

    private IEnumerator Wait2(Wait wait, string name)
    {
        steps.Add(name + " starts");
        yield return wait;
        steps.Add(name);
    }

    private sealed class Recorder : Component
    {
        public List<string> Steps = [];
        public bool WasCreated;

        protected override void OnCreate() => WasCreated = true;

        protected override void OnFirstFrame() => Steps.Add("first");

        protected override void OnUpdate() => Steps.Add("update");

        protected override void OnLateUpdate() => Steps.Add("late");

        protected override void OnDisable() => Steps.Add("disable");

        protected override void OnDestroy() => Steps.Add("destroy");
    }

    private sealed class Failing : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("on purpose");
    }

    private sealed class Holder : Component
    {
        public Node? Inside;
        public Node? Outside;
        public List<Node> Many = [];
    }
}
