using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>Where one can walk in the game, without the scenes that show it.</summary>
internal sealed class TrueGround : IForgeStep
{
    public IEnumerable<string> Code => MapStep.Tools;

    public IEnumerable<Job> Plan(SourceTree sources) =>
        MapPlans.All.Keys.Select(name => MapStep.JobsOf(name, sources)).SelectMany(jobs => new[] { jobs.Grid, jobs.Picture });
}
