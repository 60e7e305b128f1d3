using MarriageRing;

namespace Lantern.Practice;

/// <summary>
/// The rings of the married: raised with thread, fed with souls, changed for better ones. The more a couple love each other, the more
/// a ring gives.
/// </summary>
public sealed class WeddingRings : Service
{
    /// <summary>For attack, armour and life.</summary>
    private static readonly int[] Souls = [2084, 2085, 2086];

    private const int Page = 1210;
    private const int ProgressOfStep = 10, LevelsForSoul = 3, MostSouls = 4;

    /// <summary>Percent of what a ring itself gives, for each stage of love.</summary>
    private const int StageOfLove = 10;

    public override int Function => Page;

    /// <summary>0 for who has none.</summary>
    public static int ItemOf(Player player) => RingRules.ItemAt(KeyOf(player.Keep<WeddingRing>()));

    public void PutOn(Player player, int item)
    {
        var ring = player.Keep<WeddingRing>();
        (ring.Kind, ring.Level) = (Math.Max(ring.Kind, RingRules.KindOf(item)), Math.Max(1, ring.Level));
        if (player.Client is not null) Show(player);
    }

    protected internal override void AddTraits(Player player, Traits traits)
    {
        if (RowOf(player) is not { } row) return;
        traits.Add(row._attributecolumn);
        traits.Add(UseOf(ItemOf(player)), 100 + Love(player));
        foreach (var (soul, count) in player.Keep<WeddingRing>().Fed) traits.Add(UseOf(soul), 100 * count);
    }

    /// <summary>Flowers bring a couple closer, and that makes their rings stronger.</summary>
    protected internal override void Did(Player player, Deed deed, int of, long count)
    {
        if (deed != Deed.Played || of != Functions.Flowers || World.Get<Marriages>().SpouseOf(player) is not { } mate) return;
        player.Renew();
        mate.Renew();
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[Page] = 0;
        if (RowOf(player) is not { } row) return;
        var canRise = row._next_id > 0 && player.Has(new Pile(row._consume._key, row._consume._value));
        var canBeFed = Souls.Any(soul => Room(player, soul) > 0 && player.Count(soul) > 0);
        if (canRise || canBeFed) points[Page] = 1;
    }

    /// <summary>A couple wear the same ring, so a better one is for both.</summary>
    protected internal override bool Use(Player player, Usage thing)
    {
        var kind = RingRules.KindOf(thing.Row._item_id);
        if (kind == 0) return false;
        if (World.Get<Marriages>().SpouseOf(player) is not { } mate) return !player.Refuse("ALERT_BAG_USE_ITEM_NOT_MARRY");
        if (kind <= player.Keep<WeddingRing>().Kind) return !player.Refuse("MARRY_RING_WORSE");
        thing.Spend();
        foreach (var one in (Player[])[player, mate])
        {
            PutOn(one, thing.Row._item_id);
            one.Renew();
        }
        World.Get<Marriages>().ShowBoth(player);
        player.Alert(Starter.Say("MARRY_RING_CHANGED", thing.Row._name));
        return true;
    }

    [Answer("MarriageRing", 100)]
    private void Show(Player player)
    {
        var ring = player.Keep<WeddingRing>();
        player.Tell(new S_C_Ring_Panel
        {
            nRingID = KeyOf(ring), nRingLevel = ring.Level, nUpgradeValue = ring.Progress, nLoveAdd = Love(player),
            listSoulInfo = [.. Souls.Select(soul => StateOf(player, soul))],
        });
    }

    /// <summary>Clients ask again and again until one step fails.</summary>
    [Answer("MarriageRing", 101)]
    private void Raise(Player player)
    {
        var raised = RowOf(player) is { _next_id: > 0 } row && player.Pay(new Pile(row._consume._key, row._consume._value));
        if (raised)
        {
            var ring = player.Keep<WeddingRing>();
            ring.Progress += ProgressOfStep;
            if (ring.Progress >= RowOf(player)!._max_value)
            {
                (ring.Level, ring.Progress) = (ring.Level + 1, 0);
                player.Renew();
                player.Did(Deed.Reached, Page, ring.Level);
            }
            player.Did(Deed.Played, Page);
        }
        player.Tell(new S_C_Upgrade_Result { nResult = raised ? 1 : 0 });
        if (raised) Show(player);
    }

    [Answer("MarriageRing", 102)]
    private void Feed(Player player, C_S_Use_Soul_Item ask)
    {
        if (!Souls.Contains(ask.nItemId) || RowOf(player) is null) return;
        if (Room(player, ask.nItemId) < 1) player.Refuse("MARRY_RING_FULL");
        else if (player.Pay(new Pile(ask.nItemId, 1)))
        {
            var fed = player.Keep<WeddingRing>().Fed;
            fed[ask.nItemId] = fed.GetValueOrDefault(ask.nItemId) + 1;
            player.Renew();
            player.Tell(new S_C_Use_Soul_Item { SoulInfo = StateOf(player, ask.nItemId) });
            Show(player);
        }
    }

    private static int KeyOf(WeddingRing ring) => RingRules.KeyOf(ring.Kind, ring.Level);

    private static marriage_ring_attri_csv_jsonDB? RowOf(Player player) =>
        JsonDB.Get_marriage_ring_attri_csv_jsonDB(KeyOf(player.Keep<WeddingRing>()));

    /// <summary>Attributes and their values.</summary>
    private static string UseOf(int item) => JsonDB.Get_itemdefDB(item)?._use ?? "";

    /// <summary>How many souls of a kind a ring of this level takes.</summary>
    private static int MostAt(int level) => Math.Min(MostSouls, 1 + (level - 1) / LevelsForSoul);

    private static int Room(Player player, int soul)
    {
        var ring = player.Keep<WeddingRing>();
        return MostAt(ring.Level) - ring.Fed.GetValueOrDefault(soul);
    }

    private static sRingSoul StateOf(Player player, int soul)
    {
        var ring = player.Keep<WeddingRing>();
        var most = MostAt(ring.Level);
        return new()
        {
            nSoulID = soul, nHaveNum = player.Count(soul), nCanUse = most, nNowUse = ring.Fed.GetValueOrDefault(soul),
            // The client takes a ring that promises nothing more for a full one.
            nNextLevelAdd = MostAt(ring.Level + LevelsForSoul) - most,
        };
    }

    /// <summary>Reads the character alone: to reach a player works out his values, which ask for this again.</summary>
    private int Love(Player player) => World.Get<Marriages>().SpouseRole(player) is { } mate
        ? JsonDB.love_value_addDBDict.Values.Count(stage => Relations.Intimacy(player, mate) >= stage._min) * StageOfLove : 0;
}

/// <summary>Stays with a character when the marriage ends.</summary>
public sealed class WeddingRing
{
    /// <summary>0 without one.</summary>
    public int Kind { get; set; }

    public int Level { get; set; }

    public int Progress { get; set; }

    /// <summary>Souls by their item.</summary>
    public Dictionary<int, int> Fed { get; set; } = [];
}
