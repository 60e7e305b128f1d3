namespace Lantern;

public sealed partial class TitlesSheetView : CustomBehavior
{
    private const int Sash = 3408, InYourOwnWords = 602;

    public string Kind = "";

    public override void Init(object? param)
    {
        if (Kind == "spare") UIManager.OpenPanel(TitleTips.PanelName, Sash);
        else UIManager.OpenPanel(TitleSelectAttrPanelView.PanelName, new Dictionary<string, object?> { ["titleId"] = InYourOwnWords });
    }
}
