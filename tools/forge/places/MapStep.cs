using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Scene, ground and picture of every map, all from its one plan.</summary>
internal sealed class MapStep : IForgeStep
{
    private const string Places = "tools/forge/places";

    internal static readonly string[] Tools =
        ["tools/forge/meshes", "tools/forge/sounds", "src/engine/world", "src/engine/navigation", "src/engine/prefabs",
            "src/engine/drawing"];

    internal static readonly string[] Sources = [Places, .. Tools];

    public IEnumerable<string> Code => Tools;

    public IEnumerable<Job> Plan(SourceTree sources) =>
        MapPlans.All.Keys.Select(name => JobsOf(name, sources)).SelectMany(jobs => new[] { jobs.Scene, jobs.Grid, jobs.Picture });

    /// <summary>A ground is made anew only when its own plan, the kit, or the places of those who stand on it change.</summary>
    internal static (Job Scene, Job Grid, Job Picture) JobsOf(string name, SourceTree sources)
    {
        var standing = MapPlans.StandingPlaces(name, sources).Select(place => place.At).Distinct();
        var free = standing.OrderBy(at => at.X).ThenBy(at => at.Y).ToList();
        var settings = string.Concat(free.Select(at => FormattableString.Invariant($"{at.X} {at.Y} ")));
        var plan = new Lazy<MapPlan>(() => MapPlans.All[name]().Lay(free));
        var others = MapPlans.All.Values.Select(make => make().GetType()).Where(type => !type.IsInstanceOfType(MapPlans.All[name]()));
        var files = sources.Files(Places).Except(others.Select(type => $"{Places}/maps/{type.Name}.cs")).ToArray();
        return (
            Job.Package($"ab/scene_{name}.assetbundle", files,
                package => new PrefabWriter(package).Write(SceneBuilder.Build(plan.Value, $"scene_{name}")), settings),
            Job.File($"data/vdm/{name}.bin", files, () => NavFile.Write(WalkGrid.Build(plan.Value)), settings),
            Job.File($"data/mm/{name}.bytes", files, () => MapPicture.Draw(plan.Value).ToPng(), settings));
    }
}

/// <summary>Whether everybody stands on the ground, and whether one can get to him.</summary>
internal sealed class MapCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources)
    {
        foreach (var name in MapPlans.All.Keys)
        {
            var map = new NavMap(NavFile.Read(Pipeline.Result(MapStep.JobsOf(name, sources).Grid, MapStep.Tools, sources)));
            var places = MapPlans.StandingPlaces(name, sources).ToList();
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
