using System.Numerics;
using Lantern.Engine;

namespace Lantern.Forge;

internal static class RowValues
{
    public static Colour Colour(this CsvRow row, string column) =>
        row.Read(column, cell => Engine.Colour.Parse(cell), "a colour such as #ffdb8c");

    /// <summary>A place on a map, from two columns.</summary>
    public static Vector2 At(this CsvRow row, string x, string y) => new(row.Number(x), row.Number(y));
}
