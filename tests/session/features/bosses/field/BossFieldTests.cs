using System.Text.RegularExpressions;
using BossAttention;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What a player sees on the map of a boss, and how he is called to one.</summary>
public sealed class BossFieldTests : MainScreen
{
    public BossFieldTests() => Command("/veteran");

    private static SecretBossLeftPanelData List => Ui.Root.GetBelow<SecretBossLeftPanelData>(inactive: false)!;

    private static string[] Names => [.. List.cacheItems.Where(row => row.Node.ActiveSelf).Select(row => Plain(row.name_lbl))];

    [Fact]
    public void The_list_has_the_bosses_in_order_then_the_monsters_and_leads_to_the_first()
    {
        Player.Today<Weariness.BossesFought>()[Weariness.StrongTea] = 3;
        Command("/go secret1 60 16");
        Hands.Wait(3);
        Assert.Equal(["Moss Grandmother", "Glimmerhorn", "The Echo", "Crystal Moth"], Names);
        Assert.Same(List.cacheItems[0].Node, List.selectEffect_spr.Node.Parent);
        Assert.Equal("Strength: 17 / 20", Plain(List.fatigue_lbl));
        Sight.Is("""
            Moss Grandmother | (row-on) | Present
            Lv 20
            Glimmerhorn | Present
            Lv 23
            The Echo | Present
            Lv 26
            Strength: 17 / 20
            """, List);
        var fell = new SecretBoss.sSecretBossInfo { nSecretBossID = 12, nIsRefresh = 1, nReliveTime = 90 };
        Tell(2007, 3, new SecretBoss.Msg_S2C_SecretBoss_SingleLeadPanleInfo { singleleadPanleInfo = fell });
        Assert.Contains("Glimmerhorn | __:__:__", Sight.Of(List));
        // What was spent meanwhile is seen when the list comes back.
        var list = List;
        list.fatigue_lbl.Text = "";
        list.Node.SetActive(false);
        list.Node.SetActive(true);
        Hands.Wait(0.5f);
        Assert.Contains("/ 20", List.fatigue_lbl.Text);
        List.FlyPath(13);
        Hands.Wait(0.5f);
        Assert.Same(List.cacheItems[2].Node, List.selectEffect_spr.Node.Parent);
        // A tap leads there; a cup of tea brings strength back.
        Hands.Tap("Moss Grandmother");
        Hands.Wait(0.5f);
        Assert.Same(List.cacheItems[0].Node, List.selectEffect_spr.Node.Parent);
        Player.Reward(new Pile(Weariness.StrongTea, 1));
        Hands.Wait(0.5f);
        Tap(List.fatigue_go.GetBelow<TouchArea>()!.Node);
        Hands.Wait(0.5f);
        Assert.Contains("Strong Tea", Words);
        Hands.Tap("Use");
        Hands.Wait(1);
        Assert.Equal("Strength: 18 / 20", Plain(List.fatigue_lbl));
        // A shorter list leaves nobody behind.
        Tell(2007, 2, new SecretBoss.Msg_S2C_SecretBoss_LeadPanleInfo { leadPanleInfo = { fell } });
        Assert.Equal(["Glimmerhorn", "Crystal Moth"], Names);
    }

    [Fact]
    public void A_fallen_boss_counts_down_and_is_woken_for_the_price_of_a_gong()
    {
        Command("/go supremeboss1 60 16");
        Hands.Wait(3);
        var boss = World.Server.World.Services.OfType<SupremeBosses>().Single().Bosses[0];
        World.Server.World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        Hands.Wait(1);
        var row = (SecretBossLeftPanelItemData)List.cacheItems[0];
        Assert.Matches("00:0[23]:", row.fresh_lbl.Text);
        var jade = Jade();
        Tap(row.resurgence_go);
        Hands.Wait(1);
        Sight.Is("""
            Wake a Boss
            The Under-King has fallen. Wake it now?
            [Jade]
            30
            Wake it
            """, Ui.Root.GetBelow<ResurgenceBossPanelData>(inactive: false)!);
        Hands.Tap("Wake it");
        Hands.Wait(1);
        Assert.Equal((true, jade - 30), (boss.IsUp, Jade()));
        Hands.Wait(1.5f);
        Assert.Equal(("Present", false), (Plain(row.fresh_lbl), row.resurgence_go.ActiveSelf));
    }

    [Fact]
    public void Energy_that_was_bought_is_shown_at_once()
    {
        World.Server.World.Get<GodPowerEnergy>().Spend(Player, 3);
        Command("/go GodPower1 60 40");
        Hands.Wait(3);
        var list = Ui.Root.GetBelow<GodPowerLeftPanelView>(inactive: false)!;
        Sight.Is("""
            Fallen Star I | (__:__) | 21/24
            First Thunder (Lv 40)
            (money-power) | 1 | Present
            The Long Roll (Lv 42)
            (money-power) | 1 | Present
            Early Light (Lv 45)
            (money-power) | 1 | Present
            """, list);
        var before = Energy();
        Ask();
        var (promised, jade) = (Offer(), Jade());
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((before + 6, World.Server.World.Get<GodPowerEnergy>().Of(Player)), (Energy(), Energy()));
        Assert.Equal((promised.Price, ""), (jade - Jade(), list.getEnergyTime_lbl.Text));
        Ask();
        Assert.Equal(promised.Left - 1, Offer().Left);

        void Ask()
        {
            Tap(list.addEnergy_go);
            Hands.Wait(0.5f);
        }

        (int Price, int Left) Offer()
        {
            var offer = Regex.Match(Words, @"Pay (\d+) jade for 6 energy\?\D+left today: (\d+)").Groups;
            return (int.Parse(offer[1].Value), int.Parse(offer[2].Value));
        }

        int Energy() => int.Parse(Plain(list.energyNum_lbl).Split('/')[0]);
    }

    [Fact]
    public void A_tick_counts_only_with_the_answer_that_it_came_with()
    {
        Command("/go GodPower1 60 40");
        Hands.Wait(3);
        Player.Reward(new Pile(5202, 2));
        var boss = World.Server.World.Services.OfType<GodPowerBosses>().Single().Bosses[0];
        AskToWake();
        Hands.Tap("Not again today");
        Hands.Tap("Cancel");
        AskToWake();
        Hands.Tap("OK");
        // The banner of its coming takes the place of the main screen.
        Hands.Wait(5);
        Assert.True(boss.IsUp);
        AskToWake();
        Assert.Contains($"to wake {boss.Row._name}", Words);

        void AskToWake()
        {
            if (boss.IsUp) World.Server.World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
            Hands.Wait(1);
            Tap(Ui.Root.GetBelow<GodPowerLeftPanelView>(inactive: false)!.itemList[0].fuHuo_go);
            Hands.Wait(0.5f);
        }
    }

    /// <summary>From its page to its spoils, and after a new login its return is still told.</summary>
    [Fact]
    public void Whoever_follows_a_boss_sees_whose_it_is_and_is_called_after_a_new_login()
    {
        Hands.Tap("Bosses");
        Hands.Wait(1);
        Hands.Tap("Orchard Thief");
        Hands.Tap("Tell me of its return");
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Hands.Tap("To battle");
        Hands.Wait(5);
        var boss = World.Server.World.Services.OfType<WorldBosses>().Single().Bosses.Single(boss => boss.Row._name == "Orchard Thief");
        Assert.Equal((boss.Home, AutoFightState.AUTO_HOOKING), (Player.Place, DisplayMap.mAutoFightState));
        // Without a body he cannot strike by himself.
        DisplayMap.mTarget!.AttackTarget = DisplayMap.mLayerMid!.find_object(boss.Id);
        Hands.Wait(1);
        Assert.Contains("×3", Words);
        World.Server.World.Get<Wounds>().Strike(Player, boss, boss.MostLife / 2);
        Hands.Wait(2);
        Assert.Contains("×2", Words);
        Assert.Contains($"Spoils: {Player.Name}", Words);
        Assert.Contains("Who hurt it most", Words);
        var ranking = Ui.Root.GetBelow<WorldBossLeftPanelView>(inactive: false)!;
        ranking.FreshPanel(new()
        {
            id = (int)boss.Id, selfRank = new() { nRank = 2, nHurt = 1234 },
            list = [new() { nRank = 1, sName = "Su", nHurt = 98_765 }, new() { nRank = 2, sName = Player.Name, nHurt = 1234 }],
        });
        Sight.Is("""
            Who hurt it most
            Player | Damage
            1 | Su | 98.7K
            2 | Lin Qingshan | 1234
            Place: 2 | 1234
            """, ranking);
        // His own row stands out.
        var rows = Ui.Root.GetAllBelow<WorldBossLeftPanelItemView>(inactive: false);
        Assert.Equal([false, true], rows.Select(row => row.cor == row.OwnColor));
        World.Server.World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        Hands.Wait(4);
        Assert.DoesNotContain("Spoils:", Words);
        Assert.DoesNotContain("Who hurt it most", Words);

        Command("/go lanternford 60 40");
        Hands.Wait(1);
        LogInAgain();
        boss.Appear();
        Hands.Wait(1);
        Assert.Equal("Orchard Thief", BossAttertionNoticeTipData.Instance!.bossInfo_lbl.Text);
        Tap(BossAttertionNoticeTipData.Instance.goto_btn);
        Hands.Wait(4);
        Assert.Equal(boss.Home, Player.Place);
    }

    /// <summary>A world boss is entered at once, and the list of a lair leads to the one that was meant.</summary>
    [Theory]
    [InlineData(NewBossViewData.TYPE_WorldBoss, 22012, "jydy1", "World boss is back\n(head_Boss_16) | Plough Breaker\nLv 15")]
    [InlineData(NewBossViewData.TYPE_SelfCommonBoss, 22211, "huanjtz1", "Mount boss is back\n(head_Boss_16) | Cliff Ram\n1★2")]
    [InlineData(NewBossViewData.TYPE_GodPowerBoss, 22810, "GodPower1", "God-power boss is back\n(head_Boss_2) | First Thunder\nLv 40")]
    [InlineData(NewBossViewData.TYPE_CrossServerBoss, 22701, "kfzc", "Far boss is back\n(head_Boss_3) | Nobody's General\nLv 50")]
    public void The_notice_of_a_return_leads_to_the_boss(int kind, int monster, string map, string words)
    {
        Tell(2020, 3, new Msg_S_C_Boss_Refresh_Notice { nType = kind, nBossID = monster });
        var notice = BossAttertionNoticeTipData.Instance!;
        Hands.Wait(0.5f);
        Sight.Is(words + "\nTo battle", notice);
        Tap(notice.goto_btn);
        Hands.Wait(5);
        Assert.Equal((map, false), (Player.Place!.Id, notice.mObj_go.ActiveSelf));
        if (kind == NewBossViewData.TYPE_CrossServerBoss)
        {
            var name = JsonDB.Get_mondefDB(monster)!._name;
            Assert.Contains(name, Names);
            var back = Clock.Wall.GetUtcNow().AddSeconds(90);
            List.FreshCrossServerBossPanel(new() { LeftBossInfoList = [new() { sBossName = name, iLevel = 50 }] }, new() { [name] = back });
            Assert.Contains($"{name} | __:__:__", Sight.Of(List));
        }
        if (kind != NewBossViewData.TYPE_SelfCommonBoss) return;
        Assert.Equal(monster, List.selectEffect_spr.Node.Parent!.Get<SecretBossLeftPanelItemData>()!.Boss!.Monster);
    }

    /// <summary>Furnaces and thrones receive only some, and their pages say whom.</summary>
    [Theory]
    [InlineData(NewBossViewData.TYPE_PowerBoss, 22321)]
    [InlineData(NewBossViewData.TYPE_SupremeBoss, 22421)]
    public void The_notice_of_a_choosy_boss_leads_to_its_floor(int kind, int monster)
    {
        Tell(2020, 3, new Msg_S_C_Boss_Refresh_Notice { nType = kind, nBossID = monster });
        Hands.Wait(0.5f);
        Hands.Tap("To battle");
        Hands.Wait(1);
        Assert.Equal(monster, Ui.Root.GetBelow<BossPageView>(inactive: false)!.cacheItems[0].Monster);
    }

    private int Jade() => Player.Count(Money.Jade) + Player.Count(Money.BoundJade);

    private static string Plain(Label label) => Regex.Replace(label.Text, @"\[[^\]]*\]", "");
}
