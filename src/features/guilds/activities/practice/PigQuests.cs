using System.Collections;

namespace Lantern.Practice;

/// <summary>What a guild's pig asks of its people, once a day, while it grazes.</summary>
public sealed class PigQuests : QuestFamily
{
    public override int Function => 29;

    protected internal override int Kind => 17;

    protected internal override int PerDay => 1;

    protected override IDictionary Rows => JsonDB.task_GuildRaisePigDBDict;

    public void Offer(Guild guild)
    {
        foreach (var player in World.Get<Guilds>().Here(guild).ToArray()) Refill(player);
    }

    protected internal override void LeftGuild(Player player, Guild guild) => Withdraw(player);

    protected override bool Suits(Player player, int id) => World.Get<GuildPigs>().Has(player);
}
