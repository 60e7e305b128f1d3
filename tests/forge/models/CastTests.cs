using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>What every model must keep to, whatever it looks like.</summary>
public class CastTests
{
    public static readonly TheoryData<string> Everybody = [.. Cast.All.Keys];

    public static readonly TheoryData<string> People = [.. Cast.All.Where(pair => pair.Value is FigureRecipe).Select(pair => pair.Key)];

    private static readonly string[] HeroMoves =
    [
        "idle", "run", "fightidle", "injure", "die", "quickdie", "collect", "sitdown", "swimidle", "swimrun", "mountup", "greet", "show",
        "attack1", "attack2", "attack3", "attack4", "skill1", "skill2", "skill3", "skill4", "skill5", "skill6", "skill7", "skill8",
    ];

    [Theory, MemberData(nameof(Everybody))]
    public void Far_versions_are_light(string name)
    {
        var body = Cast.All[name].Build(name).GetBelow<MeshRenderer>()!;
        Assert.InRange(body.FarMesh!.Indices.Length / 3, 20, 3500);
        Assert.InRange(body.Mesh!.Indices.Length / 3, body.FarMesh.Indices.Length / 3, 17_000);
    }

    [Theory, MemberData(nameof(People))]
    public void People_stand_on_the_ground(string name)
    {
        var mesh = Cast.All[name].Build(name).GetBelow<MeshRenderer>()!.Mesh!;
        Assert.InRange(mesh.Low.Y, -0.02f, 0.02f);
        Assert.InRange(mesh.High.Y, 1, 2.2f);
    }

    [Theory, MemberData(nameof(Everybody))]
    public void States_play_movements_that_exist(string name)
    {
        var controller = Cast.All[name].Controller(name);
        var clips = controller.Clips.Select(clip => clip.Name).ToHashSet();
        // Plants and crates have none at all.
        if (clips.Count > 0) Assert.All(controller.States, state => Assert.Contains(state.Clip, clips));
        Assert.All(controller.States.SelectMany(state => state.Transitions), way => Assert.Contains(controller.States, state => state.Name == way.To));
    }

    [Fact]
    public void Players_know_every_movement()
    {
        var states = Cast.All["SwordMan"].Controller("SwordMan").States.Select(state => state.Name);
        Assert.Empty(HeroMoves.Except(states));
    }
}
