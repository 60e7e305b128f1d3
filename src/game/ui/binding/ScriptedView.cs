namespace Lantern;

/// <summary>A view whose logic only scripts supply: all that it does is tell what happens.</summary>
/// <param name="created">What it tells when it is there.</param>
public abstract class ScriptedView(string logic, string prefix, string created = "Awake") : CustomBehavior
{
    protected override void OnCreate()
    {
        className = "LogicLibrary." + logic;
        typeObj = HotInterface.ScriptClasses?.Invoke(className);
        Post(created);
    }

    protected override void OnDestroy() => Post("OnDestroy");

    protected void Post(string name) => MsgDispatch.SendMsg(prefix + name, this, true);

    protected void Post(string name, params (string Key, object? Value)[] values) =>
        MsgDispatch.SendMsg(prefix + name, values.ToDictionary(value => value.Key, value => value.Value), true);
}
