using System.Text.RegularExpressions;
using Lantern.Forge;

namespace Lantern.Tests;

/// <summary>The few models that a fight needs: the women of the four schools with their weapons and movements.</summary>
internal sealed class Bodies : IForgeStep
{
    private readonly ModelStep models = new();

    public IEnumerable<string> Code => models.Code;

    public IEnumerable<Job> Plan(SourceTree sources) => models.Plan(sources).Where(job => Regex.IsMatch(job.Path, @"^ab/(6100\d0002|50002\d+|ani10\d201)\."));
}
