using System.Reflection;

namespace Lantern;

/// <summary>
/// Collects the rows of table files. The first column is <c>key</c>, the others are fields of the row class without their
/// underscore; a column left out, and an empty cell, keep the default. Several files may feed one table.
/// </summary>
public sealed class TableReader
{
    /// <summary>Keys below it are for rows written by hand.</summary>
    private const int FirstWindow = 1000;

    private readonly Dictionary<string, DBTable> tables = JsonDB.Tables.ToDictionary(table => table.Name);
    private readonly Dictionary<(string Table, string Key), string> places = [];
    private readonly WindowFiles windows;

    public TableReader() => windows = new WindowFiles(AddWindow);

    public ClientConfigDB Asset { get; } = new();

    /// <summary>What is wrong, each with its file and line. A bad cell keeps its default, a bad row is left out.</summary>
    public List<string> Problems { get; } = [];

    /// <summary>Where a row stands.</summary>
    public string? PlaceOf(string table, string key) => places.GetValueOrDefault((table, key));

    /// <summary>Rows of the table of this name.</summary>
    public void Add(string name, CsvFile file)
    {
        if (!tables.TryGetValue(name, out var table))
        {
            Problems.Add($"{file.Name}: there is no table {name}");
            return;
        }
        if (file.Columns.FirstOrDefault() != "key") Problems.Add($"{file.Name}: the first column must be key");
        var cells = file.Columns.Select((column, at) => at == 0 ? null : ColumnOf(table, column, file)).ToArray();
        // Most rows repeat their key in a field of their own.
        var id = file.Columns.Contains("id") ? null : table.Row.GetField("_id");
        foreach (var row in file.Rows) Add(table, row, cells, id);
    }

    /// <summary>Texts with the columns key and text. A key without a text is not there.</summary>
    public void AddTexts(CsvFile file)
    {
        var texts = tables["words_config"];
        foreach (var row in file.Rows)
        {
            if (row["text"].Length == 0 || !Claim(texts, row["key"], row)) continue;
            texts.Append(Asset, row["key"], new words_configDB { _content = row["text"] });
        }
    }

    /// <summary>Windows of the interface; their tabs may come from other files.</summary>
    public void AddWindows(CsvFile file) => Guard(file, windows.AddWindows);

    public void AddTabs(CsvFile file) => Guard(file, windows.AddTabs);

    /// <summary>A table without a row class.</summary>
    public void AddUntyped(string name, CsvFile file)
    {
        var columns = file.Columns.Select(NumberOf).ToArray();
        if (!Asset.newJson.TryGetValue(name, out var rows)) Asset.newJson[name] = rows = [];
        foreach (var row in file.Rows)
        {
            var cells = new DetailDBDictSerializableDictionary();
            for (var i = 1; i < row.Cells.Length && i < columns.Length; i++)
            {
                if (row.Cells[i].Length > 0) cells[columns[i]] = row.Cells[i];
            }
            if (!rows.TryAdd(row.Cells[0], cells)) Problems.Add($"{row.Place}: the key {row.Cells[0]} exists already");
        }
    }

    private qxwindow_panelDB? AddWindow(string name, CsvRow line)
    {
        var table = tables["qxwindow_panel"];
        if (!Claim(table, name, line)) return null;
        var row = new qxwindow_panelDB();
        table.Append(Asset, FirstWindow + Asset.qxwindow_panelDBPairList.Count, row);
        return row;
    }

    private void Guard(CsvFile file, Action<CsvFile> add)
    {
        try
        {
            add(file);
        }
        catch (FormatException error)
        {
            Problems.Add($"{file.Name}: {error.Message}");
        }
    }

    private void Add(DBTable table, CsvRow line, Column?[] columns, FieldInfo? id)
    {
        if (line.Cells.Length != columns.Length) Problems.Add($"{line.Place}: {line.Cells.Length} cells for {columns.Length} columns");
        object key = line.Cells[0];
        if (table.Key == typeof(int))
        {
            if (!int.TryParse(line.Cells[0], out var number))
            {
                Problems.Add($"{line.Place}: the key {line.Cells[0]} is no whole number");
                return;
            }
            key = number;
        }
        if (!Claim(table, line.Cells[0], line)) return;
        var row = Activator.CreateInstance(table.Row)!;
        if (id?.FieldType == table.Key) id.SetValue(row, key);
        for (var i = 1; i < columns.Length && i < line.Cells.Length; i++) Set(row, columns[i], line, line.Cells[i]);
        table.Append(Asset, key, row);
    }

    private void Set(object row, Column? column, CsvRow line, string cell)
    {
        if (column is null || cell.Length == 0) return;
        try
        {
            column.Field.SetValue(row, column.Read(cell));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            Problems.Add($"{line.Place}: {column.Field.Name[1..]} is no {column.Field.FieldType.Name}: {cell}");
        }
    }

    private bool Claim(DBTable table, string key, CsvRow line)
    {
        if (places.TryAdd((table.Name, key), line.Place)) return true;
        Problems.Add($"{line.Place}: the key {key} of {table.Name} stands in {places[(table.Name, key)]} too");
        return false;
    }

    private Column? ColumnOf(DBTable table, string name, CsvFile file)
    {
        if (table.Row.GetField("_" + name) is { } field) return new Column(field, Cells.ReaderOf(field.FieldType));
        Problems.Add($"{file.Name}: {table.Name} has no column {name}");
        return null;
    }

    private int NumberOf(string column)
    {
        var known = Asset.newJsonKeysList.IndexOf(column);
        if (known >= 0) return known;
        Asset.newJsonKeysList.Add(column);
        return Asset.newJsonKeysList.Count - 1;
    }

    private sealed record Column(FieldInfo Field, Func<string, object> Read);
}
