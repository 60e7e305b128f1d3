namespace Lantern;

/// <summary>The page of a window.</summary>
public sealed class QxMenuContentView : Component
{
    private const string PackageEnd = ".assetbundle";

    public Node? curContent;
    public string nameAssetbundle = "";
    public string curPanelName = "";
    public FullShieldWindowMsg? curMenuInfo;

    private int requests;

    public void SetWhichMenu(FullShieldWindowMsg msg) => curMenuInfo = msg;

    public void ShowPanel(string name, object? param)
    {
        nameAssetbundle = name;
        curPanelName = name.Replace(PackageEnd, "").ToLowerInvariant();
        var request = ++requests;
        PanelTemplates.Load(curPanelName, template =>
        {
            // The player may have gone on to another tab.
            if (request == requests && !Destroyed) LoadDone(template, param);
        });
    }

    /// <summary>The new page takes the place of the old one within the frame.</summary>
    public void LoadDone(Node? template, object? param)
    {
        if (curContent) curContent.DestroyNow();
        curContent = null;
        var window = Node.GetAbove<QxWindow>()!;
        window.Reveal();
        if (!template)
        {
            LoggerHelper.Error($"The page '{curPanelName}' could not be loaded.");
            return;
        }
        // The frame has its depths already; a page that comes later has to go on from there.
        var top = window.Node.GetAllBelow<Panel>().Select(part => part.Depth).DefaultIfEmpty().Max();
        curContent = template.Copy(Node);
        curContent.QXReset();
        foreach (var part in curContent.GetAllBelow<Panel>()) part.Depth += top;
        var panels = UIManager.GetInstance();
        panels.RemoveCacheUIPanel(window.Node);
        panels.ChangeSortLayer(window.Node, curMenuInfo!.modelZ, false);
        if (curContent.Get<CustomBehavior>() is { } view)
        {
            view.PanelInstanceId = window.Node.InstanceId;
            view.Requestor(curMenuInfo);
            view.Init(param);
        }
        MsgDispatch.SendMsg(LocalMsgType.REFRESH_GAME_FRAME);
        Global.UIOpenSound();
    }

    public void ReActivePanel() => curContent.OrNull()?.Get<CustomBehavior>().OrNull()?.OnStart();

    protected override void OnDestroy() => Global.CloseButtonSound();
}
