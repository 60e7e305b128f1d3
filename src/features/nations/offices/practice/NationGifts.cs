using Country;

namespace Lantern.Practice;

/// <summary>Gifts to the nation's treasury, some times a day. They bring courage, up to a limit.</summary>
public sealed class NationGifts : Service
{
    public const int PerDay = 5, MostCourage = 250;

    private const int Gifts = 131301;
    private const int Times = 0, Gained = 1;

    public override int Function => Court.Nation;

    public static int Remaining(Player player) => Math.Max(0, PerDay - player.Today<NationGiven>().GetValueOrDefault(Times));

    /// <summary>Courage that today's gifts have brought.</summary>
    public static int Earned(Player player) => player.Today<NationGiven>().GetValueOrDefault(Gained);

    [Answer("Country", 105)]
    private void Give(Player player, c_s_country_donate ask)
    {
        if (JsonDB.Get_country_donateDB(ask.tp) is not { } row) return;
        if (Remaining(player) < 1)
        {
            player.Refuse("NATION_DONATED_ALL");
            return;
        }
        if (!player.Pay(new Pile(row._cost_item, row._cost_num))) return;
        var courage = Math.Min(row._award_num_1, MostCourage - Earned(player));
        var today = player.Today<NationGiven>();
        (today[Times], today[Gained]) = (today.GetValueOrDefault(Times) + 1, Earned(player) + courage);
        if (courage > 0) player.Reward(new Pile(Money.Courage, courage));
        var offices = World.Get<Offices>();
        offices.Give(player.Role.Nation, row._award_num_2);
        player.Did(Deed.Played, Court.Nation);
        player.Tell(new s_c_country_donate
        {
            tp = ask.tp,
            remainDonate = Remaining(player),
            funds = offices.FundsOf(player.Role.Nation),
            dailyCourage = Earned(player),
        });
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var canPay = JsonDB.country_donateDBDict.Values.Any(row => player.Has(new Pile(row._cost_item, row._cost_num)));
        points[Gifts] = canPay ? Remaining(player) : 0;
    }

    public sealed class NationGiven : Daily;
}
