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
        Assert.DoesNotContain("Felled last by", Words);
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
        Assert.Contains("Frost has the blessing.", Words);
        Hands.Tap("Winter's Envoy");
        Hands.Wait(1);
        Assert.DoesNotContain("Felled last by", Words);
        // With the next hour all begins anew.
        Command("/start border");
        Hands.Wait(1);
        Hands.Tap("Place: Ember Marches");
        Hands.Wait(1);
        Assert.DoesNotContain("Felled last by", Words);
    }

    [Fact]
    public void TheDemonPaysByRankAndSendsEverybodyHome()
    {
        Command("/veteran");
        var home = Player.Place;
        Open(Demons);
        Assert.Contains("Last blow", Words);
        Hands.Tap("To battle");
        Hands.Wait(1);
        Assert.Equal(home, Player.Place);
        Command("/start demon");
        Open(Demons);
        Hands.Tap("To battle");
        Hands.Wait(18);
        var demon = Player.Place!.Things.OfType<Monster>().Single(monster => monster.Row._boss_type > 0);
        Strike(demon, demon.MostLife / 2);
        Hands.Wait(2);
        Assert.Contains("Your place: 1", Words);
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
    }

    [Fact]
    public void TheWorldPageChangesNationsAndLeavesOutWhoIsAway()
    {
        Command("/veteran");
        Strike(Of("world")[1], int.MaxValue);
        Open(WorldPage);
        var page = Ui.Root.GetBelow<WorldBossPanelView>(inactive: false)!;
        var own = page.NationType;
        page.OnClickNation(page.btn_tf.Children.First(tab => tab.Name == "1"));
        Assert.Equal((2, "Old Furrow"), (own, page.boss_lbl.Text));
        Assert.Equal((31107, ""), (page.ui3DModel!.GetCacheUIModelData?.instanceID, page.worldLvTip_lbl.Text));
        Assert.Contains(3052, ThingsIn(page.award_grid.Node));
        var all = page.itemList.Count(item => item.Node.ActiveSelf);
        page.RefreshClick();
        Assert.Equal(all - 1, page.itemList.Count(item => item.Node.ActiveSelf));

        foreach (var told in page.bossDic.Values) told.sLastHighestDmgTeam.AddRange(Enumerable.Repeat("Somebody", 8));
        page.RefreshClick();
        Hands.Wait(0.5f);
        var (names, box) = (page.skillName_lbl.Node.Position, Hands.PlaceOf("dragBoxName_go"));
        Hands.Drag(box, box - new Vector2(0, 60));
        Assert.NotEqual(names, page.skillName_lbl.Node.Position);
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
