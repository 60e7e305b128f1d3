using MonthCard;

namespace Lantern.Practice;

/// <summary>The week card, the month card and the one for good: something at once, and something every day.</summary>
public sealed class Cards : Service
{
    private const int MonthCard = 3001, WeekCard = 3002, LifetimeCard = 3003;
    private const int ForGood = -1;

    private static readonly Dictionary<int, int> DaysOf = new() { [MonthCard] = 30, [WeekCard] = 7, [LifetimeCard] = 0 };

    public override int Function => Functions.MonthCards;

    protected internal override void Paying(Player player, Payment payment)
    {
        if (payment.Type == LifetimeCard && Owns(player, LifetimeCard)) payment.Refusal = "VIP_CARD_FOR_GOOD";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (!DaysOf.TryGetValue(payment.Type, out var days) || JsonDB.Get_MonthAndWeekCardDB(payment.Type) is not { } row) return;
        var lasts = player.Keep<OwnedCards>().Until;
        lasts[payment.Type] = payment.Type == LifetimeCard ? int.MaxValue : Math.Max(lasts.GetValueOrDefault(payment.Type), Today) + days;
        player.Reward(row._active_reward.Select(reward => new Pile(reward._value_x, reward._value_y)));
        player.Alert(Starter.Say(payment.Receipt));
        TellAll(player);
    }

    protected internal override void NewDay(Player player, int days) => TellAll(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[Function] = new[] { MonthCard, WeekCard }.Count(card => Waits(player, card));
        points[Functions.LifetimeCard] = Waits(player, LifetimeCard) ? 1 : 0;
    }

    protected internal override void Furnish(Player player) => player.Keep<OwnedCards>().Until[MonthCard] = Today + DaysOf[MonthCard];

    [Answer("MonthCard", 100)]
    private void TellTimed(Player player) =>
        player.Tell(new S_C_OpenPanel { monthCard = Card(player, MonthCard), weekCard = Card(player, WeekCard) });

    [Answer("MonthCard", 200)]
    private void TellLifetime(Player player) => player.Tell(new S_C_lifeLongCard { lifeLongCard = Card(player, LifetimeCard) });

    [Answer("MonthCard", 101)]
    private void Claim(Player player, C_S_RecReward ask)
    {
        if (!Owns(player, ask.nId)) player.Refuse("VIP_ForeverTip_2");
        else if (!Waits(player, ask.nId)) player.Refuse("TIP_VIPLEGEND_TIP2");
        else
        {
            var row = JsonDB.Get_MonthAndWeekCardDB(ask.nId)!;
            player.Today<CardRewards>()[ask.nId] = 1;
            player.Reward(new Pile(row._itemId, row._dayGetNum));
        }
        TellAll(player);
    }

    private int Today => World.Get<Days>().Today;

    private bool Owns(Player player, int card) => player.Keep<OwnedCards>().Until.GetValueOrDefault(card) > Today;

    private bool Waits(Player player, int card) => Owns(player, card) && !player.Today<CardRewards>().ContainsKey(card);

    private card_info Card(Player player, int card)
    {
        var owns = Owns(player, card);
        return new()
        {
            nId = card, nBuy = owns ? 1 : 0, nRec = player.Today<CardRewards>().GetValueOrDefault(card),
            nRemDay = !owns ? 0 : card == LifetimeCard ? ForGood : player.Keep<OwnedCards>().Until[card] - Today,
        };
    }

    private void TellAll(Player player)
    {
        TellTimed(player);
        TellLifetime(player);
    }

    public sealed class OwnedCards
    {
        /// <summary>By card: the first day without it.</summary>
        public Dictionary<int, int> Until { get; set; } = [];
    }

    public sealed class CardRewards : Daily;
}
