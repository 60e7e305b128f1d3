using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;

namespace Lantern.Practice;

/// <summary>A practice server on real sockets and a real clock, in this process.</summary>
public sealed class PracticeHost : IAsyncDisposable
{
    /// <summary>How long one client may keep the others waiting in a step.</summary>
    public static readonly TimeSpan Turn = TimeSpan.FromMilliseconds(10);

    private const int StepTime = 33;

    private readonly PracticeServer server;
    private readonly Socket listener;
    private readonly WebApplication web;
    private readonly CharactersClaim? claim;
    private readonly CancellationTokenSource stop = new();
    private readonly Thread thread;

    private PracticeHost(ServerSettings settings, PracticeServer server, Socket listener, WebApplication web, CharactersClaim? claim)
    {
        (Settings, this.server, this.listener, this.web, this.claim) = (settings, server, listener, web, claim);
        thread = new Thread(Run) { Name = "practice server", IsBackground = true };
        thread.Start();
    }

    /// <summary>With the ports that it really has.</summary>
    public ServerSettings Settings { get; }

    /// <summary>At the end: everybody was written down.</summary>
    public bool Kept { get; private set; }

    /// <summary>What <c>./run server</c> says first, for people and programs.</summary>
    public string Line => $"game {Settings.Host}:{Settings.GamePort} web {Settings.WebAddress}";

    /// <exception cref="CannotStartException">A port or the characters file cannot be had.</exception>
    public static async Task<PracticeHost> Start(ServerSettings settings)
    {
        var claim = settings.CharactersFile is { } file ? new CharactersClaim(file) : null;
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            return await Start(settings, listener, claim);
        }
        catch
        {
            listener.Dispose();
            claim?.Dispose();
            throw;
        }
    }

    internal static CannotStartException PortRefused(int port, string option) =>
        new($"Port {port} is in use or not allowed: name another with {option} PORT, or none for any that is free.");

    private static async Task<PracticeHost> Start(ServerSettings settings, Socket listener, CharactersClaim? claim)
    {
        try
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, settings.GamePort));
            listener.Listen();
        }
        catch (SocketException)
        {
            throw PortRefused(settings.GamePort, "--game");
        }
        if (JsonDB.mapinfoDBDict.Count == 0) TableFiles.Load();
        settings = settings with { GamePort = ((IPEndPoint)listener.LocalEndPoint!).Port };
        var characters = new Characters(settings.CharactersFile);
        var tickets = new Tickets(settings.NeedsSign);
        var world = new World(new Starter(), characters, tickets, new Random(), DateTimeOffset.Now, Footing.Forged(settings.Assets));

        // The start-up answer names the web port, which is known only when it is open.
        WebSide? side = null;
        var (web, port) = await WebHost.Start(settings, call => side?.Answer(call) ?? new WebAnswer(503, []));
        settings = settings with { WebPort = port };
        (world.Settings, world.Get<WebPaths>().Waits, world.Get<Records>().WritesBeside) = (settings, true, true);
        side = new WebSide(settings, characters, tickets, world.Get<WebPaths>());
        claim?.Announce(settings.WebAddress);
        return new PracticeHost(settings, new PracticeServer(world) { Turn = Turn }, listener, web, claim);
    }

    public async ValueTask DisposeAsync()
    {
        await stop.CancelAsync();
        thread.Join();
        await web.DisposeAsync();
        claim?.Dispose();
    }

    private void Run()
    {
        var watch = Stopwatch.StartNew();
        var done = 0L;
        listener.Blocking = false;
        while (!stop.IsCancellationRequested)
        {
            var (time, clock) = (watch.ElapsedMilliseconds - done, DateTimeOffset.Now);
            done += time;
            try
            {
                while (listener.Poll(0, SelectMode.SelectRead)) server.Connect(new SocketLink(listener.Accept()));
                // After a long pause of the machine the world goes on where it was, but it is later.
                server.Step((int)Math.Min(time, 1000));
                server.World.Get<Days>().Follow(clock);
            }
            catch (Exception error)
            {
                // The others play on.
                Log.Error(error);
            }
            Thread.Sleep((int)Math.Clamp(StepTime - (watch.ElapsedMilliseconds - done), 1, StepTime));
        }
        Kept = server.Stop("1#" + Starter.Say("WORLD_CLOSES"));
        listener.Dispose();
    }
}
