using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>Covers the change from one map to another. When the end never comes it goes by itself.</summary>
public sealed partial class MapLoading : Component
{
    private const float LongestWait = 30;

    /// <summary>The cover is up; others keep their panels back until it goes.</summary>
    public static bool IsActiveLoading;

    public List<string> randomProgressStr = [];

    private int randomStrID;
    private Routine? loadProgressCor;
    private Routine? hiding;
    private bool isCountMapLoading;
    private float mapLoadingCountTime;

    public void OnUpdateCheckComplete(object? param)
    {
        randomProgressStr = [.. StringHelper.SplitString(Global.GetGlobalConfig("MapLoadingTips"), '#')];
        // Pictures and texts are known from here on.
        Backgrounds.Load(Backgrounds.Pick(LoginController.bgNames.Length), BG, ComputeUI);
        Backgrounds.Load(Backgrounds.Pick(LoginController.bgNames.Length), defaultLoadingTex);
        if (Global.IsIPhoneX()) defaultLoadingTex.MakePixelPerfect();
        Global.ComputeAndSetUIScale(defaultLoadingTex.Node, true, 1280, 720);
    }

    /// <summary>1: the new map looks like the old one, and nobody needs to see it change.</summary>
    public void OpenMapLoading(object? param)
    {
        if (param is 1 || IsActiveLoading && hiding is null) return;
        // It is about to go after the last change; now it has to stay for this one.
        hiding?.Stop();
        hiding = null;
        IsActiveLoading = true;
        isCountMapLoading = true;
        progressSpr.FillAmount = 0;
        loadProgressCor?.Stop();
        Backgrounds.Load(Backgrounds.Pick(LoginController.bgNames.Length), BG, ComputeUI, clearNow: false);
        ComputeUI(defaultLoadingTex.MainTexture);
        mObj.LocalScale = new Vector3(DisplayMap.UICameraSize);
        mObj.SetActive(true);
        loadProgressCor = StartRoutine(LoadProgress());
        loading_lbl.Text = NextTip();
        autoPointPointPoint.SetText(LoadingPanel.GetLoaingDes());
        UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.Loading);
    }

    public void QuitMapLoading(object? param)
    {
        progressSpr.FillAmount = 1;
        hiding?.Stop();
        hiding = StartRoutine(DelayHide());
        if (DisplayMap.mIsEnterSameVDMMap) return;
        if (Global.MapRow is { _map_if_show_mapname: 1 }) UIMsgReceive.instance.OrNull()?.ShowMapCrossTips();
    }

    public void Process_MAP_LEAVE(object? param) { }

    public void LoadBgCompleted(object? retVal, object? param)
    {
        if (retVal is not Texture texture)
        {
            LoggerHelper.Error("加载图片出错！！！");
            return;
        }
        if (BG.MainTexture is not null) UITextureManager.Instance.ClearTexture(BG);
        BG.MainTexture = texture;
    }

    /// <summary>Both pictures cover the whole screen, whatever its shape.</summary>
    public void ComputeUI(Texture? tex)
    {
        if (tex is null) return;
        Backgrounds.Cover(defaultLoadingTex);
        Backgrounds.Cover(BG);
    }

    protected override void OnCreate()
    {
        MsgDispatch.AddListener(LocalMsgType.UPDATE_CHECK_COMPLETE, OnUpdateCheckComplete);
        MsgDispatch.AddListener(LocalMsgType.OPENMAPLOADING, OpenMapLoading);
        MsgDispatch.AddListener(LocalMsgType.END_MAP_LOADING, QuitMapLoading);
        // A session that ends between two maps: no map will come, and the player has a notice to read.
        this.Listen(LocalMsgType.ResetGameData, Hide);
    }

    protected override void OnFirstFrame() => Global.ComputeAndSetUIScale(progressSpr.Node, false, 1280, 720);

    protected override void OnUpdate()
    {
        effect.LocalPosition = effect.LocalPosition with { X = progressSpr.FillAmount * progressSpr.Width };
        mapLoadingCountTime = isCountMapLoading && mObj.Active ? mapLoadingCountTime + Clock.Delta : 0;
        isCountMapLoading &= mObj.Active;
        if (mapLoadingCountTime < LongestWait) return;
        isCountMapLoading = false;
        Hide();
    }

    protected override void OnDestroy()
    {
        MsgDispatch.RemoveListener(LocalMsgType.UPDATE_CHECK_COMPLETE, OnUpdateCheckComplete);
        MsgDispatch.RemoveListener(LocalMsgType.OPENMAPLOADING, OpenMapLoading);
        MsgDispatch.RemoveListener(LocalMsgType.END_MAP_LOADING, QuitMapLoading);
    }

    private string NextTip()
    {
        if (randomProgressStr.Count == 0) return "";
        randomStrID %= randomProgressStr.Count;
        return randomProgressStr[randomStrID++];
    }

    /// <summary>Creeps on, ever slower, and leaves the last bit for the real end.</summary>
    private IEnumerator LoadProgress()
    {
        yield return null;
        while (progressSpr.FillAmount < 0.98f)
        {
            yield return null;
            progressSpr.FillAmount += progressSpr.FillAmount < 0.5f ? 0.01f : 0.005f;
        }
    }

    private IEnumerator DelayHide()
    {
        yield return DelayWaitCache.Delay_05;
        hiding = null;
        Hide();
        ToServer.copy.MapLoadingIsFinished();
        LoggerHelper.Debug("地图进度条==已完成");
    }

    private void Hide()
    {
        IsActiveLoading = false;
        mObj.SetActive(false);
    }
}
