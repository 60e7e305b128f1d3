using Lantern.Practice;

namespace Lantern;

/// <summary>A grown character stands in the world: every function is open and has something to show.</summary>
internal sealed class VeteranStage : IStage
{
    private bool asked;

    public string Name => "veteran";

    public string? After => "world";

    public bool Reached => Global.mInterClient is { Destroyed: false, mMainCharacter.mLevel: >= Veterans.Level };

    public string Waiting => "the answer to /veteran";

    public void Prepare(World world) => world.Get<Veterans>().FromTheStart = true;

    /// <summary>A server in another process, or a character that was in the world already, has to be asked.</summary>
    public void Step()
    {
        if (asked || Global.mInterClient is not { Destroyed: false } session) return;
        asked = true;
        session.NormalChat("/veteran", 0);
    }
}
