using Lantern.Engine;

namespace Lantern;

/// <summary>All stages, and the way to each.</summary>
public static class Stages
{
    /// <summary>From the first one to the one of that name.</summary>
    public static List<IStage> To(string name)
    {
        var all = Classes.All<IStage>().Select(type => (IStage)Activator.CreateInstance(type)!).ToDictionary(stage => stage.Name);
        var way = new List<IStage>();
        for (string? next = name; next is not null; next = way[0].After)
        {
            if (!all.TryGetValue(next, out var stage))
            {
                throw new ArgumentException($"There is no stage '{next}'. There are: {string.Join(", ", all.Keys)}");
            }
            way.Insert(0, stage);
        }
        return way;
    }
}
