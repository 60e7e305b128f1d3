using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>A player of level 20 who belongs to the Lamplighters.</summary>
internal static class Guildsman
{
    public static Visitor Enter(PracticeServer server, string name, int title = Guilds.Member)
    {
        var visitor = new Visitor(server).Enter(name);
        server.World.Get<Growth>().Raise(visitor.Player, 20);
        var (guilds, guild) = (server.World.Get<Guilds>(), server.World.Get<Guilds>().Find("Lamplighters")!);
        guilds.Join(visitor.Player, guild);
        if (title != Guilds.Member) guilds.Appoint(visitor.Player, guild, title);
        // What he has reached is told within a second, and would stand among the refusals.
        visitor.Wait(1100);
        return visitor;
    }

    /// <summary>Asks the server, and gives back the refusals that it shows.</summary>
    public static string[] Try(this Visitor visitor, string system, int id, ProtoRecord? record = null)
    {
        visitor.Wait();
        var before = visitor.Heard.Count;
        visitor.Say(system, id, record);
        visitor.Wait();
        return [.. visitor.Heard.Skip(before).OfType<InterMsg.cNotifyAlert>().Select(alert => alert.msg)];
    }
}
