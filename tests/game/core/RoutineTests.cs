/*
 * Checks StartRoutine, which runs an enumerator on a component and gives back an object with its
 * result. The routine advances with Scene.Frame, and Value returns the last yielded value of the
 * asked type or throws what ended the routine. A test therefore runs frames first and reads Value
 * afterwards.
 */
using System.Collections;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    private readonly Component owner = new Node("owner").Add<Owner>();

    public void Dispose() => Scene.Clear();

    [Fact]
    public void The_last_value_of_the_type_is_the_result()
    {
        var result = owner.StartRoutine<int>(Steps());
        while (!result.routineHandle!.Done) Scene.Frame(0.5f);
        Assert.Equal(7, result.Value);
        // The pause counts in the time of the scene, which moves by 0.5 a frame here.
        Assert.True(Clock.Now >= 1, "The pause inside was not kept.");

        static IEnumerator Steps()
        {
            yield return 5;
            yield return DelayWaitCache.Delay_1;
            yield return 7;
            // Not an int, so the result stays at the 7 before it.
            yield return "other";
        }
    }

    [Fact]
    public void Errors_and_cancelling_show_where_the_result_is_read()
    {
        var failed = owner.StartRoutine<int>(Fail());
        Scene.Frame(0.1f);
        // The frame itself does not throw: the error is kept until Value is read.
        Assert.Throws<InvalidOperationException>(() => failed.Value);

        var ran = 0;
        var cancelled = owner.StartRoutine<int>(Count());
        cancelled.isCancelled = true;
        Scene.Frame(0.1f);
        Assert.Throws<RoutineCancelledException>(() => cancelled.Value);
        // The first step ran before the cancelling took effect, and the endless loop must not go
        // round again.
        Assert.Equal(1, ran);

        static IEnumerator Fail()
        {
            // Puts the error into a later step, so that it happens in a frame and not at the
            // start.
            yield return null;
            throw new InvalidOperationException();
        }

        IEnumerator Count()
        {
            while (true)
            {
                ran++;
                yield return null;
            }
        }
    }

    private sealed class Owner : Component;
}
