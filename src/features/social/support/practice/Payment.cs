namespace Lantern.Practice;

/// <summary>A recharge grade that somebody pays for, whichever way the money takes.</summary>
public sealed class Payment(RechargeGradeDB grade)
{
    public RechargeGradeDB Grade { get; } = grade;

    /// <summary>What belongs to whom: no two grades share one.</summary>
    public int Type => Grade._rechargeType;

    /// <summary>As the player sees it. The table of prices counts in hundredths; a price without a row is its own amount.</summary>
    public decimal Price { get; } = HundredthsOf(grade._rechargePrice) / 100m ?? grade._rechargePrice;

    /// <summary>Soul jade was taken in place of money.</summary>
    public bool BySoulJade { get; init; }

    /// <summary>What it adds to all that he has spent: soul jade was counted when it was bought.</summary>
    public decimal Spent => BySoulJade ? 0 : Price;

    /// <summary>The key of a text that says what it has cost him.</summary>
    public string Receipt => BySoulJade ? "PAY_BY_POINTS" : "VIP_PLAY_MONEY";

    /// <summary>The key of a text that says why he may not buy it now.</summary>
    public string? Refusal { get; set; }

    private static long? HundredthsOf(int price)
    {
        var row = JsonDB.newJson.GetValueOrDefault("RechargeNewPriceDB")?.GetValueOrDefault(price.ToString());
        if (row is null || !JsonDB.newJsonKeys.TryGetValue("rechargePrice", out var column)) return null;
        return long.TryParse(row.GetValueOrDefault(column), out var hundredths) ? hundredths : null;
    }
}

public abstract partial class Service
{
    /// <summary>Somebody is about to pay: set <see cref="Payment.Refusal"/> when he may not buy that now, and nothing is taken.</summary>
    protected internal virtual void Paying(Player player, Payment payment)
    {
    }

    /// <summary>
    /// It is paid, and every payment comes here once: hand out what belongs to your <see cref="Payment.Type"/>. All services
    /// hear it, open or not, and the player may have left since.
    /// </summary>
    protected internal virtual void Paid(Player player, Payment payment)
    {
    }
}
