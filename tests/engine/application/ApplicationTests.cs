using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ApplicationTests : IDisposable
{
    public ApplicationTests() => Application.Reset();

    public void Dispose() => Application.Reset();

    [Fact]
    public void Whoever_is_asked_can_keep_the_program_running_until_the_next_request()
    {
        var wishes = false;
        Application.WantsToQuit += () => wishes;
        Application.Quit();
        Assert.Equal((false, false), (Application.MayQuit(), Application.QuitRequested));
        wishes = true;
        Application.Quit();
        Assert.Equal((true, true), (Application.MayQuit(), Application.QuitRequested));
    }
}
