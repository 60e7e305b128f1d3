using Lantern.Engine;

namespace Lantern;

/// <summary>Small icons that ask for attention: friends, calls for help.</summary>
public partial class MainPanelIconNotify : Component
{
    public void ReSetAll() { }

    /// <summary>For scripts: a button for two who ride together.</summary>
    public void DoubleMountButton(bool isShow) { }

    public void ShowHelpOther() { }

    public void CloseHelpOtherIcon() { }

    public void ShowFriendIcon(bool show) { }
}
