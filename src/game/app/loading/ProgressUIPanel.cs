/*
 * Drives the loading panel: showing and hiding it, its moving bar, and a caption followed by
 * running dots. Progress numbers only choose the caption; the bar moves through valueTo, which
 * exists from OnCreate on. The captions come with the update-check message and are blank until
 * then. A new caption is seen at the next tick of OnUpdate, which also adds the dots.
 */
namespace Lantern;

/// <summary>The bar between the login and the world. It shows patience, not measures.</summary>
public sealed partial class ProgressUIPanel : Component
{
    private static readonly string[] CaptionKeys = ["Initializing_Environment", "Map_Being_Created", "Entering_World "];

    /// <summary>
    /// UpdateCheckComplete fills this by the index of CaptionKeys, so a longer key list would
    /// overrun it.
    /// </summary>
    private readonly string?[] randomProgressStr = new string?[3];
    private EndlessBar? valueTo;
    private float tranProgressW;
    private string labelProgressStr = "";
    private string loadingPoint = "";
    private float refreshTime = 1;
    private float curTime;
    private int randomStrID;

    public void ShowProgressUI()
    {
        // A panel already on view keeps its text and its running bar.
        if (!_instance || _instance.Active) return;
        ProgressTextAutoPoint.SetText(LoadingPanel.GetLoaingDes());
        _instance.SetActive(true);
        PlayAni();
    }

    public void HideProgressUI()
    {
        if (!ActiveSelf()) return;
        _instance.SetActive(false);
        valueTo?.Stop();
    }

    public bool ActiveSelf() => _instance && _instance.Active;

    public void UpdateProgress(object? param)
    {
        // Null converts to 0, so a message without a value takes the first case.
        var progress = Convert.ToInt32(param);
        if (progress == 0) labelProgressStr = "1";
        else if (progress != -1) SetLabelProgressStr(progress);
        else
        {
            // -1 begins a new round: bar, caption order and text go back to the start.
            if (valueTo is { Exists: true }) valueTo.Restart();
            randomStrID = 0;
            labelProgress.Text = labelProgressStr = "";
        }
    }

    /// <summary>Below 100 the captions come in turn and the last one stays.</summary>
    public void SetLabelProgressStr(int value)
    {
        if (value >= 100)
        {
            labelProgressStr = Global.GetTip("P_UIP_11513");
            return;
        }
        // Each call moves one caption on, whatever the value: 10, 20, 30, 40 give slots 0, 1, 2,
        // 2.
        var index = Math.Min(randomStrID, randomProgressStr.Length - 1);
        labelProgressStr = randomProgressStr[index] ?? "";
        randomStrID = index + 1;
    }

    public void UpdateProgressText(object? param)
    {
        ProgressTextAutoPoint.Node.SetActive(param is not null);
        ProgressTextAutoPoint.SetText(param is null ? "" : LoadingPanel.GetLoaingDes());
    }

    public void PlayAni() => valueTo?.Play();

    public void OnUpdateValue(object? param) => valueTo?.Show(Convert.ToSingle(param));

    public void UpdateCheckComplete(object? param)
    {
        for (var i = 0; i < CaptionKeys.Length; i++) randomProgressStr[i] = AssetsManager.instance.GetPreLoadConfigConfig(CaptionKeys[i]);
    }

    protected override void OnCreate()
    {
        tranProgressW = progressSprite.Width;
        valueTo = new EndlessBar(progressSprite, progressEffect, tranProgressW);
        MsgDispatch.AddListener(LocalMsgType.UPDATE_CHECK_COMPLETE, UpdateCheckComplete);
        Global.ComputeAndSetUIScale(progressUI, false, 1280, 720);
    }

    protected override void OnUpdate()
    {
        // The text stands still until curTime reaches refreshTime; then the dots grow from none to
        // three and start over.
        if (curTime < refreshTime)
        {
            curTime += Clock.Delta;
            return;
        }
        curTime = 0;
        loadingPoint = loadingPoint.Length < 3 ? loadingPoint + "." : "";
        labelProgress.Text = labelProgressStr.Length == 0 ? "" : labelProgressStr + loadingPoint;
    }

    protected override void OnDestroy()
    {
        MsgDispatch.RemoveListener(LocalMsgType.UPDATE_CHECK_COMPLETE, UpdateCheckComplete);
        valueTo?.Stop();
    }
}
