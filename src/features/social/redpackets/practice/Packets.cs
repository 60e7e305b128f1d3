using RedPacket;

namespace Lantern.Practice;

/// <summary>Shares out the red packets of players, of the company and of the game.</summary>
public sealed partial class Packets : Service
{
    public const int ForGuild = Functions.RedPackets, ForNation = 132502;

    /// <summary>The only place where a packet for a gathering can be handed out.</summary>
    public const string Party = "wedding";

    private const int Lasts = 30 * 60, RecordLasts = 24 * 3600;
    private const int FreeADay = 1;

    /// <summary>
    /// So many packets a day that one gives bring points, and so many thanks: a few friends can send the same jade round all day.
    /// </summary>
    private const int PaidADay = 10;
    private const int LongestWords = 40;

    /// <summary>Seconds in which players can be first.</summary>
    private const int GuestsWait = 10, GuestsEvery = 3;

    private const string Event = "packets";
    private const int WorldRow = 1, GuildRow = 1001, NationRow = 5001;
    private const int WorldShares = 30;
    private const int SentToday = 113, SentEver = 114;
    private const int Gifts = 1, Thanks = 2;

    public override int Function => 1325;

    private PacketBook Book => World.Keep<PacketBook>();

    protected internal override void Start()
    {
        World.Get<Charts>().Add(SentToday, player => player.Today<SentPackets>().Values.Sum());
        World.Get<Charts>().Add(SentEver, player => player.Keep<SentPackets>().Ever);
    }

    protected internal override void Greet(Player player) => TellWaiting(player);

    protected internal override void Arrived(Player player)
    {
        // A gathering is only for those who are there.
        if (Book.All.Exists(packet => packet.Kind == PacketKind.Gathering)) TellWaiting(player);
    }

    protected internal override void JoinedGuild(Player player, Guild guild) => TellWaiting(player);

    protected internal override void LeftGuild(Player player, Guild guild) => TellWaiting(player);

    /// <summary>The game and the generous ones of the company have something for everybody.</summary>
    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name != Event) return;
        HandOut();
        // They lie there for half an hour, also after a restart.
        World.Get<TimedEvents>().Decide(Event);
    }

    protected internal override void Furnish(Player player)
    {
        if (!Book.All.Exists(packet => packet.SharesLeft > 0)) HandOut();
    }

    protected internal override void EverySecond()
    {
        if (Book.All.Count == 0) return;
        foreach (var packet in Book.All.Where(packet => !packet.IsClosed).ToArray())
        {
            if (packet.Ends <= World.Seconds) Close(packet);
            else if (packet.NextGuest <= World.Seconds) BringGuest(packet);
        }
        Book.All.RemoveAll(packet => packet.Ends + RecordLasts < World.Seconds);
    }

    [Answer("red_packet", 102)]
    private void Send(Player player, Msg_C2S_RedPacket_Notify_Add ask) =>
        player.Tell(new Msg_S2C_RedPacket_Add_Result { bSuccess = TrySend(player, ask) });

    [Answer("red_packet", 103)]
    private void Grab(Player player, Msg_C2S_RedPacket_Notify_Get ask)
    {
        var packet = Book.Find(ask.nPacketID);
        if (packet is not null && !IsFor(player, packet))
        {
            player.Refuse("PACKET_FOR_OTHERS");
            return;
        }
        if (packet?.ShareOf(player) is not null)
        {
            TellRecord(player, packet);
            return;
        }
        if (packet is not { SharesLeft: > 0 })
        {
            player.Tell(new Msg_S2C_RedPacket_Answer_Get { nPacketID = ask.nPacketID, nMoney = 0, strSendRoleID = "" });
            return;
        }
        var money = Take(player, packet);
        player.Tell(new Msg_S2C_RedPacket_Answer_Get
        {
            nPacketID = packet.Id, nMoney = money, strSendRoleID = $"{packet.Sender}", nPacketType = (int)packet.Kind, nCfgId = packet.Row,
        });
    }

    /// <summary>Once for each packet, with a small gift for good manners.</summary>
    [Answer("red_packet", 106)]
    private void Thank(Player player, Msg_C2S_RedPacket_Notify_Thank ask)
    {
        var packet = Book.Find(ask.nPacketID);
        var words = WordsOf(ask.sWordsOfThanks);
        if (words.Length == 0 || packet?.ShareOf(player) is not { HasThanked: false } share || packet.Sender == player.Role.Id
            || World.Reach(packet.Sender) is not { } sender || JsonDB.Get_player_red_packetDB(packet.Row) is not { } row)
        {
            player.Tell(new Msg_S2C_RedPacket_Notify_ThankResult { nResult = 0 });
            return;
        }
        share.HasThanked = true;
        if (IsPaid(player, Thanks)) player.Reward(Parse.Piles(row._thankAwards));
        if (World.Players.Contains(sender)) World.Get<Chat>().ToOne(player, sender, words);
        else if (!Relations.Blocks(sender, player.Role))
        {
            World.Get<Letters>().Send(sender.Role, Starter.Say("PACKET_THANKS_TITLE", player.Name), words);
        }
        player.Tell(new Msg_S2C_RedPacket_Notify_ThankResult { nResult = 1 });
    }

    private bool TrySend(Player player, Msg_C2S_RedPacket_Notify_Add ask)
    {
        if (JsonDB.Get_player_red_packetDB(ask.nCfgId) is not { } row || row._type != ask.nPacketType) return false;
        var kind = (PacketKind)row._type;
        if (!MaySend(player, kind)) return false;
        if (ask.nCount < row._minNum || ask.nCount > row._maxNum) return player.Refuse("PACKET_SHARES", row._minNum, row._maxNum);
        var isFixed = row._moneyInput > 0;
        if (ask.nTotalMoney < row._money || (isFixed && ask.nTotalMoney > row._money)) return player.Refuse("PACKET_TOTAL", row._money);
        if (ask.nTotalMoney < ask.nCount) return player.Refuse("PACKET_TOTAL", ask.nCount);
        var isFree = FreeSends(player, kind) > 0;
        var price = Math.Max(0, ask.nTotalMoney - (isFree ? row._reductMoney : 0));
        if (price > 0 && !player.HandOver(new Pile(Money.Jade, price))) return false;
        if (isFree) player.Today<FreePackets>()[row._type] = player.Today<FreePackets>().GetValueOrDefault(row._type) + 1;
        player.Did(Deed.Played, ForGuild);
        Open(player, kind, row._id, ask.nTotalMoney, ask.nCount, WordsOf(ask.strContent), ask.nTotalMoney - price);
        TellFree(player);
        return true;
    }

    private bool MaySend(Player player, PacketKind kind) => kind switch
    {
        PacketKind.Guild => player.Needs(ForGuild)
            && (World.Get<Guilds>().Of(player) is not null || player.Refuse("RedpacketMainPanel_Tip_1")),
        PacketKind.Nation => player.Needs(ForNation),
        PacketKind.Gathering => player.Place is { IsPrivate: true, Id: Party } || player.Refuse("PACKET_NO_PARTY"),
        _ => false,
    };

    private bool IsFor(Player player, Packet packet) => packet.Kind switch
    {
        PacketKind.Guild => World.Get<Guilds>().Of(player)?.Id == packet.Group,
        PacketKind.Nation => player.Role.Nation == packet.Group,
        PacketKind.Gathering => packet.Place is not null && packet.Place == player.Place,
        _ => true,
    };

    /// <summary>Puts it on the list, and its card into the chat of those whose it is.</summary>
    private void Open(Player? sender, PacketKind kind, int row, int total, int shares, string words, int discount = 0)
    {
        var packet = new Packet
        {
            Id = ++Book.LastId, Kind = kind, Row = row, Sender = sender?.Role.Id ?? 0, Total = total, Discount = discount, Shares = shares,
            Words = words.Length > 0 ? words : Starter.Say("s_10"), Ends = World.Seconds + Lasts, NextGuest = World.Seconds + GuestsWait,
            Place = kind == PacketKind.Gathering ? sender?.Place : null,
            Group = kind == PacketKind.Guild ? World.Get<Guilds>().Of(sender!)!.Id : sender?.Role.Nation ?? 0,
        };
        Book.All.Add(packet);
        if (sender is null) World.Get<Herald>().Announce(Starter.Say("PACKET_NEWS"), Serves);
        else
        {
            var channel = kind switch { PacketKind.Guild => Channel.Guild, PacketKind.Nation => Channel.Nation, _ => Channel.Near };
            World.Get<Chat>().SayAndEcho(sender, channel, $"[url=event:redpacket_{packet.Id}_{(int)kind}_{row}]{packet.Words}[/url]");
        }
        TellAllWaiting(packet);
    }

    private int Take(Player player, Packet packet)
    {
        var money = packet.Draw(player, World.Chance);
        player.Reward(new Pile(Money.Jade, money));
        if (packet.Sender != player.Role.Id && World.Reach(packet.Sender) is { IsCompany: false } giver) Honour(giver, packet, money);
        TellWaiting(player);
        if (packet.SharesLeft == 0) TellAllWaiting(packet);
        return money;
    }

    /// <summary>Given is only what others draw. Otherwise jade that comes back would earn points again and again.</summary>
    private static void Honour(Player giver, Packet packet, int jade)
    {
        Count(giver, jade);
        if (packet.Drawn.Count(share => share.Role != packet.Sender) > 1) return;
        if (IsPaid(giver, Gifts)) giver.Reward(Parse.Piles(JsonDB.Get_player_red_packetDB(packet.Row)?._giveAwards ?? ""));
    }

    private static bool IsPaid(Player player, int deed)
    {
        var today = player.Today<PacketManners>();
        return (today[deed] = today.GetValueOrDefault(deed) + 1) <= PaidADay;
    }

    /// <summary>Time is up: what nobody wanted is the sender's again.</summary>
    private void Close(Packet packet)
    {
        var (shares, left) = (packet.SharesLeft, packet.PriceLeft);
        packet.IsClosed = true;
        if (shares == 0) return;
        if (left > 0 && World.Reach(packet.Sender) is { IsCompany: false } sender)
        {
            World.Get<Letters>().Send(sender.Role, Starter.Say("PACKET_BACK_TITLE"), Starter.Say("PACKET_BACK", shares),
                new Pile(Money.Jade, left));
        }
        TellAllWaiting(packet);
    }

    /// <summary>One of the company comes for a share. Of what they or the game give, half is left to players.</summary>
    private void BringGuest(Packet packet)
    {
        packet.NextGuest = int.MaxValue;
        var kept = World.Reach(packet.Sender) is { IsCompany: false } ? 0 : packet.Shares / 2;
        if (packet.SharesLeft <= kept) return;
        var guest = Starter.Company.Select(part => World.Reach(part.Id)).OfType<Player>()
            .FirstOrDefault(member => Serves(member) && IsFor(member, packet) && packet.ShareOf(member) is null);
        if (guest is null) return;
        Take(guest, packet);
        packet.NextGuest = World.Seconds + GuestsEvery;
    }

    private void HandOut()
    {
        var world = JsonDB.Get_red_packetDB(WorldRow)!;
        Open(null, PacketKind.World, WorldRow, Parse.Number(world._money), WorldShares, "");
        foreach (var giver in World.Get<Company>().With("packets"))
        {
            var (forNation, forGuild) = (JsonDB.Get_player_red_packetDB(NationRow)!, JsonDB.Get_player_red_packetDB(GuildRow)!);
            Open(giver, PacketKind.Nation, NationRow, forNation._money, forNation._maxNum, "");
            if (World.Get<Guilds>().Of(giver) is not null) Open(giver, PacketKind.Guild, GuildRow, forGuild._money, forGuild._maxNum, "");
        }
    }

    private static int FreeSends(Player player, PacketKind kind) =>
        kind is not (PacketKind.Guild or PacketKind.Nation) ? 0
            : Math.Max(0, FreeADay - player.Today<FreePackets>().GetValueOrDefault((int)kind));

    private static string WordsOf(string? text) =>
        Speech.Plain(text) is { Length: > LongestWords } words ? words[..LongestWords] : Speech.Plain(text);

    private static void Count(Player player, int jade)
    {
        player.Today<SentPackets>()[0] = (int)Math.Min(int.MaxValue, player.Today<SentPackets>().GetValueOrDefault(0) + (long)jade);
        player.Keep<SentPackets>().Ever += jade;
    }

    public sealed class PacketBook
    {
        public int LastId { get; set; }

        public List<Packet> All { get; set; } = [];

        public Packet? Find(int id) => All.Find(packet => packet.Id == id);
    }

    /// <summary>Sends at the lower price, by kind.</summary>
    public sealed class FreePackets : Daily;

    /// <summary>Packets that others opened, and thanks.</summary>
    public sealed class PacketManners : Daily;

    /// <summary>Jade that went into red packets.</summary>
    public sealed class SentPackets : Daily
    {
        public long Ever { get; set; }
    }
}
