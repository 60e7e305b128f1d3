using InterSource;

namespace Lantern.Tests;

public sealed class DerivedTableTests
{
    [Fact]
    public void Lookups_are_built_from_the_tables()
    {
        var reader = new TableReader();
        void Add(string table, string text) => reader.Add(table, new CsvFile(table, text));
        Add("bufftrigger", "key,buff_type_id,buff_level,model_id\n1,5,1,4\n2,5,2,4\n3,6,1,1\n");
        Add("shop_item", "key,itemid,moneyid,price\n1,6799,19011,20\n2,6799,19010,3\n");
        Add("fb_find_way", "key,map_id,born_coord,mon_pos\n1,marsh,12.7;30.2,1;2|3;4|5\n");
        Add("plant_pos", "key,name\n1,7\n2,7\n");
        Add("qxwindow_panel", "key,json_key,json_value,belong_id\n1,menu_a,(@menus@:$%),1011|1012\n");
        Add("playersystem_lua_json", "key,danuse,consume\n300205,501;10|502;5,601\n");
        Assert.Empty(reader.Problems);
        JsonDB.bufftriggerDBDict.Clear();
        JsonDB.Init(reader.Asset);
        NetLoaderMaster.SetDBGlobalDic();

        Assert.Equal([5001, 5002], DisplayGround.InnateSkillsDic.Keys.Order());
        Assert.Equal([5], DisplayGround.InnateSkillsTypeList);
        Assert.Equal([19011, 20], InterClient.ItemPriceInShopDic[6799]);
        Assert.Equal(2, DisplayGround.mapFindMonsterDic["marsh"][1200030].Count);
        Assert.Equal("7", Assert.Single(DisplayGround.plantPosDefDic).Key);
        Assert.Equal("{\"menus\":[]}", DisplayGround.qxwindowPanelJsonDic["menu_a"]);
        var step = DisplayGround.playerSystemDefDic[300205];
        Assert.Equal((2, 501, 5, 0), (step.grade, step.item1ID, step.item2Max, step.consumeID));
    }
}
