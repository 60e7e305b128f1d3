/*
 * Turns rows of the effects table into build jobs, one asset bundle for each row that names a
 * skill. Skills filters and reads the rows, and Plan wraps each look in a job that has EffectCast
 * build it and PrefabWriter write it. EffectCheck goes through the whole table, rows without a
 * skill included, and reports unknown families and pictures.
 */
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>One package for each effect of <c>effects.csv</c>.</summary>
public sealed class EffectStep : IForgeStep
{
    public const string Effects = "content/world/effects.csv";

    public IEnumerable<string> Code =>
        ["tools/forge/effects", "tools/forge/figures/motion", "src/engine/particles", "src/engine/prefabs"];

    public IEnumerable<Job> Plan(SourceTree sources) => Skills(sources).Select(look => Job.Package(
        $"ab/{look.Name}.assetbundle", [],
        package => new PrefabWriter(package).Write(EffectCast.Build(look)),
        settings: look.ToString()));

    public static IEnumerable<EffectLook> Skills(SourceTree sources) =>
        from row in sources.Rows(Effects).Rows where row["skill"].Length > 0 select Read(row);

    private static EffectLook Read(CsvRow row)
    {
        // The hundreds are the school in the order of the enum, the rest is the number within it:
        // 203 gives Staff and 3.
        var skill = row.Whole("skill");
        var (school, number) = ((School)(skill / 100), skill % 100);
        return new EffectLook(row["effect"], row["family"], row.Colour("colour"), row.Number("size"),
            row.OneOf<EffectPicture>("sign"), school, FigureMotions.BlowOf(school, number));
    }
}

internal sealed class EffectCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources) =>
        from row in sources.Rows(EffectStep.Effects).Rows
        where !EffectCast.Knows(row["family"]) || !Enum.TryParse<EffectPicture>(row["sign"], out _)
        select $"{row.Place}: no family '{row["family"]}' or no picture '{row["sign"]}'";
}
