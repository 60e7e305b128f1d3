using InterMsg;

namespace Lantern.Tests.Net;

public sealed class ThingsTests : SessionFixture
{
    private const int Sword = 20001, Draught = 1217, Stone = 1100;

    public ThingsTests() => Session.mMainCharacter.mBagBasicSize = 20;

    private void Tell(int place, int type, int count = 1) => Say(new cResCommonItem
    {
        record = new item.s_c_item_list_res { itemList = { new() { bagType = 1, typeId = type, pos = place, baseData = new() { zipNum = count } } } },
    });

    [Fact]
    public void What_lies_in_the_bag_is_counted_whatever_takes_its_place()
    {
        Tell(3, Draught, 5);
        Tell(4, Draught, 2);
        Assert.Equal(7, Session.BagItemNumDic[Draught]);

        Tell(3, Draught, 1);
        Tell(4, Sword);
        Assert.Equal((1, 1), (Session.BagItemNumDic[Draught], Session.BagItemNumDic[Sword]));
        Assert.Equal([4], Session.EquipInBag.Keys);

        Tell(4, Stone);
        Tell(3, 0);
        Assert.Empty(Session.EquipInBag);
        Assert.Equal([Stone], Session.BagItemNumDic.Keys);
        Assert.Equal([4], Session.mMainCharacter.mItems.Keys);
    }

    [Fact]
    public void What_is_taken_off_lies_where_it_was_put()
    {
        var heard = Hear(InterProtocol.cNotifyItemChange);
        Tell(-4, Sword);
        Assert.Equal([-4], Session.EquipInRole.Keys);

        Say(new cNotifyItemChangePack { items = [new() { position = -4, oldTypeId = Sword }] });
        Tell(7, Sword);
        Assert.Empty(Session.EquipInRole);
        Assert.Same(Session.BagItemDic[7], Session.EquipInBag[7]);
        Assert.Equal([(-4, 0), (-4, -1), (7, 0)], heard.Cast<ItemChange>().Select(change => (change.position, change.show_flags)));
    }
}
