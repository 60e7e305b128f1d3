namespace Lantern;

/// <summary>Ground, title, close button and shade of a small window; the panel has only what stands on it.</summary>
public static class PopupFrame
{
    /// <summary>Closing it closes the panel.</summary>
    public static void Around(CustomBehavior panel, string title, int width = 642, int height = 392) =>
        Show(panel.Node, title, () => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(panel.Node)), width, height);

    public static void Show(Node parent, string title, Action close, int width = 642, int height = 392)
    {
        var frame = PubBgPrefabView.BuildPubBgPrefabParam(title, parent, close, PubBgPrefabType.BgType1, width, height);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
    }
}
