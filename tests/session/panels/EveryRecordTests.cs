using System.Text;
using System.Text.RegularExpressions;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>
/// Every record that the client knows, empty and filled at random, while each window of its feature is open, and with none. See <see cref="Hostile"/>.
/// </summary>
public sealed partial class EveryRecordTests : PanelRounds
{
    private static readonly CsvRow[] Records = [.. Hostile.Catalogue("routes.csv").DistinctBy(row => (row["window"], row["talk"], row["record"]))];

    private static readonly Dictionary<string, string> Features =
        new LayoutFolder(TableFiles.Root!).Panels.DistinctBy(panel => panel.Name).ToDictionary(panel => panel.Name, panel => FeatureOf(panel.Path));

    private readonly HashSet<string> faults = [];

    public static IEnumerable<object[]> Runs =>
        from area in PanelAreas.Panels from seed in Hostile.Seeds select (object[])[area.Key, seed];

    [Theory]
    [MemberData(nameof(Runs))]
    public void None_breaks_a_window_or_keeps_it_open(string area, int seed)
    {
        var any = new AnyRecord(seed);
        if (area == PanelAreas.Game) Send("", Records, any);
        foreach (var panels in Panels(area).Where(panel => !PanelPreview.IsSheet(panel)).GroupBy(panel => Features[panel]))
        {
            var records = RecordsOf(panels.Key);
            foreach (var panel in records.Length > 0 ? panels : Enumerable.Empty<string>())
            {
                Open(panel, 0.5f);
                Send(panel, records, any);
                if (Closes(panel)) continue;
                // Some cannot be closed at all when nobody has given them anything to show.
                Open(panel, 0.5f);
                if (Closes(panel)) Fault("cannot be closed afterwards");
            }
        }
        Hostile.Rest();
        Assert.True(Errors.Count == 0, $"Seed {seed}:\n{string.Join("\n", Errors)}");
    }

    /// <summary>That a row or a record is wrong may be said in a line.</summary>
    protected override void Complain(string text)
    {
        if (text.Contains("\n   at ", StringComparison.Ordinal) && !text.Contains("Damaged record", StringComparison.Ordinal)) Fault(Hostile.Brief(text));
    }

    private static string FeatureOf(string path) => string.Join('/', path.Split('/').Take(path.StartsWith("src/features/", StringComparison.Ordinal) ? 4 : 3));

    /// <summary>What its code speaks of.</summary>
    private static CsvRow[] RecordsOf(string feature)
    {
        var names = new HashSet<string>();
        foreach (var file in Directory.GetFiles(Path.Combine(TableFiles.Root!, feature), "*.cs", SearchOption.AllDirectories))
        {
            if (file.Contains("/practice/", StringComparison.Ordinal)) continue;
            var text = File.ReadAllText(file);
            var words = Word().Matches(text).Select(match => match.Value).ToHashSet();
            names.Add(Path.GetFileName(file).Split('.')[0]);
            names.UnionWith(FullName().Matches(text).Select(match => match.Value));
            foreach (Match used in Using().Matches(text)) names.UnionWith(words.Select(word => $"{used.Groups[1].Value}.{word}"));
        }
        return [.. Records.Where(row => names.Contains(row["class"]) || names.Contains(row["record"]))];
    }

    private void Send(string panel, CsvRow[] records, AnyRecord any)
    {
        foreach (var row in records)
        {
            foreach (var isEmpty in (bool[])[true, false])
            {
                if (!Preview.HasCharacter) Open(panel, 0.5f);
                Hostile.Watch(Doing = $"{panel} {row["window"]}/{row["talk"]} {row["record"]}{(isEmpty ? " empty" : "")}");
                World.Server.World.Players.Find(player => player.Client is not null)?.Tell(new cResCommonLuaMsg
                {
                    windowid = row.Whole("window"), talkid = row.Whole("talk"),
                    record = isEmpty ? [] : AnyRecord.TypeOf(row["record"]) is { } type ? ModelSerializer.ToBytes(any.Fill(type)) : Encoding.UTF8.GetBytes(any.Text()),
                });
                World.Step();
            }
        }
        Doing = $"{panel} afterwards";
        Hands.Wait(0.3f);
    }

    /// <summary>By its own button, once whatever the records have brought up in front is gone.</summary>
    private bool Closes(string panel)
    {
        Uncover();
        if (Scene.Find(panel) is not { Destroyed: false } window || !HasClose(window)) return true;
        // Some show first to the end what was drawn.
        for (var presses = 0; presses < 5; presses++)
        {
            if (Button() is { } close) Hands.Tap(close.Place);
            if (!UIManager.GetInstance().IsPanelDisplay(panel) || AsksFirst()) return true;
            Hands.Wait(1);
            Uncover();
        }
        return false;

        void Uncover()
        {
            UIManager.GetInstance().CloseAllCommon(panel);
            Confirm.Close();
            Ui.Root.GetBelow<GetItemEffect>().OrNull()?.Close(null);
        }
        Hands.Reachable? Button() => Hands.Buttons().FindLast(button => IsClose(button.Node) && button.Node.ToString().Contains($"/{panel}/", StringComparison.Ordinal));
        static bool AsksFirst() => Ui.Root.GetBelow<CommTipData>() is { Destroyed: false, mObj_go.ActiveSelf: true };
        static bool HasClose(Node node) => IsClose(node) || node.Children.Any(HasClose);
        static bool IsClose(Node node) => node.Name.Contains("close", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>Each is named with the record that first caused it.</summary>
    private void Fault(string what)
    {
        if (faults.Add(what)) Errors.Add($"{Doing}: {what}");
    }

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"\w+\.\w+")]
    private static partial Regex FullName();

    [GeneratedRegex(@"^using (\w+);", RegexOptions.Multiline)]
    private static partial Regex Using();
}
