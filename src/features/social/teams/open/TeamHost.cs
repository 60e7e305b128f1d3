namespace Lantern;

/// <summary>
/// The half of a team's panel that holds the widgets. Whatever happens to it is told to its logic, the class <c>NAMELogic</c>, as a
/// call, and to everybody else as the event <c>NAME_WHAT</c>.
/// </summary>
public abstract class TeamHost(string name) : CustomBehavior
{
    public override void Init(object? param) => Tell("QXUIInit", param);

    public void PlaySound() => Global.OpenCloseSound();

    protected void Tell(string what, object? param = null)
    {
        if (typeObj is not null) CallMethodOneParam(what, param);
        MsgDispatch.SendMsg($"{name}_{what}", param, true);
    }

    protected override void OnCreate()
    {
        LoadLogic(name + "Logic");
        Tell("Awake", this);
    }

    protected override void OnDestroy() => MsgDispatch.SendMsg(name + "_OnDestroy", this, true);
}
