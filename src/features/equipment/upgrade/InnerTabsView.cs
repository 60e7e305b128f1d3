using System.Collections;

namespace Lantern;

/// <summary>
/// A page of the forge with a row of tabs of its own, on the template <c>equip-tabs</c>. A tab is named by its function; the
/// panel of the chosen one is opened by name and given the position of the piece to begin with.
/// </summary>
public abstract class InnerTabsView : CustomBehavior
{
    public Grid tag_grid = null!;
    public Node panel_tf = null!;

    private int defaultPos = EquipPageView.NoPosition;
    private string lastOpenPanelName = "";
    private bool isOpeningPanel;

    /// <summary>The function of the chosen tab; 0 before the first choice.</summary>
    public int curTagType { get; private set; }

    /// <summary>Chosen when the caller names none: the first that is open.</summary>
    protected virtual int DefaultTag => tag_grid.GetChildList().FirstOrDefault().OrNull()?.Name.QXToInt() ?? 0;

    /// <param name="param">"UIPanelID" is the function of a tab, "position" the place of a piece; both may be missing.</param>
    public override void Init(object? param)
    {
        var named = param as IDictionary;
        if (BusParam.Get<int?>(named, "position") is { } position) (defaultPos, curTagType) = (position, 0);
        ClickTag(Tag(BusParam.Get<int?>(named, "UIPanelID") ?? DefaultTag));
    }

    public void ClickTag(Node? tag)
    {
        if (!tag || tag.Name.QXToInt() == curTagType || isOpeningPanel) return;
        curTagType = tag.Name.QXToInt();
        foreach (var each in tag_grid.Node.Children) each.Part("on").SetActive(each == tag);
        CloseTagPanel();
        if (PanelOf(curTagType) is { } panel) StartRoutine(OpenTagPanel(panel));
    }

    protected abstract string? PanelOf(int function);

    protected Node? Tag(int function) => tag_grid.Node.Find(function.ToString());

    protected override void OnCreate()
    {
        foreach (var tag in tag_grid.Node.Children)
        {
            var function = tag.Name.QXToInt();
            tag.SetActive(EquipFunction.IsOpen(function));
            if (!tag.ActiveSelf) continue;
            tag.OnClick(() => ClickTag(tag));
            RedDot.Follow(this, tag.Part("red"), function);
        }
        tag_grid.Reposition();
    }

    /// <summary>The wait for the panel ends with the page; its tab can be chosen again.</summary>
    protected override void OnDisable()
    {
        if (isOpeningPanel) (isOpeningPanel, curTagType) = (false, 0);
    }

    protected override void OnDestroy() => CloseTagPanel();

    /// <summary>The panel before is gone a frame later, and hears nothing that is meant for the new one.</summary>
    private IEnumerator OpenTagPanel(string panel)
    {
        isOpeningPanel = true;
        yield return null;
        UIManager.GetInstance().Open(lastOpenPanelName = panel, defaultPos, 0, panel_tf);
        (isOpeningPanel, defaultPos) = (false, EquipPageView.NoPosition);
    }

    private void CloseTagPanel()
    {
        if (lastOpenPanelName.Length > 0) UIManager.GetInstance().Close(lastOpenPanelName);
        lastOpenPanelName = "";
    }
}
