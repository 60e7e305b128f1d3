using System.Globalization;

namespace Lantern;

/// <summary>A file of rows under a line of column names.</summary>
public sealed class CsvFile
{
    private readonly Dictionary<string, int> places = [];

    public CsvFile(string name, string text)
    {
        Name = name;
        foreach (var line in Csv.Lines(text))
        {
            if (Columns.Length > 0)
            {
                Rows.Add(new CsvRow(this, line));
                continue;
            }
            Columns = line.Cells;
            for (var i = 0; i < Columns.Length; i++) places[Columns[i]] = i;
        }
    }

    /// <summary>Where it came from, for messages.</summary>
    public string Name { get; }

    public string[] Columns { get; } = [];

    public List<CsvRow> Rows { get; } = [];

    public static CsvFile Load(string path) => new(path, File.ReadAllText(path));

    internal int Place(string column) => places.GetValueOrDefault(column, -1);
}

/// <summary>One row; cells are asked for by column name, and one that is missing is empty.</summary>
public sealed class CsvRow(CsvFile file, CsvLine line)
{
    public string[] Cells => line.Cells;

    public string Place => $"{file.Name}:{line.Number}";

    public string this[string column]
    {
        get
        {
            var place = file.Place(column);
            return place >= 0 && place < line.Cells.Length ? line.Cells[place] : "";
        }
    }

    /// <summary>An empty cell is 0.</summary>
    public float Number(string column) =>
        Read(column, cell => cell.Length == 0 ? 0 : float.Parse(cell, CultureInfo.InvariantCulture), "a number");

    public int Whole(string column) =>
        Read(column, cell => int.Parse(cell, CultureInfo.InvariantCulture), "a whole number");

    public T OneOf<T>(string column) where T : struct, Enum =>
        Read(column, cell => Enum.Parse<T>(cell, ignoreCase: true), "one of " + string.Join(' ', Enum.GetNames<T>()));

    /// <summary>Throws <see cref="InvalidDataException"/> with the place and with what is wanted there.</summary>
    public T Read<T>(string column, Func<string, T> parse, string wanted)
    {
        try
        {
            return parse(this[column]);
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            throw new InvalidDataException($"{Place}: {column} is '{this[column]}'; write {wanted}.");
        }
    }
}
