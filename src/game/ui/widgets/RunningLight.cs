using System.Collections;

namespace Lantern;

/// <summary>
/// A light that runs round a ring of prizes, becomes slow and stays on one: <c>Aim(won)</c>, then <c>Run(ShowPrize)</c>. The last steps
/// are the slow ones.
/// </summary>
/// <param name="page">The run ends with it.</param>
/// <param name="places">In the order in which the light meets them.</param>
public sealed class RunningLight(Component page, Node light, IReadOnlyList<Node> places)
{
    private Routine? run;

    public int SlowSteps { get; init; } = 5;

    public float FastSeconds { get; init; } = 0.1f;

    public float SlowSeconds { get; init; } = 0.3f;

    /// <summary>Steps, counted from the first place on; each round goes on counting.</summary>
    public List<int> Fast { get; } = [];

    public List<int> Slow { get; } = [];

    public bool IsRunning => run is { Done: false };

    /// <param name="won">The place to stay on, from 1.</param>
    public void Aim(int won)
    {
        Fast.Clear();
        Slow.Clear();
        // One round less for the places at the end, or they would take much longer than the others.
        var rounds = won > places.Count - SlowSteps ? 1 : 2;
        var steps = won + rounds * places.Count;
        var slow = Math.Max(0, steps - SlowSteps);
        Fast.AddRange(Enumerable.Range(0, slow));
        Slow.AddRange(Enumerable.Range(slow, steps - slow));
    }

    /// <summary>From the start, also while it runs.</summary>
    public void Run(Action? over = null)
    {
        run?.Stop();
        HeldNews.Hold(page.Node);
        run = page.StartRoutine(Pass(over));
    }

    public void Stop()
    {
        run?.Stop();
        HeldNews.Release(page.Node);
    }

    private IEnumerator Pass(Action? over)
    {
        yield return null;
        light.SetActive(true);
        foreach (var (steps, seconds) in new[] { (Fast, FastSeconds), (Slow, SlowSeconds) })
        {
            foreach (var step in steps.ToArray())
            {
                light.Position = places[step % places.Count].Position;
                yield return Wait.Seconds(seconds);
            }
        }
        HeldNews.Release(page.Node);
        over?.Invoke();
    }
}
