namespace Lantern;

/// <summary>A page whose logic hears it over the bus, so that scripts can take its place.</summary>
public abstract class WelfarePage(string name) : CustomBehavior
{
    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic(name + "Logic");
        Post("Awake");
    }

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnDestroy() => Post("OnDestroy");

    /// <param name="param">What was touched; else the page itself.</param>
    protected void Post(string what, object? param = null) => MsgDispatch.SendMsg($"{name}_{what}", param ?? this, true);
}
