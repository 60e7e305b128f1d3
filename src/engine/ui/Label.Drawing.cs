using System.Numerics;

namespace Lantern.Engine;

public sealed partial class Label
{
    /// <summary>Pixels to the unit that the letters are made for.</summary>
    private float detail = 1;

    /// <summary>While it grows or shrinks, few sizes stand in for all; at rest it gets letters of its very size.</summary>
    internal override float ChooseDetail(float scale, bool scaling)
    {
        scale = MathF.Max(scale, 0.1f);
        if (scaling) scale = scale is > 0.85f and < 1.2f ? 1 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(scale) * 2) / 2);
        return detail = scale * Ui.PixelsPerUnit;
    }

    internal override void Draw(WidgetMesh mesh)
    {
        LayOut();
        if (effectStyle != TextEdge.None)
        {
            var edge = (effectColour with { A = effectColour.A * Alpha }).ToBytes();
            var (look, drop) = effectStyle == TextEdge.Outline ? (LetterEdge.Outline, 0) : (LetterEdge.Shadow, -1);
            DrawLetters(mesh, look, drop, edge);
        }
        DrawLetters(mesh, effectStyle == TextEdge.Outline ? LetterEdge.Full : LetterEdge.None, 0, null);
    }

    private void DrawLetters(WidgetMesh mesh, LetterEdge edge, float drop, uint? only)
    {
        // Over the world, a dark outline is all the ground that a letter has.
        var behind = ground == Ground.World && effectStyle == TextEdge.Outline && Readable.IsDark(effectColour) ? Ground.Dark : ground;
        var own = Readable.On(behind, Colour);
        var corner = Corner;
        var baseLine = corner.Y + drop - UsedFont.Ascent * printedFontSize;
        foreach (var line in layout.Lines)
        {
            var start = corner.X + StartOf(line);
            for (var i = line.First; i < Math.Min(line.End, visibleCharacters); i++)
            {
                var letter = markUp.Letters[i];
                var pen = new Vector2(start + layout.PlaceOf(i), baseLine);
                var colour = letter.Colour is { } marked ? Readable.On(behind, marked) with { A = marked.A * Alpha } : own;
                var (top, bottom) = only is { } one ? (one, one) : ColoursOf(letter, colour);
                if (letter.Underlined) DrawLine(mesh, pen, layout.AdvanceOf(i), bottom);
                if (letter.Picture is { } picture) DrawPicture(mesh, picture, pen, i, only is null);
                else DrawLetter(mesh, letter.Letter, edge, pen, top, bottom);
            }
            baseLine -= UsedFont.LineHeight * printedFontSize + spacing.Y;
        }
    }

    private (uint Top, uint Bottom) ColoursOf(TextLetter letter, Colour colour)
    {
        if (!applyGradient || letter.Colour is not null) return (colour.ToBytes(), colour.ToBytes());
        return ((colour * gradientTop).ToBytes(), (colour * gradientBottom).ToBytes());
    }

    private void DrawLetter(WidgetMesh mesh, int letter, LetterEdge edge, Vector2 pen, uint top, uint bottom)
    {
        var at = pen * detail;
        var left = MathF.Floor(at.X);
        if (!UsedFont.TryDraw(letter, printedFontSize * detail, at.X - left, edge, out var picture)) return;
        var upper = MathF.Round(at.Y) - picture.Offset.Y;
        var area = new Rectangle(left + picture.Offset.X, upper - picture.Size.Y, picture.Size.X, picture.Size.Y);
        mesh.Add(picture.Page, area.Scale(1 / detail), picture.Uv, top, bottom);
    }

    private void DrawLine(WidgetMesh mesh, Vector2 pen, float width, uint colour)
    {
        if (!UsedFont.TryDraw(Font.Solid, 0, 0, LetterEdge.None, out var solid)) return;
        var thick = MathF.Max(1, MathF.Round(printedFontSize * detail / 18)) / detail;
        var top = MathF.Round((pen.Y - printedFontSize * 0.14f) * detail) / detail;
        mesh.Add(solid.Page, new Rectangle(pen.X, top - thick, width, thick), solid.Uv, colour);
    }

    private void DrawPicture(WidgetMesh mesh, Picture picture, Vector2 pen, int letter, bool itself)
    {
        if (!itself) return;
        var height = UsedFont.LineHeight * printedFontSize;
        var width = layout.AdvanceOf(letter) - spacing.X;
        var bottom = pen.Y + UsedFont.Ascent * printedFontSize - height;
        var room = new Rectangle(pen.X, bottom, width, height);
        SpriteDrawing.Draw(mesh, picture, room, PictureStyle.Whole, Flip.None, Colour.White with { A = Alpha });
    }
}
