using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>A player before the login, who has read the news and does everything with his hands.</summary>
public abstract class AtTheLogin : IDisposable
{
    private readonly Delivery delivery = new();

    protected AtTheLogin()
    {
        Log.Output = null;
        World = delivery.Start();
        Hands = new Hands(World);
        Assert.Null(PlayAlone.Play(World, Stages.To("news")));
        Hands.Wait(0.5f);
        Tap("closeSpr");
    }

    protected AloneWorld World { get; }

    protected Hands Hands { get; }

    protected static bool InTheWorld => DisplayMap.mTarget && DisplayMap.mGround is { initflag: DisplayGround.Shown };

    public void Dispose()
    {
        World.Dispose();
        delivery.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static bool CanPress(string name) => Hands.Buttons().Exists(button => button.Node.Name == name || button.Words == name);

    protected static T View<T>() where T : Component => Ui.Root.GetAllBelow<T>(inactive: false).Single();

    /// <summary>As soon as it can be pressed.</summary>
    protected void Tap(string name)
    {
        Assert.True(Hands.WaitFor(() => CanPress(name)), $"No '{name}' among {string.Join(", ", Hands.Buttons().Select(button => button.Node.Name))}");
        Hands.Tap(name);
    }

    protected void Reads(string key, params object[] values)
    {
        var text = Global.GetTip(key, values);
        Assert.NotEmpty(text);
        Assert.True(Hands.WaitFor(() => Hands.Words(Ui.Root).Any(words => words.Contains(text)), 12), $"No '{text}' in {string.Join(" | ", Hands.Words(Ui.Root))}");
    }

    protected void ChooseServer(string line)
    {
        Hands.Tap("changeServer_tf/plate");
        Tap("Servers 1-10");
        Hands.Wait(0.2f);
        Hands.Tap(line);
        Hands.Wait(0.2f);
    }

    protected void Name(string name)
    {
        Assert.True(Hands.WaitFor(() => CanPress("random_go")));
        Hands.Wait(1);
        View<CharacterPanelView>().inputName.Value = name;
    }

    /// <summary>Questions to one service wait here until the test answers them.</summary>
    protected sealed class LateAnswers(string path, IWebTransport real, List<WebRequest> waiting) : IWebTransport
    {
        public void Start(WebRequest request)
        {
            if (request.Address.Contains(path)) waiting.Add(request);
            else real.Start(request);
        }
    }
}
