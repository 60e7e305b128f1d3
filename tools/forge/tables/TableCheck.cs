/*
 * Passes on the problems that TableFiles.Read finds while reading the tables.
 */
namespace Lantern.Forge;

internal sealed class TableCheck : ICheck
{
    public IEnumerable<string> Run(SourceTree sources) => TableFiles.Read(sources.Root).Problems;
}
