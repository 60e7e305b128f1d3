/*
 * Asks the server to use an item, raising mUseItemSendTag before it is sent: after tag 4 the
 * request carries 5.
 */
using InterMsg;

namespace Lantern;

public sealed partial class InterClient
{
    public void BagUseItem(int position, int type_id, int use_count, int system_id, int attributetran) => Send(new cReqBagUseItem
    {
        position = position,
        type_id = type_id,
        use_count = use_count,
        system_id = system_id,
        attributetran = attributetran,
        useTag = ++mUseItemSendTag,
    });
}
