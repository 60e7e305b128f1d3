/*
 * Translates keys in both directions through two dictionaries built once from one list of pairs.
 * Keys without a common order are paired by hand in Special, while Run pairs stretches that count
 * upwards alike on both sides.
 */
using Raylib_cs;

namespace Lantern.Engine.Raylib;

/// <summary>Between the key numbers of the game and those of the window library.</summary>
internal static class KeyNumbers
{
    private static readonly (Key Ours, KeyboardKey Theirs)[] Special =
    [
        (Key.Backspace, KeyboardKey.Backspace), (Key.Tab, KeyboardKey.Tab), (Key.Enter, KeyboardKey.Enter),
        (Key.Escape, KeyboardKey.Escape), (Key.Delete, KeyboardKey.Delete), (Key.KeypadEnter, KeyboardKey.KpEnter),
        (Key.Up, KeyboardKey.Up), (Key.Down, KeyboardKey.Down), (Key.Right, KeyboardKey.Right), (Key.Left, KeyboardKey.Left),
        (Key.Insert, KeyboardKey.Insert), (Key.Home, KeyboardKey.Home), (Key.End, KeyboardKey.End),
        (Key.PageUp, KeyboardKey.PageUp), (Key.PageDown, KeyboardKey.PageDown),
        (Key.RightShift, KeyboardKey.RightShift), (Key.LeftShift, KeyboardKey.LeftShift),
        (Key.RightControl, KeyboardKey.RightControl), (Key.LeftControl, KeyboardKey.LeftControl),
        (Key.RightAlt, KeyboardKey.RightAlt), (Key.LeftAlt, KeyboardKey.LeftAlt),
    ];

    /// <summary>
    /// The printable runs join without overlap: 'A' - ' ' is 33 keys, from space to '@', and 'a' -
    /// '[' is 6, from '[' to '`'. Letters are the game's small ones. Static fields are set in the
    /// order they are written, so this must stay below Special and above the dictionaries.
    /// </summary>
    public static readonly (Key Ours, KeyboardKey Theirs)[] All =
    [
        .. Special,
        .. Run((Key)' ', KeyboardKey.Space, 'A' - ' '),
        .. Run((Key)'[', KeyboardKey.LeftBracket, 'a' - '['),
        .. Run((Key)'a', KeyboardKey.A, 26),
        .. Run(Key.F1, KeyboardKey.F1, 12),
        .. Run(Key.Keypad0, KeyboardKey.Kp0, 10),
    ];

    /// <summary>
    /// A key listed twice on either side makes ToDictionary throw, and the class then cannot be
    /// used at all.
    /// </summary>
    private static readonly Dictionary<Key, KeyboardKey> ToTheirs = All.ToDictionary();
    private static readonly Dictionary<KeyboardKey, Key> ToOurs = All.ToDictionary(pair => pair.Theirs, pair => pair.Ours);

    /// <summary>
    /// An unlisted key gives the enum's zero value, not an exception.
    /// </summary>
    public static KeyboardKey Of(Key key) => ToTheirs.GetValueOrDefault(key);

    public static Key Ours(KeyboardKey key) => ToOurs.GetValueOrDefault(key);

    private static IEnumerable<(Key, KeyboardKey)> Run(Key ours, KeyboardKey theirs, int count) =>
        Enumerable.Range(0, count).Select(step => (ours + step, theirs + step));
}
