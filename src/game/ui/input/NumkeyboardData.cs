namespace Lantern;

/// <summary>Ten keys for a number, beside the control that wants it. Its news come as events, as does each step for scripts.</summary>
public sealed partial class NumkeyboardData : CustomBehavior
{
    public const int defaultLocalPosX = 0;
    public const int defaultLocalPosY = 0;

    private static readonly string[] Names = ["Zero", "One", "Two", "Three", "Four", "Five", "Six", "Seven", "Eight", "Nine"];

    public override void Init(object? param)
    {
        CallMethodOneParam("QXUIInit", param);
        Tell("QXUIInit", param);
    }

    public void Digit(string digit) => Step(Names[digit.QXToInt()] + "_Click");

    public void Delet_Click() => Step("Delet_Click");

    public void Enter_Click() => Step("Enter_Click");

    public void StayOnScreen() => ScreenRoom.Keep(Node, bg_spr.Node);

    protected override void OnCreate()
    {
        LoadLogic("NumkeyboardLogic");
        CallMethodOneParam("Awake", this);
        Tell("Awake", this);
    }

    protected override void OnDestroy() => Tell("OnDestroy");

    private void Step(string name)
    {
        CallMethodNoParam(name);
        Tell(name);
    }

    private static void Tell(string step, object? param = null) => MsgDispatch.SendMsg("Numkeyboard_" + step, param, true);
}
