/*
 * Checks the helpers of Global: texts and settings, attributes and levels, awards, map rules,
 * stars, portraits and small parsers. Global is static and reads the session in mInterClient, the
 * JsonDB tables and the words in Texts, so the constructor sets the session and a test fills the
 * rows it needs before it calls. Dispose takes the words back and empties three of the tables.
 * Effects that come with time, such as alerts, destruction and the spinning arrow, are looked at
 * only after Scene.Frame.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Core;

public sealed class GlobalTests : IDisposable
{
    /// <summary>
    /// Some of these keys are looked up inside Global and not named by a test: lv and st, for one,
    /// end up in the level texts.
    /// </summary>
    private readonly Texts texts = new(
        ("plain", "as it is"), ("two", "{0} and {1}"), ("p_10209", ""), ("G_10437", "lv"), ("I_C_10237", "st"), ("I_R_attack", "Attack"));

    private readonly InterClient session = new Node("session").Add<InterClient>();

    public GlobalTests() => Global.mInterClient = session;

    public void Dispose()
    {
        texts.Dispose();
        JsonDB.awakenDBDict.Clear();
        JsonDB.character_attributeDBDict.Clear();
        JsonDB.mapinfoDBDict.Clear();
    }

    /// <summary>
    /// A carriage return at the end of a key is ignored, values without a placeholder are dropped,
    /// and an unknown key gives an empty text, not null.
    /// </summary>
    [Theory]
    [InlineData("plain", "as it is")]
    [InlineData("plain\r", "as it is")]
    [InlineData("two", "1 and 2")]
    [InlineData("missing", "")]
    public void Texts_by_key(string key, string text) => Assert.Equal(text, Global.GetTip(key, 1, 2));

    [Fact]
    public void A_text_that_does_not_fit_is_empty_and_logged()
    {
        var lines = new List<string>();
        void Hear(string line, LogKind kind, EngineObject? about) => lines.Add(line);
        Log.Written += Hear;
        try
        {
            // The text needs two values and gets one. The caller sees an empty text and no
            // exception, and the log names the key.
            Assert.Equal("", Global.GetTip("two", 1));
        }
        finally
        {
            // Written is static, so a listener left behind would hear the lines of later tests.
            Log.Written -= Hear;
        }
        Assert.Contains("key=two", Assert.Single(lines));
    }

    [Fact]
    public void Settings_wait_for_the_tables_and_early_texts_stand_in_for_them()
    {
        texts.Set("a", "1");
        Assert.Equal("1", Global.GetGlobalConfig("a"));
        AssetsManager.FinishParseJsonDB = false;
        // The table still holds the key, but until FinishParseJsonDB is set it is not asked.
        Assert.Equal("", Global.GetGlobalConfig("a"));
        JsonDB.words_configDBDict.Clear();
        // Stands in while the tables are not ready, and is filled in like a text from them.
        AssetsManager.instance.PreLoadConfigDataDic["early"] = "{0} left";
        Assert.Equal("3 left", Global.GetTip("early", 3));
    }

    [Fact]
    public void An_alert_arrives_though_no_text_marks_those_to_hide()
    {
        object? heard = null;
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, param => heard = param);
        Global.Alert("two", true, 1, 2);
        Scene.Frame(0.02f);
        Assert.Equal("1 and 2", BusParam.Get(heard, "msg"));
    }

    [Fact]
    public void Attributes_in_their_units_and_levels_in_their_stages()
    {
        JsonDB.character_attributeDBDict[5] = new() { _name = "Crit", _show_percent = 1, _rate = 2 };
        JsonDB.character_attributeDBDict[6] = new() { _name = "Life", _rate = 0.5 };
        // Shown as a percentage, 1250 becomes 12.5. The last argument is the number of decimals,
        // and without it there are two.
        Assert.Equal("12.5%", Global.GetAttributeNum(5, 1250, false, 1));
        Assert.Equal("12.50%", Global.GetAttributeNum(5, 1250));
        // Halves go to the even neighbour: 1250.5 gives 1250 and 1251.5 gives 1252.
        Assert.Equal(["1250", "1252", "123456789"], new[] { 1250.5, 1251.5, 123_456_789 }.Select(value => Global.GetAttributeNum(6, value)));
        Assert.Equal("Attack", Global.GetAttributeName(2));
        // Each value times the _rate of its row: 10 * 2 + 10 * 0.5 = 25. Attribute 7 has no row
        // and adds nothing.
        Assert.Equal(25, Global.ComputeFightByAttri(new() { [5] = 10, [6] = 10, [7] = 99 }));

        JsonDB.awakenDBDict[1] = new() { _level = 1, _needlv = 100 };
        JsonDB.awakenDBDict[2] = new() { _level = 2, _needlv = 200 };
        // A stage begins above its _needlv, not at it: 100 is still stage 0 and 101 is stage 1.
        Assert.Equal([0, 1, 2], new[] { 100, 101, 201 }.Select(level => Global.GetRebornLevel(level)));
        // Stage 1 takes off its 100 levels and leaves 50. At stage 0 the plain level is shown.
        Assert.Equal("1st50", Global.GetTotalLevelString(150, true));
        Assert.Equal("80lv", Global.GetTotalLevelString(80, true));
    }

    [Fact]
    public void Awards_are_those_for_the_level()
    {
        // Both ends of a range count, so level 50 gets the first award alone. The last number of
        // an item, 1 here, makes it bound.
        DBReward[] awards = [new(1, 50, [new(7, 3, 1)]), new(51, 99, [new(8, 1, 0)])];
        session.mMainCharacter.mLevel = 50;
        var award = Assert.Single(Global.ParseAwardMsg(awards));
        Assert.Equal((7, 3, true), (award.typeId, award.num, award.bind));
    }

    [Fact]
    public void Map_rules_pass_over_empty_entries()
    {
        // GetMapID cuts off the # and what follows it.
        session.mMap.mMap_ID = "kfzc3#2";
        Assert.Equal("kfzc3", Global.GetMapID());
        Assert.True(Global.NeedShowCrossServerFlag());
        // An empty entry would be found in any map id, so it must not count. Only zys may match,
        // as it does in zysx1.
        texts.Set("MapNoShowCoupleName", "|zys||");
        Assert.False(Global.NoShowCoupleName());
        session.mMap.mMap_ID = "zysx1";
        Assert.True(Global.NoShowCoupleName());
        Assert.False(Global.IsInWangchengMap());
        JsonDB.mapinfoDBDict["zc1"] = new() { _special = "autopickup|monnameshow" };
        session.mMap.mMap_ID = "zc1#3";
        Assert.True(Global.IsInWangchengMap() && Global.NeedShowEnemyNameMap());
    }

    [Fact]
    public void A_row_of_stars_changes_colour_with_every_full_round()
    {
        var stars = Enumerable.Range(0, 5).Select(_ => new Node("star").Add<Sprite>()).ToList();
        Global.SetStar(7, stars, false);
        // Seven is one full round of five and two more, so the first two stars take the next
        // colour and the rest keep the first.
        Assert.Equal(["img_lanxing", "img_lanxing", "img_xing1", "img_xing1", "img_xing1"], stars.Select(star => star.SpriteName!));
        Global.SetStar(1, stars, false);
        // With less than a full round the stars left over are switched off.
        Assert.Equal(1, stars.Count(star => star.Node.ActiveSelf));
    }

    /// <summary>
    /// The sum is divided by five and compared with the rule: 49 gives 9.8, below the first step,
    /// so -1. 50 gives 10 and 100 gives 20, and the result is one less than the star in the rule, 1
    /// and 3.
    /// </summary>
    [Theory]
    [InlineData(49, -1)]
    [InlineData(50, 0)]
    [InlineData(100, 2)]
    public void The_stars_of_a_mount_follow_the_mean_of_its_five_rates(long sum, int star)
    {
        JsonDB.MountPublicCfgDBDict[1] = new() { _conversionRateStarRule = "10;1|20;3" };
        Assert.Equal(star, Global.SetMountRateStar(sum));
        JsonDB.MountPublicCfgDBDict.Clear();
    }

    [Fact]
    public void One_call_brings_the_beginning_back()
    {
        Global.btnName = "x";
        Global.mapNeedShowHPBar.Clear();
        Global.ShiJieChatList.Add(new());
        Global.WIFITip[0] = "";
        Global.Reset();
        Assert.Equal(("", 33, 0, "20ms"), (Global.btnName, Global.mapNeedShowHPBar.Count, Global.ShiJieChatList.Count, Global.WIFITip[0]));
    }

    [Fact]
    public void Every_spin_of_an_arrow_makes_all_its_rounds()
    {
        var arrow = new Node("arrow");
        for (var spin = 0; spin < 2; spin++)
        {
            var (before, travelled) = (arrow.LocalAngles.Z % 360, 0f);
            Global.DoTurntableAnim(arrow, 30, 3, 0.2f, clockwise: true);
            // Twenty frames make 0.4 seconds, twice the 0.2 given to the call, so the spin has
            // ended when it is measured.
            for (var frame = 0; frame < 20; frame++)
            {
                Scene.Frame(0.02f);
                travelled = before - arrow.LocalAngles.Z;
            }
            // Clockwise lowers Z. The three rounds make at least 1080 degrees, and the rest is
            // room for the way to the final angle. The second spin starts where the first one
            // stopped and must go as far.
            Assert.InRange(travelled, 3 * 360, 5 * 360);
        }
    }

    [Theory]
    [InlineData(201, 104, "head0_201_104")]
    [InlineData(201, 106, "")]
    [InlineData(1, 104, "")]
    public void Only_known_people_have_a_portrait(int sex, int job, string name) => Assert.Equal(name, Global.GetHeadIconName(sex, job));

    [Fact]
    public void Scripts_end_a_node_with_all_on_it_or_a_component_alone()
    {
        var (node, label) = (new Node("node"), new Node("label").Add<Label>());
        Global.Destroy(node);
        Global.Destroy(label);
        Global.Destroy(null);
        Scene.Frame(0.02f);
        // Destroying a component leaves its node alive, and null is passed over.
        Assert.Equal((true, true, false), (node.Destroyed, label.Destroyed, label.Node.Destroyed));
    }

    /// <summary>
    /// Areas from 3301 to 3600 count 1, 2, 3 over and over: (3304 - 3301) % 3 + 1 = 1. Past that
    /// 3600 is taken off, 3900 - 3600 = 300, and a small number stays as it is.
    /// </summary>
    [Theory]
    [InlineData(3301, 1)]
    [InlineData(3303, 3)]
    [InlineData(3304, 1)]
    [InlineData(3600, 3)]
    [InlineData(3900, 300)]
    [InlineData(12, 12)]
    public void Server_areas(int area, int shown) => Assert.Equal(shown, Global.GetServerAreaChange(area));

    [Fact]
    public void Links_pairs_and_bits()
    {
        Assert.Equal("event:7", Global.GetURLEvent("go [url=event:7]here[/url]"));
        Assert.Equal("[/url]", Global.GetURLEvent("[/url]"));
        // An entry counts only with exactly two numbers, so 3 and 4;5;6 are left out.
        Assert.Equal([new(1, 2), new(7, 8)], Global.SplitItemConfig("1;2|3|4;5;6|7;8"));
        // Hexadecimal 1A is 16 + 8 + 2, and the list has the lowest bit first, so places 1, 3 and
        // 4 are set.
        Assert.Equal([0, 1, 0, 1, 1, 0, 0, 0], Global.ControlList("1A"));
        // Reads the three entries from index 1, here 0, 1, 1, with the first as the highest bit:
        // 3.
        Assert.Equal(3, Global.getControlList([1, 0, 1, 1], 1, 3));
        // The sign does not count: -3 and 3 are equal here.
        Assert.True(UtilGameHelper.CheckFloatIsEqual(-3, 3, 0.1f));
    }
}
