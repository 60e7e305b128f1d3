using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests.Animation;

public sealed class AnimatorTests : IDisposable
{
    private static readonly List<string> Heard = [];

    public AnimatorTests() => Heard.Clear();

    public void Dispose() => Scene.Clear();

    [Fact]
    public void States_follow_their_parameters_and_call_behaviours_without_a_model_or_a_window()
    {
        var animator = Start();
        Scene.Frame(0.1f);
        animator.SetTrigger("attack1");
        Scene.Frame(0.1f);
        Assert.Equal(NameHash.Of("attack1"), animator.StateTag);

        // The next blow waits for its moment, and the trigger is used up by then.
        animator.SetTrigger("attack2");
        Scene.Frame(0.1f);
        Assert.Equal("attack1", animator.State!.Name);
        Scene.Frame(0.4f);
        Assert.Equal("attack2", animator.State!.Name);
        Scene.Frame(1);
        Scene.Frame(0.1f);
        Assert.Equal("idle", animator.State!.Name);
        Assert.Equal(["enter 1", "exit 1", "enter 2", "exit 2"], Heard);
    }

    [Fact]
    public void What_may_happen_in_any_state_does_not_happen_twice()
    {
        var animator = Start();
        animator.SetBool("die", true);
        Scene.Frame(0.1f);
        Scene.Frame(0.2f);
        Assert.Equal("die", animator.State!.Name);
        Assert.True(animator.Progress > 0.1f);
        animator.SetBool("die", false);
        Scene.Frame(0.1f);
        Assert.Equal("idle", animator.State!.Name);
    }

    [Fact]
    public void Copies_share_the_graph_but_neither_values_nor_behaviours()
    {
        var template = Node.Template("model");
        template.Add<Animator>().Controller = Graph();
        Animator first = template.Copy().Get<Animator>()!, second = template.Copy().Get<Animator>()!;
        first.SetTrigger("attack1");
        Scene.Frame(0.1f);
        Assert.Equal("attack1", first.State!.Name);
        Assert.Equal("idle", second.State!.Name);
        Assert.Same(first.Controller, second.Controller);
        Assert.NotSame(first.GetBehaviours<Listener>()[0], second.GetBehaviours<Listener>()[0]);
    }

    [Fact]
    public void A_model_takes_the_pose_of_its_movement_and_keeps_what_hangs_on_it_in_place()
    {
        var half = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        var skeleton = new Skeleton([new Bone("root", -1, default), new Bone("arm", 0, new(0, 1, 0)), new Bone("hand", 1, new(0, 2, 0))]);
        var clip = new AnimationClip("raise", 1, false, 3,
            [Quaternion.Identity, Quaternion.Identity, Quaternion.Identity, Quaternion.Identity, half, Quaternion.Identity],
            [new Vector4(0, 0, 0, 1), new Vector4(0, 0.5f, 0, 1)]);
        var node = new Node("model");
        node.Add<Rig>().Skeleton = skeleton;
        var point = new Node("held", node).Add<BonePoint>();
        point.Bone = "hand";
        node.Add<Animator>().Controller = new AnimatorController("c", [], [new AnimatorState("raise", "raise", "raise")], [], [clip]);
        Scene.Frame(1);
        Scene.Frame(1);
        // The arm lies level, a metre long, half a metre higher than at rest.
        Assert.True(Vector3.Distance(new Vector3(-1, 1.5f, 0), point.Node.Position) < 0.001f, point.Node.Position.ToString());
    }

    [Fact]
    public void One_movement_flows_into_the_next()
    {
        var level = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
        var node = new Node("model");
        node.Add<Rig>().Skeleton = new Skeleton([new Bone("arm", -1, default), new Bone("hand", 0, new(0, 1, 0))]);
        var hand = new Node("held", node).Add<BonePoint>();
        hand.Bone = "hand";
        var animator = node.Add<Animator>();
        AnimationClip[] clips = [Still("up", Quaternion.Identity), Still("level", level)];
        animator.Controller = new AnimatorController("c", [], [new("up", "up", "up"), new("level", "level", "level")], [], clips);
        Scene.Frame(0.1f);
        animator.Play("level", blend: 1);
        var way = new List<float>();
        for (var i = 0; i < 12; i++)
        {
            Scene.Frame(0.1f);
            way.Add(hand.Node.Position.Y);
        }
        Assert.Equal(way.OrderDescending(), way);
        Assert.InRange(way[0], 0.9f, 1);
        Assert.Equal(0, way[^1], 0.001f);

        static AnimationClip Still(string name, Quaternion arm) =>
            new(name, 1, true, 2, [arm, Quaternion.Identity, arm, Quaternion.Identity], [new Vector4(0, 0, 0, 1), new Vector4(0, 0, 0, 1)]);
    }

    [Fact]
    public void A_controller_survives_its_file()
    {
        using var bytes = new MemoryStream();
        Graph().Save(new BinaryWriter(bytes));
        bytes.Position = 0;
        var read = AnimatorController.Load(new BinaryReader(bytes));
        var animator = new Node("copy").Add<Animator>();
        animator.Controller = read;
        animator.SetTrigger("attack1");
        Scene.Frame(0.1f);
        Assert.Equal("attack1", animator.State!.Name);
        Assert.Equal(["enter 1"], Heard);
    }

    [Fact]
    public void A_name_has_a_positive_number_even_an_empty_one() =>
        Assert.All(["idle", "run", "attack1", "skill8", "leapTrigger2", "mountflyindex", ""], name => Assert.True(NameHash.Of(name) > 0));

    private static Animator Start()
    {
        var animator = new Node("model").Add<Animator>();
        animator.Controller = Graph();
        return animator;
    }

    private static AnimatorController Graph()
    {
        static BehaviourRecipe Hear(string number) => new(nameof(Listener), new() { ["Number"] = number });
        var dying = new Transition("die", -1, 0, new Condition("die"));
        return new AnimatorController("test",
            [new("attack1", ParameterKind.Trigger), new("attack2", ParameterKind.Trigger), new("die", ParameterKind.Bool)],
            [
                new("idle", "idle", "") { Transitions = [new("attack1", -1, 0.1f, new Condition("attack1"))] },
                new("attack1", "attack1", "")
                {
                    Transitions = [new("attack2", 0.45f, 0.1f, new Condition("attack2")), new("idle", 1, 0.1f)], Behaviours = [Hear("1")],
                },
                new("attack2", "attack2", "") { Transitions = [new("idle", 1, 0.1f)], Behaviours = [Hear("2")] },
                new("die", "die", "") { Transitions = [new("idle", -1, 0, new Condition("die", Comparison.Off))] },
            ], [dying], []);
    }

    public sealed class Listener : StateBehaviour
    {
        public int Number;

        public override void OnStateEnter(Animator animator, AnimatorState state) => Heard.Add($"enter {Number}");

        public override void OnStateExit(Animator animator, AnimatorState state) => Heard.Add($"exit {Number}");
    }
}
