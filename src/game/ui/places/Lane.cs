using System.Numerics;

namespace Lantern;

/// <summary>
/// The room of something that comes over the game for a moment: a box around its node. When it comes it goes up or down from its own
/// place, to where it covers least of what else is there; and again when a card or a button comes to where it stands.
/// </summary>
public sealed class Lane : Component
{
    private const float Step = 4;
    private const int PageWidth = 1000;

    /// <summary>Rather this many units farther away than one square unit of something covered.</summary>
    private const float Patience = 0.01f;

    /// <summary>A notice that cannot be read and a button that cannot be seen are worse than a piece of a page that is covered.</summary>
    private const float Worse = 4;

    /// <summary>Lines in answer to the player stand below, above the buttons.</summary>
    private const float Lowest = 194;

    private static readonly List<Lane> Taken = [];

    public Vector2 Size;

    /// <summary>The middle of the box, from its node.</summary>
    public Vector2 Place;

    /// <summary>Never moves; others keep out of it also while it is empty.</summary>
    public bool Fixed;

    private Vector3? home;
    private float covered;
    private bool settled;

    public Rectangle Box => Rectangle.Around(new Vector2(Node.Position.X, Node.Position.Y) + Place, Size);

    private bool IsSeen => Node.WorldScale.X > 0 && Node.Get<Panel>() is not { Alpha: <= 0 } && Node.GetBelow<Widget>(inactive: false);

    /// <summary>A panel lies over it, or the words of a guide, and the player is busy with that.</summary>
    public bool IsUnderPanel
    {
        get
        {
            if (QxWindowMgrView.IsOpen || UIManager.GetInstance().Covers(Box)) return true;
            foreach (var words in KeepClear.All)
            {
                if (words.Box.Overlaps(Box) && !words.Node.GetAbove<MainPanel>() && !words.Node.GetAbove<Lane>()) return true;
            }
            return false;
        }
    }

    /// <summary>It makes way for talks, and a page covers it whole, as smaller panels do not.</summary>
    private static bool IsMainScreenAway
    {
        get
        {
            if (Global.uiMsgReceive is { mIsShowSliderUI: false }) return true;
            foreach (var words in KeepClear.All)
            {
                if (words.Box.Width >= PageWidth) return true;
            }
            return false;
        }
    }

    protected override void OnEnable() => Taken.Add(this);

    protected override void OnDisable()
    {
        Taken.Remove(this);
        settled = false;
    }

    protected override void OnLateUpdate()
    {
        if (Fixed) return;
        if (!IsSeen) settled = false;
        else if (!settled || CoversOfScreen(Box) > covered + 1) Settle();
    }

    private void Settle()
    {
        home ??= Node.LocalPosition;
        Node.LocalPosition = home.Value;
        var (start, middle) = (Box, Ui.Camera.Node.Position.Y);
        var room = (Up: middle + Ui.Size.Y / 2 - start.Top, Down: start.Bottom - (middle - Ui.Size.Y / 2 + Lowest));
        var (best, least) = (0f, float.MaxValue);
        for (var away = 0f; away <= MathF.Max(room.Up, room.Down) && away * Patience < least; away += Step)
        {
            if (away <= room.Down) Try(-away);
            if (away <= room.Up) Try(away);
        }
        Node.Position += new Vector3(0, best, 0);
        (settled, covered) = (true, CoversOfScreen(Box));

        void Try(float by)
        {
            var box = start.Move(new(0, by));
            var cost = CoversOfScreen(box) + CoversOfOthers(box) + MathF.Abs(by) * Patience;
            if (cost < least) (best, least) = (by, cost);
        }
    }

    private float CoversOfOthers(Rectangle box)
    {
        var sum = 0f;
        foreach (var other in Taken)
        {
            if (other == this || !other.Box.Overlaps(box)) continue;
            if (other.Fixed ? other.IsSeen : other.settled) sum += Worse * Area(box.Intersect(other.Box));
            else if (other.Fixed) sum += Area(box.Intersect(other.Box));
        }
        return sum;
    }

    /// <summary>Under a panel nobody reads the main screen; of a panel the heading counts most.</summary>
    private float CoversOfScreen(Rectangle box)
    {
        var (sum, hidden) = (0f, IsMainScreenAway);
        foreach (var words in KeepClear.All)
        {
            if (words.Box is var other && !other.Overlaps(box) || words.Node.GetAbove<Lane>()) continue;
            var main = (bool)words.Node.GetAbove<MainPanel>();
            if (!main || !hidden) sum += (main || words.Node.Get<Label>() ? Worse : 1) * Area(box.Intersect(other));
        }
        return sum;
    }

    private static float Area(Rectangle box) => box.Width * box.Height;
}
