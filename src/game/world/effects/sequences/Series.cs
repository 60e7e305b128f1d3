/*
 * Plays two timed shows over the children of a node, each begun anew whenever its component is
 * enabled. OnEnable hides the children and starts a routine that reveals them in child order and
 * hides them again at the end. Rocks grow one at a time, each finished before the next begins,
 * while pieces of the crack appear at a fixed beat.
 */
using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Rocks that shoot out of the ground one after another.</summary>
public sealed class CreateRocks : Component
{
    private const float Rate = 170;
    private const float Near = 0.01f;

    private static readonly float[] sizeArray =
    [
        3, 2.3f, 2.3f, 3.5f, 2.2f, 3, 2, 2, 2.1f, 1.5f, 1.8f, 1.8f, 1.6f, 1.8f, 1.8f,
        1.2f, 2.3f, 2, 1.4f, 2, 1, 1.8f, 1.5f, 2.3f, 1.2f, 2, 1.7f, 2.5f, 2.3f, 3.6f,
    ];

    protected override void OnEnable()
    {
        foreach (var rock in Node.Children)
        {
            rock.LocalScale = Vector3.Zero;
            rock.SetActive(false);
        }
        StartRoutine(Rise());
    }

    private IEnumerator Rise()
    {
        yield return Wait.Seconds(0.1f);
        foreach (var (i, rock) in Node.Children.ToArray().Index())
        {
            rock.SetActive(true);
            // Sizes repeat after 30 rocks, so the rock at index 30 gets 3 like the first.
            var size = new Vector3(sizeArray[i % sizeArray.Length]);
            while (Vector3.Distance(rock.LocalScale, size) > Near)
            {
                // Takes a share of what is left, capped at 1 so that a slow frame lands on the
                // size instead of beyond it. A frame of 0.01 s gives 1.7, hence 1, and the rock is
                // full at once; one of 0.002 s covers 0.34 of the rest.
                rock.LocalScale += (size - rock.LocalScale) * MathF.Min(1, Clock.Delta * Rate);
                yield return null;
            }
        }
        yield return Wait.Seconds(0.2f);
        foreach (var rock in Node.Children) rock.SetActive(false);
    }
}

/// <summary>A crack that runs through the ground.</summary>
public sealed class Dilie : Component
{
    protected override void OnEnable()
    {
        foreach (var piece in Node.Children) piece.SetActive(false);
        StartRoutine(Run());
    }

    private IEnumerator Run()
    {
        yield return Wait.Seconds(0.4f);
        // Walks a copy, because the routine pauses inside the loop and the children may change
        // meanwhile.
        foreach (var piece in Node.Children.ToArray())
        {
            piece.SetActive(true);
            yield return Wait.Seconds(0.05f);
        }
        yield return Wait.Seconds(0.6f);
        foreach (var piece in Node.Children) piece.SetActive(false);
    }
}
