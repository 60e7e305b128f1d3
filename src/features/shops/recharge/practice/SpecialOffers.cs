using tehui;

namespace Lantern.Practice;

/// <summary>Fine things for one price. When an offer is claimed, the next comes on the following day, until none is left.</summary>
public sealed class SpecialOffers : Service
{
    private const int Grade = 401;

    public override int Function => 10001;

    private List<CsvRow> Rows => field ??= Starter.Rows("rebates.csv");

    protected internal override void Paying(Player player, Payment payment)
    {
        if (payment.Type != Grade) return;
        if (player.Keep<SpecialOffer>().IsBought) payment.Refusal = "OFFER_CLAIM_FIRST";
        else if (Current(player) is null) payment.Refusal = "OFFER_NONE";
    }

    protected internal override void Paid(Player player, Payment payment)
    {
        if (payment.Type != Grade) return;
        player.Keep<SpecialOffer>().IsBought = true;
        player.Alert(Starter.Say(payment.Receipt));
        Tell(player);
    }

    protected internal override void Greet(Player player) => OfferIcons.Show(player, Function, Current(player) is not null);

    protected internal override void NewDay(Player player, int days) => Greet(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = player.Keep<SpecialOffer>().IsBought ? 1 : 0;

    [Answer("tehui", 100)]
    private void Tell(Player player)
    {
        if (Current(player) is not { } row) return;
        player.Tell(new TeHuiInfo
        {
            nID = Parse.Number(row["offer"]), nButtonState = player.Keep<SpecialOffer>().IsBought ? 1 : 0,
            listLiBaoInfo = [.. Parse.Piles(row["things"]).Select(pile => new AwardInfo { nItem = pile.Item, nNum = pile.Count })],
        });
    }

    [Answer("tehui", 200)]
    private void Claim(Player player)
    {
        var book = player.Keep<SpecialOffer>();
        if (!book.IsBought || Current(player) is not { } row)
        {
            player.Refuse("OFFER_BUY_FIRST");
            return;
        }
        (book.IsBought, book.Had, book.LastDay) = (false, book.Had + 1, World.Get<Days>().Today);
        player.Reward(Parse.Piles(row["things"]));
        player.Did(Deed.Played, Function);
        Greet(player);
    }

    private CsvRow? Current(Player player)
    {
        var book = player.Keep<SpecialOffer>();
        return book.LastDay < World.Get<Days>().Today || book.IsBought ? Rows.ElementAtOrDefault(book.Had) : null;
    }

    public sealed class SpecialOffer
    {
        public int Had { get; set; }

        /// <summary>And not claimed yet.</summary>
        public bool IsBought { get; set; }

        /// <summary>When he claimed the last one.</summary>
        public int LastDay { get; set; }
    }
}
