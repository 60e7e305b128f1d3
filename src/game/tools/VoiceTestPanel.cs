/*
 * Lays out a grid of buttons above a clipped, scrolling log. OnCreate builds the log and then
 * calls AddButtons, where a subclass calls Button once for each entry; the running count decides
 * the cell. A press writes its note through showStatus and then runs the action.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Buttons that try out a service, and below them what it answered.</summary>
public abstract class VoiceTestPanel : Component
{
    private const int Columns = 6;
    private const float Gap = 10;
    private const float ButtonHeight = 48;
    private const float LogHeight = 480;
    private const float LogMiddle = -100;

    public string m_InGameLog = "";

    /// <summary>Voice messages that are played one after the other while <see cref="canplay"/> holds.</summary>
    public List<ulong> audiomess = [];
    public bool canplay = true;

    private Label log = null!;
    private int buttons;

    /// <summary>
    /// Adds a line to the whole text so far and shows it again. The label exists only once OnCreate
    /// has made it, so nothing may be written before that.
    /// </summary>
    public void showStatus(string msg)
    {
        m_InGameLog += msg + "\r\n";
        log.Text = m_InGameLog;
    }

    protected override void OnCreate()
    {
        var view = new Node("log", Node) { LocalPosition = new Vector3(0, LogMiddle, 0), Layer = Ui.Layer };
        var panel = view.Add<Panel>();
        panel.Clips = true;
        panel.BaseClipRegion = new Vector4(0, 0, Ui.DesignWidth - 80, LogHeight);
        view.Add<ScrollView>();
        log = TestWidgets.Text(view, Rectangle.Around(Vector2.Zero, new Vector2(Ui.DesignWidth - 100, LogHeight - 20)), "");
        log.Pivot = Pivot.TopLeft;
        log.Alignment = Alignment.Left;
        // The width stays fixed and the label grows in height with its lines; the panel clips what
        // goes beyond the region, and the scroll view reaches it.
        log.Overflow = Overflow.ResizeHeight;
        // Comes last, so the log is there when a subclass adds its buttons. Whatever the subclass
        // does after base.OnCreate has not happened yet at this point.
        AddButtons();
    }

    protected abstract void AddButtons();

    /// <param name="note">Written to the log when it is pressed.</param>
    protected void Button(string caption, string? note, Action action)
    {
        var width = (Ui.DesignWidth - 80 - Gap * (Columns - 1)) / Columns;
        // Columns are centred around zero and rows go down from 310. The eighth button has number
        // 7: column 1, row 1, so x is -1.5 steps of width plus gap, and y is 310 - 58 = 252.
        var place = new Vector2(
            (buttons % Columns - (Columns - 1) / 2f) * (width + Gap),
            310 - buttons / Columns * (ButtonHeight + Gap));
        buttons++;
        TestWidgets.Button(Node, Rectangle.Around(place, new Vector2(width, ButtonHeight)), caption, () =>
        {
            // The note goes in before the action runs, so an answer that the action logs stands
            // below it.
            if (note is not null) showStatus(note);
            action();
        });
    }
}
