/*
 * Puts the files of the font folder, byte for byte, into one package that is not scrambled.
 */
using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>The typeface comes with the program, unchanged and with its licence.</summary>
internal sealed class FontStep : IForgeStep
{
    private const string Folder = "content/font";

    public IEnumerable<string> Code => ["tools/forge/skin/FontStep.cs"];

    public IEnumerable<Job> Plan(SourceTree sources)
    {
        yield return Job.Package($"resources/{Font.BuiltIn.ToLowerInvariant()}.assetbundle", [Folder], package =>
        {
            // Ordinal sorting by extension does not depend on the machine's language: .ttf comes
            // before .txt, for instance.
            foreach (var file in sources.Files(Folder).OrderBy(Path.GetExtension, StringComparer.Ordinal))
            {
                package.Add(Path.GetFileName(file), sources.Bytes(file));
            }
        }, scrambled: false);
    }
}
