using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

/// <summary>Bosses whom many fight: from their pages to the end of the fight.</summary>
public sealed class GreatBossTests : MainScreen
{
    private const int WorldPage = 123601, Border = 123603, Demons = 123602, Extreme = 1336, GodPower = 123604;
    private const int Medal = 1114, Courage = 19000, Points = 19032, Blessing = 123603, Gong = 5202;

    [Fact]
    public void ABorderBossComesWithItsHourAndItsPageKnowsWhoFelledIt()
    {
        Command("/veteran");
        Open(Border);
        Assert.DoesNotContain("Last victory", Words);
        Assert.DoesNotContain("Blessing", Words);
        var page = Ui.Root.GetBelow<BianJingBossPanelView>(inactive: false)!;
        Assert.Equal(31107, page.ui3DModel!.GetCacheUIModelData?.instanceID);
        // For the first, and for the last blow.
        Assert.Contains(3053, ThingsIn(page.item_grid.Node.Children[0]));
        Assert.Contains(Gong, ThingsIn(page.award_grid.Node));
        Hands.Tap("To battle");
        Hands.Wait(1);
        Assert.Contains("The boss has not come yet.", Words);
        // Whoever waits for it on the page sees it come.
        Command("/start border");
        Hands.Wait(1);
        Hands.Tap("To battle");
        Hands.Wait(4);
        var boss = Of("border").Last();
        Assert.Equal(boss.Home, Player.Place);
        Assert.True(HookController.instance!.mIsHooking);

        var (courage, medals, gongs) = (Player.Count(Courage), Player.Count(Medal), Player.Count(Gong));
        Strike(boss, boss.MostLife / 2);
        Hands.Wait(3);
        Assert.Contains("Nations", Words);
        Hands.Tap("Players");
        Hands.Wait(1);
        Assert.Contains("Place: 1", Words);
        var ranking = Ui.Root.GetBelow<WorldBossLeftPanelView>(inactive: false)!;
        ranking.CountryRankClick();
        ranking.FreshPanel_CountryRank(new()
        {
            nId = (int)boss.Id, list = [new() { nId = 3, nRank = 1, nDamage = 98_765 }, new() { nId = 2, nRank = 2, nDamage = 1234 }],
        });
        Sight.Is("""
            (tab-top-on) | Nations | Players
            Nation | Damage
            1 | (nation-3) | 98.7K
            2 | (nation-2) | 1234
            Place: 2 | 1234
            """, ranking);
        Strike(boss, int.MaxValue);
        Hands.Wait(2);
        Assert.Equal((courage + 60, medals + 1, gongs + 1), (Player.Count(Courage), Player.Count(Medal), Player.Count(Gong)));
        Assert.Contains(Player.Buffs, buff => buff.Row._id == Blessing);

        Command("/end border");
        Assert.DoesNotContain(Of("border"), other => other.IsUp);
        Open(Border);
        Hands.Tap("Place: Ember Marches");
        Hands.Wait(1);
        Assert.Contains("Last blow: Lin", Words);
        Sight.Is("""
            The Toll on the Border | Rewards
            The Uninvited Guard
            Place: Unknown
            Time: hourly, at :30 | (medal-1) | [Border Medal] | [Grand Gear Chest] | [Courage 60] | [Merit 60]
            Winter's Envoy | (medal-2) | [Fine Gear Chest 2] | [Courage 60] | [Merit 60]
            Place: Unknown
            Time: hourly, at :30
            <31110> | (medal-3) | [Courage 60] | [Merit 60]
            The Uninvited Guard
            (row-on) | Place: Ember Marches | For the last blow
            Time: hourly, at :30
            (tag-offline)
            [Waking Gong] | [Fine Gear Chest]
            Blessing
            Frost has the blessing. | Last victory
            Last nation: Frost
            (nation-2) | To battle
            Last blow: Lin Qingshan (Frost)
            """, Ui.Root.GetBelow<BianJingBossPanelView>(inactive: false)!);
        Assert.Contains("Frost has the blessing.", Words);
        Tap(Seen<BianJingBossPanelView>().buffIcon_go);
        Hands.Wait(0.5f);
        Assert.Contains("Border Blessing", Words);
        UIManager.GetInstance().CloseAll();
        Open(Border);
        Hands.Tap("Winter's Envoy");
        Hands.Wait(1);
        Assert.DoesNotContain("Last victory", Words);
        // With the next hour all begins anew.
        Command("/start border");
        Hands.Wait(1);
        Hands.Tap("Place: Ember Marches");
        Hands.Wait(1);
        Assert.DoesNotContain("Last victory", Words);
    }

    [Fact]
    public void TheDemonPaysByRankAndSendsEverybodyHome()
    {
        Command("/veteran");
        var home = Player.Place;
        Open(Demons);
        Sight.Is("""
            Rewards
            The Demon at the Hearth | Ranking
            Every hour, :40 to :50 | From level | 30 | (medal-1) | [Border Medal] | [Boss points 60] | [Grand Gear Chest]
            Place 2 to 3 | [Border Medal] | [Boss points 60] | [Fine Gear Chest 2]
            <31110>
            Place 4 to 10 | [Boss points 30] | [Fine Gear Chest]
            Place 11 to 50 | [Boss points 15]
            May drop
            Last blow | [Waking Gong]
            [Border Medal] | [Boss points 60] | [Grand Gear Chest] | [Waking Gong] | [Fine Gear Chest 2] | To battle
            """, Ui.Root.GetBelow<TumoBossPanelView>(inactive: false)!);
        Hands.Tap("Ranking");
        Hands.Wait(1);
        Assert.Contains("(tab-sub-on) | Slayers", Sight.Of(Seen<RankingPanelView>()));
        UIManager.GetInstance().CloseAll();
        Open(Demons);
        Hands.Tap("To battle");
        Hands.Wait(1);
        Assert.Equal(home, Player.Place);
        Assert.Contains("The hearth is cold.", Words);
        Tell(36, 26, new FuBenDisplayInfo.S_C_KillDevilEndPanel
        {
            bKillFlag = 1, nCanGetRankAwards = 1,
            list =
            [
                new() { nRank = 1, sName = "Su", nDmg = 98_765, nDmgPer = 8050 },
                new() { nRank = 2, sName = Player.Name, nDmg = 1234, nDmgPer = 125 },
            ],
        });
        Sight.Is("""
            The Hearth Goes Out
            Place | Name | Damage | Share
            (medal-1) | Su | 98765 | 80.5%
            (medal-2) | Lin Qingshan | 1234 | 1.25%
            (medal-2) | Lin Qingshan | 1234 | 1.25%
            Your prize | [Border Medal] | You leave in | __ | Leave
            """, Ui.Root.GetBelow<TumoRankPanelView>(inactive: false)!);
        UIManager.GetInstance().Close("tumorankpanel");
        Command("/start demon");
        Open(Demons);
        Hands.Tap("To battle");
        Hands.Wait(18);
        var demon = Player.Place!.Things.OfType<Monster>().Single(monster => monster.Row._boss_type > 0);
        Strike(demon, demon.MostLife / 2);
        Hands.Wait(2);
        Assert.Contains("Your place: 1", Words);
        var beside = Ui.Root.GetBelow<TumoBossLeftPanelView>(inactive: false)!;
        beside.FreshPanel(new()
        {
            selfRank = new() { nRank = 2, nHurt = 1234 }, extra = [new() { nKey = 1, sVal = "4250" }, new() { nKey = 2, sVal = "777" }],
            list = [new() { nRank = 1, sName = "Su", nHurt = 98_765 }, new() { nRank = 2, sName = Player.Name, nHurt = 1234 }],
        });
        Sight.Is("""
            1 | Su | 98.7K
            2 | Lin Qingshan | 1234
            Your place: 2 | 1234
            Its life | 42.5% | Learned | 777
            """, beside);
        // The channel of voices makes room for it.
        var voices = LeftTopControllerView.Instance!.yuyinpindao2_go;
        Assert.False(voices.ActiveSelf);
        // Falling costs nobody his place.
        World.Server.World.Get<Wounds>().Strike(demon, Player, int.MaxValue);
        Hands.Wait(8);
        Assert.False(Player.Dead);
        Assert.Contains("Your place: 1", Words);
        var (points, gongs) = (Player.Count(Points), Player.Count(Gong));
        Strike(demon, int.MaxValue);
        Hands.Wait(3);
        Hands.Tap(new Vector2(40, 360));
        Hands.Wait(1);
        Assert.Contains("The Hearth Goes Out", Words);
        Assert.Equal((points + 60, gongs + 1), (Player.Count(Points), Player.Count(Gong)));
        Hands.Wait(31);
        Assert.Equal(home, Player.Place);
        Assert.True(voices.ActiveSelf);
        Open(Demons);
        Hands.Tap("To battle");
        Hands.Wait(1);
        Assert.Equal(home, Player.Place);
    }

    [Fact]
    public void BossesOfGodPowerTakeEnergyAndAGongWakesThem()
    {
        Command("/veteran");
        var energy = World.Server.World.Get<GodPowerEnergy>();
        Open(GodPower);
        Assert.Contains("First Thunder", Words);
        Hands.Tap("Sun");
        Hands.Wait(1);
        Assert.Contains("Early Light", Words);
        Sight.Is("""
            Layer 1 | (tab-sub-on) | Layer 2 | Shop
            Storm | (row-on) | Sun | Early Light
            Needs level 45
            Early Light | • | Energy | 24/24
            Lv 45 | (row-on) | Life 100% | Rewards left today | 6
            Noon Without Shade | •
            Lv 47 | Life 100% | <31111>
            (tick-off) | Tell me of its return
            May drop
            [Heaven's Ember] | [God-Power Chest 2] | [Thunder Core 10] | [God-power points 80] | To battle
            """, Ui.Root.GetBelow<GodPowerBossPanelView>(inactive: false)!);
        // Another layer keeps the system that was chosen.
        Press("Layer 2");
        Sight.Is("""
            Layer 1 | Layer 2 | (tab-sub-on) | Shop
            Storm | (row-on) | Sun | The Second Sun
            Needs level 1★10!
            The Second Sun | Energy | 24/24
            1★10! | (row-on) | Life 100% | Rewards left today | 6
            Last Ray
            1★12! | Life 100% | <31111>
            (tick-off) | Tell me of its return
            May drop
            [Heaven's Ember] | [God-Power Chest 2] | [Thunder Core 10] | [God-power points 80] | To battle
            """, Seen<GodPowerBossPanelView>());
        Press("Layer 1", "Tell me of its return", "OK");
        Assert.Contains("Early Light | ★ | • | Energy | 24/24", Sight.Of(Seen<GodPowerBossPanelView>()));
        Hands.Tap("Shop");
        Hands.Wait(1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("godpowershoppanel"));
        UIManager.GetInstance().CloseAll();
        Open(GodPower);
        energy.Spend(Player, energy.Of(Player));
        Hands.Tap("To battle");
        Hands.Wait(3);
        Assert.NotEqual("GodPower1", Player.Place!.Id);

        energy.Buy(Player);
        Open(GodPower);
        Hands.Tap("To battle");
        Hands.Wait(3);
        Assert.Equal("GodPower1", Player.Place!.Id);
        var (boss, left) = (Of("godpower")[0], energy.Of(Player));
        Strike(boss, int.MaxValue);
        Hands.Wait(1);
        Assert.Equal((false, left - 1), (boss.IsUp, energy.Of(Player)));
        // The page that stands open hears of it too.
        Open(GodPower);
        var page = Ui.Root.GetBelow<GodPowerBossPanelView>(inactive: false)!;
        Assert.Contains("__:__", Sight.Of(page.itemList[0]));
        boss.Appear();
        Hands.Wait(6);
        Assert.Contains("Life 100%", Sight.Of(page.itemList[0]));
        Strike(boss, int.MaxValue);
        Hands.Wait(1);
        Player.Reward(new Pile(Gong, 1));
        var gongs = Player.Count(Gong);
        for (var time = 0; time < 2; time++)
        {
            ToServer.GodPowerEquip.ReviveGodPowerBoss(new() { nBossId = boss.Key });
            Hands.Wait(1);
        }
        Assert.Equal((true, gongs - 1), (boss.IsUp, Player.Count(Gong)));
    }

    [Fact]
    public void TheNextExtremeBossIsChosenAndNoneIsSkipped()
    {
        Command("/veteran");
        var home = Player.Place;
        ToServer.zdfb.ChallengeTeamDungeon(4002);
        Hands.Wait(1);
        Assert.Equal(home, Player.Place);
        Open(Extreme);
        var page = Ui.Root.GetBelow<JiXianBossData>(inactive: false)!;
        Assert.Equal(("Ember Warden", true), (page.boss_lbl.Text, page.ui3DModel!.GetCacheUIModelData is { instanceID: > 0 }));
        Assert.Contains("]2[", page.allCount_lbl.Text);
        Assert.Contains("]3[", page.helpGiftCount_lbl.Text);
        Hands.Tap("To battle");
        Hands.Wait(18);
        // All extreme bosses share their entries.
        Assert.Equal(1, Player.Today<TeamDungeons.TeamEntries>()[Extreme]);
        var warden = Player.Place!.Things.OfType<Monster>().Single(monster => monster.Row._boss_type > 0);
        Assert.Equal(35, warden.Level);
        Strike(warden, int.MaxValue);
        Hands.Wait(4);
        World.Server.World.Get<Travel>().GoBack(Player);
        Hands.Wait(3);
        UIManager.GetInstance().CloseAll();
        Open(Extreme);
        page = Ui.Root.GetBelow<JiXianBossData>(inactive: false)!;
        Assert.Equal(("Ash Judge", true, false), (page.boss_lbl.Text, page.buttonList[0].mPass, page.buttonList[1].mPass));
        Sight.Is("""
            (head_Boss_24) | Ember Warden
            Lv 35 | (stamp-passed) | Ash Judge
            Suggested  | 5200
            (head_Boss_3) | (row-on) | Ash Judge
            Lv 42 | Entries | 1 left
            Helps | 3 left
            (head_Boss_1) | The Coal King
            Lv 50 | Each boss opens the way to the next. Go alone, or lead your team there.
            <31110>
            (head_Boss_26) | The Burnt Bride
            1★8!
            May drop | Find a team
            [Star Iron] | [Spirit Key] | [Dragon Scale] | [Dragon Fruit] | To battle
            """, page);
        World.Server.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        Hands.Wait(0.5f);
        Assert.Contains("]2[", page.allCount_lbl.Text);
    }

    [Fact]
    public void TheWorldPageChangesNationsAndLeavesOutWhoIsAway()
    {
        Command("/veteran");
        Strike(Of("world")[1], int.MaxValue);
        SystemOpenUtil.OpenPanel(WorldPage);
        Assert.True(Hands.WaitFor(() => Seen<WorldBossPanelView>()));
        // Quicker than the first answer.
        Seen<WorldBossPanelView>().OnClickNation(Seen<WorldBossPanelView>().btn_tf.Children[1]);
        Hands.Wait(1);
        Assert.NotEmpty(Seen<WorldBossPanelView>().itemList);
        UIManager.GetInstance().CloseAll();
        Open(WorldPage);
        var page = Ui.Root.GetBelow<WorldBossPanelView>(inactive: false)!;
        var own = page.NationType;
        Tap(page.btn_tf.Children.First(tab => tab.Name == "1"));
        Hands.Wait(0.3f);
        Assert.Equal((2, "Old Furrow"), (own, page.boss_lbl.Text));
        Assert.Equal((31107, ""), (page.ui3DModel!.GetCacheUIModelData?.instanceID, page.worldLvTip_lbl.Text));
        Assert.Contains(3052, ThingsIn(page.award_grid.Node));
        var all = page.itemList.Count(item => item.Node.ActiveSelf);
        page.RefreshClick();
        Assert.Equal(all - 1, page.itemList.Count(item => item.Node.ActiveSelf));
        Sight.Is("""
            • | • | •
            (nation-2) | (nation-1) | (tab-sub-on) | (nation-3)
            Old Furrow
            (tick-on) | Only those that are there
            (nation-1) | Dawn Fields
            Old Furrow | • | Last victory
            Lv 15 | (row-on) | Life 100% | None
            Captain Rust | •
            Lv 28 | Life 100% | <31107>
            Howl of Two Roads | • | (tick-off) | Tell me of its return
            Lv 36 | Life 100%
            The Blue Toll
            1★2! | Life 100%
            May drop
            [Fine Gear Chest] | [Wing Bone] | [Keen Stone 4] | [Gem Pouch 3] | [Boss points 20] | To battle
            """, page);

        Hands.Tap("Tell me of its return");
        Hands.Wait(0.5f);
        Assert.Contains("(tick-on) | Tell me of its return", Sight.Of(page));
        Assert.Contains("returns 3 min after its fall", Words);
        Hands.Tap("OK");
        Hands.Wait(0.5f);

        foreach (var told in page.bossDic.Values) told.sLastHighestDmgTeam.AddRange(Enumerable.Repeat("Somebody", 8));
        page.RefreshClick();
        Hands.Wait(0.5f);
        var (names, box) = (page.skillName_lbl.Node.Position, Hands.PlaceOf("dragBoxName_go"));
        Hands.Drag(box, box - new Vector2(0, 60));
        Assert.NotEqual(names, page.skillName_lbl.Node.Position);
        Hands.Tap("Captain Rust");
        Hands.Tap("To battle");
        Hands.Wait(4);
        Assert.Equal(Of("world").Single(boss => boss.Row._name == "Captain Rust").Home, Player.Place);
    }

    [Fact]
    public void WhoeverLooksForATeamAgainstExtremeBossesIsShownThoseOfOthers()
    {
        const int TeamList = 1182;
        Command("/veteran");
        Open(Extreme);
        var (teams, target) = (World.Server.World.Get<Teams>(), Ui.Root.GetBelow<JiXianBossData>(inactive: false)!.mSmall_type);
        var other = World.Server.World.Players.First(one => one.IsCompany && one.Role.Nation == Player.Role.Nation && !teams.Has(one));
        teams.Make(other, target);
        Hands.Tap("Find a team");
        Hands.Wait(1);
        Assert.Contains(StringHelper.GetShortName(other.Role.Name)!, Words);
        // Who is sent there for a target founds a team of his own only where nobody has one.
        SystemOpenUtil.OpenPanel(TeamList, target);
        Hands.Wait(1);
        Assert.Null(teams.Find(Player));
    }

    [Fact]
    public void TheBigMapCallsABossPresentOnlyWhenItIsThere()
    {
        Command("/veteran");
        Command("/go mojie 60 30");
        Hands.Wait(4);
        UIManager.OpenPanel("npcmappanel");
        Hands.Wait(1);
        Assert.Equal(("", "Present"), (StateOf("The Toll"), StateOf("Captain Rust")));
        Command("/start border");
        Assert.Equal("Present", StateOf("The Toll"));

        string StateOf(string boss)
        {
            Hands.Tap("People");
            Hands.Tap("Monsters");
            Hands.Wait(0.5f);
            return Ui.Root.GetAllBelow<NpcNameView>(inactive: false).Single(row => row.mNpcName.StartsWith(boss)).state_lbl.Text;
        }
    }

    private static IEnumerable<int> ThingsIn(Node list) =>
        list.GetAllBelow<PubItemView>(inactive: false).Select(thing => thing.itemParam!.mTypeID);

    private void Open(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(2);
    }

    private IReadOnlyList<Boss> Of(string kind) => World.Server.World.Services.OfType<BossKind>().Single(one => one.Kind == kind).Bosses;

    private void Strike(Monster boss, long harm) => World.Server.World.Get<Wounds>().Strike(Player, boss, harm);
}
