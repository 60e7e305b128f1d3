using Lantern.Engine;

namespace Lantern;

/// <summary>The common message box.</summary>
public partial class CommTipData : Component
{
    public delegate void ButtonClick();

    public delegate void GouClick(bool gou);
}
