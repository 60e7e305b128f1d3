/*
 * Compares the number of bag entries with the slots; false without a session.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern;

public static partial class CheckFuncHelper
{
    public static bool checkBagFull() =>
        Global.mInterClient.OrNull() is { } session && session.BagItemDic.Count >= InterItemDef.GetBagSlotNum();
}
