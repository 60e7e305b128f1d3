namespace Lantern;

/// <summary>All pools by name.</summary>
public sealed class PoolManager
{
    private static PoolManager? instance;

    private readonly Dictionary<string, ObjectPool> ObjectPools = [];

    public static PoolManager Instance() => instance ??= new PoolManager();

    public int Count => ObjectPools.Count;

    public void AddPool(string name, ObjectPool pool)
    {
        if (ObjectPools.TryAdd(name, pool)) LoggerHelper.Debug($"已经成功添加名字为{name}的对象池!", pool);
        else LoggerHelper.Error($"已经包含一个名字为{name}的对象池!", pool);
    }

    /// <param name="owner">A pool that was refused for its name must not take away the one that has it.</param>
    public void RemovePool(string name, ObjectPool? owner = null)
    {
        if (owner is { } && !ReferenceEquals(ObjectPools.GetValueOrDefault(name), owner)) return;
        if (ObjectPools.Remove(name)) LoggerHelper.Debug($"已经成功移除名字为{name}的对象池!");
        else LoggerHelper.Warning($"已经没有名字为{name}的对象池!", isShowStack: true);
    }

    public bool ContainsKey(string poolName) => ObjectPools.ContainsKey(poolName);

    public Node? Spawn(string poolName, Node? parentTf = null) =>
        ObjectPools.TryGetValue(poolName, out var pool) ? pool.New(parentTf) : null;

    /// <summary>Without such a pool the copy is of no use to anybody and is destroyed.</summary>
    public void Recycle(string poolName, Node? obj)
    {
        if (Find(poolName) is { } pool) pool.Recycle(obj);
        else if (obj) obj.Destroy();
    }

    public void RecycleAll(string poolName) => Find(poolName).OrNull()?.RecycleAll();

    public void Sweep()
    {
        foreach (var pool in ObjectPools.Values) pool.Sweep();
    }

    private ObjectPool? Find(string name)
    {
        if (ObjectPools.TryGetValue(name, out var pool)) return pool;
        LoggerHelper.Warning($"A Pool with the name '{name}' not found. \nPools={nameof(PoolManager)}", isShowStack: true);
        return null;
    }
}
