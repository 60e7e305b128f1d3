using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A grown character in the world, whose line can be cut.</summary>
public abstract class LostLine : IDisposable
{
    private static readonly HashSet<string> Layouts = [.. new LayoutFolder(TableFiles.Root!).Panels.Select(panel => panel.Name.ToLowerInvariant())];

    private readonly Delivery delivery = new();
    private readonly PanelPreview preview;

    protected LostLine()
    {
        Log.Output = null;
        Log.Written += Note;
        World = delivery.Start();
        (preview, Hands) = (new PanelPreview("veteran", World), new Hands(World));
    }

    protected static bool InWorld => DisplayMap.mTarget && DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown };

    protected static string Situation => string.Join('\n', Hands.Buttons().Select(button => $"{button.Node} {button.Words}"));

    private protected AloneWorld World { get; }

    private protected Hands Hands { get; }

    protected List<string> Thrown { get; } = [];

    protected Player Player => World.Server.World.Players.Single(player => player.Client is not null);

    public void Dispose()
    {
        Log.Written -= Note;
        preview.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void LoseTheLine()
    {
        Player.Client!.Close();
        Press("OK");
    }

    /// <summary>The windows that are open at the login, and afterwards in the world.</summary>
    protected (HashSet<string> Login, HashSet<string> World) LogIn()
    {
        Await("start_go");
        Hands.Wait(0.5f);
        var login = Windows();
        Press("start_go");
        Press("Enter");
        Assert.True(Hands.WaitFor(() => InWorld, 30), "He is not back. " + Situation);
        Hands.Wait(2);
        return (login, Windows());

        static HashSet<string> Windows() => [.. PanelPreview.Showing().Intersect(Layouts)];
    }

    protected void Press(string button)
    {
        Await(button);
        Hands.Wait(0.3f);
        Hands.Tap(button);
    }

    protected void Await(string button) => Assert.True(
        Hands.WaitFor(() => Hands.Buttons().Exists(one => one.Words.Contains(button) || $"/{one.Node}".EndsWith("/" + button, StringComparison.Ordinal))),
        $"There is no {button}. {Situation}");

    private void Note(string text, LogKind kind, EngineObject? about)
    {
        if (kind == LogKind.Error && text.Contains("\n   at ", StringComparison.Ordinal)) Thrown.Add(text);
    }
}
