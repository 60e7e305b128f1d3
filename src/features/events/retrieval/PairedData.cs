namespace Lantern;

/// <summary>A part of the page whose logic hears it over the bus, so that scripts can take its place.</summary>
public abstract class PairedData(string logic) : QXBaseData
{
    protected override void OnCreate()
    {
        LoadLogic(logic);
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    protected void Post(string what) => MsgDispatch.SendMsg($"{GetType().Name}_{what}", this, true);

    protected void Post(string what, params (string Key, object? Value)[] values)
    {
        var map = values.ToDictionary(value => value.Key, value => value.Value);
        map["this"] = this;
        MsgDispatch.SendMsg($"{GetType().Name}_{what}", map, true);
    }
}
