using System.Runtime.CompilerServices;
using GameActivity;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>Keeps the pages of all activities and the icons that gather them, and hands requests to the page they are for.</summary>
public sealed class EventHub : Service
{
    private const int Window = 61, Content = 2, Row = 4, Goods = 5;
    private const int GoodsOfPage = 100;

    private readonly Dictionary<int, EventPage> pages = [];

    /// <summary>The page that each player has looked at last: it may be open when the day turns.</summary>
    private readonly ConditionalWeakTable<Player, EventPage> seen = [];

    /// <summary>Until everything that is counted by the week begins anew.</summary>
    public int SecondsOfWeek
    {
        get
        {
            var days = World.Get<Days>();
            var monday = days.NextTurn.AddDays(Days.MondayOf(World.Time) + 6 - days.Today);
            // Pages ask again when it is over, and may not find the old week then.
            return (int)Math.Ceiling((monday - World.Time).TotalSeconds);
        }
    }

    public void Add(EventPage page) => pages.Add(page.Id, page);

    /// <summary>The whole page, after a change that concerns more than one row.</summary>
    public static void Tell(Player player, EventPage page) => player.Tell(Window, Content, page.Show(player));

    public static void Tell(Player player, NotifyActivityChange row) => player.Tell(Window, Row, row);

    public static void Tell(Player player, NotifyGoodCount goods) => player.Tell(Window, Goods, goods);

    protected internal override void NewDay(Player player, int days)
    {
        // A moment later the new day counts as one on which he came.
        if (seen.TryGetValue(player, out var page)) World.After(0, () => Tell(player, page));
    }

    protected internal override void AddIcons(Player player, IDictionary<int, IconPic> icons)
    {
        foreach (var page in pages.Values.Where(page => page.Group != 0 && player.HasOpen(page.Function)))
        {
            icons[page.Function] = new IconPic
            {
                nID = page.Function, nPic = "", nPos = 1, nEnterIconID = page.Group.ToString(), nActType = page.Id,
                sActName = JsonDB.Get_system_openDB(page.Function)?._t_system_name ?? "", nPanelAwardFlag = HasGift(player, page) ? 1 : 0,
            };
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        foreach (var page in pages.Values.Where(page => player.HasOpen(page.Function))) points[page.Function] = page.Waiting(player);
    }

    [Answer("GameActivity", 200)]
    private void Show(Player player, string id)
    {
        if (Find(player, Parse.Number(id)) is not { } page) return;
        seen.AddOrUpdate(player, page);
        Tell(player, page);
    }

    [Answer("GameActivity", 300)]
    private void Press(Player player, C2S_ButtonClick ask) => Find(player, ask.nActType)?.Press(player, ask.nSubID);

    [Answer("GameActivity", 500)]
    private void Buy(Player player, C2S_BuyItem ask)
    {
        if (ask.nBuyNum > 0) Find(player, ask.nID / GoodsOfPage)?.Buy(player, ask.nID, ask.nBuyNum);
    }

    [Answer("GameActivity", 1040)]
    private void TakeGift(Player player, C_S_GetActivityFreeAwards ask)
    {
        if (pages.Values.FirstOrDefault(page => page.Function == ask.nIconId && page.Gift.Length > 0) is not { } page) return;
        if (!player.Needs(page.Function)) return;
        if (!HasGift(player, page))
        {
            player.Refuse("EVENTHUB_GIFT_TAKEN");
            return;
        }
        player.Today<EventGifts>()[page.Id] = 1;
        player.Reward(page.Gift);
        player.Tell(new S_C_GetActivityFreeAwardsSucc { nIconId = page.Function, nPanelAwardFlag = 0 });
    }

    private static bool HasGift(Player player, EventPage page) => page.Gift.Length > 0 && !player.Today<EventGifts>().ContainsKey(page.Id);

    private EventPage? Find(Player player, int id) =>
        pages.TryGetValue(id, out var page) && player.Needs(page.Function) ? page : null;

    /// <summary>Free awards that were taken today, by activity.</summary>
    public sealed class EventGifts : Daily;
}
