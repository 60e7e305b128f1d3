using System.Collections;
using System.Numerics;
using DataLibrary;

namespace Lantern;

/// <summary>Sizes, depths and what the cameras show; two small count-downs.</summary>
public sealed partial class UIMsgReceive
{
    private const int WorldLayers = 1 | 1 << 13 | 1 << 23 | 1 << 25 | 1 << 8 | 1 << 10;
    private const int EffectLayer = 1 << 15;
    private const int MarkLayer = 1 << 18;

    public bool mIsShowSliderUI = true;

    private bool hasSendTaskEffectClip;
    private Routine? summonCDTimeCountCor;

    public void MakeUiSize(object? param)
    {
        if (param is not Component { Destroyed: false } thing) return;
        var scale = DisplayMap.UICameraSize;
        var narrow = Ui.Pixels.X / (Ui.Pixels.Y / 720 * 1280);
        if (narrow < 1) scale *= narrow;
        thing.Node.LocalScale = new Vector3(scale);
    }

    /// <summary>Only while things are set up; later it just sees to the held packages.</summary>
    public void SetDepth(Node? mPanel, int mDepth, int Type, bool isAwake)
    {
        if (!mPanel) return;
        if (!isAwake) FuBenMessage();
        else if (mPanel.Get<Panel>() is { } panel) panel.Depth = mDepth;
    }

    /// <summary>Under a full window nobody sees the world, so it isn't drawn.</summary>
    public void OnGameCameraShow(object? param)
    {
        if (CameraManager.MainCamera is not { Destroyed: false } camera) return;
        camera.CullingMask = param is not true ? 0
            : WorldLayers | (Setting3DStatic.hideEffect ? 0 : EffectLayer) | (Setting3DStatic.hideEffectYinJi ? 0 : MarkLayer);
    }

    public void HideShowUI()
    {
        if (mIsShowSliderUI) Global.UISlideOut();
        else Global.UISlideIn();
    }

    public void SetTaskEffectClip()
    {
        if (hasSendTaskEffectClip) return;
        hasSendTaskEffectClip = true;
        After(1, () =>
        {
            MsgDispatch.SendMsg("MiniTaskPanelData_SetClip", null, true);
            hasSendTaskEffectClip = false;
        });
    }

    public void RefreshSummonCDTime()
    {
        summonCDTimeCountCor?.Stop();
        summonCDTimeCountCor = StartRoutine(CountSummons());
    }

    private static IEnumerator CountSummons()
    {
        yield return null;
        var waiting = ModelManager.Instance.Get<SummonPanelViewData>().summonCountTimeDic;
        for (var left = true; left;)
        {
            yield return DelayWaitCache.Delay_1;
            left = false;
            foreach (var (item, seconds) in waiting.Where(entry => entry.Value > 0).ToArray())
            {
                waiting[item] = seconds - 1;
                left = true;
            }
        }
    }
}
