using System.Numerics;

namespace Lantern.Engine;

public sealed partial class Label
{
    private const int SmallestSize = 8;

    private readonly MarkUp markUp = new();
    private readonly TextLayout layout = new();
    private bool laidOut;
    private bool read;

    public override int Width
    {
        get
        {
            if (overflow == Overflow.ResizeFreely) LayOut();
            return base.Width;
        }
        set
        {
            if (base.Width == value) return;
            base.Width = value;
            laidOut = false;
        }
    }

    public override int Height
    {
        get
        {
            if (overflow is Overflow.ResizeFreely or Overflow.ResizeHeight) LayOut();
            return base.Height;
        }
        set
        {
            if (base.Height == value) return;
            base.Height = value;
            laidOut = false;
        }
    }

    /// <summary>The text as laid out, in units.</summary>
    public Vector2 PrintedSize
    {
        get
        {
            LayOut();
            return layout.Size;
        }
    }

    /// <summary>The size it is written in: smaller than asked for when it was shrunk.</summary>
    public int PrintedFontSize
    {
        get
        {
            LayOut();
            return printedFontSize;
        }
    }

    /// <summary>Some of the text found no room.</summary>
    public bool IsCut
    {
        get
        {
            LayOut();
            return layout.Cut || layout.Size.X > base.Width + 1 || layout.Size.Y > base.Height + FontSize * 0.3f;
        }
    }

    private int printedFontSize;

    private Font UsedFont => bitmapFont ?? Font.Default;

    private void LayOut()
    {
        if (laidOut) return;
        laidOut = true;
        if (!read)
        {
            read = true;
            if (plainText) markUp.ReadPlain(text);
            else markUp.Read(text, emoticons);
        }
        Arrange(fontSize);
        if (overflow == Overflow.ShrinkContent && !Fits) Shrink();
        if (overflow == Overflow.ResizeFreely) base.Width = (int)MathF.Ceiling(layout.Size.X);
        if (overflow is Overflow.ResizeFreely or Overflow.ResizeHeight) base.Height = (int)MathF.Ceiling(layout.Size.Y);
        if (alignment == Alignment.Justified) layout.Justify(markUp.Letters, base.Width);
    }

    /// <summary>The last line needs no more than its letters: authored heights leave no room for what lies between lines.</summary>
    private bool Fits =>
        layout.Size.X <= base.Width + 0.5f
        && layout.Size.Y - (UsedFont.LineHeight - 1) * printedFontSize <= base.Height + 0.5f;

    private void Shrink()
    {
        int fits = SmallestSize, tooLarge = fontSize;
        while (tooLarge - fits > 1)
        {
            var size = (fits + tooLarge) / 2;
            Arrange(size);
            if (Fits) fits = size;
            else tooLarge = size;
        }
        Arrange(fits);
    }

    private void Arrange(int size)
    {
        printedFontSize = size;
        var width = overflow == Overflow.ResizeFreely ? 0 : base.Width;
        var frame = new TextFrame(UsedFont, size, width, spacing, maxLineCount);
        if (overflow == Overflow.Clamp)
        {
            // The last line needs no gap below it, and no more height than its letters.
            var room = base.Height + spacing.Y + (UsedFont.LineHeight - 1) * size + 1;
            var fitting = Math.Max(1, (int)(room / (frame.LineHeight + spacing.Y)));
            frame = frame with { Lines = maxLineCount > 0 ? Math.Min(maxLineCount, fitting) : fitting };
        }
        layout.Arrange(markUp.Letters, frame);
    }
}
