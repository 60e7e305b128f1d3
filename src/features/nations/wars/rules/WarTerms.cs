namespace Lantern;

/// <summary>What flights to a battle cost and cheers bring. The server charges and pays what the panels have shown.</summary>
internal static class WarTerms
{
    /// <summary>How many flights an attacker can pay for in a war, once the free ones are used up.</summary>
    public static int PaidFlights(country_miscDB terms) => Fares(terms).LastOrDefault().Last;

    /// <summary>Silver for an attacker's next flight. The last fare stands for whatever no row names.</summary>
    /// <param name="paid">Flights that he has paid for already.</param>
    public static int FareAfter(country_miscDB terms, int paid)
    {
        var fares = Fares(terms);
        var next = fares.FindIndex(fare => fare.First <= paid + 1 && paid + 1 <= fare.Last);
        return next < 0 ? fares.LastOrDefault().Silver : fares[next].Silver;
    }

    /// <summary>
    /// The things for a cheer with fireworks: the more support a side has, the fewer. Of bands that overlap the last one counts.
    /// </summary>
    /// <param name="support">The side's share of all cheers, in hundredths of a percent.</param>
    public static string GoldenPrize(WarAdvanceGiveALikeDB terms, int support) =>
        terms._GoldAwards.Split('#').Select(band => LevelBands.FindWithin(band, support)).LastOrDefault(prize => prize is not null) ?? "";

    /// <summary>Each for the first to the last flight that it counts for.</summary>
    private static List<(int First, int Last, int Silver)> Fares(country_miscDB terms) =>
    [
        .. from row in terms._way_fly_atk_cost.Split('|')
           let cells = Array.ConvertAll(row.Split(';'), cell => int.TryParse(cell, out var number) ? number : 0)
           where cells.Length == 3
           select (cells[0], cells[1], cells[2]),
    ];
}
