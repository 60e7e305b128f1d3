namespace Lantern;

/// <summary>What the server says of one dungeon of advancement.</summary>
public sealed record JinJieFuBenServerInfo(
    int mConsume, string mButton, int mButtonState, int mTipWindId, int mDouble, string strLable, bool bNeedDisPrice);
