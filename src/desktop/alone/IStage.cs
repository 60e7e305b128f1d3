namespace Lantern;

/// <summary>
/// A part of a game that plays by itself. A class of this kind is found by itself; the stages before it are played first.
/// </summary>
public interface IStage
{
    /// <summary>What <c>--until</c> says.</summary>
    string Name { get; }

    /// <summary>The stage that must be over; none for the first.</summary>
    string? After { get; }

    /// <summary>The panel that it ends on, if that cannot be opened just anywhere: previews and pictures of it play up to here.</summary>
    string? Panel => null;

    /// <summary>Game seconds that it may take.</summary>
    float Patience => 90;

    bool Reached { get; }

    /// <summary>What it waits for just now; said when that never comes.</summary>
    string Waiting { get; }

    /// <summary>Sets up a server of this process, before the first stage is played.</summary>
    void Prepare(Practice.World world) { }

    /// <summary>What a player would do in this frame, if anything.</summary>
    void Step() { }
}
