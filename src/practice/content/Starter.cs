using System.Globalization;

namespace Lantern.Practice;

/// <summary>What the server alone must know of the starter world: who stands where, how one grows, what a blow does.</summary>
/// <remarks>Everything that the client reads too stands in the tables of <see cref="JsonDB"/>.</remarks>
public sealed class Starter
{
    private static readonly Lazy<ILookup<string, string>> FeatureFiles = new(() =>
        (TableFiles.Root is { } root ? Directory.GetFiles(Path.Combine(root, "src", "features"), "*.csv", SearchOption.AllDirectories) : [])
        .Where(path => Path.GetFileName(Path.GetDirectoryName(path)) is not ("tables" or "untyped"))
        .Order(StringComparer.Ordinal).ToLookup(path => Path.GetFileName(path)));

    private readonly Func<string, string> read;
    private readonly List<Scale> scales;

    public Starter(Func<string, string>? read = null)
    {
        this.read = read ?? FromTree;
        Spawns = Rows("spawns.csv").ConvertAll(row => new Spawn(row));
        Starts = Rows("start.csv").ConvertAll(row => new Start(row)).ToDictionary(start => start.Job);
        Levels = Rows("levels.csv").ConvertAll(row => new LevelRow(row)).ToDictionary(level => level.Level);
        Strikes = Rows("strikes.csv").ConvertAll(row => new Strike(row)).ToDictionary(strike => strike.Skill);
        Blessings = Rows("blessings.csv").ConvertAll(row => new Blessing(row)).ToDictionary(blessing => blessing.Buff);
        Trades = Rows("trades.csv").ConvertAll(row => new Trade(Parse.Number(row["person"]), Parse.Number(row["function"]), row["word"]));
        Company = [.. Rows("company.csv").Select((row, index) => new Companion(row, index))];
        scales = Rows("scale.csv").ConvertAll(row => new Scale(row));
        Rules = new Rules(new CsvFile("rules.csv", this.read("rules.csv")));
    }

    public List<Spawn> Spawns { get; }

    public Dictionary<int, Start> Starts { get; }

    public Dictionary<int, LevelRow> Levels { get; }

    public Dictionary<int, Strike> Strikes { get; }

    public Dictionary<int, Blessing> Blessings { get; }

    public List<Trade> Trades { get; }

    public List<Companion> Company { get; }

    public Rules Rules { get; }

    /// <summary>Below the first row that one holds.</summary>
    public Scale ScaleAt(int level) => scales.FindLast(scale => scale.Level <= level) ?? scales[0];

    /// <summary>The rows of all files of that name: in <c>content/world</c>, then in the features. Read anew at each call.</summary>
    public List<CsvRow> Rows(string name) =>
        [.. Own(name), .. FeatureFiles.Value[name].SelectMany(path => CsvFile.Load(path).Rows)];

    /// <summary>A value of <c>global_config</c>, which the client reads too; empty when there is none.</summary>
    public static string Setting(string name) => JsonDB.Get_global_configDB(name)?._var ?? "";

    /// <summary>A text of the tables with its blanks filled in.</summary>
    public static string Say(string key, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, JsonDB.Get_words_configDB(key)?._content ?? key, values);

    private List<CsvRow> Own(string name)
    {
        try
        {
            return new CsvFile(name, read(name)).Rows;
        }
        catch (FileNotFoundException) when (FeatureFiles.Value.Contains(name))
        {
            return [];
        }
    }

    private static string FromTree(string name) => File.ReadAllText(Path.Combine(
        TableFiles.Root ?? throw new DirectoryNotFoundException("There is no content above this program."), "content", "world", name));
}
