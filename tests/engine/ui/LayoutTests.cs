using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class LayoutTests : Stage
{
    private const string Styles = """
        <styles>
          <colour id="ink" v="381414"/>
          <style id="label" size="17"/>
          <style id="small" size="14" colour="ink"/>
          <style id="note" base="small" over="height" w="200"/>
          <style id="button.label" over="shrink"/>
          <style id="bar.back" src="back"/>
          <style id="bar.fill" src="fill"/>
          <style id="slider.back" src="back"/>
          <style id="slider.fill" src="fill"/>
          <style id="slider.knob" src="knob"/>
          <style id="button" w="150" h="44" src="button" size="18"/>
        </styles>
        """;

    private const string Common = """
        <common>
          <template id="red"><sprite src="red" at="tr" show="no"/></template>
          <template id="card"><sprite src="card" w="200" h="100"><slot/><use t="red" name="cardRed"/></sprite></template>
          <template id="gauge"><bar name="fill"><label name="text" text="{text}"/></bar></template>
          <template id="goal"><node><use t="gauge" name="progress"/><button name="claim" text="Claim"/></node></template>
          <template id="block"><node view="TestView"><label name="title_lbl"/></node></template>
        </common>
        """;

    private readonly LayoutBook book = new();

    public LayoutTests()
    {
        book.Add(LayoutElement.Read("styles", Styles));
        book.Add(LayoutElement.Read("common", Common));
    }

    [Fact]
    public void A_layout_fills_the_view_and_every_copy_has_its_own()
    {
        var template = Build("""
            <panel name="test" view="TestView">
              <set minimum="8" names="a, b"/>
              <label name="title_lbl" style="note" text="Hello" also="second"/>
              <repeat count="3"><node name="row{i}"><label list="values" text="{i}"/></node></repeat>
              <button name="buy_go" text="Buy" label="buy_lbl" red="buyRed" x="10" click="Buy:3"/>
              <use t="card" name="card_go" x="100"><label name="inside_lbl" at="bl" x="5" y="5"/></use>
              <slider name="slider" y="200" w="100" change="Slide"/>
            </panel>
            """);

        var view = template.Copy(Ui.Root).Get<TestView>()!;
        var other = template.Copy(Ui.Root).Get<TestView>()!;
        other.title_lbl!.Text = "other";

        Assert.Equal(("Hello", 14, Overflow.ResizeHeight), (view.title_lbl!.Text, view.title_lbl.FontSize, view.title_lbl.Overflow));
        Assert.Same(view.title_lbl, view.second!.Get<Label>());
        Assert.Equal(["0", "1", "2"], view.values.Select(label => label.Text));
        Assert.NotSame(view.values[0], other.values[0]);
        Assert.Equal((8, "b"), (view.minimum, view.names[1]));
        Assert.Equal((18, 150), (view.buy_lbl!.FontSize, view.buy_go!.Get<Sprite>()!.Width));
        Assert.Equal(new Vector3(75, 22, 0), view.buyRed!.LocalPosition);
        Assert.False(view.buyRed.ActiveSelf);
        Assert.Equal(new Vector3(-95, -45, 0), view.inside_lbl!.Node.LocalPosition);
        Assert.Equal("cardRed", view.card_go!.Children[^1].Name);

        other.Node.SetActive(false);
        Click(10, 0);
        view.slider!.Value = 0.5f;
        Assert.Equal(["buy 3 buy_go", "slide"], view.Heard);
    }

    [Fact]
    public void A_use_hands_names_and_values_to_the_parts_of_its_template()
    {
        var view = Build("""
            <panel name="test" view="TestView">
              <use t="goal" progress.text.name="title_lbl" progress.text="1 / 3" claim.name="buy_go" claim.label="buy_lbl" claim.click="Buy:1"/>
              <repeat count="2"><use t="gauge" y="200" text="{i}" text.list="values" text.style="small"/></repeat>
              <use t="gauge" name="second" y="200"/>
            </panel>
            """).Copy(Ui.Root).Get<TestView>()!;

        Assert.Equal(("text", "1 / 3", "Claim"), (view.title_lbl!.Node.Name, view.title_lbl.Text, view.buy_lbl!.Text));
        Assert.Equal([("0", 14), ("1", 14)], view.values.Select(label => (label.Text, label.FontSize)));
        Assert.Equal("fill", view.second!.Get<Sprite>()!.SpriteName);
        Click(0, 0);
        Assert.Equal(["buy 1 claim"], view.Heard);
    }

    [Fact]
    public void A_template_that_is_the_panels_own_fills_the_fields_of_its_view()
    {
        var view = Build("""<panel name="test" view="TestView"><use t="block" own="yes" y="10"/></panel>""").Copy(Ui.Root).Get<TestView>()!;

        Assert.NotNull(view.title_lbl);
        Assert.Null(view.title_lbl.Node.Parent!.Get<TestView>());
    }

    [Fact]
    public void What_is_defined_twice_is_told_with_both_places()
    {
        book.Add(LayoutElement.Read("more", "<common><style id='card'/>\n<template id='card'><label/></template></common>"));

        Assert.Equal("more(2): The template 'card' is there already, in common(3).", Assert.Single(book.Problems).ToString());
    }

    [Theory]
    [InlineData("<panel><use t='goal' clam.name='a'/></panel>", "test(1): The template 'goal' has no part 'clam', only: progress claim.")]
    [InlineData("<panel><use t='block' title_lbl.name='a'/></panel>", "common(6): 'a' names a part of TestView; ask that view for it.")]
    [InlineData("<panel>\n<labl/></panel>", "test(2): There is no element <labl>; 'label' is near it.")]
    [InlineData("<panel><label style='nota'/></panel>", "test(1): There is no style 'nota'; 'note' is near it.")]
    [InlineData("<panel><use t='cart'/></panel>", "test(1): There is no template 'cart'; 'card' is near it.")]
    [InlineData("<panel><label colour='blu'/></panel>", "test(1): There is no colour 'blu'; 'ink' is near it.")]
    [InlineData("<panel><sprite x='1,5'/></panel>", "test(1): '1,5' is no number.")]
    [InlineData("<panel><sprite pivot='top'/></panel>", "test(1): 'top' is no side; write one of tl t tr l c r bl b br.")]
    [InlineData("<panel view='TestView'><sprite name='title_lbl'/></panel>", "test(1): TestView.title_lbl wants a Label, which is not there.")]
    public void A_mistake_is_one_line_and_the_rest_goes_on(string layout, string problem)
    {
        var written = book.Expand(LayoutElement.Read("test", layout));
        var builder = new LayoutBuilder();
        var node = builder.Build(written);

        Assert.Equal(problem, Assert.Single(book.Problems.Concat(builder.Problems)).ToString());
        Assert.Equal("panel", node.Name);
    }

    [Fact]
    public void A_broken_file_and_an_endless_template_are_told()
    {
        var broken = Assert.Throws<LayoutException>(() => LayoutElement.Read("test", "<panel>\n<label></panel>"));
        Assert.Equal(2, broken.Problem.Line);

        book.Add(LayoutElement.Read("more", "<common><template id='a'><node><use t='a'/></node></template></common>"));
        book.Expand(LayoutElement.Read("test", "<panel><use t='a'/></panel>"));
        Assert.Contains("uses itself", Assert.Single(book.Problems).ToString());
    }

    private Node Build(string layout)
    {
        var written = book.Expand(LayoutElement.Read("test", layout));
        // Packages hold what was written out, so it must survive as text.
        var node = LayoutReader.Build(LayoutElement.Read("test", written.ToXml().ToString()));
        Assert.Empty(book.Problems);
        return node;
    }

    // Public, so that nobody expects its fields to be filled from here.
    public sealed class TestView : Component
    {
        public Label? title_lbl;
        public Node? second;
        public List<Label> values = [];
        public int minimum;
        public string[] names = [];
        public Node? buy_go;
        public Label? buy_lbl;
        public Node? buyRed;
        public Node? card_go;
        public Label? inside_lbl;
        public Slider? slider;

        public List<string> Heard { get; } = [];

        private void Buy(string what) => Heard.Add($"buy {what} {buy_go!.Name}");

        private void Slide() => Heard.Add("slide");
    }
}
