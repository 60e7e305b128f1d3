using System.Numerics;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests;

public sealed class TownTests : IDisposable
{
    private static readonly string[] People =
        ["Elder", "Smith", "Innkeeper", "Healer", "Trader", "Guard", "Ferryman", "Child", "Scholar", "Nun", "Hunter", "LampKeeper"];

    private readonly NullDevice device = new();

    public TownTests() => Graphics.Device = device;

    public void Dispose()
    {
        Scene.Clear();
        Graphics.Device = new NullDevice();
    }

    [Fact]
    public void A_town_with_sixty_people_stays_within_its_budget()
    {
        var plan = MapPlans.Lay("lanternford", new SourceTree(TableFiles.Root!));
        SceneBuilder.Build(plan, "town").Copy();
        var templates = People.Select(name => Cast.All[name].Build(name)).ToArray();
        var random = new Random(1);
        for (var i = 0; i < 60; i++)
        {
            // Everybody is on the square, and the square is in view.
            var place = new Vector3(60 + 9 * (random.NextSingle() * 2 - 1), 0, 60 + 9 * (random.NextSingle() * 2 - 1));
            var person = templates[i % templates.Length].Copy();
            person.Position = place with { Y = plan.Land.Height(place.X, place.Z) };
        }
        var eye = new Node("eye") { LocalPosition = new Vector3(60, 4.5f, 45), LocalAngles = new Vector3(12, 0, 0) }.Add<Camera>();
        new Node("sun").Add<SunShadow>().Viewer = eye;
        for (var frame = 0; frame < 2; frame++)
        {
            device.ResetCounts();
            Scene.Frame(0.02f);
            WorldDrawing.Draw(device);
        }
        Assert.InRange(device.DrawCalls, 100, 600);
        Assert.InRange(device.Triangles, 50_000, 400_000);
    }

    [Fact]
    public void The_stage_for_new_characters_is_seen_by_its_own_camera()
    {
        var stage = Terrace.Build();
        var eye = stage.GetBelow<Camera>()!;
        Assert.All(stage.GetAllBelow<MeshRenderer>(), part => Assert.NotEqual(0, eye.CullingMask & 1 << part.Node.Layer));
    }
}
