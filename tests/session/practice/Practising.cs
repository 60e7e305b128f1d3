using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Servers for tests: the real world and tables, chance that always falls alike, nothing on the disk.</summary>
internal static class Practising
{
    public static PracticeServer Server(Characters? characters = null)
    {
        TableFiles.Load();
        return new PracticeServer(new World(
            new Starter(), characters ?? new Characters(null), new Tickets(needed: false), new Random(1), DateTimeOffset.UnixEpoch.AddYears(50)));
    }
}
