/*
 * Moves the loading bar and the background picture together. Showing or hiding the bar also puts
 * the picture on the layer that goes with that state, and PutBackground then sets the bar's depth
 * from what the picture received. UpdateProgress and HIDE_PROGRESS answer messages, while
 * PlayProgress fills the bar before the next step.
 */
using System.Collections;

namespace Lantern;

/// <summary>The bar below the picture, while something is on its way.</summary>
public partial class LoginController
{
    public void ShowProgressUI()
    {
        progressUIPanel.OrNull()?.ShowProgressUI();
        PutBackground(UILayerType.Loading);
    }

    public void HideProgressUI()
    {
        progressUIPanel.OrNull()?.HideProgressUI();
        PutBackground(UILayerType.Background);
    }

    public void UpdateProgress(object? value)
    {
        ShowProgressUI();
        progressUIPanel.OrNull()?.UpdateProgress(value);
    }

    public void UpdateProgressText(object? param) => progressUIPanel.OrNull()?.UpdateProgressText(param);

    public void HIDE_PROGRESS(object? param)
    {
        // The update shows the bar again and moves the picture to the loading layer, so hiding has
        // to come second.
        UpdateProgress(-1);
        HideProgressUI();
    }

    /// <param name="type">What follows: 0 panels in their new size, 1 the creation of a character, 2 nothing.</param>
    public IEnumerator PlayProgress(int type)
    {
        // UpdateProgress would bring up a hidden bar, so only one already on show is filled.
        if (progressUIPanel && progressUIPanel.ActiveSelf()) UpdateProgress(100);
        switch (type)
        {
            case 0:
                Global.SetUICameraSize(DisplayMap.ChangeCameraParam);
                QxWindowMgrView.Instance.OrNull()?.SetScaleSize(DisplayMap.ChangeCameraParam);
                MsgDispatch.SendMsg(LocalMsgType.CHANGE_UI_SIZE);
                // The bar stays up during this wait, after the panels were told of their new size.
                yield return DelayWaitCache.Delay_1;
                HideProgressUI();
                break;
            case 1: MsgDispatch.SendMsg(LocalMsgType.SELECTCHARACTERPANEL, null, true); break;
            case 2: HideProgressUI(); break;
        }
    }

    /// <summary>The bar goes along, or the picture would cover it.</summary>
    private void PutBackground(UILayerType layer)
    {
        if (!mBg || UILayers.Place(layer) is not { } place) return;
        var depth = UIManager.GetInstance().SetLayerData(mBg.Node, place.Depth, place.Z);
        if (progressUIPanel) UIManager.GetInstance().SetLayerData(progressUIPanel.Node, depth, place.Z);
    }
}
