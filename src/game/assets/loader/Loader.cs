using MarloEngine.QXUtil;

namespace MarloEngine;

/// <summary>
/// Runs every load of the client. Each category has a queue with one transfer at a time, one more for its downloads, and
/// requests for the same address share a transfer. Results with a tag are kept until the tag is cleared.
/// </summary>
public sealed partial class Loader : Component
{
    private static Loader? the_instance;

    private readonly Dictionary<string, ManageInfo> mManageDict = [];

    // In the order in which they were made: that is where an address is looked for.
    private readonly OrderedDictionary<int, LoadInfoQueue> mLoadQueues = [];
    private bool mInitialed;

    public static Loader Instance
    {
        get
        {
            if (the_instance) return the_instance;
            if (!Engine.Instance.IsInitialed) Engine.Instance.Init();
            return the_instance = Engine.Instance.GetGameObject()!.Add<Loader>();
        }
    }

    public bool Init(string savePath, bool isWebGL = false)
    {
        if (mInitialed)
        {
            LoggerHelper2.Error("!!! Loader Init can Only be called once");
            return false;
        }
        SavePath = savePath;
        return mInitialed = true;
    }

    /// <summary>A result that is there already comes back at once, and its callback stays silent.</summary>
    public object? Load(LoadInfo info)
    {
        if (!mInitialed)
        {
            LoggerHelper2.Error("!!! Loader Init is Not be called");
            return null;
        }
        if (info.Category < 0)
        {
            LoggerHelper2.Error("!!! Category must >= 0");
            return null;
        }
        info.Url = Normalise(info.Url);
        if (!info.ForceLoadOriginURL) ChooseQueue(info);
        if (info.DownloadNow)
        {
            ProcessImmediateWWW(info);
            return null;
        }
        var queue = QueueOf(info.Category);
        if (HeldFor(info) is { } held) return held;
        if (!queue.Contains(info.Url)) queue = mLoadQueues.Values.FirstOrDefault(other => other.Contains(info.Url)) ?? queue;
        if (queue.Contains(info.Url, out var first)) Join(queue, first, info);
        else if (info.InsertQueue) queue.Insert(info);
        else queue.Enqueue(info);
        return null;
    }

    public void ClearQueue(int category)
    {
        foreach (var queue in QueuesOf(category)) Clear(queue);
    }

    public void ClearAllQueues()
    {
        foreach (var queue in mLoadQueues.Values) Clear(queue);
    }

    /// <summary>A paused queue starts nothing; what it was transferring begins anew afterwards.</summary>
    public void SetQueuePauseState(int category, bool isPause)
    {
        foreach (var queue in QueuesOf(category)) queue.IsPausing = isPause;
    }

    /// <summary>Only an address of the web may hold two slashes, after its scheme.</summary>
    private static string Normalise(string url)
    {
        var scheme = url.StartsWith("http", StringComparison.Ordinal) ? url.IndexOf("//", StringComparison.Ordinal) : -1;
        return scheme < 1 ? url : url[..(scheme + 2)] + url[(scheme + 2)..].Replace("//", "/");
    }

    /// <summary>Downloads have a queue of their own, under the complement of their category.</summary>
    private void ChooseQueue(LoadInfo info)
    {
        if (mLoadQueues.TryGetValue(info.Category, out var queue) && queue.Contains(info.Url)) return;
        if (mLoadQueues.TryGetValue(~info.Category, out queue) && queue.Contains(info.Url))
        {
            info.Category = ~info.Category;
            return;
        }
        if (!IsRemote(info.Url)) return;
        var cached = UrlToCachePath(info.Url);
        if (File.Exists(cached))
        {
            info.Url = FileAddress(cached);
            info.IsSaveFile = false;
        }
        else if (info.IsChangeCategory)
        {
            info.Category = ~info.Category;
        }
    }

    private LoadInfoQueue QueueOf(int category)
    {
        if (mLoadQueues.TryGetValue(category, out var queue)) return queue;
        mLoadQueues[category] = queue = new LoadInfoQueue();
        StartRoutine(RoutineUpdate(queue));
        return queue;
    }

    private IEnumerable<LoadInfoQueue> QueuesOf(int category)
    {
        if (mLoadQueues.TryGetValue(category, out var queue)) yield return queue;
        if (mLoadQueues.TryGetValue(~category, out queue)) yield return queue;
    }

    private static void Join(LoadInfoQueue queue, LoadInfo? first, LoadInfo info)
    {
        if (info.InsertQueue && first is not null)
        {
            Adopt(first, info);
            queue.Remove(first);
            queue.Insert(first);
        }
        if (!queue.RestLoadInfo.TryGetValue(info.Url, out var others)) queue.RestLoadInfo[info.Url] = others = [];
        foreach (var other in others) Adopt(other, info);
        others.Add(info);
    }

    private static void Adopt(LoadInfo earlier, LoadInfo later)
    {
        if (later.DontDestroy) earlier.DontDestroy = true;
        if (!string.IsNullOrEmpty(later.ManageTag)) earlier.ManageTag = later.ManageTag;
    }

    private static void Clear(LoadInfoQueue queue)
    {
        queue.Clear();
        foreach (var (url, waiting) in queue.RestLoadInfo.ToArray())
        {
            waiting.RemoveAll(static info => !info.ClearStillCallback);
            queue.Promote(url);
        }
    }
}
