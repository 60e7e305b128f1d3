using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>A vault full of crates, open for ten minutes of every hour.</summary>
public sealed class EmperorsVault : Service
{
    private const string Name = "treasure";

    private Place? vault;

    public override int Function => 1018;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[107222] = World.Get<TimedEvents>()[Name].Runs && player.Place != vault ? 1 : 0;

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Name) return;
        vault = World.Open(Maps.EmperorsTreasure);
        foreach (var row in Starter.Rows("crates.csv")) vault.Add(new Plant(new Spawn(row)));
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name != Name || vault is not { } closing) return;
        vault = null;
        foreach (var player in closing.Players.ToArray()) World.Get<Travel>().GoBack(player);
        World.Close(closing);
    }

    [Answer("mwmk", 100)]
    private void Enter(Player player)
    {
        if (player.Dead || player.Place is null) return;
        if (vault is null) player.Refuse("EMPEROR_CLOSED");
        else if (player.Place == vault) player.Refuse("WORLD_THERE_ALREADY");
        else if (World.Get<Instances>().Of(player) is { IsOver: false }) player.Refuse("INSTANCE_INSIDE");
        else
        {
            var (x, y) = vault.Beside(vault.Row._trans_x, vault.Row._trans_y);
            World.Get<Travel>().Go(player, vault, x, y, direction: Travel.Inwards(x, y));
            player.Tell(new cNotifyFBCountDown { limittime = World.Get<TimedEvents>().SecondsLeft(Name) });
            player.Tell(new LeftDisInfo { mSchedule = [Starter.Say("EMPEROR_LEFT"), Starter.Say("EMPEROR_MORE")] });
            player.Did(Deed.Played, Function);
        }
    }
}
