namespace Lantern.Forge;

/// <summary>Paths that the client could not ask for, and two sources for one file.</summary>
internal sealed class JobCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources) => Faults(Planned(sources));

    public static List<Job> Planned(SourceTree sources) =>
        sources.Once(() => Pipeline.All<IForgeStep>().SelectMany(step => step.Plan(sources)).ToList());

    public static IEnumerable<string> Faults(IEnumerable<Job> jobs)
    {
        var known = new Dictionary<string, Job>(StringComparer.OrdinalIgnoreCase);
        foreach (var job in jobs)
        {
            // Some systems take names that differ in case for one; the same picture may have both.
            if (!known.TryAdd(job.Path, job) && (known[job.Path].Path == job.Path || !known[job.Path].Sources.SequenceEqual(job.Sources)))
            {
                yield return $"{job.Path}: made from two sources";
            }
            var isPackage = job.Path.StartsWith("ab/");
            if (isPackage && job.Path != job.Path.ToLowerInvariant()) yield return $"{job.Path}: packages have names in lower case";
            if (job.Path.Split('/').Any(part => part is "" or "." or "..") || job.Path.IndexOfAny([':', '\\', '?']) >= 0)
            {
                yield return $"{job.Path}: is no plain path";
            }
        }
    }
}
