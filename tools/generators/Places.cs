using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Lantern.Generators;

/// <summary>Where a mistake lies in a file that is no code.</summary>
internal static class Places
{
    /// <param name="number">Counted from 1; 0 stands for the whole file.</param>
    public static Location Line(string file, int number)
    {
        var at = new LinePosition(Math.Max(0, number - 1), 0);
        return Location.Create(file, new TextSpan(0, 0), new LinePositionSpan(at, at));
    }
}
