/*
 * Builds small widgets in code, each on a new node under the given parent. Text and Picture go
 * through Place, which sets position, size and depth; Button and Input combine a picture with a
 * text. Pictures lie at depth 1 and texts at depth 2, so a caption shows above its ground.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Plain buttons, texts and fields for the developers' own panels, which have no layout file.</summary>
internal static class TestWidgets
{
    private const string Ground = "img_tanchuangdi_3_1";
    private const string ButtonGround = "btn_anniu2";

    /// <param name="area">In the parent's space.</param>
    public static Label Text(Node parent, Rectangle area, string text)
    {
        var label = Place<Label>(parent, area, depth: 2);
        label.Overflow = Overflow.ShrinkContent;
        label.Alignment = Alignment.Centre;
        label.Text = text;
        return label;
    }

    public static Node Button(Node parent, Rectangle area, string caption, Action action)
    {
        var button = Picture(parent, area, ButtonGround).Node;
        button.Name = caption;
        // The text is a child of the button, so its centre is zero in the button's own space.
        // Taking off 16 and 8 leaves a margin of 8 at each side and 4 above and below.
        Text(button, Rectangle.Around(Vector2.Zero, area.Size - new Vector2(16, 8)), caption);
        button.OnClick(action);
        return button;
    }

    /// <summary>What it is for on the left, the field on the right.</summary>
    public static InputField Input(Node parent, Rectangle area, string caption)
    {
        // Each half is centred a quarter of the width away from the middle. In an area 230 wide
        // both halves are 115 wide, with centres 57.5 to the left and right; the caption takes 107
        // of its half, which leaves a gap before the field.
        var half = new Vector2(area.Width / 2, area.Height);
        var shift = new Vector2(area.Width / 4, 0);
        Text(parent, Rectangle.Around(area.Centre - shift, half - new Vector2(8, 0)), caption).FontSize = 15;
        var ground = Picture(parent, Rectangle.Around(area.Centre + shift, half), Ground).Node;
        ground.Need<TouchArea>();
        var input = ground.Add<InputField>();
        // The field writes into a label of its own, which starts empty and is inset in the ground
        // like a button's caption.
        input.Label = Text(ground, Rectangle.Around(Vector2.Zero, half - new Vector2(16, 8)), "");
        return input;
    }

    private static Sprite Picture(Node parent, Rectangle area, string name)
    {
        var sprite = Place<Sprite>(parent, area, depth: 1);
        // Takes the first loaded atlas that has the picture. If none has it the atlas is null and
        // only the name is set, so the atlas must be loaded before the widget is made.
        sprite.Atlas = Global.AtlasDic.Values.FirstOrDefault(atlas => atlas.Has(name));
        sprite.SpriteName = name;
        return sprite;
    }

    private static T Place<T>(Node parent, Rectangle area, int depth) where T : Widget, new()
    {
        var node = new Node(typeof(T).Name, parent) { LocalPosition = new Vector3(area.Centre, 0), Layer = Ui.Layer };
        var widget = node.Add<T>();
        // Widgets have whole sizes: the cast cuts off the fraction, so 57.5 becomes 57, while the
        // position keeps it.
        widget.Width = (int)area.Width;
        widget.Height = (int)area.Height;
        widget.Depth = depth;
        return widget;
    }
}
