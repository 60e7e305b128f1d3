namespace Lantern.Practice;

/// <summary>People who sell or make things open the panel for it.</summary>
public sealed class Trades : Service
{
    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        from trade in Starter.Trades
        where trade.Person == person.Spawn.Kind && (JsonDB.Get_system_openDB(trade.Function) is null || player.HasOpen(trade.Function))
        select Choices.Link(trade.Function, Starter.Say(trade.Word), $"event:local_openui_{trade.Function}");
}
