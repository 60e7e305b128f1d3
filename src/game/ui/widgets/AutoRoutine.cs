namespace Lantern;

/// <summary>
/// Repeats a request until it is stopped or its page is hidden or closed; however often it is started, it runs once. What a
/// pass checks, and whether it still sends after it has called <see cref="Stop"/>, is up to the pass.
/// </summary>
public sealed class AutoRoutine : Component
{
    private Action? pass;
    private Action<bool>? changed;
    private double due;

    /// <summary>Game time between two passes.</summary>
    public float Seconds { get; set; }

    /// <summary>The pause begins with <see cref="Answered"/>, not with the request, so that a slow line is not asked twice.</summary>
    public bool AwaitsAnswer { get; set; }

    public bool IsOn { get; private set; }

    /// <param name="changed">Told of every start and every end, whatever its cause: the place to turn "Automatic" into "Stop".</param>
    public static AutoRoutine On(Component page, float seconds, Action pass, Action<bool>? changed = null)
    {
        var routine = page.Node.Add<AutoRoutine>();
        (routine.Seconds, routine.pass, routine.changed) = (seconds, pass, changed);
        return routine;
    }

    /// <param name="waitFirst">The first pass comes after a pause, not at once.</param>
    public void Start(bool waitFirst = false)
    {
        if (IsOn || !Node.Active) return;
        due = Clock.Now + Seconds;
        Switch(true);
        if (IsOn && !waitFirst) Pass();
    }

    public void Stop()
    {
        if (IsOn) Switch(false);
    }

    /// <summary>The next pass comes a pause from now.</summary>
    public void Answered() => due = Clock.Now + Seconds;

    public void Toggle()
    {
        if (IsOn) Stop();
        else Start();
    }

    protected override void OnUpdate()
    {
        if (IsOn && Clock.Now >= due) Pass();
    }

    protected override void OnDisable() => Stop();

    private void Switch(bool on)
    {
        IsOn = on;
        changed?.Invoke(on);
    }

    private void Pass()
    {
        due = AwaitsAnswer ? double.MaxValue : Clock.Now + Seconds;
        try
        {
            pass?.Invoke();
        }
        catch
        {
            // A pass that fails before its checks would go on spending for ever.
            Stop();
            throw;
        }
    }
}
