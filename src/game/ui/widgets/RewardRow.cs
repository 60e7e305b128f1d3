namespace Lantern;

/// <summary>A goal, its rewards and its button, on the template <c>goal</c>. It keeps nothing: make one whenever a row is filled.</summary>
public readonly struct RewardRow(Node row)
{
    private const float Faded = 0.5f;

    private Node Title => row.Part("name");

    private Sprite Bar => row.FindDeep("progress")!.Get<Sprite>()!;

    private Node Gauge => Bar.Node.Parent!;

    private Node Note => row.Part("note");

    /// <summary>Comes first: it takes away the progress or note that the row had before.</summary>
    public RewardRow Show(string title, IEnumerable<CommonAwardInfo> awards)
    {
        Title.Get<Label>()!.Text = title;
        ItemCell.Fill(row.Part("items/cells").Get<Grid>()!, awards);
        ShowSecondLine(null);
        return this;
    }

    /// <param name="text">In place of the two numbers.</param>
    public RewardRow Progress(long have, long needed, string? text = null)
    {
        have = Math.Clamp(have, 0, Math.Max(0, needed));
        Gauge.GetBelow<Label>()!.Text = text ?? $"{StringHelper.GetShortNum(have)} / {StringHelper.GetShortNum(needed)}";
        Bar.FillAmount = needed > 0 ? (float)have / needed : 1;
        ShowSecondLine(Gauge);
        return this;
    }

    /// <summary>A line in place of the gauge.</summary>
    public RewardRow Remark(string text)
    {
        Note.Get<Label>()!.Text = text;
        ShowSecondLine(Note);
        return this;
    }

    /// <summary>The time that is left, in place of the gauge.</summary>
    public RewardRow Time(double seconds, Action? over = null, Func<int, string>? format = null)
    {
        ShowSecondLine(Note);
        Countdown.Start(Note.Get<Label>()!, seconds, over, format);
        return this;
    }

    /// <param name="pressed">Called in every state that has a button.</param>
    /// <param name="caption">In place of the usual word for the state.</param>
    public RewardRow State(RewardState state, Action pressed, string? caption = null)
    {
        var button = row.Part("claim");
        StateButton.Show(button, state, row.Find("done"), button.Find("red"), caption);
        button.OnClick(pressed);
        row.Part("items").Get<Widget>()!.Alpha = state == RewardState.Claimed ? Faded : 1;
        (row.Get<Sprite>()!.SpriteName, Bar.SpriteName) = state switch
        {
            RewardState.Ready => ("row-gold", "bar-orange"),
            RewardState.Claimed => ("row-off", "bar-grey"),
            _ => ("row", "bar-jade"),
        };
        return this;
    }

    private void ShowSecondLine(Node? line)
    {
        if (Note.Get<Countdown>() is { } time) time.Stop();
        Gauge.SetActive(line == Gauge);
        Note.SetActive(line == Note);
        Title.QXSetY(line ? -Gauge.LocalPosition.Y : 0);
    }
}
