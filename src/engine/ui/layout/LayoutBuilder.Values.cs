/*
 * Carries the written values of an element over to its node, one name at a time. Fill calls the
 * first Apply for each pair; what the node or its panel does not take goes on to its widget, and
 * from there to the label or sprite. Move and AddArea need more than one plain assignment, so they
 * have methods of their own. The components must exist before this runs, because values are only
 * handed to what the node already has. Later pairs act on the result of earlier ones.
 */
using System.Numerics;

namespace Lantern.Engine;

public sealed partial class LayoutBuilder
{
    /// <summary>One value of an element. Those that an element was made with are passed over here.</summary>
    private static void Apply(Node node, string name, string value, LayoutElement element, Place place)
    {
        switch (name)
        {
            // Move reads x, y and at together and sets the place afresh instead of adding to it.
            // An element with x 10 and y 20 therefore comes here twice and still ends at (10, 20).
            case "x" or "y": Move(node, element, place); break;
            case "at": Move(node, element, place); break;
            case "z": node.LocalPosition = node.LocalPosition with { Z = LayoutValues.Float(value) }; break;
            case "scale": node.LocalScale = LayoutValues.Vector(value, 1); break;
            case "rot": node.LocalAngles = new Vector3(0, 0, LayoutValues.Float(value)); break;
            case "layer": node.Layer = LayoutValues.Int(value); break;
            case "show": node.SetActive(LayoutValues.Yes(value)); break;
            case "hit": AddArea(node, value); break;
            // Without a panel the guard fails and the name drops to the default case, where the
            // widget takes depth or alpha for itself. If a node had both, the panel would win.
            case "depth" when node.Get<Panel>() is { } panel: panel.Depth = LayoutValues.Int(value); break;
            case "alpha" when node.Get<Panel>() is { } panel: panel.Alpha = LayoutValues.Float(value); break;
            default:
                // A name that nobody takes ends silently. It has to, since every value of the
                // element passes through here, also those such as cols or name that other steps
                // read.
                if (node.Get<Widget>() is { } widget) Apply(widget, name, value, element);
                break;
        }
    }

    private static void Apply(Widget widget, string name, string value, LayoutElement element)
    {
        switch (name)
        {
            case "w": widget.Width = LayoutValues.Int(value); break;
            case "h": widget.Height = LayoutValues.Int(value); break;
            case "depth": widget.Depth = LayoutValues.Int(value); break;
            // Grids and tables have read pivot as their own setting in AddGrid and AddTable, so it
            // must not also shift a widget's pivot here.
            case "pivot" when element.Kind is not ("grid" or "table"): widget.SetPivotInPlace(LayoutValues.Pivot(value)); break;
            // The colour's own A is multiplied by the alpha that the widget has at this moment. An
            // alpha of 0.5 applied earlier and a colour with A 0.5 give 0.25, while an alpha that
            // follows the colour is assigned after it.
            case "colour": widget.Colour = Colour.Parse(value) with { A = widget.Alpha * Colour.Parse(value).A }; break;
            case "alpha": widget.Alpha = LayoutValues.Float(value); break;
            case "grey" when LayoutValues.Yes(value): widget.Effect = WidgetEffect.Grey; break;
            case "stretch":
                widget.Node.Need<ScreenCover>().OnlyWidth = LayoutValues.Choice(value, ("screen", false), ("width", true));
                break;
            case "native" when LayoutValues.Yes(value): widget.MakePixelPerfect(); break;
            case "flip":
                SetFlip(widget, LayoutValues.Choice(value, ("h", Flip.Horizontal), ("v", Flip.Vertical), ("both", Flip.Both)));
                break;
            default:
                if (widget is Label label) Apply(label, name, value);
                else if (widget is Sprite sprite) Apply(sprite, name, value, element);
                break;
        }
    }

    private static void Apply(Label label, string name, string value)
    {
        switch (name)
        {
            case "text": label.Text = value; break;
            case "tip": label.mAwakeTextKey = value; break;
            case "font": label.BitmapFont = Font.Named?.Invoke(value); break;
            case "emoticons": label.Emoticons = SpriteAtlas.Named?.Invoke(value); break;
            case "size": label.FontSize = LayoutValues.Int(value); break;
            case "lines": label.MaxLineCount = LayoutValues.Int(value); break;
            case "gap":
                var gap = LayoutValues.Vector(value);
                label.SpacingX = gap.X;
                // A single number spaces the letters across only: a gap of 2 gives X 2 and Y 0, a
                // gap of "2 5" gives X 2 and Y 5.
                label.SpacingY = value.Contains(' ') ? gap.Y : 0;
                break;
            case "over":
                label.Overflow = LayoutValues.Choice(value, ("shrink", Overflow.ShrinkContent), ("clamp", Overflow.Clamp),
                    ("free", Overflow.ResizeFreely), ("height", Overflow.ResizeHeight));
                break;
            case "align":
                label.Alignment = LayoutValues.Choice(value, ("auto", Alignment.Automatic), ("left", Alignment.Left),
                    ("centre", Alignment.Centre), ("right", Alignment.Right), ("full", Alignment.Justified));
                break;
            case "effect":
                label.EffectStyle = LayoutValues.Choice(value,
                    ("none", TextEdge.None), ("shadow", TextEdge.Shadow), ("outline", TextEdge.Outline));
                break;
            case "effect-colour": label.EffectColour = Colour.Parse(value); break;
            case "ground":
                label.Ground = LayoutValues.Choice(value,
                    ("dark", Ground.Dark), ("paper", Ground.Paper), ("button", Ground.Button), ("world", Ground.World));
                break;
            case "gradient":
                // The first word is the top colour and the last one the bottom colour, so a single
                // word colours both ends alike.
                label.ApplyGradient = true;
                (label.GradientTop, label.GradientBottom) = (Colour.Parse(value.Split(' ')[0]), Colour.Parse(value.Split(' ')[^1]));
                break;
        }
    }

    private static void Apply(Sprite sprite, string name, string value, LayoutElement element)
    {
        switch (name)
        {
            case "src":
                sprite.SpriteName = value;
                // The picture's own size is taken only if neither side is written. One written
                // side is enough to keep it from being overridden here.
                if (element["w"] is null && element["h"] is null) sprite.MakePixelPerfect();
                break;
            // Falls back to the common atlas both when nobody has set the lookup and when it finds
            // nothing of that name.
            case "atlas": sprite.Atlas = SpriteAtlas.Named?.Invoke(value) ?? SpriteAtlas.Common; break;
            case "type":
                sprite.Style = LayoutValues.Choice(value,
                    ("whole", PictureStyle.Whole), ("slice", PictureStyle.Slice), ("tile", PictureStyle.Tile), ("bar", PictureStyle.Bar));
                break;
            case "fill": sprite.FillAmount = LayoutValues.Float(value); break;
            case "from":
                sprite.FillDirection = LayoutValues.Choice(value,
                    ("left", FillDirection.Left), ("right", FillDirection.Right), ("bottom", FillDirection.Bottom),
                    ("top", FillDirection.Top), ("clock", FillDirection.Clock), ("counter", FillDirection.CounterClock));
                break;
        }
    }

    private static void SetFlip(Widget widget, Flip flip)
    {
        if (widget is Sprite sprite) sprite.Flip = flip;
        else if (widget is TexturePicture picture) picture.Flip = flip;
    }

    /// <summary>
    /// Three forms: no adds nothing, yes makes sure of an area and leaves its size alone, and
    /// anything else is read as width and height.
    /// </summary>
    private static void AddArea(Node node, string value)
    {
        if (value == "no") return;
        var area = node.Need<TouchArea>();
        if (value == "yes") return;
        var size = LayoutValues.Vector(value);
        area.Size = new Vector2(size.X, size.Y);
    }

    /// <summary>Counts from the middle of the parent, or from the side that is named. On a real screen the sides may move.</summary>
    private static void Move(Node node, LayoutElement element, Place place)
    {
        var offset = new Vector2(LayoutValues.Float(element["x"] ?? "0"), LayoutValues.Float(element["y"] ?? "0"));
        if (element["at"] is { } side)
        {
            // On the real screen the side is also given to an anchor, with the bare offset and not
            // the computed point, so that the distance to the side holds if the side moves.
            if (place.OnScreen)
            {
                var anchor = node.Need<Anchor>();
                (anchor.Side, anchor.Offset) = (LayoutValues.Pivot(side), offset);
            }
            // For an area whose left edge is at -426, a node at the left with x 10 gets X -416.
            // Without a named side the area plays no part.
            offset += place.Area.PointAt(LayoutValues.Pivot(side));
        }
        // Z is kept, so z may be written before or after x, y and at.
        node.LocalPosition = new Vector3(offset, node.LocalPosition.Z);
    }
}
