namespace Lantern.Engine;

/// <summary>
/// Keys by number, as preferences store them: printable keys are their lower-case character, so <c>(Key)'a'</c> is a key.
/// </summary>
public enum Key
{
    None = 0,
    Backspace = 8,
    Tab = 9,
    Enter = 13,
    Escape = 27,
    Space = 32,
    Delete = 127,
    Keypad0 = 256,
    KeypadEnter = 271,
    Up = 273,
    Down = 274,
    Right = 275,
    Left = 276,
    Insert = 277,
    Home = 278,
    End = 279,
    PageUp = 280,
    PageDown = 281,
    F1 = 282,
    F8 = 289,
    F11 = 292,
    F12 = 293,
    RightShift = 303,
    LeftShift = 304,
    RightControl = 305,
    LeftControl = 306,
    RightAlt = 307,
    LeftAlt = 308,
    /// <summary>Held by a finger too.</summary>
    MouseLeft = 323,
    MouseRight = 324,
    MouseMiddle = 325,
}
