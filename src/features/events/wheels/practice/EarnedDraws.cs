namespace Lantern.Practice;

/// <summary>A draw that purchases pay for: one for each so much play money. All is counted anew from Monday.</summary>
public abstract class EarnedDraws : Service
{
    /// <summary>The prizes.</summary>
    protected Pond Pond { get; private set; } = null!;

    /// <summary>Play money for one draw.</summary>
    protected abstract int Price { get; }

    /// <summary>So many a week.</summary>
    protected virtual int Most => int.MaxValue;

    protected internal override void Start() => Pond = Pond.Of(World, Function);

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) => points[Function] = DrawsLeft(player);

    protected internal override void Paid(Player player, Payment payment)
    {
        var spent = player.Today<SpentOnDraws>();
        spent[Function] = Spent(player) + (int)Math.Ceiling(payment.Spent);
        if (player.HasOpen(Function)) Show(player);
    }

    protected internal override void Furnish(Player player) => player.Today<SpentOnDraws>()[Function] = 2 * Price;

    protected abstract void Show(Player player);

    protected int Spent(Player player) => player.Today<SpentOnDraws>().GetValueOrDefault(Function);

    protected int Taken(Player player) => player.Today<EarnedDrawsTaken>().GetValueOrDefault(Function);

    protected int DrawsLeft(Player player) => Math.Min(Spent(player) / Price, Most) - Taken(player);

    protected bool Take(Player player, int draws = 1)
    {
        if (DrawsLeft(player) < draws) return player.Refuse(Taken(player) + draws > Most ? "WHEELS_ALL_TAKEN" : "WHEELS_EARN_MORE", Price);
        player.Today<EarnedDrawsTaken>()[Function] = Taken(player) + draws;
        return true;
    }

    public sealed class SpentOnDraws : Weekly;

    public sealed class EarnedDrawsTaken : Weekly;
}
