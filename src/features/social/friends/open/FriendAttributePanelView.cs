using Lantern.Engine;

namespace Lantern;

/// <summary>What one can do with another player.</summary>
public partial class FriendAttributePanelView : Component
{
    /// <summary>Opens beside the place, or where it usually is.</summary>
    public void GetData(object? param, object? paramX, object? paramY, bool isLocal)
    {
        MsgDispatch.SendMsg("GetDataInfo", param, true);
        var (x, y) = paramX is int left && paramY is int up ? (left, up) : (-57, -28);
        if (isLocal) Node.LocalPosition = Node.LocalPosition with { X = x, Y = y };
        else Node.Position = Node.Position with { X = x, Y = y };
    }
}
