namespace Lantern;

/// <summary>Services that live as long as the game; a table names them and says when each begins.</summary>
public sealed partial class UIMsgReceive
{
    public Dictionary<string, BaseManager?> allManagers = [];
    public Dictionary<string, BaseProxy?> allProxys = [];

    /// <summary>1 when the login opens, 0 whenever a character has loaded.</summary>
    public void InitManagersProxy(int initType)
    {
        InitManager(initType);
        InitProxy(initType);
    }

    public void InitManager(int initType) =>
        Begin(allManagers, 0, initType, manager => manager.DisposeListener(), manager =>
        {
            manager.Init();
            manager.RegisterListener();
        });

    public void InitProxy(int initType) =>
        Begin(allProxys, 1, initType, proxy => proxy.DisposeProxy(), proxy => proxy.RegisterProxy());

    public void DisposeAllProxy() => End(allProxys, proxy => proxy.DisposeProxy());

    public void DisposeAllManagerListeners() => End(allManagers, manager => manager.DisposeListener());

    /// <summary>
    /// Those of the phase are made anew, so that no old one hears what the new ones hear. All others stay as they are.
    /// </summary>
    private static void Begin<T>(Dictionary<string, T?> all, int kind, int phase, Action<T> end, Action<T> begin) where T : class
    {
        var seen = new HashSet<string>();
        foreach (var row in JsonDB.ModulesNameConfigDBDict.Values)
        {
            if (row._fileType != kind || !seen.Add(row._name)) continue;
            if (row._needInit != phase)
            {
                all.TryAdd(row._name, null);
                continue;
            }
            Guard(row._name, () =>
            {
                if (all.GetValueOrDefault(row._name) is { } before) end(before);
                all[row._name] = null;
                if (Engine.Classes.Find<T>(row._name) is not { } type) throw new InvalidOperationException("There is no such class.");
                var made = (T)Activator.CreateInstance(type)!;
                all[row._name] = made;
                begin(made);
            });
        }
    }

    private static void End<T>(Dictionary<string, T?> all, Action<T> end) where T : class
    {
        foreach (var (name, one) in all)
        {
            if (one is not null) Guard(name, () => end(one));
        }
        all.Clear();
    }

    private static void Guard(string name, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            LoggerHelper.Error($"{name}: {error}");
        }
    }
}
