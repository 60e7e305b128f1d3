using Lantern.Engine;

namespace Lantern;

/// <summary>Goes up and down with the small notices, beside or above which it stands.</summary>
public sealed class AboveNotices : Component
{
    protected override void OnEnable() => OnLateUpdate();

    protected override void OnLateUpdate() => Node.QXSetY(Global.uiMsgReceive.OrNull()?.mainPanelIconNotify.OrNull()?.Lift ?? 0);
}
