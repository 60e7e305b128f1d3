/*
 * Turns a press on a transfer button into a link that XmlDataParse follows. The constructor
 * listens for the Awake message; the first live view it brings is adopted, and the listeners for
 * Start, Init, ClickToFly and OnDestroy are attached through that view. Init brings the state that
 * picks the link's prefix, so it has to come before a click, which otherwise works with -1.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>Follows the link that a button of the transfer list stands for.</summary>
public sealed class TransferControllerLogic
{
    private const string Dungeons = "3_FB";
    private const int Talk = 0;
    private const int ItemTalk = 1;

    public TransferControllerData? transferController;
    public XmlDataParse? _xmlDataParse;
    public int mState = -1;

    public TransferControllerLogic() => MsgDispatch.AddListener("transferController_Awake", Awake);

    public void Awake(object? view)
    {
        if (transferController || view is not TransferControllerData { Destroyed: false } own) return;
        transferController = own;
        own.Listen<object?>("transferController_Start", Start);
        own.Listen<object?>("transferController_Init", Init);
        own.Listen<object?>("transferController_ClickToFly", ClickToFly);
        own.Listen<object?>("transferController_OnDestroy", OnDestroy);
    }

    public void Start(object? view)
    {
        if (ReferenceEquals(view, transferController)) _xmlDataParse = XmlDataParse.mInstance;
    }

    public void Init(object? param1)
    {
        if (IsOwn(param1)) mState = BusParam.Get<int>(param1, "param");
    }

    public void ClickToFly(object? param)
    {
        if (!IsOwn(param) || BusParam.Get<Node>(param, "param") is not { Destroyed: false } sender) return;
        Global.OpenCloseSound();
        // A name such as "npc_1203" yields "1203" and parts after a second underscore are ignored.
        // A name without an underscore opens nothing, though the sound has played.
        if (sender.Name.Split('_') is not [_, var whom, ..]) return;
        // The effect needs a living grandparent with another name than "3_FB"; the link is
        // followed either way.
        if (sender.Parent.OrNull()?.Parent is { Destroyed: false } group && group.Name != Dungeons) _xmlDataParse.OrNull()?.PlayFlyEffect();
        _xmlDataParse.OrNull()?.ParseLinkText(LinkTo(whom, mState), "", false, 0, false);
        Close();
    }

    public void OnDestroy(object? view)
    {
        if (ReferenceEquals(view, transferController)) MsgDispatch.RemoveListener("transferController_Awake", Awake);
    }

    public void Close() => UIManager.GetInstance().Close("qxmenu");

    public static string LinkTo(string whom, int state)
    {
        // An unknown state is only logged and the link still goes out, without a kind: "1203"
        // gives "event:talk_1203" for 0, "event:itemtalk_1203" for 1 and "event:1203" for 5.
        if (state is not (Talk or ItemTalk)) LoggerHelper.Debug("mTransferStateError!!!");
        return state switch { Talk => "event:talk_", ItemTalk => "event:itemtalk_", _ => "event:" } + whom;
    }

    private bool IsOwn(object? param) => ReferenceEquals(BusParam.Get<object>(param, "this"), transferController);
}
