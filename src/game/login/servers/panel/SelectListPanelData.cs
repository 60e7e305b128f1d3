namespace Lantern;

/// <summary>All servers to choose from. What it does lies in <see cref="LogicLibrary.SelectListPanelLogic"/>.</summary>
public sealed partial class SelectListPanelData : CustomBehavior
{
    public override void Init(object? param) => CallMethodOneParam("Init", param);

    public void Change_Button(string num) => CallMethodOneParam("Change_Button", num);

    public void FindServerList() => CallMethodNoParam("Start");

    public void OnLastClick() => CallMethodNoParam("OnLastClick");

    public void Close() => UIManager.GetInstance().Close("serverlistpanel");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic("SelectListPanelLogic");
        CallMethodOneParam("Bind", this);
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("LOGIN_SERVERS"), pubParent, Close, PubBgPrefabType.BgType1, 880, 500);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }
}
