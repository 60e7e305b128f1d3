using System.Numerics;

namespace Lantern;

/// <summary>Goes up and down with the small notices, beside or above which it stands.</summary>
public sealed class AboveNotices : Component
{
    /// <summary>Talks stand on the lower edge of so high a screen, in the middle of a higher one.</summary>
    private const int TalkScreen = 720;

    /// <summary>Its place, from the usual one, while somebody speaks: above his words and beside the answers.</summary>
    public Vector2 InTalk;

    protected override void OnEnable() => OnLateUpdate();

    protected override void OnLateUpdate()
    {
        if (Global.uiMsgReceive is not { Destroyed: false } shell) return;
        var place = InTalk != default && !shell.mIsShowSliderUI
            ? InTalk with { Y = InTalk.Y + (Ui.Size.Y - TalkScreen) / 2 } : new(0, shell.mainPanelIconNotify.OrNull()?.Lift ?? 0);
        Node.LocalPosition = new(place, 0);
    }
}
