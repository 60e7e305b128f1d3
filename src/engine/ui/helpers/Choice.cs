namespace Lantern.Engine;

/// <summary>
/// Tabs, kinds, pages: one of several buttons is chosen. The chosen one shows its part named "on", or takes the picture
/// that ends in "-on" where the atlas has one.
/// </summary>
public sealed class Choice
{
    private const string OnPart = "on";

    private readonly IReadOnlyList<Node> buttons;
    private readonly Action<int> chosen;
    private readonly bool again;

    /// <param name="again">Choosing what is chosen already counts too: the page asks for its list anew.</param>
    public Choice(IReadOnlyList<Node> buttons, Action<int> chosen, bool again = false)
    {
        this.buttons = buttons;
        this.chosen = chosen;
        this.again = again;
        for (var i = 0; i < buttons.Count; i++)
        {
            var number = i;
            buttons[i].OnClick(() => Choose(number));
        }
    }

    /// <summary>-1 before the first choice.</summary>
    public int Chosen { get; private set; } = -1;

    /// <summary>Does nothing when it is chosen already, unless that counts.</summary>
    public void Choose(int number)
    {
        if (number == Chosen && !again) return;
        Chosen = number;
        for (var i = 0; i < buttons.Count; i++) Show(buttons[i], i == number);
        chosen(number);
    }

    private static void Show(Node button, bool on)
    {
        if (button.Find(OnPart) is { } part) part.SetActive(on);
        else if (button.Get<Sprite>() is { } sprite) sprite.ShowChosen(on);
    }
}
