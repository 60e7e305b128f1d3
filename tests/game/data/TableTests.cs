using System.Numerics;
using Lantern;

namespace Lantern.Tests;

public sealed class TableTests
{
    [Fact]
    public void Every_kind_of_cell_is_read()
    {
        var reader = new TableReader();
        reader.Add("mapinfo", new CsvFile("a", "key,mapname,littlemap_output,mapefffect_id\nx,\"a, \"\"b\"\"\",1.5;0;-2,Lamp;1;2;3;0;90;0|Gate;4;5;0;0;0;0\n"));
        reader.Add("common_front_award_show", new CsvFile("b", "key,award\n7,1-50:1001;5;1|1002;1;0#51-100:1003;1;1\n"));
        reader.Add("character_attribute", new CsvFile("c", "key,name,rate\n-3,Attack,0.25\n4,,\n"));
        Assert.Empty(reader.Problems);

        var map = reader.Asset.mapinfoDBPairList.Single();
        Assert.Equal(("x", "a, \"b\"", new Vector3(1.5f, 0, -2)), (map.Key, map.Value._mapname, map.Value._littlemap_output));
        Assert.Equal(["Lamp", "Gate"], map.Value._mapefffect_id.Select(thing => thing._name));
        Assert.Equal(90, map.Value._mapefffect_id[0]._rot._value_y);

        var awards = reader.Asset.common_front_award_showDBPairList.Single().Value;
        Assert.Equal((7, 2, 51, 1003), (awards._id, awards._award[0]._value.Length, awards._award[1]._min_level, awards._award[1]._value[0]._value_x));

        var attributes = reader.Asset.character_attributeDBPairList;
        Assert.Equal((-3, -3, 0.25), (attributes[0].Key, attributes[0].Value._id, attributes[0].Value._rate));
        Assert.Equal("", attributes[1].Value._name);
    }

    [Fact]
    public void Tabs_of_several_files_meet_in_their_window()
    {
        var reader = new TableReader();
        reader.AddTabs(new CsvFile("a", "window,order,uid,name,panel,under\nbag,2,1072,Gems (all),gempanel,\nbag,1,10711,Worn,wornpanel,1071\n"));
        reader.AddWindows(new CsvFile("b", "window,title,type,functions\nbag,$ Bag,1,1041|1042\n"));
        reader.AddTabs(new CsvFile("c", "window,order,uid,name,panel\nbag,1,1071,All,bagpanel\n"));
        Assert.Empty(reader.Problems);

        var row = Assert.Single(reader.Asset.qxwindow_panelDBPairList).Value;
        Assert.Equal([1041, 1042], row._belong_id);
        var menu = QxWindow.CreateMenuNew(WindowText.Decode(row._json_value))!;
        Assert.Equal(("$ Bag", "Gems (all)"), (menu.title, menu.Get("1072")!.Name));
        Assert.Equal(["1071", "1072"], menu.menus!.Select(tab => tab!.UID));
        Assert.Equal("wornpanel.assetbundle", menu.Get("1071")!.GetSubPath("Worn"));
    }

    [Theory]
    [InlineData("mondef", "key,name\n1,a\n1,b\n", "f:3: the key 1 of mondef stands in f:2 too")]
    [InlineData("mondef", "key,nme\n1,a\n", "f: mondef has no column nme")]
    [InlineData("mondef", "key,lvl\n1,\n2,x\n", "f:3: lvl is no Int32: x")]
    [InlineData("mondef", "key,lvl\none,1\n", "f:2: the key one is no whole number")]
    [InlineData("monsters", "key\n1\n", "f: there is no table monsters")]
    public void A_mistake_is_named_with_its_place(string table, string text, string problem)
    {
        var reader = new TableReader();
        reader.Add(table, new CsvFile("f", text));
        Assert.Equal([problem], reader.Problems);
    }

    [Fact]
    public void A_repeated_key_takes_the_new_row_in_its_old_place()
    {
        JsonDB.danmuDBDict.Clear();
        var asset = new ClientConfigDB();
        foreach (var key in new[] { 5, 3, 5 }) asset.AddToList("danmuDBPair", new danmuDBPair { Key = key, Value = new danmuDB() });
        var last = asset.danmuDBPairList[2].Value;
        JsonDB.Init(asset);
        Assert.Equal([5, 3], JsonDB.danmuDBDict.Keys);
        Assert.Same(last, JsonDB.Get_danmuDB(5));
        Assert.Null(JsonDB.Get_danmuDB(4));
    }

    [Fact]
    public void A_gap_in_the_data_ends_the_filling_there()
    {
        var asset = new ClientConfigDB { danmuDBPairList = [new() { Key = 1, Value = new() }, null!, new() { Key = 2, Value = new() }] };
        asset.achievementDBPairList.Add(new() { Key = 7, Value = new() });
        asset.zdfb_configDBPairList.Add(new() { Key = 8, Value = new() });
        asset.newJsonKeysList.Add("price");
        Assert.Throws<InvalidDataException>(() => JsonDB.Init(asset));
        Assert.Equal([7], JsonDB.achievementDBDict.Keys);
        Assert.Equal([1], JsonDB.danmuDBDict.Keys);
        Assert.Empty(JsonDB.zdfb_configDBDict);
        Assert.Empty(JsonDB.newJsonKeys);

        // Data without a gap then fills it as ever.
        asset.danmuDBPairList.RemoveAt(1);
        JsonDB.Init(asset);
        Assert.Equal([1, 2], JsonDB.danmuDBDict.Keys);
    }

    [Fact]
    public void The_source_tree_holds_together()
    {
        var reader = TableFiles.Read(TableFiles.Root!);
        Assert.Empty(reader.Problems);
        Assert.Equal(File.ReadAllLines(Path.Combine(TableFiles.Root!, "src/data/schema/tables.csv")).Length - 1, JsonDB.Tables.Count);
        Assert.Contains(reader.Asset.words_configDBPairList, pair => pair.Key == "p_10209");
    }
}
