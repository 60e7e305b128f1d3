using Lantern.Engine;

namespace Lantern;

/// <summary>All stages, and the way to each.</summary>
public static class Stages
{
    private static IEnumerable<IStage> All => Classes.All<IStage>().Select(type => (IStage)Activator.CreateInstance(type)!);

    /// <summary>The stage that ends on a panel; none for those that a character in the world can open.</summary>
    public static string? Showing(string panel) => All.FirstOrDefault(stage => stage.Panel == panel)?.Name;

    /// <summary>The stages to the one that the options name, with a character of the school that they name.</summary>
    public static List<IStage> To(CommandLine line, string option, string otherwise)
    {
        var way = To(line[option] is { Length: > 0 } goal ? goal : otherwise);
        if (line["school"] is not { } school) return way;
        if (!int.TryParse(school, out var job) || !RoleOffer.jobIdList.Contains(job))
        {
            throw new UsageException($"There is no school '{school}'. There are: {string.Join(", ", RoleOffer.jobIdList)}");
        }
        foreach (var creation in way.OfType<CreatedStage>()) creation.School = job;
        return way;
    }

    /// <summary>From the first one to the one of that name.</summary>
    public static List<IStage> To(string name)
    {
        var all = All.ToDictionary(stage => stage.Name);
        var way = new List<IStage>();
        for (string? next = name; next is not null; next = way[0].After)
        {
            if (!all.TryGetValue(next, out var stage))
            {
                throw new UsageException($"There is no stage '{next}'. There are: {string.Join(", ", all.Keys)}");
            }
            way.Insert(0, stage);
        }
        return way;
    }
}
