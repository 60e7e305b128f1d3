namespace Lantern;

/// <summary>A pop-up that the server opens by its number: two buttons, and where they lead.</summary>
public sealed class TipsPanelDef(int key, Tips_PanelDB row)
{
    public int key = key;
    public Tips_PanelDB _DB = row;

    public string GetLeftButton() => Part(_DB._button_name, 0);

    public string GetRightButton() => Part(_DB._button_name, 1);

    public string GetLeftEvent() => Part(_DB._button_event, 0);

    public string GetRightEvent() => Part(_DB._button_event, 1);

    private static string Part(string text, int at) => text.Split('|')[at];
}
