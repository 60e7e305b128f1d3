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

        // What was refined on a piece goes with it, and money with its character.
        Session.mEquipRefineDataDic[4] = [1];
        Tell(4, 0);
        Assert.Empty(Session.mEquipRefineDataDic);
        Say(new cNotifyGameMoneyChange { currencies = [new() { currencyId = UtilCurrencyItemID.Gold, balance = 9 }] });
        Say(new cNotifyCharacterLoad { roleID = 9, mName = "Lan", mID = 123 });
        Assert.Empty(Session.CurrencyNumDic);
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

    [Fact]
    public void Equipment_that_can_be_raised_is_known_when_its_material_is_there()
    {
        const int Better = 20002;
        JsonDB.itemdefDBDict[Sword] = new() { _can_up_l = 1 };
        JsonDB.itemdefDBDict[Better] = new() { _need_param = 1 };
        JsonDB.EquipUpgradeDBDict[Sword] = new() { _next_equip_id = Better, _need_item = $"{Stone};2", _need_equip = $"{Sword};1", _need_level = 30 };
        try
        {
            Tell(-4, Sword);
            Tell(5, Sword);
            Tell(6, Stone, 2);
            // The one in the bag is material for the one that is worn, not for itself; its wearer is not ready yet.
            Assert.Empty(Session.ShengJieDic);

            (Session.mMainCharacter.mLevel, Session.mMainCharacter.mRebornLevel) = (30, 1);
            Session.FreshSJSPDic();
            Assert.Equal([-4], Session.ShengJieDic.Keys);
            Tell(6, Stone);
            Assert.Empty(Session.ShengJieDic);
        }
        finally
        {
            JsonDB.itemdefDBDict.Remove(Sword);
            JsonDB.itemdefDBDict.Remove(Better);
            JsonDB.EquipUpgradeDBDict.Remove(Sword);
        }
    }

    [Fact]
    public void Whoever_is_looked_at_keeps_his_things_when_his_looks_are_told()
    {
        Say(new cNotifyInfoItemChange { player_id = 7, pos = -4, typeId = Sword }, new cNotyfyInfoAvatarChange { id = 7, teXiao = 3 });
        var viewed = Session.mMap.mMiniGhosts[7];
        Assert.Equal((3, Sword), (viewed.mTeXiao, viewed.mInfoItems[-4].mTypeID));

        // Looked at again he may have taken out his last gem, and nothing tells of that.
        Say(new cNotifyGemStonePosChange { id = 7, gems = new() { mPosID = -4, mGemItemIdList = [Stone] } });
        Assert.Single(viewed.mEquipGemInfoDic);
        Session.InfoPlayer(viewed.roleID, "");
        Assert.Empty(viewed.mEquipGemInfoDic);
    }
}
