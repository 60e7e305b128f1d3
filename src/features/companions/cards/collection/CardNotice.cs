using Lantern.Engine;

namespace Lantern;

/// <summary>What stands on a paper in place of its values.</summary>
internal static class CardNotice
{
    private const int Width = 216;

    public static Node? On(Node page, string tip, float x, float y)
    {
        if (Global.uiMsgReceive.OrNull()?.AddNotEnoughTips(Global.GetTip(tip), page) is not { } notice) return null;
        var words = notice.GetBelow<Label>()!;
        (words.Ground, words.EffectStyle, words.Overflow, words.Width) = (Ground.Paper, TextEdge.None, Overflow.ResizeHeight, Width);
        notice.QXSetXY(x, y);
        return notice;
    }
}
