using Lantern.Engine;

namespace Lantern;

/// <summary>Goes up and down with the small notices, beside or above which it stands.</summary>
public sealed class AboveNotices : Component
{
    /// <summary>Talks stand on the lower edge of so high a screen, in the middle of a higher one.</summary>
    private const int TalkScreen = 720;

    /// <summary>So much higher than usual while somebody speaks, whose words lie there.</summary>
    public int InTalk;

    protected override void OnEnable() => OnLateUpdate();

    protected override void OnLateUpdate()
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        Node.QXSetY(InTalk > 0 && !shell.mIsShowSliderUI ? InTalk + (Ui.Size.Y - TalkScreen) / 2 : shell.mainPanelIconNotify.OrNull()?.Lift ?? 0);
    }
}
