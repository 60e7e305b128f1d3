using System.Text.Json.Nodes;

namespace Lantern.Practice;

/// <summary>
/// The rooms of the nations, the guilds and the anchor. In each one person is heard: who holds its microphone. He may play songs; the
/// others fetch those by themselves and are told where they are.
/// </summary>
public sealed class VoiceRooms : Service
{
    private const int AnchorChannel = 1, GuildChannel = 2, NationChannel = 9;
    private const int CallWindow = 1025;
    private const int PiecesPerSecond = 50;

    private readonly Dictionary<string, VoiceRoom> rooms = [];

    protected internal override void Greet(Player player)
    {
        if (player.Keep<LentOffice>().Speaks) TellOffice(player);
        foreach (var channel in (int[])[NationChannel, GuildChannel])
        {
            if (RoomOf(player, channel) is { Speaker: not null } room) player.Tell(SpeakerIn(room));
        }
    }

    protected internal override void Furnish(Player player) => player.Keep<LentOffice>().Speaks = true;

    protected internal override void Left(Player player)
    {
        foreach (var room in rooms.Values.Where(room => room.Speaker == player)) GiveBack(room);
    }

    /// <summary>Whoever has gone to another guild or nation neither speaks nor listens in the room of the old one.</summary>
    protected internal override void EverySecond()
    {
        foreach (var room in rooms.Values)
        {
            if (room.Speaker is { } speaker && !Admits(room, speaker)) GiveBack(room);
            foreach (var member in room.Members.Where(member => !Admits(room, member.Player)).ToArray())
            {
                Leave(member);
                member.Tell("song", RoomSong.Nothing());
                // His client then asks for the room that is his now.
                member.Tell("left");
            }
        }
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Piece.Type is not (CallItems.NationsBugle or CallItems.GuildBell)) return false;
        var guild = thing.Piece.Type == CallItems.GuildBell;
        var called = HearersOf(player, guild ? GuildChannel : NationChannel);
        if (!called.Contains(player)) return !player.Refuse("NONE_GUILD");
        thing.Spend();
        var name = System.Text.Encoding.UTF8.GetBytes(player.Name);
        foreach (var one in called) one.Tell(new cResCommonLuaMsg { windowid = CallWindow, talkid = guild ? 2 : 1, record = name });
        return true;
    }

    protected internal override void MayUseMicrophone(MicrophoneRight right) => right.Granted |= right.Player.Keep<LentOffice>().Speaks;

    protected internal override void Ordered(VoiceMember member, string what, JsonObject order)
    {
        switch (what)
        {
            case "join": Join(member, (string)order["channel"]!); break;
            case "leave":
                Leave(member);
                member.Tell("left");
                break;
            case "speech" when RoomOf(member) is { } room && room.Speaker == member.Player:
                foreach (var other in Listeners(room, member))
                {
                    other.Tell("speech", new() { ["from"] = member.Player.Name, ["pieces"] = order["pieces"]!.DeepClone() });
                }
                break;
            case "song" when RoomOf(member) is { } room && room.Speaker == member.Player:
                room.Song = RoomSong.Of(order, World.Now);
                foreach (var other in Listeners(room, member)) other.Tell("song", room.Song.Tell(World.Now));
                break;
        }
    }

    /// <summary>Server-led speakers talk without a pause, so a listener gets as much as has passed since he last asked.</summary>
    protected internal override void Hearing(VoiceMember member)
    {
        if (RoomOf(member) is not { } room || SpeakerOf(room) is not { IsCompany: true } speaker) return;
        var talk = Murmurs.Of(speaker.Role.Id);
        var now = World.Now * PiecesPerSecond / 1000;
        var from = Math.Max(room.HeardUntil.GetValueOrDefault(member), now - PiecesPerSecond);
        room.HeardUntil[member] = now;
        if (talk.Length == 0 || from >= now) return;
        var pieces = Enumerable.Range(0, (int)(now - from)).Select(i => (JsonNode)talk[(from + i) % talk.Length]);
        member.Tell("speech", new() { ["from"] = speaker.Name, ["pieces"] = new JsonArray([.. pieces]) });
    }

    protected internal override void Silenced(VoiceMember member) => Leave(member);

    [Answer("Country", 162)]
    private void Grab(Player player, Country.c_s_open_microphone ask)
    {
        // Who speaks in the anchor's room, the timetable says.
        if (ask.channel == AnchorChannel || RoomOf(player, ask.channel) is not { } room) return;
        if (ask.tp != 1)
        {
            if (room.Speaker == player) GiveBack(room);
            return;
        }
        if (!MaySpeak(player, ask.channel))
        {
            player.Refuse("VOICE_NO_RIGHT");
            // His client took it for granted.
            player.Tell(SpeakerIn(room));
            return;
        }
        Silence(room);
        room.Speaker = player;
        Announce(room);
    }

    /// <summary>Lends the right to speak, for as long as nation and guild have no offices to give.</summary>
    [Command("microphone")]
    private void Lend(Player player, int on = 1)
    {
        player.Keep<LentOffice>().Speaks = on == 1;
        TellOffice(player);
    }

    /// <summary>Whoever has an office of his own keeps it.</summary>
    private void TellOffice(Player player)
    {
        const int everyonesOffice = 1000;
        var office = World.Get<Offices>().Of(player);
        if (office == 0 && player.Keep<LentOffice>().Speaks) office = everyonesOffice;
        player.Tell(128, 25, new Country.s_c_office_change { newOffice = office });
    }

    private void GiveBack(VoiceRoom room)
    {
        Silence(room);
        var former = room.Speaker;
        room.Speaker = null;
        Announce(room, former);
    }

    private void Silence(VoiceRoom room)
    {
        if (room.Song is null) return;
        room.Song = null;
        foreach (var member in room.Members) member.Tell("song", RoomSong.Nothing());
    }

    /// <param name="former">Hears it too, though he may belong elsewhere by now.</param>
    private void Announce(VoiceRoom room, Player? former = null)
    {
        var hearers = World.Players.Where(player => player == former || Admits(room, player));
        foreach (var hearer in hearers.ToArray()) hearer.Tell(SpeakerIn(room));
    }

    private static BinaryMessage SpeakerIn(VoiceRoom room) => Routes.Message(new Country.s_c_open_microphone_broadcast
    {
        channel = room.Channel, tp = room.Speaker is null ? 0 : 1,
        roleId = (ulong)(room.Speaker?.Role.Id ?? 0), name = room.Speaker?.Name ?? "",
    });

    private bool MaySpeak(Player player, int channel)
    {
        var right = new MicrophoneRight(player, channel == GuildChannel);
        World.Each(service => service.MayUseMicrophone(right));
        return right.Granted;
    }

    private void Join(VoiceMember member, string channel)
    {
        var before = RoomOf(member);
        Leave(member);
        if (Open(member.Player, channel) is not { } room)
        {
            member.Tell("refused", new() { ["channel"] = channel });
            return;
        }
        room.Members.Add(member);
        room.HeardUntil[member] = World.Now * PiecesPerSecond / 1000;
        member.Tell("joined", new() { ["channel"] = channel });
        // He may be new in his guild or nation. Whoever only takes the word is in the room already.
        if (room != before && room.Channel != AnchorChannel) member.Player.Tell(SpeakerIn(room));
        if (room.Song is { } song && room.Speaker != member.Player) member.Tell("song", song.Tell(World.Now));
    }

    private void Leave(VoiceMember member)
    {
        foreach (var room in rooms.Values.Where(room => room.Members.Remove(member))) room.HeardUntil.Remove(member);
    }

    /// <summary>The name of a room says whose it is; he comes into his own alone.</summary>
    private VoiceRoom? Open(Player player, string channel) =>
        ChannelKeys.Is("im_anchor_channel", channel) ? RoomOf(player, AnchorChannel)
        : channel.Contains("_server_") ? RoomOf(player, NationChannel)
        : channel.Contains("_guild_") ? RoomOf(player, GuildChannel)
        : null;

    /// <summary>None for a guild's channel without a guild.</summary>
    private VoiceRoom? RoomOf(Player player, int channel)
    {
        if (NameOf(player, channel) is not { } name) return null;
        if (rooms.TryGetValue(name, out var known)) return known;
        return rooms[name] = new VoiceRoom(name, channel) { Speaker = FirstIn(player, channel) };
    }

    private string? NameOf(Player player, int channel) => channel switch
    {
        AnchorChannel => "anchor",
        NationChannel => $"nation {player.Role.Nation}",
        GuildChannel when World.Get<Guilds>().Of(player) is { } guild => $"guild {guild.Id}",
        _ => null,
    };

    private bool Admits(VoiceRoom room, Player player) => NameOf(player, room.Channel) == room.Name;

    private VoiceRoom? RoomOf(VoiceMember member) => rooms.Values.FirstOrDefault(room => room.Members.Contains(member));

    private Player? SpeakerOf(VoiceRoom room) => room.Channel == AnchorChannel ? World.Get<Anchors>().OnDuty : room.Speaker;

    /// <summary>At first one of the company speaks: the nation's own speaker, or whom his title in the guild lets speak.</summary>
    private Player? FirstIn(Player player, int channel) => channel switch
    {
        NationChannel => World.Get<Company>().With("speaker").Find(one => one.Role.Nation == player.Role.Nation),
        GuildChannel when World.Get<Guilds>().Of(player) is { } guild =>
            World.Get<Guilds>().Here(guild).FirstOrDefault(one => one.IsCompany && MaySpeak(one, GuildChannel)),
        _ => null,
    };

    private IReadOnlyCollection<Player> HearersOf(Player player, int channel) =>
        World.Get<Chat>().Hearers(player, channel == GuildChannel ? Channel.Guild : Channel.Nation);

    private static IEnumerable<VoiceMember> Listeners(VoiceRoom room, VoiceMember but) => room.Members.Where(member => member != but);

    public sealed class LentOffice
    {
        public bool Speaks { get; set; }
    }

    private sealed class VoiceRoom(string name, int channel)
    {
        public string Name { get; } = name;

        public int Channel { get; } = channel;

        public HashSet<VoiceMember> Members { get; } = [];

        /// <summary>Up to which piece each has heard a server-led speaker.</summary>
        public Dictionary<VoiceMember, long> HeardUntil { get; } = [];

        public Player? Speaker { get; set; }

        public RoomSong? Song { get; set; }
    }

    private sealed record RoomSong(string Name, float At, bool Plays, int Volume, long Since)
    {
        /// <summary>As the client who plays it tells of it.</summary>
        public static RoomSong Of(JsonObject order, long now) =>
            new((string)order["name"]!, (float)order["at"]!, (bool)order["plays"]!, (int)order["volume"]!, now);

        public static JsonObject Nothing() => new() { ["name"] = "", ["at"] = 0, ["plays"] = false, ["volume"] = 0 };

        public JsonObject Tell(long now) => new()
        {
            ["name"] = Name, ["at"] = At + (Plays ? (now - Since) / 1000f : 0), ["plays"] = Plays, ["volume"] = Volume,
        };
    }
}

/// <summary>Whether somebody may take the microphone of his nation, or of his guild.</summary>
public sealed class MicrophoneRight(Player player, bool ofGuild)
{
    public Player Player { get; } = player;

    public bool OfGuild { get; } = ofGuild;

    public bool Granted { get; set; }
}

public abstract partial class Service
{
    /// <summary>Grant it for an office or a title.</summary>
    protected internal virtual void MayUseMicrophone(MicrophoneRight right)
    {
    }
}
