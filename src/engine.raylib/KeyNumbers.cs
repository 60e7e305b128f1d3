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

    private static readonly Dictionary<Key, KeyboardKey> Others = Special.ToDictionary(pair => pair.Ours, pair => pair.Theirs);

    public static bool IsMouse(Key key, out MouseButton button)
    {
        button = MouseButton.Left + (key - Key.MouseLeft);
        return key is >= Key.MouseLeft and <= Key.MouseMiddle;
    }

    public static KeyboardKey Of(Key key)
    {
        var number = (int)key;
        if (Others.TryGetValue(key, out var found)) return found;
        if (number is >= 'a' and <= 'z') return (KeyboardKey)(number - 'a' + 'A');
        if (key is >= Key.F1 and <= Key.F12) return KeyboardKey.F1 + (key - Key.F1);
        if (number is >= (int)Key.Keypad0 and <= (int)Key.Keypad0 + 9) return KeyboardKey.Kp0 + (key - Key.Keypad0);
        return number < 128 ? (KeyboardKey)number : KeyboardKey.Null;
    }
}
