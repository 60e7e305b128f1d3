using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using SecretBoss;

namespace Lantern.Tests;

/// <summary>The pages of the lairs, as a player opens them.</summary>
public sealed class BossPageTests : MainScreen
{
    private const string Host = "thisserverbosspanel";

    public BossPageTests() => Command("/veteran");

    private static SecretBossPanelData Secret => Ui.Root.GetBelow<SecretBossPanelData>(inactive: false)!;

    private static IEnumerable<int> Floors => Secret.cacheLayerItems.Where(floor => floor.Node.ActiveSelf).Select(floor => floor.mIndex);

    /// <summary>The lairs ask for levels 19, 35 and 50; a window may ask for a floor that counts from 1.</summary>
    [Theory]
    [InlineData(20, "1104", new[] { 1, 2 }, 1)]
    [InlineData(40, "1104", new[] { 1, 2, 3 }, 2)]
    [InlineData(50, "1104", new[] { 1, 2, 3 }, 2)]
    [InlineData(50, "1104;3", new[] { 1, 2, 3 }, 3)]
    [InlineData(20, "1104;9", new[] { 1, 2 }, 1)]
    public void Floors_are_shown_up_to_the_first_closed_one(int level, string page, int[] floors, int chosen)
    {
        My.Character.mLevel = level;
        UIManager.OpenPanel(Host, page);
        Hands.Wait(1);
        Assert.Equal(floors, Floors);
        Assert.Equal(chosen, Secret.curSelectLayerItem!.mIndex);
        Assert.Equal(3, Secret.cacheItems.Count(boss => boss.Node.ActiveSelf));
        Assert.Equal(Secret.cacheItems[0], Secret.curItem);
    }

    [Fact]
    public void A_boss_without_a_row_leaves_no_gap_and_one_that_fell_counts_down_from_what_was_told()
    {
        UIManager.OpenPanel(Host, "1104;1");
        Hands.Wait(1);
        var page = Secret;
        page.Node.SetActive(false);
        var list = new Msg_S2C_SecretBoss_Notify_SecretBossInfo();
        list.secretBossInfo.AddRange([new() { nSecretBossID = 5 }, new() { nSecretBossID = 11, nIsRefresh = 1, nReliveTime = 90 }]);
        list.secretBossInfo.Add(new() { nSecretBossID = 13 });
        var asked = 0;
        World.Server.Heard += request => asked += request is cReqCommonLuaMsg { sysname: "SecretBoss" } ? 1 : 0;
        page.Node.SetActive(true);
        Tell(2007, 1, list);
        Assert.True(asked > 0);
        Assert.Equal(["Moss Grandmother", "The Echo"], Secret.cacheItems.Where(boss => boss.Node.ActiveSelf)
            .Select(boss => boss.name_lbl.Text));
        Assert.Matches("Back 01:(30|29)", Secret.cacheItems[0].fresh_lbl.Text);
    }

    [Fact]
    public void A_floor_begins_with_its_first_boss_also_after_news()
    {
        UIManager.OpenPanel(Host, "1104;1");
        Hands.Wait(1);
        var follows = 0;
        World.Server.Heard += request => follows += request is cReqCommonLuaMsg { sysname: "bossAttention" } ? 1 : 0;
        Secret.SendPanelMsg();
        Hands.Wait(1);
        Assert.Equal(0, follows);
        Tap(Secret.cacheLayerItems[1].Node);
        Hands.Wait(0.5f);
        Assert.Equal(("Cold Grandmother", Secret.cacheItems[0]), (Secret.boss_lbl.Text, Secret.curItem));
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Floor 3 | Hunt | •
            • | Cold Grandmother
            (row-on) | Cold Grandmother | Hidden Lair II
            Lv 36 | Present | From level 35
            • | (tag-pvp)
            Frosthorn
            Lv 40 | Present | “You are letting the warm in.”
            The Second Echo | • | <31106>
            Lv 44 | Present | (tick-off) | Tell me of its return
            May drop | Others pay Lair Passes: 1
            [Fine Gear Chest] | [Cape Parcel] | [Soul Card Sleeve] | [Master's Stone 3] | [Hunter's Lot] | Enter, free for VIP 4
            """, Secret);
    }

    [Fact]
    public void The_way_to_a_far_boss_is_open_once_a_server_is_known()
    {
        UIManager.OpenPanel("crossserverpagebosspanel");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<CrossServerBossPanelData>(inactive: false)!;
        var servers = page.ServerList;
        page.ServerList = [];
        Tap(page.btn_Operate_go);
        Hands.Wait(0.5f);
        Assert.Contains("No server is open for this boss.", Words);
        Sight.Is("""
            Nobody's General | • | •
            (row-on) | Hunt
            Lv 50 | Present | Nobody's General
            Far Snows
            Shrine Breaker | From level 50
            1★5! | Present | (tag-pvp-cross)
            The Mine That Walks | “Which server are you from?”
            1★10! | Present | <31110>
            (tick-off) | Tell me of its return
            May drop
            [Grand Gear Chest] | [Dragon Egg] | [Royal Treasure Map] | [Dragon Fruit 10] | To battle
            """, page);
        page.ServerList = servers;
        Tap(page.btn_Operate_go);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Maps.FarSnows));
        Assert.Null(Ui.Root.GetBelow<CrossServerBossPanelData>(inactive: false));
        Assert.True(Hands.WaitFor(() => DisplayMap.mAutoFightState == AutoFightState.AUTO_HOOKING));
    }

    [Fact]
    public void The_way_to_a_beast_of_the_isles_begins_on_the_page_of_its_type()
    {
        UIManager.OpenPanel("crossserverpagebosspanel", new Dictionary<string, object> { ["panelUID"] = 123800 });
        Hands.Wait(1);
        Assert.Equal(["Far lairs I", "Far lairs II", "Far lairs III"], Ui.Root.GetAllBelow<CrossServerPageBossItemData>(inactive: false)
            .Where(tab => tab.uid >= 123800).Select(tab => tab.name_lbl.Text));
        Hands.Tap("Foam Boar");
        var page = Ui.Root.GetBelow<MountBossPanelData>(inactive: false)!;
        Sight.Is("""
            (tab-sub-on) | Floor 1 | Floor 2 | Hunt | •
            • | Foam Boar
            Foam Boar | x2 | Wild Isles I
            Lv 50 | (row-on) | Present
            From level 49
            Cliff Ram | x2
            1★2! | Present | “Foam? It is spray.”
            <31108>
            (tick-off) | Tell me of its return
            May drop | Strength for bosses: 20 / 20
            [Old Blood] | [Rider's Satchel] | [Saddler's Chest 2] | [Sweet Oats 3] | To battle
            """, page);
        Tap(page.btn_Operate_go);
        Hands.Wait(3);
        Assert.Equal("huanjtz1", Player.Place!.Id);
    }

    [Fact]
    public void Whoever_lacks_the_card_of_a_floor_is_led_to_the_cards()
    {
        UIManager.OpenPanel(Host, "123602;1");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<SupremeBossPanelData>(inactive: false)!;
        var met = ColourOf(page.condition_lbl);
        Tap(page.cacheLayerItems[1].Node);
        Hands.Wait(0.5f);
        Assert.NotEqual(met, ColourOf(page.condition_lbl));
        Sight.Is("""
            Floor 1 | Floor 2 | (tab-sub-on) | Floor 3 | •
            Lv 30 | Lv 45 | 1★15 | Hunt
            • | The Crowned Bell
            (row-on) | The Crowned Bell | Throne Below II
            Lv 46 | Present | From level 45
            • | (tag-pvp)
            Her Silence
            Lv 50 | Present | You need the Silver Card.!
            <31101>
            (tick-off) | Tell me of its return
            May drop
            [Grand Gear Chest] | [Dawn Crystal] | [Sky Stone 4] | [Elixir of Light 3] | To battle
            """, page);
        Hands.Tap("btn_Operate_go");
        Hands.Wait(0.5f);
        Hands.Tap("See the cards");
        Hands.Wait(1);
        Assert.Equal("lanternford", Player.Place!.Id);
        // The page behind the cards knows at once what he has bought.
        Seen<BossPrivilegeView>().RightClick();
        Press("Buy", "Pay $68");
        Hands.Wait(1);
        Assert.Equal(met, ColourOf(page.condition_lbl));
        // His own card opens the first floor.
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel(Host, "123602;1");
        Hands.Wait(1);
        Hands.Tap("btn_Operate_go");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "supremeboss1"));

        static string ColourOf(Label text) => text.Text[..text.Text.IndexOf(']')];
    }

    [Fact]
    public void Own_bosses_begin_with_one_that_is_left_and_are_counted_anew_after_a_sweep()
    {
        var beaten = Player.Today<PersonalBosses.LairVisits>();
        beaten[7001] = 2;
        // Two of them are for his level.
        My.Character.mLevel = 20;
        UIManager.OpenPanel(Host, "1179");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<PersonalBossPanelData>(inactive: false)!;
        Assert.Equal((page.cacheItems[1], 2), (page.curItem, page.mTotalEnterCountSum));
        Assert.Equal(["Left: 0/2", "Left: 2/2"], page.cacheItems.Take(2).Select(boss => boss.fresh_lbl.Text));
        Sight.Is("""
            Your First Doubt | Hunt | •
            Lv 15 | Left: 0/2 | The Late Riser
            • | Lone Lair
            (row-on) | The Late Riser | From level 19
            Lv 19 | Left: 2/2
            Borrowed Time | “Five more minutes.”
            Lv 23! | Left: 2/2 | <31107>
            Second Thoughts
            Lv 27! | Left: 2/2
            The Unpaid Bill
            Lv 32! | Left: 2/2
            Cold Feet | May drop | Sweep all
            Lv 37! | Left: 2/2
            [Gear Chest 2] | [Rider's Satchel] | [Hoof Pill 4] | [Heron Feather 4] | [Boss points 10] | To battle
            The Old Grudge
            Lv 43! | Left: 2/2
            """, page);
        beaten[7002] = 2;
        Tell(2002, 0, new copy.S_C_Sweep_Copy_Res { nCopyTypeID = 113 });
        Assert.Equal("Left: 0/2", page.cacheItems[1].fresh_lbl.Text);
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(0.5f);
        Assert.Equal("Left: 2/2", page.cacheItems[1].fresh_lbl.Text);
    }

    [Fact]
    public void The_page_of_called_bosses_names_the_price_of_the_next_call()
    {
        UIManager.OpenPanel(Host, "1107");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<VIPBossPanelData>(inactive: false)!;
        var most = page.mMaxCount;
        foreach (var (calls, price) in new[] { (1, "20"), (2, "40") })
        {
            Player.Today<VipBosses.BossCalls>()[5001] = calls;
            page.SendPanelMsg();
            Hands.Wait(0.5f);
            Assert.Equal((price, $"Calls left today: {most - calls}"), (page.label_VipDeleNum_lbl.Text, page.note_lbl.Text));
        }
        Sight.Is("""
            The Gilded Boar | Hunt | •
            Lv 23 | (row-on) | Left: 4/6 | The Gilded Boar
            • | Gilded Lair
            Master Ledger | From level 23
            Lv 35 | Left: 6/6
            The Patron | •
            Calls a day: 4 for VIP 1, 5 for VIP 2, 6 for VIP 3
            Lv 48 | Left: 6/6 | <31108>
            (money-jade) | 40
            May drop | Calls left today: 4
            [Perfect Stone] | [Rare Pill] | [Wishing Star] | [Pedlar's Basket] | Call it
            """, page);
        // What others call and slay is told to every page, and must not load its figure anew.
        var figure = page.ui3DModel!.GetCacheUIModelData;
        Player.World.Get<VipBosses>().Bosses[0].Appear();
        Hands.Wait(0.5f);
        Assert.Equal((false, figure), (page.price_go.ActiveSelf, page.ui3DModel.GetCacheUIModelData));
        Player.World.Get<VipBosses>().Bosses[0].Vanish();
        page.SendPanelMsg();
        Hands.Wait(0.5f);

        var jade = Player.Count(Money.Jade) + Player.Count(Money.BoundJade);
        Hands.Tap("Call it");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((jade - 40, 3), (Player.Count(Money.Jade) + Player.Count(Money.BoundJade), Player.Today<VipBosses.BossCalls>()[5001]));
    }

    [Fact]
    public void A_furnace_names_the_power_that_it_takes()
    {
        My.Character.mAllce = 5000;
        UIManager.OpenPanel(Host, "1302;2");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<PowerBossPanelData>(inactive: false)!;
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Hunt | •
            • | Crucible
            (row-on) | Crucible | Furnace II
            Lv 43 | Present | Power 6700!
            • | (tag-pvp)
            Hammer
            Lv 47 | Present | “Everything melts.”
            <31103>
            (tick-off) | Tell me of its return
            May drop
            [Sleeve Pattern] | [Caught Sunbeam] | [Beast Shell] | [Treasure Shard 5] | [Great Healing Draught 3] | To battle
            """, page);
        Press("To battle");
        Assert.Contains("You are not strong enough for this furnace.", Words);
        My.Character.mAllce = 6700;
        Press("To battle");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "might2", 3));
    }

    [Fact]
    public void Own_bosses_are_met_alone_or_swept_until_none_is_left()
    {
        UIManager.OpenPanel(Host, "1179");
        Hands.Wait(1);
        var page = Seen<PersonalBossPanelData>();
        Press("Sweep all");
        Sight.Is("""
            Sweep
            Sweep all 16 fights that are left today
            Free
            """, page.mSweepPanel);
        var points = Player.Count(Money.BossPoints);
        Press("Free");
        Assert.True(Player.Count(Money.BossPoints) > points);
        UIManager.GetInstance().CloseAll();
        UIManager.OpenPanel(Host, "1179");
        Hands.Wait(1);
        Press("Sweep all");
        Assert.Contains("Nothing is left to sweep today.", Words);
        Press("Cold Feet", "To battle");
        Assert.Contains("It has seen enough of you today.", Words);
        Player.Today<PersonalBosses.LairVisits>().Clear();
        var lair = ((PersonalBossPanelItemData)Seen<PersonalBossPanelData>().curItem!).nCopyTypeID;
        Press("To battle");
        Assert.True(Hands.WaitFor(() => Player.Place is { IsPrivate: true }, 5));
        Assert.Equal(lair, World.Server.World.Get<Instances>().Of(Player)!.Type);
    }

    [Fact]
    public void A_page_leads_to_the_hunt_and_tells_when_a_boss_returns()
    {
        UIManager.OpenPanel(Host, "1104;1");
        Hands.Wait(1);
        Press("Glimmerhorn", "Tell me of its return");
        Assert.Contains("returns 3 min after its fall", Words);
        Press("OK");
        Assert.True(Secret.cacheItems[1].attention_go.ActiveSelf);
        Assert.Contains("(tick-on) | Tell me of its return", Sight.Of(Secret));
        Press("Tell me of its return");
        Assert.False(Secret.cacheItems[1].attention_go.ActiveSelf);
        Press("Hunt");
        Assert.True(Seen<BossPrivilegeTargetPanelData>());
    }

    [Fact]
    public void The_question_before_a_lair_is_asked_once_a_day_if_he_likes()
    {
        UIManager.OpenPanel(Host, "1104;1");
        Hands.Wait(1);
        Player.Role.VipLevel = My.Character.mVipLevel = 0;
        Tap(Secret.btn_Operate_go);
        Hands.Wait(0.5f);
        Hands.Tap("Not again today");
        Hands.Tap("OK");
        Hands.Wait(2);
        Assert.Equal("secret1", Player.Place!.Id);

        Command("/go lanternford 60 60");
        Hands.Wait(2);
        UIManager.OpenPanel(Host, "1104;1");
        Hands.Wait(1);
        Tap(Secret.btn_Operate_go);
        Hands.Wait(2);
        Assert.Equal("secret1", Player.Place!.Id);
    }

    [Fact]
    public void Whoever_follows_a_boss_finds_the_mark_again()
    {
        Player.Today<Weariness.BossesFought>()[Weariness.StrongTea] = 20;
        // This page has the same bosses, and stays open below the lairs.
        SystemOpenUtil.OpenPanel(123601);
        Hands.Wait(1);
        UIManager.OpenPanel(Host, "1103");
        Hands.Wait(1);
        var world = Ui.Root.GetBelow<WorldBossPanelData>(inactive: false)!;
        Follow();
        Hands.Tap("Do not ask again until the next login");
        Hands.Tap("OK");
        Follow();
        Follow();
        Assert.DoesNotContain("You will be told.", Words);
        UIManager.GetInstance().CloseAll();
        Hands.Wait(1);
        UIManager.OpenPanel(Host, "1103");
        Hands.Wait(1);
        world = Ui.Root.GetBelow<WorldBossPanelData>(inactive: false)!;
        Assert.True(world.attentionState_go.ActiveSelf);
        Assert.Single(world.cacheItems, boss => boss.attention_go.ActiveSelf);
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Floor 3 | Hunt | •
            • | Captain Rust
            (row-on) | Captain Rust | Dawn Marches
            Lv 28 | ★ | Present | From level 26
            • | (tag-pvp)
            Captain Verdigris
            Lv 28 | Present | “The war is not over. Is it?”
            Captain Cinder | • | <31101>
            Lv 28 | Present | (tick-on) | Tell me of its return
            Howl of Two Roads | •
            Lv 36 | Present
            The Last Levy | •
            Lv 36 | Present | May drop | Strength for bosses: 0 / 20!
            Banner Eater | •
            [Fine Gear Chest] | [Wing Bone] | [Keen Stone 4] | [Gem Pouch 3] | [Boss points 20] | To battle
            Lv 36 | Present
            """, world);
        Follow();
        Assert.False(world.attentionState_go.ActiveSelf);

        void Follow()
        {
            Tap(world.attentionMsg_go);
            Hands.Wait(0.5f);
        }
    }

    [Fact]
    public void Each_kind_of_bosses_is_explained_on_its_page()
    {
        foreach (var (page, words) in new[]
        {
            ("1103", "High Pass"), ("1104", "The deeper the lair"), ("1107", "Call a boss"), ("1179", "These bosses wait for you alone"),
            ("1302", "The furnaces open only to enough power"), ("123602", "A boss card opens the throne halls"),
        })
        {
            UIManager.OpenPanel(Host, page);
            Hands.Wait(1);
            Assert.Contains(words, ReadHelp());
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.3f);
        }
        UIManager.OpenPanel("crossserverpagebosspanel", new Dictionary<string, object> { ["panelUID"] = 123800 });
        Hands.Wait(1);
        Assert.Contains("The isles belong to beasts", ReadHelp());
        UIManager.GetInstance().CloseAll();
        AssertExplained(
            (1105, "The Far Snows are open to all servers"),
            (1336, "Each of these bosses opens the way"),
            (123601, "World bosses stand"),
            (123602, "Each hour, from twenty to"),
            (123603, "Each hour, from half past"),
            (123604, "Bosses of god power"));
    }
}
