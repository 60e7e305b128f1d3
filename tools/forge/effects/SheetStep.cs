using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The pictures of particles, painted once for everybody.</summary>
internal sealed class SheetStep : IForgeStep
{
    public IEnumerable<string> Code => ["tools/forge/effects/SheetStep.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        yield return Job.Package(
            $"resources/{EffectSheet.BuiltIn.ToLowerInvariant()}.assetbundle",
            sources.Files("src/engine/particles", "Effect*.cs"),
            package => package.Add("sheet.bytes", EffectSheet.Paint()),
            scrambled: false);
    }
}
