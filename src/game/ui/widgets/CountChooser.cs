namespace Lantern;

/// <summary>How many: less, more, the most, and a field that opens the number pad.</summary>
public sealed class CountChooser : Component
{
    private Label number = null!;
    private Node less = null!;
    private Node more = null!;
    private Action<int>? changed;
    private object? padRequest;

    /// <summary>The pad tells everybody what is typed, also when another control has opened it.</summary>
    private bool hasPad;

    public int Value { get; private set; }

    /// <summary>Set it before <see cref="Show"/>.</summary>
    public int Min { get; set; } = 1;

    public int Max { get; private set; }

    /// <summary>What less and more take and add.</summary>
    public int Stride { get; set; } = 1;

    /// <summary>What the pad says to a number that is too large.</summary>
    public string PadTip { get; set; } = "";

    /// <summary>Less was pressed at the least, or more at the most: for panels that say why nothing happens.</summary>
    public Action? BelowMin { get; set; }

    public Action? AboveMax { get; set; }

    /// <param name="stepper">The template of that name.</param>
    /// <param name="changed">Told whenever a count is shown, also by <see cref="Show"/>: the place to write the sum.</param>
    public static CountChooser On(Node stepper, Node? most = null, Action<int>? changed = null) =>
        On(stepper, stepper.GetBelow<Label>()!, stepper.Find("less")!, stepper.Find("more")!, most, changed);

    /// <summary>For panels that name each control.</summary>
    public static CountChooser On(Node field, Label number, Node less, Node more, Node? most = null, Action<int>? changed = null)
    {
        var chooser = Of(field, number, less, more, changed);
        field.OnClick(chooser.OpenPad);
        less.OnClick(chooser.Less);
        more.OnClick(chooser.More);
        if (most) most.OnClick(chooser.Most);
        return chooser;
    }

    /// <summary>For panels with a handler of their own for each control: no click is bound.</summary>
    public static CountChooser Of(Node field, Label number, Node less, Node more, Action<int>? changed = null)
    {
        var chooser = field.Need<CountChooser>();
        (chooser.number, chooser.less, chooser.more, chooser.changed) = (number, less, more, changed);
        return chooser;
    }

    /// <summary>The count is brought within its limits; where not even the least can be had, it is <paramref name="max"/>.</summary>
    public void Show(int value, int max)
    {
        Max = Math.Max(0, max);
        Choose(value);
    }

    public void Less()
    {
        if (Value > Min) Choose((long)Value - Stride);
        else BelowMin?.Invoke();
    }

    public void More()
    {
        if (Value < Max) Choose((long)Value + Stride);
        else AboveMax?.Invoke();
    }

    public void Most()
    {
        if (Value < Max) Choose(Max);
        else AboveMax?.Invoke();
    }

    public void OpenPad()
    {
        padRequest = new Dictionary<string, object?>
        {
            ["default"] = Value,
            // At 1 the pad's own minimum would refuse to rub out a 0.
            ["min"] = Min > 1 ? Math.Min(Min, Max) : 0,
            ["max"] = Max,
            ["outMaxTips"] = PadTip,
            ["pos"] = Node.Position,
        };
        MsgDispatch.SendMsg(LocalMsgType.NUM_KEY_BOARD, padRequest, true);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(LocalMsgType.NUM_KEY_BOARD, request => hasPad = request is not null && request == padRequest);
        this.Listen<int>(LogicLibrary.NumkeyboardLogic.CompleteEnter, Typed);
    }

    private void Typed(int count)
    {
        // Too small a number may be the beginning of a good one.
        if (hasPad && count >= Min) Choose(count);
    }

    private void Choose(long count)
    {
        Value = (int)Math.Clamp(count, Math.Min(Min, Max), Max);
        number.Text = Value.ToString();
        Global.SetGrey(less.Get<Widget>(), Value <= Min);
        Global.SetGrey(more.Get<Widget>(), Value >= Max);
        changed?.Invoke(Value);
    }
}
