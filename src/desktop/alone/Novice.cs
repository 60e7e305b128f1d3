using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Somebody who plays for the first time, with nothing but his hands: he does what he is shown, uses what is offered, puts away what
/// is in his way, and else follows the story. Each thing that comes up is pictured, so that one can leaf through his hours.
/// </summary>
internal sealed class Novice(Hands hands, Action<string> picture)
{
    private const float Look = 1, Read = 3;
    private const int Stubborn = 20;

    /// <summary>Looks around until he takes the finger's advice, and until he is at a loss.</summary>
    private const int Idle = 4, Lost = 30;

    /// <summary>What he presses wherever it is written.</summary>
    private static readonly string[] Welcome = ["Take", "Use", "Equip", "Claim", "Continue", "Rise", "Accept"];

    private readonly PassStage story = new();
    private readonly Dictionary<string, int> open = [];
    private double began;
    private int level, stood;
    private int? guided;
    private bool earns;

    private static InterMsg.InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    private static IEnumerable<string> Panels =>
        UIManager.GetInstance().DisplayedPanels.Concat(QxWindowMgrView.IsOpen ? [UIManager.WindowName] : []);

    /// <param name="most">Game seconds, unless he comes to the end of the story before.</param>
    public void Play(float most)
    {
        began = Clock.RealNow;
        while (Clock.RealNow - began < most && !story.Reached)
        {
            var panels = Panels.ToList();
            foreach (var gone in open.Keys.Except(panels).ToList()) open.Remove(gone);
            foreach (var panel in panels) open[panel] = open.GetValueOrDefault(panel) + 1;
            if (panels.Find(panel => open[panel] == 2) is { } fresh) Keep(fresh);
            if (Me is { } me && me.mLevel != level) Keep($"level-{level = me.mLevel}");
            if (!Answers(panels) && !Earns()) GoOn();
            hands.Wait(Look);
        }
        Keep("end");
    }

    private bool Answers(List<string> panels)
    {
        var tip = GuidePanelData.GetInstance().OrNull()?.guideTipPanelData;
        if (tip is { Destroyed: false, Node.Active: true, clickNext_go.ActiveSelf: true } guide)
        {
            hands.Wait(Look);
            if (guided != guide.configdb?._id) Keep("guide-" + (guided = guide.configdb?._id));
            Press(guide.frame_spr.Node);
            return true;
        }
        if (panels.Find(panel => open[panel] > Read) is not { } front)
        {
            if (panels.Count == 0 && Hands.Buttons().FindLast(button => Welcome.Contains(button.Words)) is { } offer)
            {
                Note($"presses {offer.Words}");
                hands.Tap(offer.Place);
            }
            return panels.Count > 0;
        }
        var within = Hands.Buttons().Where(button => front == UIManager.WindowName || Below(button.Node, front)).ToList();
        var way = within.Find(button => Welcome.Contains(button.Words))
            ?? within.Find(button => button.Node.Name.Contains("close", StringComparison.OrdinalIgnoreCase)) ?? within.LastOrDefault();
        if (open[front] == Stubborn) Keep("stubborn-" + front);
        if (way is null) return true;
        Note($"puts {front} away by {way.Node.Name} ({way.Words})");
        hands.Tap(way.Place);
        return true;
    }

    /// <summary>
    /// While the story waits for a level he goes where the finger points. What he has earned he claims, and then he turns to the story
    /// again.
    /// </summary>
    private bool Earns()
    {
        if (MiniTaskControllerData.Instance is not { Destroyed: false } tracker) return false;
        var rows = Hands.Buttons().Where(button => button.Node.GetBelow<MiniTaskItemData>()).ToList();
        if (rows.Find(row => row.Words.Contains("event:submitTask")) is { } done) return Follow(done);
        var earned = earns && !PassStage.Waits;
        earns = PassStage.Waits;
        if (earned) return Follow(rows.FirstOrDefault());
        return earns && FollowsFinger(tracker, rows);
    }

    /// <summary>Where he stands about, he does as the finger says. Shown nothing for half a minute, he says so and helps himself.</summary>
    private void GoOn()
    {
        var stands = DisplayMap.mTarget is { Destroyed: false } player
            && (player.IsState(Player3DAnimator.STATE_IDLE_TAG) || player.IsState(Player3DAnimator.STATE_MOUNT_IDLE_TAG));
        stood = stands ? stood + 1 : 0;
        if (stood < Idle) return;
        var rows = Hands.Buttons().Where(button => button.Node.GetBelow<MiniTaskItemData>()).ToList();
        if (MiniTaskControllerData.Instance is { Destroyed: false } tracker && FollowsFinger(tracker, rows)) return;
        if (stood == Lost) Keep("lost");
        if (stood >= Lost) story.Step();
    }

    private bool FollowsFinger(MiniTaskControllerData tracker, List<Hands.Reachable> rows)
    {
        if (!tracker.taskFinger_go.Active) return false;
        var height = tracker.taskFinger_go.Position.Y;
        return Follow(rows.MinBy(row => Math.Abs(row.Node.Position.Y - height)));
    }

    private bool Follow(Hands.Reachable? row)
    {
        if (row is null) return false;
        Note($"goes on with {row.Words.ReplaceLineEndings(" ")}");
        hands.Tap(row.Place);
        return true;
    }

    private static bool Below(Node node, string name)
    {
        for (Node? next = node; next; next = next.Parent) if (next.Name == name) return true;
        return false;
    }

    private void Press(Node node)
    {
        if (Hands.Buttons().Find(button => button.Node == node) is { } button) hands.Tap(button.Place);
        else Note($"cannot press {node}");
    }

    private void Note(string text) => Console.WriteLine($"{Clock.RealNow - began,5:0} s  level {level,2}  {text}");

    private void Keep(string what)
    {
        Note(what);
        picture($"{Clock.RealNow - began:00000}-{level:00}-{what}");
    }
}
