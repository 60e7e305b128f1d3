using Lantern.Engine;

namespace Lantern.Forge;

internal static class RowValues
{
    public static Colour Colour(this CsvRow row, string column) => row.Read(column, cell => Engine.Colour.Parse(cell), "a colour such as #ffdb8c");
}
