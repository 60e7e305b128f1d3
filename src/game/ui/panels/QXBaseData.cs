using Lantern.Engine;

namespace Lantern;

/// <summary>A callback that a panel's logic puts into its view.</summary>
public delegate void DataCallLogic(object? param);

/// <summary>The half of a panel that lives in the scene; what the panel does lies in the logic object bound to it.</summary>
public abstract class QXBaseData : Component
{
    protected object? typeObj;
    protected string className = "";

    /// <summary>Of the node that the panel manager stacked for this panel.</summary>
    public int PanelInstanceId { get; set; }

    public void LoadLogic(string logicClass)
    {
        var full = "LogicLibrary." + logicClass;
        typeObj = HotInterface.InitObject(full);
        className = full;
    }

    public object? GetTypeObj() => typeObj;

    public T? GetLogic<T>() where T : class => (T?)typeObj;

    public void CallMethodNoParam(string method) => CallMethodOneParam(method, null);

    public void CallMethodOneParam(string method, object? param)
    {
        if (typeObj is { } logic) HotInterface.CallMethod(logic, className, method, param);
    }
}
