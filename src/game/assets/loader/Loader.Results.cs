namespace MarloEngine;

public sealed partial class Loader
{
    /// <summary>Drops the results of a tag; those that were meant to stay only when told so.</summary>
    public void ClearManagedByTag(string tag, bool isCleanDontDestroy) =>
        Drop(held => held.manageTag == tag && (isCleanDontDestroy || !held.dontDestroy));

    public void ClearAllManaged(bool isCleanDontDestroy) => Drop(held => isCleanDontDestroy || !held.dontDestroy);

    private void Drop(Predicate<ManageInfo> dropped)
    {
        foreach (var (address, held) in mManageDict.ToArray())
        {
            if (dropped(held)) mManageDict.Remove(address);
        }
    }

    /// <summary>A result of another kind does not answer a request; it is loaded anew.</summary>
    private object? HeldFor(LoadInfo info) =>
        mManageDict.TryGetValue(info.Url, out var held) && held.kind == info.Kind ? held.data : null;

    /// <summary>Keeps the result of a request that has a tag.</summary>
    private void ProcessManagerTag(LoadInfo info, object? result)
    {
        if (result is null || string.IsNullOrEmpty(info.ManageTag)) return;
        var address = info.IsSaveFile && IsRemote(info.Url) ? FileAddress(UrlToCachePath(info.Url)) : info.Url;
        mManageDict[WithoutQuery(address)] = new ManageInfo(info.ManageTag, result, info.Kind, info.DontDestroy);
    }

    private sealed record ManageInfo(string manageTag, object data, (WWWEnum, bool) kind, bool dontDestroy);
}
