namespace Lantern;

/// <summary>The upper right corner of the main screen: where the player is, and the buttons of that map.</summary>
public sealed partial class LittleMapData : QXBaseData
{
    private const string LogicClass = "LogicLibrary.LittleMapLogic";

    public static LittleMapData? Instance;

    public Node? newFunctionPreviewPrefab;

    public void Init() => MsgDispatch.SendMsg("littleMap_Init", null, true);

    public void OnClickOpenMap() => Pressed("littleMap_OnClickOpenMap");

    public void ShowLines() => MsgDispatch.SendMsg("littleMap_ShowLines");

    public void ClickLeaveButton() => Pressed("littleMap_ClickLeaveButton");

    public void PickUpMapPanel() => Pressed("littleMap_PickUpMapPanel");

    public void ZhuFuButton() => Pressed("littleMap_ZhuFuButton");

    public void ClickLeaveGoToMainCityBtn() => Pressed("littleMap_ClickLeaveGoToMainCityBtn");

    public void ClickQuitServer()
    {
        PlaySound();
        UIMsgReceive.instance!.quitServer.QuitServer();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        Instance = this;
        if (UIMsgReceive.instance) UIMsgReceive.instance.quitServer.InServer = InServer;
        typeObj = HotInterface.InitObject(LogicClass);
        MsgDispatch.SendMsg("littleMap_Awake", this, true);
    }

    protected override void OnEnable() => MsgDispatch.SendMsg("littleMap_OnEnable", null, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg("littleMap_OnDestroy", null, true);

    protected override void OnUpdate()
    {
        if (typeObj is not null) HotInterface.CallMethod(typeObj, LogicClass, "Update");
    }

    private void Pressed(string news)
    {
        PlaySound();
        MsgDispatch.SendMsg(news, null, true);
    }
}
