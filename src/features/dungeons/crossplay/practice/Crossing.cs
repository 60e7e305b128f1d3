using ServerInfoProto;

namespace Lantern.Practice;

/// <summary>
/// The way to the server that several share, and home again. Both are doors into this world, so a character brings all that he has:
/// his client logs in anew, and he stands on the other side.
/// </summary>
public sealed class Crossing : Service
{
    public const string Court = Maps.FarCourt;

    private const int FarRealms = 120301, Usher = 10521;

    /// <summary>What a client does when it has arrived: it flies to the court.</summary>
    private const int FlyToCourt = 5002;

    /// <summary>Shows the button that leads home.</summary>
    private const int WayHome = 10000;

    /// <summary>Milliseconds for a client to load, and within which somebody has only just come to a ground.</summary>
    private const int Loading = 4000, Moment = 1000;

    private static readonly string[] Grounds = [Court, Maps.FarSnows];

    /// <summary>Of the servers that share one, by their place among the doors, the first is one's own.</summary>
    private static readonly int[] Group = [0, 2, 4];

    private static readonly (float X, float Y) Landing = (60, 51);

    private readonly Dictionary<Player, long> arrivals = [];

    /// <summary>Whom a boss over there has just refused.</summary>
    private readonly HashSet<Player> held = [];

    private Days Days => World.Get<Days>();

    public static bool IsAcross(Player player) => player.Keep<FarPassage>().IsAcross;

    public static bool IsGround(string map) => Grounds.Contains(map);

    /// <summary>The shared server, by the home of a player.</summary>
    public int SharedBy(Player player) => StartAnswer.SharedFrom + HomeOf(player);

    /// <summary>The other side is one's own business only there: he is asked whether he wants to cross.</summary>
    public bool NeedsToBeAcross(Player player)
    {
        if (IsAcross(player)) return true;
        if (player.Needs(FarRealms)) Ask(player, SharedBy(player), FlyToCourt);
        return false;
    }

    /// <summary>Whether shoes and boats go there from his side; else he is asked whether he wants to go home first.</summary>
    public bool Reaches(Player player, string map)
    {
        if (!IsAcross(player) || IsGround(map)) return true;
        Ask(player, HomeOf(player), 0);
        return false;
    }

    /// <summary>The shared server while he is there, else 0. Clients that find it in their list go there.</summary>
    internal static int ServerOf(Role role) =>
        role.Keep<FarPassage>() is { IsAcross: true } passage ? StartAnswer.SharedFrom + passage.Home : 0;

    /// <summary>Somebody is about to stand in the world.</summary>
    internal static void Land(Role role)
    {
        var passage = role.Keep<FarPassage>();
        if (passage.IsAcross == IsGround(role.Map)) return;
        (role.Map, role.Line, role.X, role.Y) = passage.IsAcross
            ? (Court, 1, Landing.X, Landing.Y) : (passage.Map, passage.Line, passage.X, passage.Y);
    }

    /// <summary>Where he comes back to: no dungeon, and nothing on the other side.</summary>
    internal static void RememberWhere(Player player)
    {
        if (player.Place is not { IsPrivate: false } place || IsGround(place.Id)) return;
        var passage = player.Keep<FarPassage>();
        (passage.Map, passage.Line, passage.X, passage.Y) = (place.Id, place.Line, player.X, player.Y);
    }

    /// <summary>False when he is at home.</summary>
    internal bool TakeHome(Player player)
    {
        if (!IsAcross(player) || player.Client is null) return false;
        Send(player, across: false, HomeOf(player));
        return true;
    }

    /// <summary>
    /// To a place on his own side. False when he is there already, or when his client still loads: it would lose its way.
    /// </summary>
    internal bool TakeHome(Player player, string map, float x, float y)
    {
        if (!IsAcross(player) || !arrivals.TryGetValue(player, out var since) || World.Now - since < Loading) return false;
        // There he stands when his client comes back, also if he fell on his own side.
        player.WayBack = (World.Find(map)!, x, y, player.Direction);
        return TakeHome(player);
    }

    /// <summary>The press that asked for a boss over there also asks to cross; he stays.</summary>
    internal void Hold(Player player)
    {
        held.Add(player);
        World.After(Moment, () => held.Remove(player));
    }

    internal void GoToCourt(Player player)
    {
        if (player.MayBeCarriedOff() && NeedsToBeAcross(player)) World.Get<Travel>().Arrive(player, Court, Landing.X, Landing.Y);
    }

    /// <summary>The ferryman rows there too.</summary>
    protected internal override void Start() => World.Get<Journeys>().Admit(Court, NeedsToBeAcross);

    protected internal override void Arrived(Player player)
    {
        if (player.IsCompany || player.Place is not { } place) return;
        var hasCrossed = !arrivals.ContainsKey(player);
        arrivals[player] = World.Now;
        var passage = player.Keep<FarPassage>();
        if (!passage.IsAcross)
        {
            RememberWhere(player);
            return;
        }
        if (place.IsPrivate) return;
        if (place.Id == Starter.Starts[player.Role.Job].Map)
        {
            // He rose in his city, or a charm took him there: once his client has loaded, it follows him. Elsewhere he may be fighting.
            World.After(Loading, () =>
            {
                if (player.Place == place) TakeHome(player);
            });
            return;
        }
        player.Tell(new cNotifyFBCountDown { limittime = 0 });
        player.Tell(new cNotifyEveryDayWindowid { windowId = WayHome });
        if (hasCrossed && place.Id == Court) World.After(Loading, () => Welcome(player));
    }

    protected internal override void Left(Player player) => arrivals.Remove(player);

    [Answer]
    private void Cross(Player player, cReqCrossPlay ask)
    {
        var passage = player.Keep<FarPassage>();
        if (ask.iToServerID <= 0 || player.Client is null) return;
        var goesHome = ask.iToServerID < StartAnswer.SharedFrom;
        if (!goesHome && held.Remove(player)) return;
        // The dead may go home: the press has taken their button away.
        if (player.Dead && !goesHome)
        {
            player.Refuse("INSTANCE_DEAD");
            return;
        }
        if (World.Get<Instances>().Of(player) is { IsOver: false })
        {
            player.Refuse("INSTANCE_INSIDE");
            return;
        }
        var home = HomeOf(player);
        if (goesHome) TakeHome(player);
        else if (passage.IsAcross)
        {
            // Bosses take him to their ground first; whoever asks for them is there already.
            if (player.Place?.Id == Court)
            {
                // The usher hears nobody from afar.
                World.Get<Travel>().Go(player, Court, Landing.X, Landing.Y);
                Welcome(player);
            }
            else if (World.Now - arrivals.GetValueOrDefault(player) > Moment) GoToCourt(player);
        }
        else if (!player.Needs(FarRealms))
        {
        }
        else if (Rests(ask.iToServerID - StartAnswer.SharedFrom - home)) player.Refuse("CROSSING_RESTS");
        else
        {
            passage.Home = home;
            RememberWhere(player);
            Send(player, across: true, StartAnswer.SharedFrom + home);
        }
    }

    [Answer("cross_play", 100)]
    private void List(Player player)
    {
        var home = HomeOf(player);
        var servers = Group.Select((door, i) => new ServerInfoNode
        {
            iMasterServerID = home + door, iServerID = StartAnswer.SharedFrom + home + door, strServerName = StartAnswer.NameOf(door),
            iBelongFlag = i == 0 ? 1 : 0, iIndex = i + 1, iStartDay = Rests(door) ? (int)(Days.NextTurn - World.Time).TotalSeconds : 0,
        });
        var court = new PlayInfoNode
        {
            iMasterServerID = home, iServerID = StartAnswer.SharedFrom + home, iOpenStatus = 1,
            strPlayName = JsonDB.Get_mapinfoDB(Court)!._mapname,
        };
        player.Tell(new ServerInfos { ServerInfoNodes = [.. servers], PlayInfoNodes = [court] });
    }

    /// <summary>Clients announce the crossing that they ask for next.</summary>
    [Answer("cross_play", 600)]
    private void Announce(Player player)
    {
    }

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (person.Spawn.Kind != Usher || !IsAcross(player)) yield break;
        yield return Choices.Link(FarRealms, Starter.Say("CROSSING_HOME"), "event:talk_home");
    }

    protected internal override void Replied(Player player, Person person, string word)
    {
        if (person.Spawn.Kind == Usher && word == "home") TakeHome(player);
    }

    /// <summary>The two others take turns: one rests until the day turns.</summary>
    private bool Rests(int door) => door != 0 && Group[1 + Days.Today % (Group.Length - 1)] == door;

    private int HomeOf(Player player)
    {
        if (player.Client is { ServerId: > 0 and var chosen }) return chosen;
        return player.Keep<FarPassage>().Home is > 0 and var kept ? kept : World.Settings?.ServerId ?? 1;
    }

    private static void Ask(Player player, int server, int then) => player.Tell(41, 100, new ServerCrossRequest
    {
        iOptType = 1, iMasterServerID = server % StartAnswer.SharedFrom, iToServerID = server, iRequestEventID = then,
    });

    /// <summary>The usher says what there is to do.</summary>
    private void Welcome(Player player)
    {
        if (player.Place is not { Id: Court } court) return;
        var usher = court.Things.OfType<Person>().FirstOrDefault(person => person.Spawn.Kind == Usher);
        if (usher is not null && player.Distance(usher) <= Rules.TalkReach) World.Get<Talks>().Begin(player, usher);
    }

    private void Send(Player player, bool across, int server)
    {
        var (client, passage) = (player.Client!, player.Keep<FarPassage>());
        passage.IsAcross = across;
        client.Tell(new cResCrossPlay { result = 1, crossPlayName = player.Name, crossServerID = server });
        client.Close("");
    }

    public sealed class FarPassage
    {
        public bool IsAcross { get; set; }

        /// <summary>The server that he came from, and where he stood there.</summary>
        public int Home { get; set; }

        public string Map { get; set; } = "";

        public int Line { get; set; } = 1;

        public float X { get; set; }

        public float Y { get; set; }
    }
}
