using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Scene, ground and picture of every map, all from its one plan.</summary>
internal sealed class MapStep : IForgeStep
{
    internal static readonly string[] Sources =
        ["tools/forge/places", "tools/forge/meshes", "tools/forge/sounds", "src/engine/world", "src/engine/navigation",
            "src/engine/prefabs", "src/engine/drawing"];

    public IEnumerable<string> Code => Sources;

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        string[] files = [Maps.Spawns, Maps.Company, Maps.Connections, Maps.Rows];
        foreach (var name in Maps.All.Keys)
        {
            var plan = new Lazy<MapPlan>(() => Maps.Lay(name, sources));
            yield return Job.Package(
                $"ab/scene_{name}.assetbundle", files, package =>
                    new PrefabWriter(package).Write(SceneBuilder.Build(plan.Value, $"scene_{name}")));
            yield return Job.File($"data/vdm/{name}.bin", files, () => NavFile.Write(WalkGrid.Build(plan.Value)));
            yield return Job.File($"data/mm/{name}.bytes", files, () => MapPicture.Draw(plan.Value).ToPng());
        }
    }
}

/// <summary>Whether everybody stands on the ground, and whether one can get to him.</summary>
internal sealed class MapCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        foreach (var name in Maps.All.Keys)
        {
            var map = new NavMap(WalkGrid.Build(Maps.Lay(name, sources)));
            var places = Maps.StandingPlaces(name, sources).ToList();
            foreach (var (at, why, dry) in places)
            {
                var here = new Vector3(at.X, 0, at.Y);
                if (map.Grid.Snap(at.X, at.Y) is not { } ground || Vector2.Distance(new(ground.X, ground.Z), at) > 0.01f)
                {
                    yield return $"{why} stands where nobody can stand on {name}";
                }
                else if (dry && map.Grid.IsWater(at.X, at.Y))
                {
                    yield return $"{why} stands in deep water on {name}";
                }
                else if (map.FindCells(new Vector3(places[0].At.X, 0, places[0].At.Y), here) is null)
                {
                    yield return $"{why} cannot be reached on {name}";
                }
            }
        }
    }
}
