using System.Text;
using chart;
using FlowerSystem;

namespace Lantern.Practice;

/// <summary>Players give each other flowers, which bring charm to the one and both closer together.</summary>
public sealed class Flowers : Service
{
    private const int Guarding = 1, Blooming = 2;

    /// <summary>From this kind on petals fall for all who are near, and from the next for the whole world.</summary>
    private const int SeenNear = 3, SeenByAll = 4;

    /// <summary>The level of an alert that names an effect.</summary>
    private const int Petals = 2000;
    private const string PetalRain = "flower_rain_effect";
    private const int CharmChart = 107;
    private const int AnswerTime = 6000;
    private const int DailyGifts = 16, MostLines = 20;

    private (int Charm, int Title)[] levels = [];

    public override int Function => Functions.Flowers;

    private int Today => World.Get<Days>().Today;

    protected internal override void Start()
    {
        levels = [.. Starter.Rows("charm.csv").Select(row => (row.Whole("charm"), row.Whole("title")))];
        World.Get<Charts>().Add(CharmChart, player => BookOf(player).Charm);
        Add(125, book => book.Today.Received);
        Add(10025, book => book.Yesterday.Received);
        Add(126, book => book.AllTime.Received);
        Add(127, book => book.Today.Sent);
        Add(10027, book => book.Yesterday.Sent);
        Add(128, book => book.AllTime.Sent);
    }

    protected internal override void CompanyArrived() => GiveAmongCompany();

    protected internal override void DayTurned(int days) => GiveAmongCompany();

    protected internal override void Arrived(Player player)
    {
        if (player.IsCompany || BookOf(player).Missed is not { } missed || World.Reach(missed.From) is not { } from) return;
        BookOf(player).Missed = null;
        Inform(from, player, missed.Item, missed.Count);
    }

    protected internal override void Greet(Player player) => TellCharm(player);

    [Answer("flower", 103)]
    private void Give(Player player, C_S_ClickGiveButton ask)
    {
        if (JsonDB.Get_flower_systemDB(ask.nFlowerType) is not { } flower || ask.nNum < 1) return;
        if (!long.TryParse(ask.strTargetRoleId, out var id) || World.Reach(id) is not { } to)
        {
            player.Refuse("WORLD_NOT_HERE");
            return;
        }
        if (to == player) player.Refuse("ALERT_FLOWER_NOT_SEND_SELF");
        else if (Relations.Blocks(to, player.Role)) player.Refuse("FLOWER_UNWANTED", to.Name);
        else if (Pay(player, flower, ask.nNum)) Hand(player, to, flower, ask.nNum);
    }

    [Answer("flower", 106)]
    private void TellValue(Player player) =>
        player.Tell(new S_C_Send_Flower_Val { nFlowerVal = BookOf(player).AllTime.Received.Values.Sum() });

    [Answer("flower", 107)]
    private void TellRecord(Player player, C_S_SendAndRecevieRecord ask)
    {
        if (ask.nType is not (Guarding or Blooming)) return;
        var book = BookOf(player);
        var page = ask.nSubType switch { 1 => book.Today, 2 => book.Yesterday, _ => book.AllTime };
        var lines = Lines(ask.nType == Blooming ? page.Received : page.Sent);
        player.Tell(new S_C_SendAndRecevieRecord
        {
            nType = ask.nType, nSubType = ask.nSubType,
            list = [.. lines.Select(line => new SendAndRecevieRecordNode
            {
                sName = line.Other.Name, nNum = line.Count, nCountry = line.Other.Nation,
            })],
        });
    }

    [Answer("flower", 108)]
    private void TellNumbers(Player player)
    {
        var book = BookOf(player);
        var level = Array.FindLastIndex(levels, step => book.Charm >= step.Charm);
        player.Tell(new S_C_GetAndSendNum
        {
            nGetNum = book.Today.Received.Values.Sum(), nSendNum = book.Today.Sent.Values.Sum(),
            nYesterdayGetNum = book.Yesterday.Received.Values.Sum(), nYesterdaySendNum = book.Yesterday.Sent.Values.Sum(),
            nHistoryGetNum = book.AllTime.Received.Values.Sum(), nHistorySendNum = book.AllTime.Sent.Values.Sum(),
            nCharmeVal = book.Charm, nCharmeLevel = level + 1, nCharmeTitleId = levels[level].Title,
        });
    }

    /// <summary>From the bag; who has none buys the one that he gives.</summary>
    private static bool Pay(Player player, flower_systemDB flower, int count)
    {
        var piles = new Pile(flower._item_id, count);
        if (count > 1 || player.Has(piles)) return player.Pay(piles);
        var (money, amount) = FlowerPrice.Of(flower);
        return player.Pay(new Pile(money, amount));
    }

    private void TellCharm(Player player)
    {
        var charm = BookOf(player).Charm;
        player.Tell(new cNotifyCharmChange { mSumCharm = charm, mWeekCharm = charm });
    }

    private FlowerBook BookOf(Player player) => player.Keep<FlowerBook>().On(Today);

    private void Hand(Player from, Player to, flower_systemDB flower, int count)
    {
        Write(from, to, flower, count);
        from.Tell(new s_c_ClickGiveButton_res
        {
            nFlowerType = flower._id, dailyGiveCount = BookOf(from).Today.Sent.Values.Sum(), targetName = to.Name, nCount = count,
        });
        from.Tell(new S_C_GivePlayerInfo { facadeInfo = Introductions.Face(to) });
        from.Did(Deed.Played, Function);
        if (to.Client is not null) Inform(from, to, flower._item_id, count);
        else if (!to.IsCompany) BookOf(to).Missed = new(from.Role.Id, flower._item_id, count);
        Celebrate(from, to, flower);
        if (to.IsCompany && !BookOf(to).Today.Sent.ContainsKey(from.Role.Id)) World.After(AnswerTime, () => Return(to, from));
    }

    /// <summary>The books of both, charm and intimacy: each flower counts as much as it costs.</summary>
    private void Write(Player from, Player to, flower_systemDB flower, int count)
    {
        var (giver, receiver) = (BookOf(from), BookOf(to));
        var worth = (int)Math.Min((long)flower._price._value * count, int.MaxValue);
        foreach (var page in (FlowerPage[])[giver.Today, giver.AllTime]) Add(page.Sent, to, count);
        foreach (var page in (FlowerPage[])[receiver.Today, receiver.AllTime]) Add(page.Received, from, count);
        receiver.Charm = (int)Math.Min((long)receiver.Charm + worth, int.MaxValue);
        TellCharm(to);
        World.Get<Relations>().AddIntimacy(from, to, worth);
        if (!to.IsCompany) to.Did(Deed.Reached, Function, receiver.Charm);

        static void Add(Dictionary<long, int> page, Player other, int count) =>
            page[other.Role.Id] = (int)Math.Min((long)page.GetValueOrDefault(other.Role.Id) + count, int.MaxValue);
    }

    private void Inform(Player from, Player to, int item, int count) => to.Tell(new S_C_InformReceIcon
    {
        PlayerInfo = Introductions.Face(from), nItemId = item, nCount = count, dailyGetCount = BookOf(to).Today.Received.Values.Sum(),
    });

    private void Celebrate(Player from, Player to, flower_systemDB flower)
    {
        if (flower._id < SeenNear) return;
        var rain = new cNotifyAlert { lv = Petals, msg = PetalRain };
        if (flower._id >= SeenByAll)
        {
            World.Tell(rain);
            World.Get<Herald>().Announce(Starter.Say("FLOWER_NEWS", from.Name, to.Name, flower._name));
            return;
        }
        foreach (var near in (from.Place?.Players ?? []).Union(to.Place?.Players ?? []).ToArray()) near.Tell(rain);
    }

    /// <summary>Once a day.</summary>
    private void Return(Player member, Player to)
    {
        if (BookOf(member).Today.Sent.ContainsKey(to.Role.Id) || Relations.Blocks(to, member.Role)) return;
        var daisy = JsonDB.Get_flower_systemDB(1)!;
        Write(member, to, daisy, 1);
        if (to.Client is not null) Inform(member, to, daisy._item_id, 1);
    }

    /// <summary>Once a day, so that nobody opens an empty ranking. On a day that begins with a server's start, both are told.</summary>
    private void GiveAmongCompany()
    {
        var all = Starter.Company.Select(part => World.Reach(part.Id)).OfType<Player>().ToArray();
        var loved = World.Get<Company>().With("flowers").ToArray();
        if (all.Length < 2 || loved.Length == 0 || loved.Any(member => BookOf(member).Today.Received.Count > 0)) return;
        for (var i = 0; i < DailyGifts; i++)
        {
            var from = all[(i * 7 + Today) % all.Length];
            var to = i % 2 == 0 ? loved[i / 2 % loved.Length] : all[(i * 5 + Today + 1) % all.Length];
            if (from != to) Write(from, to, JsonDB.Get_flower_systemDB(i % 3 == 0 ? 2 : 1)!, 1 + (i * i + Today) % 9);
        }
    }

    private void Add(int chart, Func<FlowerBook, Dictionary<long, int>> page)
    {
        var charts = World.Get<Charts>();
        charts.Add(chart, () =>
            from player in charts.Everybody()
            let flowers = page(BookOf(player))
            where flowers.Count > 0
            select Row(player, flowers));

        SingleChartData Row(Player player, Dictionary<long, int> flowers)
        {
            var row = charts.RowOf(player, flowers.Values.Sum());
            row.nCharm = BookOf(player).Charm;
            row.szParam.Add(Encoding.UTF8.GetBytes(
                string.Join('|', Lines(flowers).Select(line => $"{line.Other.Name};{line.Count};{line.Other.Nation}"))));
            return row;
        }
    }

    private IEnumerable<(Role Other, int Count)> Lines(Dictionary<long, int> page) =>
        (from line in page
         orderby line.Value descending
         let other = World.Characters.Find(line.Key)
         where other is not null
         select (other, line.Value)).Take(MostLines);
}
