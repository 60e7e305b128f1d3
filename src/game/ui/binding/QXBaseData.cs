namespace Lantern;

/// <summary>What a panel's view calls its logic through; the logic fills such fields with its own methods.</summary>
public delegate void DataCallLogic(object? param);

/// <summary>The half of a panel that lives in the scene; the other half, its logic, is made by class name.</summary>
public abstract class QXBaseData : Component
{
    /// <summary>The panel, or the window around it, that was put on the stack; sub-panels place themselves over it.</summary>
    public int PanelInstanceId;

    protected object? typeObj;

    public string className = "";

    public void LoadLogic(string logicClass)
    {
        var fullName = "LogicLibrary." + logicClass;
        typeObj = HotInterface.InitObject(fullName);
        className = fullName;
    }

    public object? GetTypeObj() => typeObj;

    public T? GetLogic<T>() where T : class => (T?)typeObj;

    public void CallMethodNoParam(string method) => CallMethodOneParam(method, null);

    public void CallMethodOneParam(string method, object? param)
    {
        if (typeObj is not null) HotInterface.CallMethod(typeObj, className, method, param);
    }
}

/// <summary>A panel or a page of a window, as the panel manager sees it.</summary>
public class CustomBehavior : QXBaseData
{
    /// <summary>It only stands beside the game: talks and the story go on.</summary>
    public virtual bool StandsAside => false;

    /// <summary>Opened, with whatever the caller handed over.</summary>
    public virtual void Init(object? param) { }

    /// <summary>A page that was kept is shown again.</summary>
    public virtual void OnStart() { }

    public virtual void Refresh(object? param) { }

    /// <summary>The message that opened the window around the page; comes before <see cref="Init"/>.</summary>
    public virtual void Requestor(FullShieldWindowMsg menu) { }
}
