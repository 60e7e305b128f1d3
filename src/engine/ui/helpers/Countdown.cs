namespace Lantern.Engine;

/// <summary>Writes the time that is left into a label, second by second, and tells when it is over.</summary>
public sealed class Countdown : Component
{
    private double end;
    private int written;

    /// <summary>What the label says, from the seconds left.</summary>
    public Func<int, string> Format { get; set; } = Clockwork;

    public Action? Finished { get; set; }

    public int SecondsLeft => (int)Math.Ceiling(Math.Max(0, end - Clock.RealNow));

    /// <summary>On real time: the game's own may run slower. A new start replaces the one before.</summary>
    public static Countdown Start(Label label, double seconds, Action? finished = null, Func<int, string>? format = null)
    {
        var countdown = label.Node.Need<Countdown>();
        countdown.end = Clock.RealNow + seconds;
        countdown.Finished = finished;
        countdown.Format = format ?? Clockwork;
        countdown.written = -1;
        countdown.Enabled = true;
        countdown.Write();
        return countdown;
    }

    public void Stop() => Enabled = false;

    /// <summary>04:05, or 1:04:05 from an hour on.</summary>
    public static string Clockwork(int seconds) =>
        seconds >= 3600 ? $"{seconds / 3600}:{seconds / 60 % 60:00}:{seconds % 60:00}" : $"{seconds / 60:00}:{seconds % 60:00}";

    protected override void OnUpdate()
    {
        Write();
        if (SecondsLeft > 0) return;
        Enabled = false;
        Finished?.Invoke();
    }

    private void Write()
    {
        if (written == SecondsLeft || Node.Get<Label>() is not { } label) return;
        written = SecondsLeft;
        label.Text = Format(written);
    }
}
