/*
 * Rewrites short layout elements such as button, slider or input into plain nodes and sprites with
 * child elements and components. LayoutBook.Expand calls WriteOut after the styles of the element
 * are applied, so sizes from a style count here, and before its children are expanded, so the
 * styles and templates named on new children are still resolved. Arrange comes after the children
 * are expanded, when repeats and templates have become real elements that can be counted. Both
 * change the element in place and keep no state between calls.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Lantern.Engine;

/// <summary>Elements that stand for several: how they look is said by the styles of their parts.</summary>
internal static class Composites
{
    /// <summary>Turns the element into a plain one with the parts that it needs; a plain one stays as it is.</summary>
    public static void WriteOut(LayoutElement element)
    {
        // Any kind of element may carry a sound, so this is done before the kind is looked at and
        // changed.
        if (element.Take("sound") is string sound) Sound(element, sound);
        switch (element.Kind)
        {
            case "button": Button(element, element.Children); break;
            case "tick": Tick(element, element.Children); break;
            case "bar": Bar(element, element.Children); break;
            case "slider": Slider(element, element.Children); break;
            case "sbar": ScrollBar(element, element.Children); break;
            case "input": Input(element, element.Children); break;
            case "tex": Picture(element, element.Children); break;
            case "model": Model(element); break;
            case "effect": Effect(element); break;
            case "item": Item(element); break;
        }
    }

    /// <summary>Gives the children of a column or row their places in the line, beside what they say themselves.</summary>
    public static void Arrange(LayoutElement element)
    {
        // The kind stays "column" or "row" until here, so that styles of that name could be
        // applied; from now on it is a node.
        if (element.Kind != "column" && element.Kind != "row") return;
        var (axis, way) = element.Kind == "column" ? ("y", -1) : ("x", 1);
        element.Kind = "node";
        var gap = Number(element.Take("gap"));
        var place = 0;
        // Motions, value setters and components take up no place in the line, so they leave no
        // hole in it.
        foreach (var child in element.Children.Where(child => child.Kind != "tween" && child.Kind != "set" && child.Kind != "comp"))
        {
            // The place in the line is added to the child's own offset. In a column with a gap of
            // 30 the children get y 0, -30 and -60; if the third says y="5" itself, it gets -55.
            // Without a gap all keep their own offsets.
            child[axis] = (Number(child[axis]) + way * gap * place++).ToString(CultureInfo.InvariantCulture);
        }
    }

    private static void Sound(LayoutElement element, string sound)
    {
        // "yes" stands for the kind "Click", "no" adds nothing, and any other word is passed on as
        // the kind of sound.
        if (sound != "no") element.Children.Add(element.New("comp", "is", "ClickSound", "Kind", sound == "yes" ? "Click" : sound));
    }

    private static void Button(LayoutElement element, List<LayoutElement> children)
    {
        // The text values move to a label of their own, since the button itself becomes a sprite.
        var words = TakeText(element);
        words["name"] = element.Take("label");
        // Leaves 20 units of the width free around the text: a button 120 wide gets a label of
        // 100.
        words["w"] = (Number(element["w"]) - 20).ToString(CultureInfo.InvariantCulture);
        var red = element.Take("red");
        element.Kind = "sprite";
        element.AddDefaults(Pairs("hit", "yes", "as", "Node"));
        // A button without text, tip or label name gets no label at all. The label is put before
        // the children that the layout wrote.
        if (words["text"] != null || words["tip"] != null || words["name"] != null) children.Insert(0, Styled(words, "button.label"));
        // This use of the template "red" is written out when Expand comes to the children.
        if (red != null) children.Add(element.New("use", "t", "red", "name", red));
    }

    /// <summary>A box, the mark that the view shows and hides, and what it is about.</summary>
    private static void Tick(LayoutElement element, List<LayoutElement> children)
    {
        var words = TakeText(element);
        words["name"] = element.Take("label");
        element.Kind = "node";
        element.AddDefaults(Pairs("hit", "yes"));
        children.Insert(0, element.New("sprite", "style", "tick.box"));
        // The mark always has a name, "mark" if the element gives none, so that a view can fill a
        // field with it.
        children.Insert(1, element.New("sprite", "style", "tick.mark", "name", element.Take("mark") ?? "mark"));
        if (words["text"] != null || words["tip"] != null || words["name"] != null) children.Insert(2, Styled(words, "tick.label"));
    }

    /// <summary>The name is that of the part which is filled.</summary>
    private static void Bar(LayoutElement element, List<LayoutElement> children)
    {
        // These sizes go to both parts; the node around them gets no defaults from here.
        var (width, height) = (element["w"] ?? "200", element["h"] ?? "14");
        var filled = element.New("sprite", "style", "bar.fill", "w", width, "h", height);
        // What names or paints the bar is moved to the filled part, so a field of the view gets
        // that sprite and not the node around it.
        foreach (var key in new[] { "name", "list", "also", "src", "fill", "from" })
        {
            if (element.Take(key) is string value) filled[key] = value;
        }
        var ground = element.New("sprite", "style", "bar.back", "w", width, "h", height);
        if (element.Take("back") is string back) ground["src"] = back;
        element.Kind = "node";
        // The ground goes in first and the filled part second, both before any children from the
        // layout.
        children.Insert(0, ground);
        children.Insert(1, filled);
    }

    private static void Slider(LayoutElement element, List<LayoutElement> children)
    {
        const int KnobSize = 28;
        // The size of the track is read before the element grows, since the back and the fill keep
        // it. int.Parse throws on anything but whole numbers, unlike Number, which would give 0.
        var (width, height) = (element["w"] ?? "200", element["h"] ?? "10");
        // A slider lies unless dir is "v"; a scroll bar stands unless dir is "h".
        var vertical = element.Take("dir") == "v" ? "true" : "false";
        element.Kind = "node";
        element["hit"] = "yes";
        // The knob is thicker than its track and hangs over the ends.
        (element["w"], element["h"]) = (WithKnob(width), WithKnob(height));
        // With the defaults the track is 200 by 10, while the element is 228 by 38.
        children.Insert(0, element.New("sprite", "style", "slider.back", "w", width, "h", height));
        children.Insert(1, element.New("sprite", "style", "slider.fill", "part", "fill", "w", width, "h", height));
        children.Insert(2, element.New("sprite", "style", "slider.knob", "part", "knob"));
        var steps = element.Take("steps") ?? "0";
        children.Add(element.New("comp", "is", "Slider", "Fill", "@fill", "Thumb", "@knob", "Vertical", vertical, "NumberOfSteps", steps));

        static string WithKnob(string length) => (int.Parse(length) + KnobSize).ToString();
    }

    private static void ScrollBar(LayoutElement element, List<LayoutElement> children)
    {
        var vertical = element.Take("dir") != "h";
        // The defaults follow the direction: 8 by 200 when standing, 200 by 8 when lying. They are
        // written back to the element, so it has the same size as its two sprites.
        var (width, height) = (element["w"] ?? (vertical ? "8" : "200"), element["h"] ?? (vertical ? "200" : "8"));
        element.Kind = "node";
        element["hit"] = "yes";
        element["w"] = width;
        element["h"] = height;
        children.Insert(0, element.New("sprite", "style", "sbar.back", "part", "back", "w", width, "h", height));
        // The knob starts as large as the back.
        children.Insert(1, element.New("sprite", "style", "sbar.knob", "part", "knob", "w", width, "h", height));
        children.Add(element.New(
            "comp", "is", "ScrollBar", "Foreground", "@knob", "Background", "@back", "Vertical", vertical ? "true" : "false"));
    }

    private static void Input(LayoutElement element, List<LayoutElement> children)
    {
        var words = TakeText(element);
        var label = element.Take("label");
        words[label == null ? "part" : "name"] = label ?? "text";
        // Keeps 24 units of the width free around the text, so 200 leaves 176. The height loses 20
        // only for several lines; a single line keeps the height of the element.
        words["w"] = (Number(element["w"]) - 24).ToString(CultureInfo.InvariantCulture);
        var several = element.Take("several") == "yes";
        words["h"] = several ? (Number(element["h"]) - 20).ToString(CultureInfo.InvariantCulture) : element["h"];
        element.Kind = "sprite";
        element.AddDefaults(Pairs("hit", "yes"));
        children.Insert(0, Styled(words, several ? "input.lines" : "input.label"));
        var field = element.New("comp", "is", "InputField", "Label", "@" + (label ?? "text"));
        // These stay null where the layout does not ask for them.
        field["DefaultText"] = element.Take("default");
        field["CharacterLimit"] = element.Take("limit");
        field["SelectAllTextOnFocus"] = element.Take("all") == "yes" ? "true" : null;
        field["Hidden"] = element.Take("hidden") == "yes" ? "true" : null;
        field["SeveralLines"] = several ? "true" : null;
        children.Add(field);
    }

    /// <summary>Painted grounds lie in files of their own and are loaded when the panel is there.</summary>
    private static void Picture(LayoutElement element, List<LayoutElement> children)
    {
        // The kind stays "tex", as only the source moves to the component that loads it.
        if (element.Take("src") is string file) children.Add(element.New("comp", "is", "CommonTexture", "name", file, "textures", "@"));
    }

    /// <summary>The room of a model, and its place in the drawing order; it is not seen itself.</summary>
    private static void Model(LayoutElement element)
    {
        // Any other word stays, and is told as unknown.
        var fit = element["fit"] is "portrait" or "no" ? element.Take("fit") : null;
        element.Kind = "sprite";
        element.AddDefaults(Pairs("as", "Sprite", "src", "di", "w", "480", "h", "440"));
        // A portrait takes no hits and gets no pivot from here; any other model takes hits and has
        // its pivot at the bottom. Values that the layout gives itself win over both.
        element.AddDefaults(fit == "portrait" ? Pairs("hit", "no") : Pairs("hit", "yes", "pivot", "b"));
        // With fit="no" there is no ModelPlace. Past that check, a fit that is not null can only
        // be "portrait".
        if (fit != "no") element.Children.Insert(0, element.New("comp", "is", "ModelPlace", "Portrait", fit == null ? "false" : "true"));
    }

    private static void Effect(LayoutElement element)
    {
        // Values of its own win over these defaults, so an effect can still be given a size or
        // take hits.
        element.Kind = "sprite";
        element.AddDefaults(Pairs("as", "Node", "src", "di", "w", "2", "h", "2", "hit", "no"));
    }

    /// <summary>Where an item cell is put at run time.</summary>
    private static void Item(LayoutElement element)
    {
        element.Kind = "node";
        element.AddDefaults(Pairs("w", "68", "h", "68"));
    }

    private static LayoutElement TakeText(LayoutElement element)
    {
        var words = element.New("label");
        // Keys that the element lacks come over as null, which is what the callers test for.
        foreach (var key in Vocabulary.Text.Concat(new[] { "colour" })) words[key] = element.Take(key);
        return words;
    }

    private static LayoutElement Styled(LayoutElement element, string style)
    {
        // The style is only named here. It is applied when Expand reaches the label, and there
        // fills just what the label does not say itself.
        element["style"] = style;
        return element;
    }

    private static IEnumerable<KeyValuePair<string, string>> Pairs(params string[] values)
    {
        // Names and values take turns, so their count has to be even; an odd one would read past
        // the end.
        for (var i = 0; i < values.Length; i += 2) yield return new KeyValuePair<string, string>(values[i], values[i + 1]);
    }

    /// <summary>
    /// Missing or unreadable text counts as 0, so a child without an offset starts from its place
    /// in the line.
    /// </summary>
    private static float Number(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
