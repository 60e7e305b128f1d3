using LogicLibrary;

namespace Lantern;

/// <summary>The tab for gift codes. A long press on the field pastes.</summary>
public sealed partial class DuiHuanPanelView : Component
{
    private const double LongPress = 3;

    /// <summary>When the last press on the field began.</summary>
    public double nowTime { get; private set; }

    public void CdkeyClick()
    {
        Global.OpenCloseSound();
        ModelManager.Instance.Get<DuiHuanPanelViewDataLogic>().ConnectPHP(m_input.Value.Trim());
        m_input.Value = "";
    }

    public void OnPress(bool ispress)
    {
        if (ispress) nowTime = Clock.RealNow;
        else if (Clock.RealNow - nowTime > LongPress) m_input.Value += Ui.Input.Clipboard;
    }

    // For scripts.

    public void AddUIListeners() { }

    public void RemoveListeners() { }

    public void Change_Input() { }

    protected override void OnCreate()
    {
        m_input.DefaultText = Global.GetTip("C_K_input_num");
        m_input.Node.OnPress((_, down) => OnPress(down));
    }
}
