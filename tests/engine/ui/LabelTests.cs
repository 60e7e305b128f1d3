using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>Every letter of the font that tests have is half a square wide, Chinese ones a whole one.</summary>
public sealed class LabelTests : Stage
{
    [Theory]
    [InlineData("[FF0000]red[-] and [Lv.3] [-]", "red and [Lv.3] ")]
    [InlineData("[url=a b]go[/url][u]![/u]", "go!")]
    [InlineData("[name] [FFFF] [12345678]x", "[name] [FFFF] x")]
    [InlineData(@"a\nb", "a\nb")]
    [InlineData("#12$ [", "#12$ [")]
    public void Only_known_brackets_are_mark_up(string text, string shown) => Assert.Equal(shown, MarkUp.Strip(text));

    [Fact]
    public void Sizes_are_right_at_once()
    {
        var label = Label("abcd", Overflow.ResizeFreely, 10, 10);
        Assert.Equal((40, 24), (label.Width, label.Height));
        label.Text = "[FF0000]ab[-]\n天";
        Assert.Equal((20, 48), (label.Width, label.Height));

        // Twelve letters to the line: words stay whole, and the height follows.
        var body = Label("one two three four", Overflow.ResizeHeight, 120, 0);
        Assert.Equal((120, 48), (body.Width, body.Height));
        body.Text = "天地玄黄，宇宙洪荒。";
        Assert.Equal(48, body.Height);
    }

    [Fact]
    public void A_stop_never_begins_a_line()
    {
        var label = Label("天地玄黄宇宙。洪荒", Overflow.ResizeHeight, 120, 0);
        // Six signs fit; the stop takes the sixth along to its own line.
        Assert.True(label.BoxOf(5).Top < label.BoxOf(4).Bottom + 1);
        Assert.Equal(label.BoxOf(5).Bottom, label.BoxOf(6).Bottom);
    }

    [Theory]
    [InlineData("abcdefghij /go", 11)]
    [InlineData("abcdefghij -50", 11)]
    public void A_mark_at_the_head_of_a_word_stays_with_it(string text, int mark)
    {
        var label = Label(text, Overflow.ResizeHeight, 120, 0);
        Assert.Equal(label.BoxOf(mark + 1).Top, label.BoxOf(mark).Top);
        Assert.NotEqual(label.BoxOf(0).Top, label.BoxOf(mark).Top);
    }

    [Fact]
    public void A_justified_line_fills_its_width_and_the_last_one_does_not()
    {
        var label = Label("one two three", Overflow.ResizeHeight, 120, 0);
        label.Alignment = Alignment.Justified;
        Assert.Equal((120, 50), (label.BoxOf(6).Right - label.BoxOf(0).Left, label.BoxOf(12).Right - label.BoxOf(8).Left));
    }

    [Fact]
    public void Shrinking_finds_the_largest_size_that_fits()
    {
        var label = Label("abcdefghij", Overflow.ShrinkContent, 50, 20);
        Assert.Equal(10, label.PrintedFontSize);
        label.Text = "abc";
        Assert.Equal(20, label.PrintedFontSize);
    }

    [Fact]
    public void Cutting_keeps_whole_lines()
    {
        var label = Label("a\nb\nc", Overflow.Clamp, 100, 48);
        Assert.True(label.IsCut);
        Assert.Equal(47.2f, label.PrintedSize.Y, 1);
    }

    [Fact]
    public void A_link_is_found_where_it_is_shown()
    {
        var label = Label("see [url=map_7]there[/url]", Overflow.ResizeFreely, 0, 0);
        label.SetPivotInPlace(Pivot.TopLeft);

        Assert.Null(label.GetUrlAtPosition(new Vector2(20, -10)));
        Assert.Equal("map_7", label.GetUrlAtPosition(new Vector2(60, -10)));
        Assert.Null(label.GetUrlAtPosition(new Vector2(60, 10)));
    }

    [Theory]
    [InlineData("583E2C", Ground.Dark)]
    [InlineData("381414", Ground.Dark)]
    [InlineData("078707", Ground.Dark)]
    [InlineData("000000", Ground.Dark)]
    [InlineData("FFFEEF", Ground.Paper)]
    [InlineData("8FDC9A", Ground.Paper)]
    [InlineData("FF0000", Ground.Button)]
    public void Colours_are_shifted_until_they_read_and_keep_their_hue(string text, Ground ground)
    {
        var colour = Colour.Parse(text);
        var shown = Readable.On(ground, colour);

        var behind = ground switch { Ground.Dark => "122630", Ground.Paper => "F3EAD2", _ => "A33F30" };
        Assert.True(Readable.Between(shown, Colour.Parse(behind)) >= Readable.Contrast);
        Assert.Equal(Order(colour), Order(shown));
        Assert.Equal(shown, Readable.On(ground, shown));

        static (bool, bool) Order(Colour colour) => (colour.R > colour.G, colour.G > colour.B);
    }

    [Fact]
    public void The_purest_green_is_toned_down_on_lacquer_alone()
    {
        var green = Colour.Parse("0EFF43");
        Assert.Equal(Colour.Parse("8FDC9A"), Readable.On(Ground.Dark, green));
        Assert.Equal(green, Readable.On(Ground.World, green));
    }

    private Label Label(string text, Overflow overflow, int width, int height)
    {
        var label = Add<Label>("label", 0, 0, width, height);
        (label.FontSize, label.Overflow, label.Text) = (20, overflow, text);
        return label;
    }
}
