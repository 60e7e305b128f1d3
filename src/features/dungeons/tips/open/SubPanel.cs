namespace Lantern;

/// <summary>The place of a panel that an activity brings into the left panel or the top bar. It is loaded by its name.</summary>
/// <param name="logName">What the log calls it.</param>
public sealed class SubPanel<T>(string panelName, string logName, bool onTop = false) where T : class
{
    private Node? node;
    private int clearings;

    public bool IsLoaded => node;

    public T? View => node.OrNull()?.Get<T>();

    public Node? Node => node.OrNull();

    /// <summary>Of several loads at a time the first makes the panel, and each is told. One that outlasts the map is dropped.</summary>
    public void Load(FBTipCtrlData host, Action<T> loaded)
    {
        var asked = clearings;
        PanelTemplates.Load(panelName, template =>
        {
            if (asked != clearings || !host) return;
            if (!node && template) node = Make(template, onTop ? MainPanel.instance!.topPanel : host.LeftObj);
            if (View is { } view) loaded(view);
            else LoggerHelper.Error($"{(template ? "初始化" : "加载")}{logName}面板失败！！！");
        });
    }

    /// <summary>False when there was none.</summary>
    public bool Clear()
    {
        clearings++;
        if (!node) return false;
        node.Destroy();
        node = null;
        return true;
    }

    private static Node? Make(Node template, Node parent) => template.Get<T>() is null ? null : MainPanel.Put(template, parent);
}
