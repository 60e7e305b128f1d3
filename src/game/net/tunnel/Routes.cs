/*
 * Maps each pair of window and talk to an ordered list of calls. FromAllProjects builds the shared
 * instance once: it creates the table that each loaded assembly names in its RouteTableAttribute,
 * and the table fills the instance through Add. Callers then ask Knows about the window before
 * they hand a record to Send.
 */
namespace Lantern;

/// <summary>The routes of one project, written by the generator.</summary>
public interface IRouteTable
{
    void AddTo(Routes routes);
}

[AttributeUsage(AttributeTargets.Assembly)]
public sealed class RouteTableAttribute(Type table) : Attribute
{
    /// <summary>
    /// Has to implement IRouteTable and have a public constructor without parameters, or building
    /// the routes throws.
    /// </summary>
    public Type Table { get; } = table;
}

/// <summary>Who takes which record. Every project that is loaded adds its own.</summary>
public sealed class Routes
{
    private readonly Dictionary<(int Window, int Talk), List<Target>> _targets = [];
    /// <summary>
    /// Known even when no route names them: their records go to Send, which drops those without a
    /// target, and not to LumoTransLate.
    /// </summary>
    private readonly HashSet<int> _windows = [30, 96, 121, 2001, 2003];

    private readonly record struct Target(int Order, Action<InterClient, TunnelMessage> Call, string? Log);

    /// <summary>Found when the first record comes.</summary>
    public static Routes All { get; } = FromAllProjects();

    public void Add(int window, int talk, int order, Action<InterClient, TunnelMessage> call, string? log = null)
    {
        _windows.Add(window);
        if (!_targets.TryGetValue((window, talk), out var targets)) _targets[(window, talk)] = targets = [];
        // Only a strictly greater order is passed over, so equal orders keep the sequence of their
        // adding: a new 5 among 1, 5, 9 lands at index 2.
        var at = targets.FindIndex(target => target.Order > order);
        targets.Insert(at < 0 ? targets.Count : at, new Target(order, call, log));
    }

    public bool Knows(int window) => _windows.Contains(window);

    /// <summary>Calls all targets in their order; one that fails keeps no other from its record.</summary>
    public void Send(InterClient session, TunnelMessage message)
    {
        if (!_targets.TryGetValue((message.windowid, message.talkid), out var targets)) return;
        foreach (var target in targets)
        {
            if (target.Log is not null) LoggerHelper.Debug(target.Log);
            try
            {
                target.Call(session, message);
            }
            catch (Exception error)
            {
                LoggerHelper.Error($"Record {message.windowid}/{message.talkid}: {error}");
            }
        }
    }

    private static Routes FromAllProjects()
    {
        var routes = new Routes();
        foreach (var assembly in Classes.Projects)
        {
            foreach (RouteTableAttribute found in assembly.GetCustomAttributes(typeof(RouteTableAttribute), false))
            {
                ((IRouteTable)Activator.CreateInstance(found.Table)!).AddTo(routes);
            }
        }
        return routes;
    }
}
