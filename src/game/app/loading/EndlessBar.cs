using System.Numerics;

namespace Lantern;

/// <summary>A bar that fills in three seconds and starts again, for waits that nobody can measure. Runs on real time.</summary>
internal sealed class EndlessBar(Sprite bar, Node? glow, float width)
{
    private const float Round = 3;

    private Motion? motion;

    public bool Exists => motion is not null;

    public void Restart()
    {
        Stop();
        motion = Motion.Value(bar, 0, 1, Round, Show).Loops(-1);
    }

    public void Play()
    {
        if (motion is not { IsRunning: true }) Restart();
    }

    public void Stop() => motion?.Kill();

    public void Show(float share)
    {
        bar.FillAmount = share;
        if (glow) glow.LocalPosition = glow.LocalPosition with { X = share * width };
    }
}
