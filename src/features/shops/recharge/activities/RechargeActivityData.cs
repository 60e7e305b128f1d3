using LogicLibrary;

namespace Lantern;

/// <summary>Recharges that bring more for a while. <see cref="RechargeActivityLogic"/> fills it from the texts of the server.</summary>
public sealed partial class RechargeActivityData : CustomBehavior
{
    private const int RechargeWindow = 65, Paid = 4;

    public override void Init(object? msgP) => Post("Init", msgP);

    public void OnButtonClick(int id) => Post("OnButtonClick", id);

    public void OnRechargeClick() => Post("OnRechargeClick");

    public void OnMallClick() => Post("OnMallClick");

    public void CloseClick() => UIManager.GetInstance().Close("rechargeactivitypanel");

    protected override void OnCreate()
    {
        LoadLogic(nameof(RechargeActivityLogic));
        Post("Awake");
        this.ListenRecord<RechargePanelNamespace.S_C_RechargeSuccess>(RechargeWindow, Paid, _ => Post("Paid"));
    }

    protected override void OnEnable() => Post("OnEnable");

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnDisable() => Post("OnDisable");

    protected override void OnDestroy() => Post("OnDestroy");

    private void Post(string step) => MsgDispatch.SendMsg("rechargeActivity_" + step, this, true);

    private void Post(string step, object? param) =>
        MsgDispatch.SendMsg("rechargeActivity_" + step, new Dictionary<string, object> { ["this"] = this, ["param"] = param! }, true);
}
