namespace Lantern;

/// <summary>The window of the heroes, which opens its pages as panels inside itself.</summary>
public sealed partial class XiaKeBgPanelView : CustomBehavior
{
    public const int defaultOpenUID = 131501, RecruitUID = 131502;
    public const string panelName = "xiakebgpanel";

    public Colour selectMenuBtnLabelColor = Colour.White;
    public Colour unSelectMenuBtnLabelColor = Colour.White;

    private int curOpenUID = defaultOpenUID;

    /// <summary>The function whose page is shown.</summary>
    public int GetCurOpenUID
    {
        get => curOpenUID;
        set
        {
            curOpenUID = value;
            RefeshMenuBtnUI();
        }
    }

    public override void Init(object? param)
    {
        GetCurOpenUID = param is null ? defaultOpenUID : (param.ToString() ?? "").QXToInt();
        OpenPage();
    }

    /// <param name="openPanelUID">Below 1 for the page that is shown.</param>
    public string GetCurOpenPanelName(int openPanelUID) =>
        (openPanelUID < 1 ? curOpenUID : openPanelUID) == defaultOpenUID ? "xiakepanel" : "xiakezhaomupanel";

    public void XiaKeMenuBtn1Click() => Turn(defaultOpenUID);

    public void XiaKeMenuBtn2Click() => Turn(RecruitUID);

    public void CloseClick()
    {
        UIManager.GetInstance().Close(GetCurOpenPanelName(0));
        UIManager.GetInstance().Close(panelName);
    }

    protected override void OnCreate()
    {
        RedDot.Follow(this, menuBtnRp1_go, defaultOpenUID);
        RedDot.Follow(this, menuBtnRp2_go, RecruitUID);
    }

    private void Turn(int function)
    {
        if (curOpenUID == function) return;
        UIManager.GetInstance().Close(GetCurOpenPanelName(0));
        GetCurOpenUID = function;
        OpenPage();
    }

    private void OpenPage() => UIManager.GetInstance().Open(GetCurOpenPanelName(0), tfParent: panel_tf);

    private void RefeshMenuBtnUI()
    {
        var first = curOpenUID == defaultOpenUID;
        menuBtn1_lbl.Colour = first ? selectMenuBtnLabelColor : unSelectMenuBtnLabelColor;
        menuBtn2_lbl.Colour = first ? unSelectMenuBtnLabelColor : selectMenuBtnLabelColor;
        select1_go.SetActive(first);
        select2_go.SetActive(!first);
    }
}
