/*
 * Runs one reconnection screen through bus messages that LoadingPanelData posts. Awake binds the
 * panel, StartLoadProcess asks for the connection and arms the bar, and Update widens it by
 * elapsed time alone, whatever the network does. When the bar overflows, Finish destroys the
 * panel, restores the camera and announces the end. OnDestroy unhooks the listeners.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Fills the bar of one reconnection screen and then hands over to whoever says how it went.</summary>
public sealed class LoadingPanelLogic
{
    private const int FullWidth = 992;
    private const float GlowWay = 1170;
    private const float StepTime = 0.05f;

    private LoadingPanelData? loadingPanel;
    private int AddWidth;
    /// <summary>
    /// Seconds gathered since the last step of the bar.
    /// </summary>
    private float LoadTime;
    private bool StartProcess;
    /// <summary>
    /// Interface camera size before Awake set it to 1; Finish puts it back.
    /// </summary>
    private float camsize;

    public LoadingPanelLogic()
    {
        MsgDispatch.AddListener("loadingPanel_Awake", Awake);
        MsgDispatch.AddListener("loadingPanel_Update", Update);
        MsgDispatch.AddListener("loadingPanel_OnDestroy", OnDestroy);
        MsgDispatch.AddListener("loadingPanel_StartLoadProcess", StartLoadProcess);
    }

    public void Awake(object? param)
    {
        // A later panel's Awake arrives here too; the first binding must hold, or camsize would be
        // overwritten with 1.
        if (loadingPanel) return;
        loadingPanel = (LoadingPanelData)param!;
        camsize = Ui.Camera.OrthographicSize;
        Global.SetUICameraSize(1);
        LoadingPanelData.Instance = loadingPanel;
    }

    public void StartLoadProcess(object? param)
    {
        if (!IsMine(BusParam.Get(param, "this")) || !loadingPanel) return;
        loadingPanel.Node.QXShow();
        if (loadingPanel.mType != LoadingPanelData.MyType.ConnectAgainTips) return;
        loadingPanel.LoadingType.Text = Global.GetTip("L_P_L_10822");
        loadingPanel.LoadingType.Node.LocalPosition = new Vector3(0, -80, 0);
        loadingPanel.ProcessBar.Width = 2;
        AddWidth = 4;
        StartProcess = true;
        var ground = loadingPanel.mLoadTexture;
        // Pick draws below its argument, so the last of several names is left out.
        Backgrounds.Load(Backgrounds.Pick(LoginController.bgNames.Length - 1), ground, _ => Backgrounds.Cover(ground));
        MsgDispatch.SendMsg(LocalMsgType.CONNECTSERVER);
    }

    public void Update(object? param)
    {
        if (!StartProcess || !IsMine(param) || !loadingPanel) return;
        LoadTime += Clock.Delta;
        if (LoadTime < StepTime) return;
        // The excess is dropped, so a slow frame still gives one step.
        LoadTime = 0;
        var width = loadingPanel.ProcessBar.Width + AddWidth;
        loadingPanel.ProcessBar.Width = Math.Min(width, FullWidth);
        // From 2 in steps of 4, the 247th gives 990 and the 248th 994, which ends it after at
        // least 12.4 seconds.
        if (width > FullWidth)
        {
            Finish();
            return;
        }
        var share = (float)width / FullWidth;
        loadingPanel.objGuangProgress.QXShow();
        loadingPanel.objGuangProgress.LocalPosition = loadingPanel.objGuangProgress.LocalPosition with { X = share * GlowWay };
        loadingPanel.tranProgress.LocalScale = loadingPanel.tranProgress.LocalScale with { X = share };
    }

    public void OnDestroy(object? param)
    {
        if (!IsMine(param)) return;
        MsgDispatch.RemoveListener("loadingPanel_Awake", Awake);
        MsgDispatch.RemoveListener("loadingPanel_Update", Update);
        MsgDispatch.RemoveListener("loadingPanel_OnDestroy", OnDestroy);
        MsgDispatch.RemoveListener("loadingPanel_StartLoadProcess", StartLoadProcess);
    }

    /// <summary>
    /// With nothing bound, null matches as well, so callers that use the panel also test it.
    /// </summary>
    private bool IsMine(object? panel) => ReferenceEquals(panel, loadingPanel);

    private void Finish()
    {
        // Stops Update before the panel it draws on is destroyed.
        StartProcess = false;
        if (UIMsgReceive.instance) UIMsgReceive.instance.loadController = null;
        loadingPanel!.Node.Destroy();
        Global.SetUICameraSize(camsize);
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS, null, true);
        MsgDispatch.SendMsg(LocalMsgType.SHOWNONETWORKTIPS, 0, true);
    }
}
