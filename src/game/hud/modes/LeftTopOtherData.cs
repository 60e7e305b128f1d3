using LogicLibrary;

namespace Lantern;

/// <summary>The list of attack modes; <see cref="LeftTopOtherLogic"/> fills it.</summary>
public sealed partial class LeftTopOtherData : CustomBehavior
{
    public override void Init(object? param) => CallMethodOneParam("LogicQXUIInit", param);

    public void ButtonClick(Node go)
    {
        Global.OpenCloseSound();
        CallMethodOneParam("LogicButtonClick", go);
    }

    public void Close() => UIManager.GetInstance().Close("attackmodepanel");

    protected override void OnCreate()
    {
        LoadLogic(nameof(LeftTopOtherLogic));
        CallMethodOneParam("Awake", this);
    }
}
