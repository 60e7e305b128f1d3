/*
 * Spares the work of building debug lines that nobody will read. For an interpolated string C#
 * calls the constructor and then one Append for each piece; when wanted comes back false, the
 * Appends and the expressions in the braces are skipped, so those must not do anything the game
 * relies on.
 */
using System.Runtime.CompilerServices;

namespace Lantern;

/// <summary>The text of a debug line, put together only when somebody will read it.</summary>
[InterpolatedStringHandler]
public ref struct DebugText
{
    private DefaultInterpolatedStringHandler text;

    public DebugText(int literalLength, int formattedCount, out bool wanted)
    {
        wanted = Wanted = GameConfigManager.IS_QX_DEMO();
        if (wanted) text = new DefaultInterpolatedStringHandler(literalLength, formattedCount);
    }

    internal bool Wanted { get; }

    public void AppendLiteral(string value) => text.AppendLiteral(value);

    public void AppendFormatted<T>(T value) => text.AppendFormatted(value);

    public void AppendFormatted<T>(T value, string? format) => text.AppendFormatted(value, format);

    public void AppendFormatted<T>(T value, int alignment, string? format = null) => text.AppendFormatted(value, alignment, format);

    /// <summary>
    /// Empties the handler and gives its buffer back, so it is called once, after Wanted was
    /// checked.
    /// </summary>
    internal string Take() => text.ToStringAndClear();
}
