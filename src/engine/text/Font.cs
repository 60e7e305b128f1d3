using System.Numerics;

namespace Lantern.Engine;

/// <summary>Letters to write with. Measures are shares of the font size, so they need no picture and no device.</summary>
public abstract class Font(string name)
{
    /// <summary>Stands for a letter that is a plain block, for lines and carets.</summary>
    public const int Solid = -1;

    /// <summary>Where the built-in font lies.</summary>
    public const string BuiltIn = "Font/LXGWWenKai";

    private static Font? common;

    /// <summary>Finds the fonts that the game gives names to.</summary>
    public static Func<string, Font?>? Named { get; set; }

    /// <summary>What every label writes with that names no other.</summary>
    public static Font Default
    {
        get => common ??= Resources.Load<Font>(BuiltIn) ?? new NoFont();
        set => common = value;
    }

    public string Name { get; } = name;

    /// <summary>From the base line up to the top of a line.</summary>
    public abstract float Ascent { get; }

    public abstract float LineHeight { get; }

    /// <summary>The built-in font is large; where there is a screen it will be needed soon.</summary>
    public static void ReadAhead()
    {
        if (common is null && Graphics.Device is not NullDevice) Resources.ReadAhead(BuiltIn);
    }

    /// <summary>From a letter to the next one.</summary>
    public abstract float Advance(int letter);

    /// <summary>The picture of a letter; false when there is nothing to see, as for a blank.</summary>
    /// <param name="size">Of the font, in pixels of the screen.</param>
    /// <param name="phase">Where the letter stands between two pixels, 0 to 1.</param>
    public abstract bool TryDraw(int letter, float size, float phase, LetterEdge edge, out LetterPicture picture);

    /// <summary>Before a font is loaded, and in tests that need none: every letter is half a square.</summary>
    private sealed class NoFont() : Font("none")
    {
        public override float Ascent => 0.93f;

        public override float LineHeight => 1.18f;

        public override float Advance(int letter) => letter >= 0x2E80 ? 1 : 0.5f;

        public override bool TryDraw(int letter, float size, float phase, LetterEdge edge, out LetterPicture picture)
        {
            picture = default;
            return false;
        }
    }
}

public enum LetterEdge
{
    /// <summary>The letter itself.</summary>
    None,
    /// <summary>The letter with full strokes, to stand inside its outline.</summary>
    Full,
    /// <summary>The letter grown to all sides.</summary>
    Outline,
    /// <summary>The letter blurred.</summary>
    Shadow,
}

/// <summary>Where a letter is kept, and where it goes: pixels right of and below the pen on the base line.</summary>
public readonly record struct LetterPicture(Texture Page, Vector4 Uv, Vector2 Offset, Vector2 Size);
