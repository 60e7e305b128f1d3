using Lantern.Engine;

namespace Lantern;

internal sealed class MeleeBenchmark : GuestBenchmark
{
    protected override IEnumerable<Player3D> Invite() => Rows(300);

    protected override Measurement Measure()
    {
        var (times, bytes) = Time(
            ("deeds", Act),
            ("frame", _ => Scene.Frame(1 / 60f)),
            ("draw list", _ => WorldDrawing.Draw(Graphics.Device)),
            ("yardstick", Yardstick));
        return new(
            "300 people in a melee, ms (median/99 %)",
            $"{times}; {bytes:N0} bytes a frame, {IdleBytes:N0} without them",
            "below 6 ms, no byte more");
    }
}

internal sealed class MeleePictureBenchmark : GuestBenchmark
{
    protected override IEnumerable<Player3D> Invite() => Rows(300);

    protected override Measurement Measure() =>
        new("picture of 300 people in a melee", Count(Step, WorldDrawing.Draw), "the settings show 15 of them");
}

internal sealed class BossFightBenchmark : GuestBenchmark
{
    private static readonly int[] Kinds = [20001, 20004, 20005, 20008];

    protected override string Place => "mistfall 58 44";

    protected override IEnumerable<Player3D> Invite() =>
    [
        .. Enumerable.Range(0, 15).Select(i => Guests.Player(i, 51 + i % 8 * 2, 45 + i / 8 * 2)),
        Guests.Monster(15, 20010, 58, 50, marks: 1),
        .. Enumerable.Range(0, 39).Select(i => Guests.Monster(16 + i, Kinds[i % Kinds.Length], 49 + i % 13 * 1.5f, 49 + i / 13 * 2)),
    ];

    protected override Measurement Measure() =>
        new("picture of 16 players against 40 monsters", Count(Step, WorldDrawing.Draw), "below 600 draws, 400,000 triangles");
}

/// <summary>Names over three hundred heads, and as many numbers rising as there may be.</summary>
internal sealed class PlatesBenchmark : GuestBenchmark
{
    private static readonly int[] Blows = [0, 1, 2, 8, 21, 22, 23, 0x20000];

    protected override IEnumerable<Player3D> Invite() => Rows(300);

    protected override Measurement Measure()
    {
        var people = Crowd.ToArray();
        var (times, bytes) = Time(("labels", Strike), ("frame", Step), ("interface", _ => UiDrawing.Draw(Graphics.Device)));
        return new(
            "300 names and rising numbers, ms (median/99 %)",
            $"{times}; {bytes:N0} bytes a frame; {Count(Step, UiDrawing.Draw)}",
            "labels and interface below 4 ms");

        void Strike(int frame)
        {
            var struck = people[frame % people.Length];
            struck.playerTextManager.AddInjuryTextList(frame, 0, false, Blows[frame % Blows.Length], 0);
        }
    }
}
