using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>A computer that writes down what it is asked to show.</summary>
internal sealed class NotedMachine(IMachine real) : IMachine
{
    public List<string> Notes { get; } = [];

    public string PersistentFolder => real.PersistentFolder;

    public string PackagedFolder => real.PackagedFolder;

    public string OperatingSystem => "test";

    public string Model => "test";

    public string UniqueId => "test";

    public int Memory => 4000;

    public NetworkKind Network { get; set; } = NetworkKind.Local;

    public void OpenAddress(string address) => Notes.Add(address);

    public void ShowFile(string path) => Notes.Add(Path.GetFileName(path));

    public void Remind(int id, long first, long every, string title, string text) =>
        Notes.Add($"{id} {DateTimeOffset.FromUnixTimeMilliseconds(first):ddd HH:mm} every {every / 3_600_000} h");

    public void CancelReminder(int id) => Notes.Add($"no {id}");
}
