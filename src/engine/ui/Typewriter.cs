namespace Lantern.Engine;

/// <summary>Lets the text of its label appear letter by letter. Mark-up counts for nothing and is never cut.</summary>
public sealed class Typewriter : Component
{
    private double since;

    [Copied] public float SecondsPerLetter { get; set; } = 0.05f;

    public Action? Finished { get; set; }

    public static Typewriter Begin(Label label, Action? finished = null)
    {
        var writer = label.Node.Need<Typewriter>();
        writer.Finished = finished;
        writer.since = Clock.RealNow;
        label.VisibleCharacters = 0;
        writer.Enabled = true;
        return writer;
    }

    /// <summary>Shows all of it at once.</summary>
    public void Finish()
    {
        if (!Enabled) return;
        Enabled = false;
        if (Node.Get<Label>() is { } label) label.VisibleCharacters = int.MaxValue;
        Finished?.Invoke();
    }

    protected override void OnUpdate()
    {
        if (Node.Get<Label>() is not { } label) return;
        label.VisibleCharacters = (int)((Clock.RealNow - since) / SecondsPerLetter);
        if (label.VisibleCharacters >= label.LetterCount) Finish();
    }
}
