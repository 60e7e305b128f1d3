using System.Diagnostics.CodeAnalysis;

namespace MarloEngine;

/// <summary>The waiting requests of one category, and who else waits for an address that is on its way.</summary>
public sealed class LoadInfoQueue
{
    private readonly List<LoadInfo> mQueue = [];

    /// <summary>The transfer that was running when the queue was cleared is dropped.</summary>
    public bool IsCancelled { get; set; }

    /// <summary>What is being transferred right now.</summary>
    public string? CurrentWWWUrl { get; set; }

    public bool IsInMiddleWWW => CurrentWWWUrl is not null;

    public bool IsPausing { get; set; }

    /// <summary>Further requests for an address that is queued or on its way.</summary>
    public Dictionary<string, List<LoadInfo>> RestLoadInfo { get; } = [];

    public void Enqueue(LoadInfo info) => mQueue.Add(info);

    public void Insert(LoadInfo info) => mQueue.Insert(0, info);

    public LoadInfo Dequeue()
    {
        var first = mQueue[0];
        mQueue.RemoveAt(0);
        return first;
    }

    public void Remove(LoadInfo info) => mQueue.Remove(info);

    public int Count() => mQueue.Count;

    public bool Contains([NotNullWhen(true)] string? url) => Contains(url, out _);

    /// <summary>True without a request: the address is on its way.</summary>
    public bool Contains([NotNullWhen(true)] string? url, out LoadInfo? info)
    {
        info = null;
        if (url is null) return false;
        if (url == CurrentWWWUrl) return true;
        info = mQueue.Find(waiting => waiting.Url == url);
        return info is not null;
    }

    /// <summary>When the request that others had joined is gone, the first of them takes its place.</summary>
    public void Promote(string url)
    {
        if (Contains(url) || !RestLoadInfo.Remove(url, out var others) || others.Count == 0) return;
        Enqueue(others[0]);
        if (others.Count > 1) RestLoadInfo[url] = others[1..];
    }

    /// <summary>Only requests that insist on their callback stay; the newest is next.</summary>
    public void Clear()
    {
        if (IsInMiddleWWW) IsCancelled = true;
        mQueue.RemoveAll(static info => !info.ClearStillCallback);
        mQueue.Reverse();
    }
}
