using System.Diagnostics;

namespace Lantern.Practice;

/// <summary>
/// The game server: a world and the clients in it. It has no clock and no thread of its own; whoever owns it steps it.
/// </summary>
public sealed class PracticeServer
{
    private readonly List<Client> clients = [];
    private readonly Answers answers;
    private readonly Unanswered unanswered = new();

    public PracticeServer(World world)
    {
        World = world;
        answers = new Answers(world.Services);
    }

    /// <summary>Every request, before it is answered: for tests of what a panel sends.</summary>
    public event Action<BinaryMessage>? Heard;

    public World World { get; }

    public int ClientCount => clients.Count;

    /// <summary>
    /// After so much work one client's other requests wait for the next step. In a world that is stepped by hand there is no limit, or
    /// no two runs would be alike.
    /// </summary>
    public TimeSpan Turn { get; init; } = TimeSpan.MaxValue;

    public Client Connect(ILink link)
    {
        var client = new Client(link);
        clients.Add(client);
        return client;
    }

    /// <summary>Answers what has arrived, lets the world go on for a while, and sends what there is to say.</summary>
    public void Step(int milliseconds)
    {
        foreach (var client in clients.ToArray()) Serve(client);
        World.Step(milliseconds);
        foreach (var client in clients.ToArray())
        {
            client.Flush();
            if (client.IsOver) Drop(client);
        }
        World.Get<Records>().EndStep();
    }

    /// <summary>Sends everybody away and writes down who they were; false when that failed.</summary>
    public bool Stop(string reason)
    {
        foreach (var client in clients.ToArray())
        {
            client.Close(reason);
            Drop(client);
        }
        return World.Get<Records>().Save();
    }

    private void Serve(Client client)
    {
        var begun = Stopwatch.GetTimestamp();
        try
        {
            foreach (var message in client.Receive())
            {
                Answer(client, message);
                if (Stopwatch.GetElapsedTime(begun) > Turn) return;
            }
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"A client is sent away: {error.Message}");
            client.Close();
        }
    }

    private void Answer(Client client, BinaryMessage message)
    {
        Heard?.Invoke(message);
        try
        {
            if (!answers.Answer(client, message)) unanswered.Answer(client, message);
        }
        catch (InvalidDataException error) when (message is cReqCommonLuaMsg request)
        {
            client.Complain($"{request.sysname} {request.msgid}: {error.Message}");
        }
        catch (Exception error)
        {
            // One bad request spoils neither the next one nor the world.
            if (client.IsNews($"{error.GetType()} {error.StackTrace}")) Log.Error(error);
        }
    }

    private void Drop(Client client)
    {
        clients.Remove(client);
        if (client.Player is { } player) World.Get<Travel>().Leave(player);
    }
}
