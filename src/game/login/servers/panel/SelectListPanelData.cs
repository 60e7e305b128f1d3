/*
 * Passes the panel's calls by name to the logic that OnCreate loads, and tells scripts of the main
 * steps through MsgDispatch. Bind must come before the other calls, because the logic works on the
 * panel handed over there.
 */
namespace Lantern;

/// <summary>All servers to choose from. What it does lies in <see cref="LogicLibrary.SelectListPanelLogic"/>.</summary>
public sealed partial class SelectListPanelData : CustomBehavior
{
    /// <summary>
    /// The logic takes param as the server that the login shows; null or another type leaves the
    /// line below the list hidden.
    /// </summary>
    public override void Init(object? param)
    {
        CallMethodOneParam("Init", param);
        Tell("selectListPanel_Init", new Dictionary<string, object?> { ["this"] = this, ["param"] = param });
    }

    public void Change_Button(string num)
    {
        CallMethodOneParam("Change_Button", num);
        Tell("Change_Button", new Dictionary<string, object> { ["this"] = this, ["num"] = num });
    }

    /// <summary>
    /// Fills lists and tabs anew and opens the first tab; scripts get the same message as on the
    /// first frame.
    /// </summary>
    public void FindServerList()
    {
        CallMethodNoParam("Start");
        Tell("selectListPanel_Start", this);
    }

    public void OnLastClick() => CallMethodNoParam("OnLastClick");

    public void Close() => UIManager.GetInstance().Close("serverlistpanel");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic("SelectListPanelLogic");
        CallMethodOneParam("Bind", this);
        Tell("selectListPanel_Awake", this);
        PopupFrame.Show(pubParent, Global.GetTip("LOGIN_SERVERS"), Close, 880, 500);
    }

    /// <summary>
    /// Only tells scripts; the lists are filled by Init or FindServerList.
    /// </summary>
    protected override void OnFirstFrame() => Tell("selectListPanel_Start", this);

    protected override void OnDestroy() => Tell("selectListPanel_OnDestroy", this);

    /// <summary>For scripts, which hear of each step.</summary>
    private static void Tell(string step, object param) => MsgDispatch.SendMsg(step, param, true);
}
