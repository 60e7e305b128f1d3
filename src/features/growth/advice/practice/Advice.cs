using ChangeStronger;

namespace Lantern.Practice;

/// <summary>Tells the power that each system gives a character. <c>measures.csv</c> names its services, by function or class.</summary>
public sealed class Advice : Service
{
    private const int AdviceWindow = 6;

    /// <summary>What the button under the list of advice leads to on the level at which that opens.</summary>
    private static readonly (int Type, int Function)[] Novelties =
        [(1, Functions.FirstBuy), (2, Functions.MonthCards), (4, Functions.LifetimeCard), (5, Functions.BossHunt)];

    private Dictionary<int, Service[]> measures = [];

    public override int Function => Functions.BecomeStronger;

    protected internal override void Start() =>
        measures = Starter.Rows("measures.csv").ToDictionary(row => row.Whole("row"), row => Named(row["services"].Split('|')));

    protected internal override void Greet(Player player)
    {
        var fresh = Novelties.FirstOrDefault(offer => World.Get<Openings>().LevelOf(offer.Function) == player.Level);
        player.Tell(new S_C_SendChangeStrongerButton { nType = fresh.Type > 0 ? fresh.Type : AdviceWindow });
    }

    protected internal override void Levelled(Player player)
    {
        if (Serves(player)) Greet(player);
    }

    [Answer("ChangeStronger", 100)]
    private void Measure(Player player) => player.Tell(new S_C_ChangeStrongeData
    {
        list = [.. measures.Select(row => new ChangeStrongerInfo { nType = row.Key, nValue = PowerOf(player, row.Value) })],
    });

    private static long PowerOf(Player player, Service[] services)
    {
        var traits = new Traits();
        foreach (var service in services.Where(service => service.Serves(player))) service.AddTraits(player, traits);
        return traits.Power;
    }

    private Service[] Named(string[] names) =>
        [.. World.Services.Where(service => names.Contains(service.GetType().Name) || names.Contains(service.Function.ToString()))];
}
