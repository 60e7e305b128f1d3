using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Asks how many of a pile are used.</summary>
public sealed partial class BatchUseItemPanelView : Component
{
    public void SetInfo(int position, InterItem item) { }
}
