namespace Lantern;

/// <summary>The dungeons of advancement in a window of their own.</summary>
public sealed partial class JinJieWindowView : CustomBehavior
{
    public override void Init(object? param) => PopupFrame.Around(this, Global.GetTip("ADVANCE_TITLE"), 780, 664);
}
