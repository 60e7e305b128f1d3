using System.Text.RegularExpressions;
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>The few models that a fight needs: the women of the four schools with their weapons and movements, and the effect of one skill.</summary>
internal sealed class Bodies : IForgeStep
{
    private readonly IForgeStep[] steps = [new ModelStep(), new EffectStep()];

    public IEnumerable<string> Code => steps.SelectMany(step => step.Code);

    public IEnumerable<Job> Plan(SourceTree sources) =>
        steps.SelectMany(step => step.Plan(sources)).Where(job => Regex.IsMatch(job.Path, @"^ab/(6100\d0002|50002\d+|ani10\d201|skillstand5)\."));
}
