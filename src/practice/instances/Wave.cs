namespace Lantern.Practice;

/// <summary>Monsters that come together. The next wave comes when the last of them has fallen.</summary>
public sealed record Wave(IReadOnlyList<Spawn> Foes)
{
    /// <summary>Steps between two of a pack.</summary>
    private const float Elbow = 2.2f;

    /// <summary>The golden angle fills a disc evenly.</summary>
    private const float Turn = 2.4f;

    /// <summary>
    /// Reads the rows of one run in <c>waves.csv</c>. Its monsters have the level given and what is usual at that level; the columns
    /// <c>life</c> and <c>attack</c> are percentages of that.
    /// </summary>
    public static List<Wave> Read(IEnumerable<CsvRow> rows, Scale scale, int level) =>
        [.. rows.GroupBy(row => row.Whole("wave")).OrderBy(wave => wave.Key)
            .Select(wave => new Wave([.. wave.SelectMany(row => Pack(row, scale, level))]))];

    private static IEnumerable<Spawn> Pack(CsvRow row, Scale scale, int level)
    {
        var kind = JsonDB.Get_mondefDB(row.Whole("kind")) ?? throw new InvalidDataException($"{row.Place}: there is no such monster.");
        var usual = kind._boss_type > 0 ? scale.Boss : scale.Monster;
        var model = Parse.Number(kind._res_id);
        return Enumerable.Range(0, row.Whole("count")).Select(place => new Spawn(row)
        {
            Type = ThingKind.Monster, Name = kind._name, Model = model, Level = level, Once = true,
            X = row.Number("x") + Elbow * MathF.Sqrt(place) * MathF.Cos(place * Turn),
            Y = row.Number("y") + Elbow * MathF.Sqrt(place) * MathF.Sin(place * Turn),
            Life = Share(usual.Life, row["life"]), Attack = Share(usual.Attack, row["attack"]),
            Sight = row["sight"].Length > 0 ? row.Number("sight") : Place.Size,
        });
    }

    /// <summary>A cell with percent of what is usual; empty for all of it.</summary>
    internal static int Share(int usual, string percent) => percent.Length == 0 ? usual : (int)((long)usual * Parse.Number(percent) / 100);
}
