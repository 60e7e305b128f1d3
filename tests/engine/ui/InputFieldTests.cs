using Lantern.Engine;

namespace Lantern.Tests;

public sealed class InputFieldTests : Stage
{
    private readonly InputField field;
    private readonly List<string> values = [];

    public InputFieldTests()
    {
        var label = Add<Label>("label", 0, 0, 200, 30);
        label.Overflow = Overflow.Clamp;
        field = label.Node.Add<InputField>();
        field.Label = label;
        label.Node.Add<TouchArea>();
        field.DefaultText = "Your name";
        field.Changed = () => values.Add(field.Value);
    }

    [Fact]
    public void Typing_goes_to_the_field_that_was_touched()
    {
        Type("lost");
        Assert.Equal("Your name", field.Label!.Text);
        Click(0, 0);
        Type("[青]");
        Press(Key.Backspace);
        Click(500, 300);
        Type("lost");

        Assert.Equal("[青", field.Value);
        Assert.Equal(["[青]", "[青"], values);
        Assert.False(field.IsSelected);
    }

    [Fact]
    public void A_field_out_of_sight_does_not_take_the_keyboard()
    {
        field.Node.SetActive(false);
        field.IsSelected = true;
        Assert.Null(InputField.Focused);
    }

    [Fact]
    public void A_camera_that_draws_the_text_draws_its_caret()
    {
        field.Label!.Node.Layer = Ui.Layer;
        Click(0, 0);
        Assert.Equal(Ui.Layer, Assert.Single(field.Label.Node.Children).Layer);
    }

    [Fact]
    public void What_was_typed_in_the_frame_of_Enter_is_submitted_too()
    {
        var submitted = "";
        field.Submitted = () => submitted = field.Value;
        Click(0, 0);
        Hands.Typed = "ab";
        Press(Key.Enter);
        Assert.Equal("ab", submitted);
    }

    [Fact]
    public void A_key_that_moves_the_caret_in_the_frame_of_a_refused_letter_takes_nothing_away()
    {
        (field.CharacterLimit, field.Value) = (7, "lantern");
        field.IsSelected = true;
        for (var i = 0; i < 3; i++) Press(Key.Left);
        Hands.Typed = "x";
        Press(Key.Home);
        Assert.Equal("lantern", field.Value);
    }

    [Fact]
    public void The_selection_is_replaced_copied_and_limited()
    {
        var full = false;
        (field.CharacterLimit, field.Full) = (6, () => full = true);
        field.SelectAllTextOnFocus = true;
        field.Value = "old text";
        Assert.Equal("old te", field.Value);
        Click(0, 0);

        Hands.Press(Key.LeftControl);
        Press((Key)'c');
        Hands.Release(Key.LeftControl);
        Type("n");
        Assert.False(full);
        Hands.Press(Key.LeftControl);
        Press((Key)'v');

        Assert.Equal("old te", Hands.Clipboard);
        Assert.Equal(("nold t", true), (field.Value, full));
    }

    [Theory]
    [InlineData("its limit")]
    [InlineData("whoever is told")]
    [InlineData("whoever takes no x")]
    public void A_letter_in_the_middle_that_is_refused_takes_none_from_the_end(string by)
    {
        field.Value = "lantern";
        if (by == "its limit") field.CharacterLimit = 7;
        else field.Changed = () => field.Value = by == "whoever is told" ? field.Value[..Math.Min(7, field.Value.Length)] : field.Value.Split('x')[0];
        Click(0, 0);
        Press(Key.Home);
        Press(Key.Right);
        Type("x");
        Press(Key.Delete);
        Type("e");

        Assert.Equal("lentern", field.Value);
    }

    [Theory]
    [InlineData(Key.Up, "one\none\non|e", "one\non|e\none")]
    [InlineData(Key.Up, "o|ne\ntwo", "o|ne\ntwo")]
    [InlineData(Key.Down, "one|\n\nthree", "one\n|\nthree")]
    [InlineData(Key.Down, "one\ntw|o", "one\ntw|o")]
    [InlineData(Key.Home, "one\ntw|o", "one\n|two")]
    [InlineData(Key.End, "o|ne\ntwo", "one|\ntwo")]
    [InlineData(Key.End, "a |line that is too long to stand in one", "a line that is too| long to stand in one")]
    public void The_caret_moves_by_lines_where_there_are_several(Key key, string before, string after)
    {
        field.SeveralLines = true;
        field.Label!.Height = 120;
        field.Value = before.Replace("|", "");
        field.IsSelected = true;
        for (var i = 0; i < 2; i++) Press(Key.Up);
        Press(Key.Home);
        for (var i = 0; i < before.IndexOf('|'); i++) Press(Key.Right);
        Press(key);
        Type("|");
        Assert.Equal(after, field.Value);
    }

    [Fact]
    public void Nothing_hidden_leaves_by_the_clipboard()
    {
        field.Hidden = true;
        field.Value = "secret";
        Click(0, 0);
        Hands.Press(Key.LeftControl);
        Press((Key)'a');
        Press((Key)'c');

        Assert.Equal("", Hands.Clipboard);
        Assert.Equal("••••••", field.Label!.Text);
    }
}
