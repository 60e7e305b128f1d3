namespace Lantern;

/// <summary>A quest in the bar of tasks: its kind, how often it is done, what it brings. Scripts fill it.</summary>
public sealed partial class renwulanView : CustomBehavior
{
    public void AddUIListeners() => accomplishBtn_go.OnClick(AccomplishBtnClick);

    public void AccomplishBtnClick() { }

    protected override void OnCreate() => AddUIListeners();
}
