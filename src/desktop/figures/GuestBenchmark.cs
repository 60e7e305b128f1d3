using System.Diagnostics;
using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A real client in the market of the first village, with guests who walk, fight, fall and rise again.</summary>
internal abstract class GuestBenchmark : IBenchmark
{
    protected const int Frames = 600;

    /// <summary>Frames between two deeds of somebody.</summary>
    private const int Pause = 40;

    private readonly List<(Player3D Who, UtilUseSkillParam Blow)> crowd = [];

    private AloneWorld world = null!;

    /// <summary>What the client leaves behind without any guest: its clocks and its talk with the server.</summary>
    protected long IdleBytes { get; private set; }

    protected IEnumerable<Player3D> Crowd => crowd.Select(guest => guest.Who);

    protected Practice.World Server => world.Server.World;

    /// <summary>Map and place, where it is not the market.</summary>
    protected virtual string? Place => null;

    public Measurement Run()
    {
        using var alone = world = new AloneWorld();
        var output = Log.Output;
        Log.Output = null;
        var failure = PlayAlone.Play(world, Stages.To("world"));
        Log.Output = output;
        if (failure is not null) throw new InvalidOperationException(failure);
        Setting3DStatic.showPlayerNumber = int.MaxValue;
        if (Place is { } place)
        {
            Global.mInterClient!.NormalChat("/go " + place, 0);
            Pass(6);
        }
        IdleBytes = Time(("idle", Step)).Bytes;
        Receive(Invite());
        var result = Measure();
        Scene.Clear();
        return result;
    }

    /// <summary>Takes the client to a map, with new guests in place of those before.</summary>
    protected void Visit(string map, float x, float z, Func<IEnumerable<Player3D>> guests)
    {
        Server.Get<Practice.Travel>().Arrive(Server.Players.Single(player => player.Client is not null), map, x, z);
        crowd.Clear();
        Pass(6);
        Receive(guests());
    }

    protected void Pass(float seconds)
    {
        for (var i = 0; i < seconds / AloneWorld.FrameTime; i++) world.Step();
    }

    private void Receive(IEnumerable<Player3D> guests)
    {
        foreach (var who in guests) crowd.Add((who, who.Using(who.mGhostJob % 100 * 100 + 1)));
        for (var i = 0; i < 3000 && !crowd.All(guest => guest.Who.Body); i++) world.Step();
        if (crowd.Find(guest => !guest.Who.Body).Who is { } late) throw new InvalidOperationException($"{late.mName} got no body.");
    }

    protected abstract IEnumerable<Player3D> Invite();

    protected abstract Measurement Measure();

    protected static IEnumerable<Player3D> Rows(int people) =>
        Enumerable.Range(0, people).Select(i => Guests.Player(i, 50 + i % 20, 50 + i / 20));

    protected void Act(int frame)
    {
        for (var i = frame % Pause; i < crowd.Count; i += Pause)
        {
            var (who, blow) = crowd[i];
            switch ((i / Pause + frame / Pause) % 6)
            {
                case 0: who.Walk(0, who.GetTransformX() + 1, who.GetTransformZ()); break;
                case 1: who.Body!.AttackOrSkill(blow, null, AniStateMachineEnum.AniStateSkillIndex.Attack1); break;
                case 2: who.Injury(); break;
                case 3: who.Die(); break;
                case 4: who.Relive(); break;
                default: who.Walk(0, who.GetTransformX() - 1, who.GetTransformZ()); break;
            }
        }
    }

    /// <summary>Runs the phases of a frame, first until everything has been made that will be needed, then with a watch.</summary>
    protected (string Times, long Bytes) Time(params (string Name, Action<int> Step)[] phases)
    {
        var times = Array.ConvertAll(phases, _ => new double[Frames]);
        var before = 0L;
        for (var frame = 0; frame < Frames * 3; frame++)
        {
            // The server is left out of the measurement; before it, it must show that the line is alive.
            if (frame < Frames * 2 - Pause) world.Server.Step(16);
            if (frame == Frames * 2) before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < phases.Length; i++)
            {
                var start = Stopwatch.GetTimestamp();
                phases[i].Step(frame);
                times[i][frame % Frames] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            }
        }
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        foreach (var phase in times) Array.Sort(phase);
        var told = phases.Zip(times, (phase, ms) => $"{phase.Name} {ms[Frames / 2]:0.00}/{ms[Frames * 99 / 100]:0.00}");
        return (string.Join(", ", told), bytes / Frames);
    }

    /// <summary>The same work on every machine: times from a slow or busy one are read against it.</summary>
    protected static void Yardstick(int frame)
    {
        var turn = Matrix4x4.CreateRotationY(frame);
        var all = turn;
        for (var i = 0; i < 50_000; i++) all *= turn;
        GC.KeepAlive(all.IsIdentity ? "" : null);
    }

    /// <summary>What the device is asked for in the fullest of some frames.</summary>
    protected string Count(Action<int> step, Action<IDevice> draw)
    {
        var (calls, triangles, textures) = Most(step, draw, Frames / 2);
        return $"{calls} draws, {triangles:N0} triangles, {textures} texture changes";
    }

    protected (int Calls, long Triangles, int Textures) Most(Action<int> step, Action<IDevice> draw, int frames)
    {
        var device = new NullDevice();
        // Who gets all his detail follows from the picture before, and in the game there always is one.
        draw(device);
        var (calls, triangles, textures) = (0, 0L, 0);
        for (var frame = 0; frame < frames; frame++)
        {
            // A client that hears nothing for long gives the line up, and its guests with it.
            world.Server.Step(16);
            step(frame);
            device.ResetCounts();
            draw(device);
            calls = Math.Max(calls, device.DrawCalls);
            triangles = Math.Max(triangles, device.Triangles);
            textures = Math.Max(textures, device.TextureChanges);
        }
        return (calls, triangles, textures);
    }

    protected void Step(int frame)
    {
        Act(frame);
        Scene.Frame(1 / 60f);
    }
}
