using guildpack;

namespace Lantern.Practice;

/// <summary>The storehouse of each guild. Members get points for what they leave there, and pay with them for what they take.</summary>
public sealed class GuildDepot : Service
{
    private const int Window = 1201;
    private const int Size = 150;

    /// <summary>How clients tell these things from those of a character.</summary>
    private const int DepotThings = 2;

    /// <summary>What the two parts of the rule for tidying up are about.</summary>
    private const int Gear = 1, ForGenerals = 2;

    /// <summary>Those who look at the shelves now and see every change.</summary>
    private readonly HashSet<Player> visitors = [];

    public override int Function => Window;

    private Guilds Guilds => World.Get<Guilds>();

    /// <summary>The shelves of the company's guilds are not empty on the first day.</summary>
    protected internal override void CompanyArrived()
    {
        foreach (var guild in Guilds.All)
        {
            var store = guild.Keep<Storehouse>();
            if (store.IsSeeded) continue;
            store.IsSeeded = true;
            if (World.Reach(guild.Leader) is not { IsCompany: true }) continue;
            foreach (var row in Starter.Rows("storehouse.csv"))
            {
                foreach (var piece in World.Get<Bags>().Pieces(new Pile(row.Whole("item"), row.Whole("count")))) Lay(store, piece);
            }
        }
    }

    protected internal override void Furnish(Player player)
    {
        Guilds.Furnish(player);
        if (Guilds.Of(player) is { } guild) guild.Keep<Storehouse>().Points[player.Role.Id] = 240;
    }

    protected internal override void Left(Player player) => visitors.Remove(player);

    /// <summary>Whoever closes the guild gets what lies there.</summary>
    protected internal override void LeftGuild(Player player, Guild guild)
    {
        visitors.Remove(player);
        var things = guild.Keep<Storehouse>().Things;
        if (guild.Members.Count > 0 || things.Count == 0) return;
        World.Get<Letters>().Send(player.Role, guild.Name, Starter.Say("GUILD_DISSOLVED", guild.Name), [.. things.Values]);
        things.Clear();
    }

    [Answer("guild", 110)]
    private void Open(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        visitors.Add(player);
        var store = guild.Keep<Storehouse>();
        player.Tell(new S_C_Depot_Integral_Res { nIntegral = store.PointsOf(player) });
        Tell([player], store, store.Things.Keys);
    }

    [Answer("guild", 111)]
    private void Close(Player player) => visitors.Remove(player);

    [Answer("guild", 112)]
    private void Store(Player player, C_S_Depot_Deposit_Item_Req ask)
    {
        if (Guilds.With(player) is not { } guild || Bags.Owns(player, ask.nItemPos, ask.nItemTypeID) is not { } piece) return;
        if (ask.nNum < 1 || ask.nNum > piece.Count) return;
        if (piece.Bound || JsonDB.Get_itemdefDB(piece.Type) is not { _guild_depot_integral: >= 0 and var worth })
        {
            player.Refuse("GUILD_STORE_NOT_TAKEN");
            return;
        }
        var store = guild.Keep<Storehouse>();
        if (!HasRoom(store, piece, ask.nNum))
        {
            player.Refuse("GUILD_STORE_FULL");
            return;
        }
        var stored = World.Get<Bags>().TakeFrom(player, ask.nItemPos, ask.nNum);
        Guilds.Note(guild, GuildNews.Stored, player.Role, first: ask.nNum, second: ask.nItemTypeID);
        var points = store.Points[player.Role.Id] = (int)Math.Min(int.MaxValue, store.PointsOf(player) + (long)worth * ask.nNum);
        var touched = Lay(store, stored);
        player.Did(Deed.Played, Window);
        player.Tell(new S_C_Depot_Deposit_Item_Res { nRet = 1, nIntegral = points });
        Tell(VisitorsOf(guild), store, touched);
        TidyUp(player, guild);
    }

    [Answer("guild", 113)]
    private void TakeOut(Player player, C_S_Depot_Extract_Item_Req ask)
    {
        if (Guilds.With(player) is not { } guild) return;
        var store = guild.Keep<Storehouse>();
        var piece = store.Things.GetValueOrDefault(ask.nItemPos);
        if (piece?.Type != ask.nItemTypeID || ask.nNum < 1 || ask.nNum > piece.Count)
        {
            // Somebody else was faster.
            player.Refuse("GUILD_STORE_GONE");
            Tell([player], store, [ask.nItemPos]);
            return;
        }
        var price = (long)Math.Max(0, JsonDB.Get_itemdefDB(piece.Type)?._guild_depot_take_out_integral ?? 0) * ask.nNum;
        if (price > store.PointsOf(player))
        {
            player.Refuse("U_D_O_P_D_11734");
            return;
        }
        var whole = ask.nNum == piece.Count;
        if (!World.Get<Bags>().Put(player, [whole ? piece : piece.Plain(ask.nNum)])) return;
        if (whole) store.Things.Remove(ask.nItemPos);
        else piece.Count -= ask.nNum;
        var points = store.Points[player.Role.Id] = store.PointsOf(player) - (int)price;
        Guilds.Note(guild, GuildNews.TookOut, player.Role, first: ask.nNum, second: ask.nItemTypeID);
        player.Did(Deed.Played, Window);
        player.Tell(new S_C_Depot_Extract_Item_Res { nRet = 1, nIntegral = points });
        Tell(VisitorsOf(guild), store, [ask.nItemPos]);
    }

    [Answer("guild", 114)]
    private void Destroy(Player player, C_S_Depot_Destroy_Item_Req ask)
    {
        if (AsOfficer(player) is not { } guild) return;
        Destroy(player, guild, ask.itemPosList.Distinct());
        player.Tell(97, 12, new S_C_Depot_Destroy_Item_Res { nRet = 1 });
    }

    [Answer("guild", 115)]
    private void ShowRule(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var rule = guild.Keep<Storehouse>();
        player.Tell(new S_C_Depot_Auto_Destroy_Set_Res
        {
            setList =
            [
                new ItemSet { nType = Gear, nStage = rule.LowestStage, nQuality = rule.LowestQuality },
                new ItemSet { nType = ForGenerals, nQuality = rule.LowestForGenerals },
            ],
        });
    }

    [Answer("guild", 116)]
    private void SetRule(Player player, C_S_Depot_Auto_Destroy_Set_Req ask)
    {
        if (AsOfficer(player) is not { } guild) return;
        var rule = guild.Keep<Storehouse>();
        foreach (var set in ask.info)
        {
            if (set.nType == Gear) (rule.LowestStage, rule.LowestQuality) = (Math.Max(0, set.nStage), Math.Max(0, set.nQuality));
            else if (set.nType == ForGenerals) rule.LowestForGenerals = Math.Max(0, set.nQuality);
        }
        ShowRule(player);
        TidyUp(player, guild);
    }

    private bool HasRoom(Storehouse store, Item piece, int count) => store.Things.Count < Size
        || store.Things.Values.Where(other => other.Joins(piece)).Sum(other => World.Get<Bags>().Most(piece.Type) - other.Count) >= count;

    /// <summary>Fills up piles, then takes an empty place; answers what has changed.</summary>
    private List<int> Lay(Storehouse store, Item piece)
    {
        var (touched, most) = (new List<int>(), World.Get<Bags>().Most(piece.Type));
        foreach (var (position, other) in store.Things.Where(place => place.Value.Joins(piece) && place.Value.Count < most))
        {
            var some = Math.Min(piece.Count, most - other.Count);
            (other.Count, piece.Count) = (other.Count + some, piece.Count - some);
            if (some > 0) touched.Add(position);
        }
        if (piece.Count == 0) return touched;
        var free = Enumerable.Range(0, Size).First(position => !store.Things.ContainsKey(position));
        store.Things[free] = piece;
        return [.. touched, free];
    }

    /// <summary>The guild of somebody who may throw its things away.</summary>
    private Guild? AsOfficer(Player player) => Guilds.With(player, rights => rights._titleId >= Guilds.Elder);

    /// <summary>What is below the marks that the officers have set goes at once.</summary>
    private void TidyUp(Player player, Guild guild)
    {
        var store = guild.Keep<Storehouse>();
        Destroy(player, guild, [.. store.Things.Where(place => store.IsBelowMarks(place.Value)).Select(place => place.Key)]);
    }

    private void Destroy(Player player, Guild guild, IEnumerable<int> positions)
    {
        var store = guild.Keep<Storehouse>();
        var gone = new List<int>();
        foreach (var position in positions)
        {
            if (!store.Things.Remove(position, out var piece)) continue;
            gone.Add(position);
            Guilds.Note(guild, GuildNews.Destroyed, player.Role, first: piece.Count, second: piece.Type);
        }
        if (gone.Count > 0) Tell(VisitorsOf(guild), store, gone);
    }

    private IEnumerable<Player> VisitorsOf(Guild guild) => visitors.Where(player => Guilds.Of(player) == guild);

    private static void Tell(IEnumerable<Player> players, Storehouse store, IEnumerable<int> positions)
    {
        var places = positions.ToArray();
        foreach (var player in players)
        {
            var entries = places.Select(place => Entry(player, place));
            player.Tell(new cResCommonItem { record = new() { finish = true, itemList = [.. entries] } });
        }

        item.SingleItemData Entry(Player player, int position)
        {
            var entry = Bags.Entry(player, store.Things.GetValueOrDefault(position), position);
            entry.bagType = DepotThings;
            return entry;
        }
    }

    public sealed class Storehouse
    {
        public bool IsSeeded { get; set; }

        /// <summary>By place.</summary>
        public SortedDictionary<int, Item> Things { get; set; } = [];

        /// <summary>By role. Whoever comes back finds his points.</summary>
        public Dictionary<long, int> Points { get; set; } = [];

        // What the guild keeps; 0 is all.

        public int LowestStage { get; set; }

        public int LowestQuality { get; set; }

        public int LowestForGenerals { get; set; }

        public int PointsOf(Player player) => Points.GetValueOrDefault(player.Role.Id);

        public bool IsBelowMarks(Item piece)
        {
            if (JsonDB.Get_itemdefDB(piece.Type) is not { } row) return false;
            if (IsForGenerals(piece.Type)) return row._quality < LowestForGenerals;
            return piece.Type >= Bags.FirstGear && (row._phase < LowestStage || row._quality < LowestQuality);
        }

        /// <summary>Their eggs, pieces of them, and their gear.</summary>
        private static bool IsForGenerals(int thing) => thing is >= 10001 and <= 10028 or >= 11201 and <= 11299 or >= 150000 and <= 159999;
    }
}
