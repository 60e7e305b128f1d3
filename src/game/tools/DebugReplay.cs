namespace Lantern;

/// <summary>Slows the game down or stops it, to look at something.</summary>
public sealed class DebugReplay : Component
{
    /// <summary>How fast the game runs; 1 is normal.</summary>
    public float 播放速度 = 1;

    /// <summary>While the space bar is held; for a script to replace.</summary>
    public void OnReplayKey() { }

    protected override void OnUpdate()
    {
        Clock.Scale = 播放速度;
        if (Ui.Input.IsDown(Key.Space)) OnReplayKey();
    }

    protected override void OnDisable() => Clock.Scale = 1;
}
