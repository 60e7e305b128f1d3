namespace Lantern;

/// <summary>Buttons that lead to people and places. The name of a button ends with whom it leads to: "npc_1203".</summary>
public sealed partial class TransferControllerData : CustomBehavior
{
    public override void Init(object? param) => Post("Init", param);

    public void ClickToFly(Node sender) => Post("ClickToFly", sender);

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject("LogicLibrary.TransferControllerLogic");
        MsgDispatch.SendMsg("transferController_Awake", this, true);
    }

    protected override void OnFirstFrame() => MsgDispatch.SendMsg("transferController_Start", this, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg("transferController_OnDestroy", this, true);

    private void Post(string what, object? param) =>
        MsgDispatch.SendMsg("transferController_" + what, new Dictionary<string, object?> { ["this"] = this, ["param"] = param }, true);
}
