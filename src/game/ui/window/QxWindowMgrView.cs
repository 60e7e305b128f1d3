using Lantern.Engine;

namespace Lantern;

/// <summary>The frame of windows with tabs.</summary>
public partial class QxWindowMgrView : Component
{
    public static QxWindowMgrView? Instance;

    public QxWindow? curWindow;

    public virtual void Show(FullShieldWindowMsg msg) { }

    public virtual void Close() { }

    public virtual void CloseAllQxWindow() { }

    public void SetScaleSize(float size) => Node.LocalScale = new(size);
}

public partial class QxWindow : Component
{
    public QxMenuItem? curMenuItem;
}

public partial class QxMenuItem
{
    public string title = "";
}
