using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What a guild looks after, at a player's hands.</summary>
public sealed class GuildGuardTests : MainScreen
{
    private const int Oath = 8701, PigCall = 5100, PigRaising = 29;

    [Fact]
    public void TheOathIsTakenFromAnywhereAndTheFlagIsGuardedNotStruck()
    {
        Command("/level 50");
        Command("/guild 201");
        FollowOath();
        Assert.True(Hands.WaitFor(() => Player.Role.Quests[Oath].State == QuestFamily.Running, 20));
        Command("/go snowmere 72 40");
        Hands.Wait(14);
        var flag = Player.Place!.Things.OfType<Ward>().Single();
        FollowOath();
        Assert.True(Hands.WaitFor(() => HookController.instance!.mIsHooking));
        Hands.Wait(3);
        Assert.NotEqual(flag.Id, DisplayMap.mTarget!.AttackTarget.OrNull()?.mParam);
        Assert.Equal(flag.MostLife, flag.Life);
    }

    [Fact]
    public void WhoeverWalksToThePigSpeaksWithIt()
    {
        Command("/level 50");
        Command("/guild 213");
        var nation = Player.Role.Nation;
        Command($"/go {JsonDB.mapinfoDBDict.First(map => map.Key.StartsWith("jydy", StringComparison.Ordinal) && map.Value._county == nation).Key} 46 72");
        Command($"/give {PigCall} 1");
        Hands.Wait(3);
        var (position, call) = Player.Role.Items.Single(entry => entry.Value.Type == PigCall);
        Session.BagUseItem(position, call.Type, 1, 0, 0);
        Hands.Wait(1);
        Sight.Is("""
            The Guild Pig
            Our pig grazes in the Frost Fields. It would like to be fed.
            (money-silver) | 200
            (button-grey) | Later | Go to the pig | Fly there
            """, Ui.Root.GetBelow<PigTipPanelView>(inactive: false)!);
        Player.Reward(new Pile(Money.Silver, 500));
        var silver = Player.Count(Money.Silver);
        Hands.Tap("Fly there");
        Hands.Wait(3);
        Assert.Equal(silver - 200, Player.Count(Money.Silver));
        // Whoever guards it sees how it is.
        var plates = Ui.Root.GetAllBelow<SceneHeadNameItemData>(inactive: false);
        Assert.True(plates.Single(plate => Global.MonsterIsPig(plate.mUniqueID)).hpProgress_sd.ActiveSelf);
        Hands.Press((Key)'w', 3);
        SystemOpenUtil.EnterActivity(PigRaising);
        Assert.True(Hands.WaitFor(() => Words.Contains(Global.GetTip("RaiseTip_Tip_17"), StringComparison.Ordinal), 15));
        UIManager.OpenPanel("raisepigpanel");
        Hands.Wait(1);
        Sight.Is("""
            Feed the pig
            You can feed the pig now.
            Pig Feed | Marsh Truffle
            [Pig Feed 10/1] | [Marsh Truffle 1/1]
            Growth +10 | Growth +60
            Feed | Feed
            """, Ui.Root.GetBelow<RaisePigPanelView>(inactive: false)!);
        foreach (var feed in Hands.Buttons().Where(button => button.Words == "Feed").OrderBy(button => button.Place.X).ToArray())
        {
            Hands.Tap(feed.Place);
            Hands.Wait(1);
        }
        Assert.Contains("It is still eating what you gave it.", Words);
        Sight.Is("""
            Feed the pig
            You can feed it again in 5 min.
            Pig Feed | Marsh Truffle
            [Pig Feed 9/1] | [Marsh Truffle 1/1]
            Growth +10 | Growth +60
            Feed | Feed
            """, Seen<RaisePigPanelView>());
        Hands.Wait(60);
        Assert.Contains("again in 4 min.", Words);
        UIManager.GetInstance().Close("raisepigpanel");

        // One that was never announced has nothing to say.
        var guild = ModelManager.Instance.Get<BangPaiActivityPanelLogic>();
        guild.pigMeetDatas.Clear();
        guild.talkPigTalkData = null;
        LittleChatPanelData.Instance!.TalkWithPig();
        Hands.Wait(1);
        Assert.Null(guild.talkPigTalkData);

        // Nobody is offered a way to a pig that has run.
        var pig = Player.Place!.Things.OfType<Ward>().Single();
        var world = World.Server.World;
        world.Get<Wounds>().Strike(world.Players.First(pig.IsFoeOf), pig, pig.Life);
        Hands.Wait(1);
        Assert.False(UIManager.GetInstance().IsPanelDisplay(PigTipPanelView.panelName));
        Assert.Contains("has driven our pig away", Words);
    }

    [Fact]
    public void TheBeastStandsOnItsPageWithItsPrizesAndTheCountOfThoseThatFell()
    {
        Command("/level 50");
        Command("/guild 201");
        World.Server.World.Get<Guilds>().Of(Player)!.Keep<GuildBoss.BossesSlain>().Count = 7;
        SystemOpenUtil.OpenPanel(Functions.GuildBoss);
        Hands.Wait(1);
        Sight.Is("""
            Guild Boss
            He borrowed from every guild in three nations and signed with his hoof. Now he comes each hour to explain. Every guild that has a hand in his fall counts it.
            Comes | Every hour, :20 to :30
            <31107> | Brought down by your guild: 7
            Rewards
            [Contribution 150] | [Fine Gear Chest] | [Guild Bell] | [Bound jade 10]
            The Ox Who Owes | Shop | Go to the boss
            """, Ui.Root.GetBelow<GuildBossPanelData>(inactive: false)!);
        Hands.Tap("shop_btn");
        Hands.Wait(1);
        Assert.True(Ui.Root.GetBelow<BangPaiShopPanelView>(inactive: false));
    }

    [Fact]
    public void AnAttackOnTheFlagIsToldWithTheWayThere()
    {
        Command("/level 50");
        Tell(2009, 17, new Misc.S_C_GCLDFlagAttacked { nType = 1, sMapId = "snowmere", sParam = ["62.5"] });
        Assert.Contains("The flag in Snowmere is under attack, 62.5% left.", Words);
        // Whoever has no flying shoes may buy a pair.
        var shoes = ModelManager.Instance.Get<BangPaiActivityPanelLogic>().GetShonesId();
        Have(shoes, 0);
        Press("Go there");
        Assert.Matches($@"Buy\n\S*{JsonDB.Get_itemdefDB(shoes)!._name}", Words);
        UIManager.GetInstance().CloseAll();
        Tell(2009, 17, new Misc.S_C_GCLDFlagAttacked { nType = 1, sMapId = "snowmere", sParam = ["62.5"] });
        Have(shoes, 1);
        Hands.Tap("Go there");
        Assert.True(Hands.WaitFor(() => Player.Place!.Id == "snowmere"));
    }

    [Fact]
    public void WhoFellsAPigSeesWhatHeGot()
    {
        var spoils = new RaisePigs.ItemData { nItemID = Guilds.Contribution, nCount = 30 };
        Tell(1022, 7, new RaisePigs.S_C_KillPigAwards { itemList = [spoils], sDesc = "It had a name." });
        Hands.Wait(0.5f);
        Sight.Is("""
            Somebody Else's Bacon
            It had a name.
            [Contribution 30]
            OK
            """, Ui.Root.GetBelow<PigKillWinTipPanelView>(inactive: false)!);
    }

    [Fact]
    public void APigIsMeasuredAndItsThievesAreNamedTheWorstFirst()
    {
        const int Pig = 1022;
        var growth = new RaisePigs.S_C_PigGrowthProgress
        {
            sGuildName = "Lamplighters", nPigLevel = 2, nPigExp = 30, nPigQua = 2, nUpLevelCountdown = 3725,
        };
        Tell(Pig, 3, growth);
        Sight.Is("""
            The Guild Pig
            Fine Growing Pig
            Lamplighters
            Quality: Fine
            <31012>
            25% | 30/120
            Grown further in | 01:02:05
            OK
            """, Ui.Root.GetBelow<PigGrowthProgressPanelView>(inactive: false)!);
        UIManager.GetInstance().Close("piggrowthprogresspanel");
        var thieves = new RaisePigs.S_C_AttackInfo();
        thieves.list.Add(new() { nRank = 2, sName = "Bo", nCountry = 2, nDmg = 70 });
        thieves.list.Add(new() { nRank = 1, sName = "Mei", nCountry = 3, nDmg = 910 });
        Tell(Pig, 4, thieves);
        Sight.Is("""
            After Our Pig
            Name | Damage
            (nation-3) | Mei | 910
            (nation-2) | Bo | 70
            """, Ui.Root.GetBelow<PigAttackInfoPanelView>(inactive: false)!);
    }

    private static void FollowOath() => MsgDispatch.SendMsg("MiTaskTaskItemClick", DailyTaskType.Gcld);
}
