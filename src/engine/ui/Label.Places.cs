using System.Numerics;

namespace Lantern.Engine;

public sealed partial class Label
{
    /// <summary>Letters that can be told apart: mark-up is none, an emoticon is one.</summary>
    public int LetterCount
    {
        get
        {
            LayOut();
            return markUp.Letters.Count;
        }
    }

    /// <summary>The target of the link under a point of the node's space, none beside links.</summary>
    public string? GetUrlAtPosition(Vector2 local)
    {
        LayOut();
        for (var i = 0; i < markUp.Letters.Count; i++)
        {
            if (markUp.Letters[i].Link is >= 0 and var link && BoxOf(i).Contains(local)) return markUp.Links[link];
        }
        return null;
    }

    /// <summary>The same for a place in the world, such as the last touch.</summary>
    public string? GetUrlAtPosition(Vector3 world)
    {
        var local = Node.ToLocal(world);
        return GetUrlAtPosition(new Vector2(local.X, local.Y));
    }

    /// <summary>The room of a letter in the node's space, from line to line. The one after the last is where the text goes on.</summary>
    public Rectangle BoxOf(int letter)
    {
        LayOut();
        var height = UsedFont.LineHeight * printedFontSize;
        var number = layout.Lines.FindIndex(line => letter < line.End);
        if (number < 0) number = layout.Lines.Count - 1;
        var line = layout.Lines[number];
        var (left, width) = letter < line.End ? (layout.PlaceOf(letter), layout.AdvanceOf(letter)) : (EndOf(line), 1);
        var corner = Corner + new Vector2(StartOf(line) + left, -number * (height + spacing.Y));
        return new Rectangle(corner.X, corner.Y - height, width, height);
    }

    private float EndOf(in TextLine line) =>
        line.End > line.First ? layout.PlaceOf(line.End - 1) + layout.AdvanceOf(line.End - 1) : 0;

    /// <summary>The letter that a finger means, for a caret.</summary>
    public int LetterAt(Vector2 local)
    {
        LayOut();
        var height = UsedFont.LineHeight * printedFontSize + spacing.Y;
        var number = Math.Clamp((int)((Corner.Y - local.Y) / height), 0, layout.Lines.Count - 1);
        var line = layout.Lines[number];
        for (var i = line.First; i < line.End; i++)
        {
            if (local.X < BoxOf(i).Centre.X) return i;
        }
        return line.End > line.First && markUp.Letters[line.End - 1].Letter == '\n' ? line.End - 1 : line.End;
    }

    /// <summary>The room that a letter would take in its line.</summary>
    internal float AdvanceOf(int letter) => UsedFont.Advance(letter) * fontSize + spacing.X;

    /// <summary>The upper left corner of the text. Its height follows the pivot, like everything that grows.</summary>
    private Vector2 Corner
    {
        get
        {
            var area = Area;
            var free = area.Height - layout.Size.Y;
            return new Vector2(area.Left, area.Top - free * (1 - Pivot.Share().Y));
        }
    }

    private float StartOf(TextLine line)
    {
        var share = alignment switch
        {
            Alignment.Left or Alignment.Justified => 0,
            Alignment.Centre => 0.5f,
            Alignment.Right => 1,
            _ => Pivot.Share().X,
        };
        return (base.Width - line.Width) * share;
    }
}
