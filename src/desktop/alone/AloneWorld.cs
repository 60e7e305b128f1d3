using Lantern.Engine;
using Lantern.Practice;

namespace Lantern;

/// <summary>
/// A client and its practice server in one process, moved by one clock that nobody hurries: every run ends alike.
/// </summary>
public sealed class AloneWorld : IDisposable
{
    public const float FrameTime = 1 / 30f;

    private const int GamePort = 9000;
    private const int WebPort = 9001;
    private const int Seed = 150;

    private static readonly DateTimeOffset Evening = new(2026, 9, 25, 19, 0, 0, TimeSpan.Zero);

    private readonly ClientSetup setup;
    private readonly HandClock wall = new(Evening);
    private readonly Random chance = Chance.Source;
    private PracticeServer server;

    public AloneWorld(Func<string, ClientSetup>? client = null, ServerSettings? settings = null)
    {
        Scene.Clear();
        if (JsonDB.mapinfoDBDict.Count == 0) TableFiles.Load();
        Settings = (settings ?? new ServerSettings()) with { GamePort = GamePort, WebPort = WebPort, CharactersFile = null };
        server = Serve(new Characters(null));
        Clock.Wall = wall;
        Chance.Source = new Random(Seed);
        Background.AtOnce = true;
        Ui.Input = Hand;
        Engine.Web.Transport = Web;
        QXSocket.Network = new LocalNetwork().Listen(GamePort, link => server.Connect(link));
        setup = client?.Invoke(Settings.WebAddress) ?? new ClientSetup { Server = Settings.WebAddress, Persistent = null };
        setup.Begin();
    }

    public ServerSettings Settings { get; }

    public PracticeServer Server => server;

    public LocalServices Web { get; } = new();

    /// <summary>Nothing reaches the server meanwhile, as on a slow line.</summary>
    public bool HoldsBack { get; set; }

    /// <summary>Plays what the player's hands do.</summary>
    public HandInput Hand { get; } = new();

    public void Step() => Step(FrameTime);

    public void Step(float seconds)
    {
        wall.Move(seconds);
        if (!HoldsBack) server.Step((int)(seconds * 1000));
        Scene.Frame(seconds);
        Hand.EndFrame();
    }

    /// <summary>The server ends, and all lines with it; another begins with what it wrote down.</summary>
    public void Restart()
    {
        var over = server.World.Get<Beginnings>().Over;
        server.Stop("1#" + Starter.Say("WORLD_CLOSES"));
        server = Serve(server.World.Characters.Reread());
        server.World.Get<Beginnings>().Over = over;
    }

    public void Dispose()
    {
        setup.End();
        Engine.Web.Transport = new NetworkTransport();
        QXSocket.Network = new TcpNetwork();
        Chance.Source = chance;
        Background.AtOnce = false;
    }

    private PracticeServer Serve(Characters characters)
    {
        var tickets = new Tickets(Settings.NeedsSign);
        var footing = Footing.Forged(Settings.Assets);
        var world = new World(new Starter(), characters, tickets, new Random(Seed), wall.GetUtcNow(), footing) { Settings = Settings };
        world.Get<TimedEvents>().OnlyOnCommand = true;
        Web.Add(Settings.WebAddress, new WebSide(Settings, characters, tickets, world.Get<WebPaths>()).Answer);
        return new PracticeServer(world);
    }

    private sealed class HandClock(DateTimeOffset now) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override DateTimeOffset GetUtcNow() => now;

        public void Move(float seconds) => now = now.AddSeconds(seconds);
    }
}
