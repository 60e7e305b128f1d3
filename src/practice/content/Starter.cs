using System.Globalization;

namespace Lantern.Practice;

/// <summary>What the server alone must know of the starter world: who stands where, how one grows, what a blow does.</summary>
/// <remarks>Everything that the client reads too stands in the tables of <see cref="JsonDB"/>.</remarks>
public sealed class Starter
{
    public Starter(Func<string, string>? read = null)
    {
        read ??= FromTree;
        CsvFile Open(string name) => new(name, read(name));
        Spawns = Open("spawns.csv").Rows.ConvertAll(row => new Spawn(row));
        Starts = Open("start.csv").Rows.ConvertAll(row => new Start(row)).ToDictionary(start => start.Job);
        Levels = Open("levels.csv").Rows.ConvertAll(row => new LevelRow(row)).ToDictionary(level => level.Level);
        Strikes = Open("strikes.csv").Rows.ConvertAll(row => new Strike(row)).ToDictionary(strike => strike.Skill);
        Blessings = Open("blessings.csv").Rows.ConvertAll(row => new Blessing(row)).ToDictionary(blessing => blessing.Buff);
        Trades = Open("trades.csv").Rows.ConvertAll(row => new Trade(Parse.Number(row["person"]), Parse.Number(row["function"]), row["word"]));
        Company = Open("company.csv").Rows.ConvertAll(row => new Companion(row));
        Rules = new Rules(Open("rules.csv"));
    }

    public List<Spawn> Spawns { get; }

    public Dictionary<int, Start> Starts { get; }

    public Dictionary<int, LevelRow> Levels { get; }

    public Dictionary<int, Strike> Strikes { get; }

    public Dictionary<int, Blessing> Blessings { get; }

    public List<Trade> Trades { get; }

    public List<Companion> Company { get; }

    public Rules Rules { get; }

    /// <summary>A text of the tables with its blanks filled in.</summary>
    public static string Say(string key, params object[] values) =>
        string.Format(CultureInfo.InvariantCulture, JsonDB.Get_words_configDB(key)?._content ?? key, values);

    private static string FromTree(string name) => File.ReadAllText(Path.Combine(
        TableFiles.Root ?? throw new DirectoryNotFoundException("There is no content above this program."), "content", "world", name));
}
