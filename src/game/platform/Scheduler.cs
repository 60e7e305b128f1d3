/*
 * Runs queued work once per update: first the frame listeners, then posted tasks, next-frame tasks
 * and delayed tasks that are due, gathered in that order in one list. The queues are static, and
 * OnCreate empties them, so the component must exist before work is queued. Only postTasks is
 * guarded by a lock; the other lists belong to the main thread.
 */
using System.Collections;

namespace Lantern;

/// <summary>Brings work from other threads, and work for later, onto the main thread.</summary>
public sealed class Scheduler : Component
{
    private static readonly LinkedList<Action> frameTasks = new();
    private static readonly List<Action> postTasks = [];
    private static readonly List<Action> nextFrameTasks = [];
    private static readonly List<DelayTime> delayTasks = [];
    private static readonly List<Action> executing = [];
    private static Scheduler? instance;

    public static Scheduler Instance => instance ? instance : new Node(nameof(Scheduler)).Add<Scheduler>();

    /// <summary>The only one that any thread may call.</summary>
    public static void PostTask(Action task)
    {
        lock (postTasks) postTasks.Add(task);
    }

    /// <summary>
    /// Called from a frame listener, the task still runs in the same update; called from a queued
    /// task, it waits for the next one.
    /// </summary>
    public static void Delay(Action task) => nextFrameTasks.Add(task);

    /// <summary>
    /// The time counts from now on Clock.RealNow; zero or less makes the task due at the next
    /// check.
    /// </summary>
    public static void Delay(Action task, float time) => delayTasks.Add(new DelayTime((float)Clock.RealNow + time, task));

    public static LinkedListNode<Action> AddFrameListener(Action action) => frameTasks.AddLast(action);

    public static void RemoveFrameListener(LinkedListNode<Action> handle)
    {
        // A node that was removed or cleared has no list any more, and Remove would throw on it;
        // so a handle may be given back twice.
        if (handle.List == frameTasks) frameTasks.Remove(handle);
    }

    public static Routine RunCoroutine(IEnumerator routine) => Instance.StartRoutine(routine);

    public static void StopShcCoroutine(Routine handle) => handle.Stop();

    protected override void OnCreate()
    {
        instance = this;
        Clear();
    }

    protected override void OnDestroy() => Clear();

    protected override void OnUpdate()
    {
        for (var node = frameTasks.First; node is not null;)
        {
            // Taken before the run, because a listener that removes itself loses its Next.
            var next = node.Next;
            // A listener that throws is dropped, or it would fail again in each update.
            if (!Run(node.Value)) RemoveFrameListener(node);
            node = next;
        }
        lock (postTasks)
        {
            // Copied under the lock but run outside it, so a task can post another one, which then
            // waits for the next update.
            executing.AddRange(postTasks);
            postTasks.Clear();
        }
        executing.AddRange(nextFrameTasks);
        nextFrameTasks.Clear();
        TakeDue();
        foreach (var task in executing) Run(task);
        executing.Clear();
    }

    private static void TakeDue()
    {
        var now = (float)Clock.RealNow;
        var left = 0;
        for (var i = 0; i < delayTasks.Count; i++)
        {
            // Due tasks leave and the others close up in their old order. With times 1, 5, 2 and
            // now 3, the first and third are taken, 5 moves to index 0, left is 1 and the last two
            // places are cut off.
            if (delayTasks[i].Time <= now) executing.Add(delayTasks[i].Task);
            else delayTasks[left++] = delayTasks[i];
        }
        delayTasks.RemoveRange(left, delayTasks.Count - left);
    }

    /// <summary>
    /// Catches and logs, so that one failing task does not keep the rest from running.
    /// </summary>
    private static bool Run(Action task)
    {
        try
        {
            task();
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return false;
        }
    }

    private static void Clear()
    {
        frameTasks.Clear();
        lock (postTasks) postTasks.Clear();
        nextFrameTasks.Clear();
        delayTasks.Clear();
        executing.Clear();
    }

    private readonly record struct DelayTime(float Time, Action Task);
}
