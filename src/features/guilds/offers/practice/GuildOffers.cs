using GameActivity2;

namespace Lantern.Practice;

/// <summary>What a guild gets cheaper together: the list behind its offers.</summary>
public sealed class GuildOffers : Service
{
    public const int Hub = 10076, Bargain = 20134, Rebate = 20136;

    public override int Function => Hub;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Hub] = HasSomething(player) ? 1 : 0;

    [Answer("GameActivity", 959)]
    internal void Show(Player player)
    {
        if (World.Get<Guilds>().With(player) is null) return;
        player.Tell(new S_C_GuildPrivilegeActList
        {
            list =
            [
                new() { nActType = Bargain, sActName = Starter.Say("GUILD_OFFER_BARGAIN") },
                new() { nActType = Rebate, sActName = Starter.Say("GUILD_OFFER_REBATE"), nRedPoint = HasSomething(player) ? 1 : 0 },
            ],
        });
    }

    private bool HasSomething(Player player) => World.Get<GuildRebates>().HasSomething(player);
}
