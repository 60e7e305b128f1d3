namespace Lantern;

/// <summary>The screen over a reconnection. What it does lies in <see cref="LogicLibrary.LoadingPanelLogic"/>.</summary>
public sealed partial class LoadingPanelData : Component
{
    /// <summary>The one that is up.</summary>
    public static LoadingPanelData? Instance;

    public MyType mType;
    public Label LoadingType = null!;
    public TexturePicture mLoadTexture = null!;

    /// <summary>992 units wide when it is full.</summary>
    public TexturePicture ProcessBar = null!;
    public Node tranProgress = null!;
    public Node objGuangProgress = null!;

    public enum MyType
    {
        ConnectAgainTips,
    }

    public void StartLoadProcess(int Type, bool hide) =>
        Post("StartLoadProcess", new Dictionary<string, object> { ["this"] = this, ["Type"] = Type, ["hide"] = hide });

    protected override void OnCreate()
    {
        HotInterface.InitObject("LogicLibrary.LoadingPanelLogic");
        Post("Awake", this);
    }

    protected override void OnUpdate() => MsgDispatch.SendMsg("loadingPanel_Update", this, true);

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string what, object param) => MsgDispatch.SendMsg("loadingPanel_" + what, param, true);
}
