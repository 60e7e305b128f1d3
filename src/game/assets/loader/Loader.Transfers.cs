/*
 * Carries queued requests from transfer to callback, in routines that give way between frames.
 * RoutineUpdate takes one request at a time from its queue; Run transfers it, has Finish unpack it
 * and passes the result to InvokeAll, which also serves those who joined. ProcessImmediateWWW goes
 * the same way without a queue, so pausing or clearing queues does not touch it. A failed load
 * reaches the callbacks as null and is not kept.
 */
using System.Collections;
using MarloEngine.QXUtil;

namespace MarloEngine;

public sealed partial class Loader
{
    /// <summary>Reading and unpacking them takes about 3 ms.</summary>
    private const int IconsInFrame = 24;

    /// <summary>
    /// Shared by all queues: the frame last counted, and how many icons asked for a place in it,
    /// refused ones included.
    /// </summary>
    private int iconFrame;
    private int icons;

    /// <summary>Works on one queue for as long as the client runs.</summary>
    private IEnumerator RoutineUpdate(LoadInfoQueue queue)
    {
        while (true)
        {
            while (queue.Count() > 0 && !queue.IsPausing)
            {
                var info = queue.Dequeue();
                // Another load may have left a result for the address while this request was
                // waiting.
                if (HeldFor(info) is { } held) InvokeAll(queue, info, held);
                else yield return Run(queue, info);
            }
            yield return null;
        }
    }

    private IEnumerator Run(LoadInfoQueue queue, LoadInfo info)
    {
        queue.IsCancelled = false;
        // While this is set, Contains finds the address, so new requests for it join RestLoadInfo
        // instead of starting a second transfer.
        queue.CurrentWWWUrl = info.Url;
        var atOnce = FitsIntoFrame(info);
        var transfer = Transfer(info, atOnce);
        while (transfer is { Done: false })
        {
            if (queue.IsPausing) transfer.Abort();
            if (queue.IsPausing) break;
            yield return null;
        }
        // Must come before Promote, which does nothing for an address that still counts as on its
        // way.
        queue.CurrentWWWUrl = null;
        if (queue.IsPausing)
        {
            // Back to the front, to be first after the pause. Even a finished transfer is dropped
            // here and made anew.
            queue.Insert(info);
            yield break;
        }
        if (queue.IsCancelled && !info.ClearStillCallback)
        {
            queue.Promote(info.Url);
            yield break;
        }
        var outcome = new Outcome();
        yield return Finish(info, transfer, outcome, atOnce);
        InvokeAll(queue, info, outcome.Result);
        ProcessManagerTag(info, outcome.Result);
    }

    /// <summary>Past all queues, with a transfer of its own.</summary>
    private void ProcessImmediateWWW(LoadInfo info)
    {
        if (HeldFor(info) is { } ready) Invoke(info, ready);
        else StartRoutine(DoProcessImmediateWWW(info));
    }

    private IEnumerator DoProcessImmediateWWW(LoadInfo info)
    {
        var transfer = Transfer(info);
        while (transfer is { Done: false }) yield return null;
        var outcome = new Outcome();
        yield return Finish(info, transfer, outcome);
        Invoke(info, outcome.Result);
        ProcessManagerTag(info, outcome.Result);
    }

    /// <summary>A page shows dozens of icons. If each took a frame or two, one could watch them come.</summary>
    private bool FitsIntoFrame(LoadInfo info)
    {
        if (!info.KeepImage || !FileTransport.Serves(info.Url)) return false;
        if (iconFrame != Clock.Frame) (iconFrame, icons) = (Clock.Frame, 0);
        // The 24th icon of a frame still fits, the 25th goes the ordinary way; a new frame starts
        // again at one.
        return ++icons <= IconsInFrame;
    }

    /// <summary>None for a package that is opened where it lies.</summary>
    private static WebRequest? Transfer(LoadInfo info, bool atOnce = false)
    {
        if (info.AssetBundleFromLocalFile) return null;
        return (info.Form is { } form ? WebRequest.Form(info.Url, form) : new WebRequest(info.Url) { AtOnce = atOnce }).Send();
    }

    private IEnumerator Finish(LoadInfo info, WebRequest? transfer, Outcome outcome, bool atOnce = false)
    {
        if (transfer?.Error is not null || (transfer is not null && Is3GLoadFail(info, transfer.Body))) yield break;
        var work = Background.Run(() => Unpack(info, transfer?.Body), atOnce);
        while (!work.IsCompleted) yield return null;
        try
        {
            // What went wrong in Unpack is thrown here, so one catch serves it and Make, and the
            // result stays null.
            outcome.Result = Make(info, work.GetAwaiter().GetResult());
        }
        catch (Exception error)
        {
            var remedy = IsSaved(info.Url) || info.Url.StartsWith("http", StringComparison.Ordinal)
                ? "It will be downloaded again."
                : "Install or forge the game again.";
            var plain = info is { Type: WWWEnum.MAIN_ASSET, NeedDecode: false, AssetBundleFromLocalFile: false };
            var what = plain ? "www.assetBundle is null!" : "!!! assetBundle error:";
            LoggerHelper2.Error($"{what} {info.Url} is damaged ({error.Message}) {remedy}");
            ForgetDamaged(info.Url);
        }
    }

    /// <summary>Everyone who waits for the address, in the order in which they came. Who wants it as something else is next.</summary>
    private static void InvokeAll(LoadInfoQueue queue, LoadInfo info, object? result)
    {
        var waiting = queue.RestLoadInfo.GetValueOrDefault(info.Url) ?? [];
        // Say a texture request with KeepImage is joined by one with it and one without. The first
        // two share this result; the third stays in the list, and Promote queues it for a load of
        // its own.
        var alike = waiting.FindAll(other => other.Kind == info.Kind);
        waiting.RemoveAll(alike.Contains);
        queue.Promote(info.Url);
        Invoke(info, result);
        foreach (var other in alike) Invoke(other, result);
    }

    private static void Invoke(LoadInfo info, object? result)
    {
        if (info.Callback is not { } callback || callback.Target is EngineObject { Destroyed: true }) return;
        if (info.Param is EngineObject { Destroyed: true }) return;
        // A callback that throws must not keep the result from the others who wait, nor end the
        // routine of the queue.
        try
        {
            callback(result, info.Param);
        }
        catch (Exception error)
        {
            LoggerHelper2.Error("!!! InvokeCallback " + error);
        }
    }

    /// <summary>
    /// An iterator can neither return a value nor take an out parameter, so Finish leaves its
    /// result here.
    /// </summary>
    private sealed class Outcome
    {
        public object? Result { get; set; }
    }
}
