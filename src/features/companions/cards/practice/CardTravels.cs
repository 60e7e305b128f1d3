using CardSystem;

namespace Lantern.Practice;

/// <summary>Journeys that bring cards. The first ones of a day cost nothing, with a rest between them.</summary>
public sealed class CardTravels : Service
{
    private const int Single = 1, Several = 2, CardsOfSeveral = 10;

    private const int Simple = 1;

    private Dictionary<int, Journey> journeys = [];

    public override int Function => 2219;

    /// <summary>A card by the odds of the simple journey.</summary>
    public int Draw() => Draw(journeys[Simple]);

    protected internal override void Start() =>
        journeys = Starter.Rows("travels.csv").ToDictionary(row => row.Whole("kind"), row => new Journey(row));

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = journeys.Keys.Any(kind => IsFree(player, kind)) ? 1 : 0;

    protected internal override void NewDay(Player player, int days) => Show(player);

    [Answer("CardSystem", 106)]
    private void Show(Player player) =>
        player.Tell(new s_c_card_jhTrain_data { list = [.. journeys.Keys.Order().Select(kind => Describe(player, kind))] });

    [Answer("CardSystem", 107)]
    private void Go(Player player, c_s_card_jhTrain_lottery ask)
    {
        if (ask.subTp is not (Single or Several)) return;
        if (!journeys.TryGetValue(ask.tp, out var journey) || JsonDB.Get_card_jhTrainDB(ask.tp) is not { } row) return;
        var free = ask.subTp == Single && IsFree(player, ask.tp);
        var cards = Enumerable.Range(0, ask.subTp == Single ? 1 : CardsOfSeveral).Select(_ => new Pile(Draw(journey), 1)).ToArray();
        var price = free ? [] : Parse.Piles(ask.subTp == Single ? row._single_cost_item : row._mul_cost_item);
        if (!World.Get<Costs>().Trade(player, price, cards)) return;
        if (free)
        {
            var today = player.Today<CardTravelsToday>();
            today[ask.tp] = today.GetValueOrDefault(ask.tp) + 1;
            player.Keep<CardTravelRests>().Until[ask.tp] = World.Seconds + journey.Wait;
        }
        player.Did(Deed.Played, Function, cards.Length);
        player.Tell(new s_c_card_jhTrain_lottery
        {
            newInfo = Describe(player, ask.tp), subTp = ask.subTp,
            cardItemList = [.. cards.Select(card => new CardItemInfo { itemId = card.Item, num = card.Count })],
        });
    }

    private int Draw(Journey journey)
    {
        var chance = World.Chance.Next(journey.Odds.Sum(odds => odds.Weight));
        var quality = journey.Odds.First(odds => (chance -= odds.Weight) < 0).Quality;
        var cards = JsonDB.card_itemDBDict.Keys.Where(card => JsonDB.Get_itemdefDB(card)!._quality == quality).ToArray();
        return cards[World.Chance.Next(cards.Length)];
    }

    private int FreeLeft(Player player, int kind) =>
        Math.Max(0, journeys[kind].Free - player.Today<CardTravelsToday>().GetValueOrDefault(kind));

    private int Rest(Player player, int kind) => Math.Max(0, player.Keep<CardTravelRests>().Until.GetValueOrDefault(kind) - World.Seconds);

    private bool IsFree(Player player, int kind) => FreeLeft(player, kind) > 0 && Rest(player, kind) == 0;

    private JhTrainInfo Describe(Player player, int kind) =>
        new() { tp = kind, remainFreeNum = FreeLeft(player, kind), freeCD = Rest(player, kind) };

    private sealed class Journey(CsvRow row)
    {
        /// <summary>Free ones of a day.</summary>
        public int Free { get; } = row.Whole("free");

        /// <summary>Seconds between them.</summary>
        public int Wait { get; } = row.Whole("wait");

        public (int Quality, int Weight)[] Odds { get; } = [.. Parse.Piles(row["odds"]).Select(odds => (odds.Item, odds.Count))];
    }

    public sealed class CardTravelsToday : Daily;

    public sealed class CardTravelRests
    {
        /// <summary>Seconds since 1970, by kind.</summary>
        public Dictionary<int, int> Until { get; set; } = [];
    }
}
