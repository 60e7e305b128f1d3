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
        page.Node.SetActive(true);
        Tell(2007, 1, list);
        Assert.Equal(["Moss Grandmother", "The Echo"], Secret.cacheItems.Where(boss => boss.Node.ActiveSelf)
            .Select(boss => boss.name_lbl.Text));
        Assert.Contains("Back 01:", Secret.cacheItems[0].fresh_lbl.Text);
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
        page.ServerList = servers;
        Tap(page.btn_Operate_go);
        Assert.True(Hands.WaitFor(() => Global.GetMapID() == Maps.FarSnows));
        Assert.Null(Ui.Root.GetBelow<CrossServerBossPanelData>(inactive: false));
    }

    [Fact]
    public void The_way_to_a_beast_of_the_isles_begins_on_the_page_of_its_type()
    {
        UIManager.OpenPanel("crossserverpagebosspanel", new Dictionary<string, object> { ["panelUID"] = 123800 });
        Hands.Wait(1);
        Assert.Equal(["Far lairs I", "Far lairs II", "Far lairs III"], Ui.Root.GetAllBelow<CrossServerPageBossItemData>(inactive: false)
            .Where(tab => tab.uid >= 123800).Select(tab => tab.name_lbl.Text));
        Hands.Tap("Foam Boar");
        Tap(Ui.Root.GetBelow<MountBossPanelData>(inactive: false)!.btn_Operate_go);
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
        Assert.Contains("Level 45", Words);
        Hands.Tap("btn_Operate_go");
        Hands.Wait(0.5f);
        Hands.Tap("See the cards");
        Hands.Wait(1);
        Assert.Equal("lanternford", Player.Place!.Id);
        Assert.NotNull(Ui.Root.GetBelow<BossPrivilegeView>(inactive: false));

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
        beaten[7002] = 2;
        Tell(2002, 0, new copy.S_C_Sweep_Copy_Res { nCopyTypeID = 113 });
        Assert.Equal("Left: 0/2", page.cacheItems[1].fresh_lbl.Text);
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
        Follow();
        Assert.False(world.attentionState_go.ActiveSelf);

        void Follow()
        {
            Tap(world.attentionMsg_go);
            Hands.Wait(0.5f);
        }
    }
}
