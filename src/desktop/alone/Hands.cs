using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// A player at an <see cref="AloneWorld"/>. Everything goes the way of real input, so a button that is covered, cut away or
/// switched off cannot be pressed. Places are pixels from the upper left, as in a picture.
/// </summary>
public sealed class Hands(AloneWorld world)
{
    /// <summary>Where a finger is put on a button, as a share of its height: on its middle, below it, above it.</summary>
    private static readonly float[] Heights = [0, -0.4f, 0.4f];

    private const float Rest = 0.5f, SamePlace = 30;

    private (Reachable Button, double Time)? last;

    public void Wait(float seconds)
    {
        for (var frames = Math.Max(1, MathF.Round(seconds / AloneWorld.FrameTime)); frames > 0; frames--) world.Step();
    }

    /// <summary>False when it has not come true in time.</summary>
    public bool WaitFor(Func<bool> state, float seconds = 10)
    {
        for (; seconds > 0 && !state(); seconds -= AloneWorld.FrameTime) world.Step();
        return state();
    }

    /// <param name="what">The name of a node, the end of its path, or a part of the words on it.</param>
    public void Tap(string what, float seconds = 0)
    {
        var button = Await(what);
        // What has just come to lie under his finger nobody presses at once, and it would take no click yet.
        if (last is var (before, time) && (before.Node, before.Words) != (button.Node, button.Words) && Clock.RealNow - time < Rest
            && Vector2.Distance(before.Place, button.Place) < SamePlace)
        {
            Wait(Rest);
        }
        Tap(button.Place, seconds);
        last = (button, Clock.RealNow);
    }

    public void Tap(Vector2 place, float seconds = 0)
    {
        world.Hand.Touch(Flip(place));
        Wait(seconds);
        world.Hand.Release();
        world.Step();
    }

    /// <param name="stay">Seconds at the end of the way, before the finger is lifted.</param>
    public void Drag(Vector2 from, Vector2 to, float stay = 0)
    {
        const int Steps = 8;
        world.Hand.Touch(Flip(from));
        world.Step();
        for (var step = 1f; step <= Steps; step++)
        {
            world.Hand.Move(Flip(Vector2.Lerp(from, to, step / Steps)));
            world.Step();
        }
        if (stay > 0) Wait(stay);
        world.Hand.Release();
        world.Step();
    }

    public void Press(Key key, float seconds = 0)
    {
        world.Hand.Press(key);
        Wait(seconds);
        world.Hand.Release(key);
        world.Step();
    }

    public void Type(string text)
    {
        world.Hand.Typed = text;
        world.Step();
    }

    public void Turn(Vector2 place, float notches)
    {
        (world.Hand.Pointer, world.Hand.Wheel) = (Flip(place), notches);
        world.Step();
    }

    public Vector2 PlaceOf(string what) => Await(what).Place;

    private Reachable Await(string what)
    {
        Reachable? button = null;
        // A question that has just come up holds the finger's place for a moment.
        if (WaitFor(() => (button ??= Find(what)) is not null, 0.7f)) return button!;
        var names = Buttons().Select(one => one.Words.Length > 0 ? one.Words.ReplaceLineEndings(" ") : one.Node.Name).Distinct();
        throw new UsageException($"Nothing called '{what}' can be pressed now. There are: {string.Join(", ", names)}.");
    }

    /// <summary>Where a finger reaches a node, if need be beside what covers its middle.</summary>
    public static Vector2 PlaceOn(Node node)
    {
        var place = node.Get<TouchArea>() is { } area ? PlaceOn(area, alsoCovered: true) : null;
        return place ?? throw new UsageException($"'{node}' is covered, cut away or switched off.");
    }

    /// <summary>Everything that a finger on its middle would reach.</summary>
    /// <param name="alsoCovered">Also what a finger reaches only beside that, such as a card with a thing on its middle.</param>
    public static List<Reachable> Buttons(bool alsoCovered = false) =>
    [
        .. from area in Ui.Root.GetAllBelow<TouchArea>(inactive: false)
           let place = PlaceOn(area, alsoCovered)
           where place is not null
           select new Reachable(area.Node, place.Value, string.Join(' ', Words(area.Node))),
    ];

    /// <summary>The texts that are switched on below a node, with their mark-up.</summary>
    public static IEnumerable<string> Words(Node node) =>
        node.GetAllBelow<Label>(inactive: false).Where(label => label.Enabled && label.Text.Length > 0).Select(label => label.Text);

    private static Reachable? Find(string what)
    {
        var buttons = Buttons();
        return buttons.Find(button => $"/{button.Node}".EndsWith("/" + what, StringComparison.Ordinal))
            ?? buttons.Find(button => button.Words == what)
            ?? buttons.Find(button => button.Words.Contains(what, StringComparison.Ordinal));
    }

    private static Vector2? PlaceOn(TouchArea area, bool alsoCovered)
    {
        foreach (var height in alsoCovered ? Heights : Heights[..1])
        {
            var point = area.Centre + new Vector2(0, height * area.Size.Y);
            var place = Ui.Camera.WorldToScreen(area.Node.ToWorld(new Vector3(point, 0)));
            if (place == Vector2.Clamp(place, Vector2.Zero, Ui.Pixels) && Touch.Pick(place)?.Area == area) return Flip(place);
        }
        return null;
    }

    private static Vector2 Flip(Vector2 place) => place with { Y = Ui.Pixels.Y - place.Y };

    public sealed record Reachable(Node Node, Vector2 Place, string Words);
}
