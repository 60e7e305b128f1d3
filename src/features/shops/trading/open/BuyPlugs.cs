using Lantern.Engine;

namespace Lantern;

/// <summary>Offers one thing to buy.</summary>
public partial class BuyPlugs : Component
{
    public Node? itemSlot;

    /// <summary>The number of the thing stands before the first mark.</summary>
    public void SetID(string msg) => MsgDispatch.SendMsg(LocalMsgType.BUILDPUBLICITEM,
        new UtilItemParam { mTypeID = msg.Split('?', ',')[0].QXToInt(), mParent = itemSlot });
}
