namespace Lantern;

/// <summary>What features keep while the player stays in one window, whatever its tabs; forgotten with the next one.</summary>
public sealed class QxWindowCacheMgr
{
    public static QxWindowCacheMgr? instance;

    public readonly Dictionary<string, object?> cacheDic = [];

    public static QxWindowCacheMgr GetInstance() => instance ??= new QxWindowCacheMgr();

    public void SetCache(string key, object? value) => cacheDic[key] = value;

    public object? GetCache(string key) => cacheDic.GetValueOrDefault(key);

    public T? GetCache<T>(string key) => cacheDic.TryGetValue(key, out var value) ? (T?)value : default;

    public void DeleteCache(string key) => cacheDic.Remove(key);

    public void ClearCache() => cacheDic.Clear();
}
