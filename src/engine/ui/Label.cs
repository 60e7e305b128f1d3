using System.Numerics;

namespace Lantern.Engine;

/// <summary>
/// A text with mark-up: <c>[RRGGBB]</c> and <c>[-]</c>, <c>[u]</c>, <c>[url=target]shown[/url]</c>. It is laid out when a size is read.
/// </summary>
public sealed partial class Label : Widget
{
    [Copied] private string text = "";
    [Copied] private Overflow overflow;
    [Copied] private Alignment alignment;
    [Copied] private int fontSize = 18;
    [Copied] private Vector2 spacing;
    [Copied] private int maxLineCount;
    [Copied] private TextEdge effectStyle;
    [Copied] private Colour effectColour = Colour.Black;
    [Copied] private bool applyGradient;
    [Copied] private Colour gradientTop = Colour.White;
    [Copied] private Colour gradientBottom = Colour.White;
    [Copied] private Ground ground;
    [Copied] private Font? bitmapFont;
    [Copied] private SpriteAtlas? emoticons;
    [Copied] private bool plainText;
    [Copied] private int visibleCharacters = int.MaxValue;

    /// <summary>Names the text that it begins with.</summary>
    public string mAwakeTextKey = "";

    /// <summary>Finds the text of a key; none while the texts are not there yet.</summary>
    public static Func<string, string?>? TextOfKey { get; set; }

    public string Text
    {
        get => text;
        set
        {
            read = read && text == value;
            SetText(ref text, value ?? "");
        }
    }

    public Overflow Overflow
    {
        get => overflow;
        set => SetText(ref overflow, value);
    }

    public Alignment Alignment
    {
        get => alignment;
        set => SetText(ref alignment, value);
    }

    public int FontSize
    {
        get => fontSize;
        set => SetText(ref fontSize, value);
    }

    public float SpacingX
    {
        get => spacing.X;
        set => SetText(ref spacing, spacing with { X = value });
    }

    public float SpacingY
    {
        get => spacing.Y;
        set => SetText(ref spacing, spacing with { Y = value });
    }

    /// <summary>0: as many as there are.</summary>
    public int MaxLineCount
    {
        get => maxLineCount;
        set => SetText(ref maxLineCount, value);
    }

    public TextEdge EffectStyle
    {
        get => effectStyle;
        set => Set(ref effectStyle, value);
    }

    public Colour EffectColour
    {
        get => effectColour;
        set => Set(ref effectColour, value);
    }

    public bool ApplyGradient
    {
        get => applyGradient;
        set => Set(ref applyGradient, value);
    }

    public Colour GradientTop
    {
        get => gradientTop;
        set => Set(ref gradientTop, value);
    }

    public Colour GradientBottom
    {
        get => gradientBottom;
        set => Set(ref gradientBottom, value);
    }

    /// <summary>What it stands on: colours in the text are made darker or lighter until they read there.</summary>
    public Ground Ground
    {
        get => ground;
        set => Set(ref ground, value);
    }

    /// <summary>None: the usual font.</summary>
    public Font? BitmapFont
    {
        get => bitmapFont;
        set => SetText(ref bitmapFont, value);
    }

    /// <summary>Where <c>#12$</c> in the text finds its picture; none leaves it text.</summary>
    public SpriteAtlas? Emoticons
    {
        get => emoticons;
        set
        {
            read = false;
            SetText(ref emoticons, value);
        }
    }

    /// <summary>Brackets are brackets, as in a field that a player types into.</summary>
    public bool PlainText
    {
        get => plainText;
        set
        {
            read = false;
            SetText(ref plainText, value);
        }
    }

    /// <summary>Letters shown so far, mark-up not counted: a typewriter raises it.</summary>
    public int VisibleCharacters
    {
        get => visibleCharacters;
        set => Set(ref visibleCharacters, value);
    }

    protected override void OnCreate()
    {
        if (mAwakeTextKey.Length > 0 && TextOfKey?.Invoke(mAwakeTextKey) is { } found) Text = found;
    }

    private void SetText<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        laidOut = false;
        MarkChanged();
    }
}

public enum Overflow
{
    /// <summary>The text gets smaller until it fits.</summary>
    ShrinkContent,
    /// <summary>What does not fit is cut off.</summary>
    Clamp,
    /// <summary>Width and height follow the text.</summary>
    ResizeFreely,
    /// <summary>Wraps at the width; the height follows.</summary>
    ResizeHeight,
}

public enum Alignment
{
    /// <summary>From the pivot.</summary>
    Automatic,
    Left,
    Centre,
    Right,
    Justified,
}

public enum TextEdge
{
    None,
    Shadow,
    Outline,
}

/// <summary>What a text is read on.</summary>
public enum Ground
{
    Dark,
    Paper,
    /// <summary>Vermilion or jade: lighter than lacquer, so only pale colours read there.</summary>
    Button,
    /// <summary>The moving world: colours stay as they are, an outline does the work.</summary>
    World,
}
