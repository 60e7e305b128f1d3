namespace Lantern;

/// <summary>An icon with its name, which scripts fill.</summary>
public sealed partial class Fashion_GuanZhiItemView : Component
{
    public void InitShowInfo(ScrollView uIScrollView) => Node.Need<DragScroll>().ScrollView = uIScrollView;

    public void SelfItemClickEvent(Node go)
    {
        PlaySound();
        LoggerHelper.Debug("点击官职Item==");
    }

    public void PlaySound() => Global.OpenCloseSound();
}
