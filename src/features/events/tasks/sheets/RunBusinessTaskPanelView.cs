using Lantern.Engine;

namespace Lantern;

/// <summary>Another board for trade errands. Only scripts fill it; its buttons do nothing by themselves.</summary>
public sealed partial class RunBusinessTaskPanelView : CustomBehavior
{
    public void AddListeners() { }

    public void RemoveListeners() { }

    protected override void OnCreate()
    {
        help_go.OnClick(HelpClick);
        onekeyRefresh_go.OnClick(OnekeyRefreshClick);
    }

    private static void HelpClick() { }

    private static void OnekeyRefreshClick() { }
}

/// <summary>An errand on it.</summary>
public sealed partial class RunBusinessTaskItemView : Component
{
    public void PlaySound() => Global.OpenCloseSound();
}
