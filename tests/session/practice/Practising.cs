using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Servers for tests: the real world and tables, chance that always falls alike, nothing on the disk.</summary>
internal static class Practising
{
    public static PracticeServer Server(Characters? characters = null, params Type[] services) =>
        Server(characters ?? new Characters(null), DateTimeOffset.UnixEpoch.AddYears(50), services);

    public static PracticeServer Server(Characters characters, DateTimeOffset begins, params Type[] services)
    {
        TableFiles.Load();
        return new PracticeServer(new World(
            new Starter(), characters, new Tickets(needed: false), new Random(1), begins, moreServices: services));
    }
}

/// <summary>Tests that write files do it in a folder that is gone afterwards.</summary>
public abstract class TestsWithFolder : IDisposable
{
    protected string Folder { get; } = Directory.CreateTempSubdirectory("lantern").FullName;

    public void Dispose()
    {
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
