using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>The town where everybody begins, as it is seen.</summary>
internal sealed class FirstTown : IForgeStep
{
    private readonly MapStep maps = new();

    public IEnumerable<string> Code => maps.Code;

    public IEnumerable<Job> Plan(SourceTree sources) => maps.Plan(sources).Where(job => job.Path == "ab/scene_lanternford.assetbundle");
}
