using FlowerSystem;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class FlowerTests : MainScreen
{
    private const int Daisy = 3601, Rose = 3602;

    public FlowerTests()
    {
        Command("/level 17");
        World.Server.World.Get<Relations>().Befriend(Player, Friend);
        Hands.Wait(0.5f);
    }

    private Player Friend => World.Server.World.Get<Company>().With("friend")[0];

    private Player Stranger => World.Server.World.Get<Company>().With("rival")[0];

    private static string Counts => Ui.Root.GetBelow<FlowerSystemOverPanelView>()!.songChuLeiJiTip_lbl.Text;

    [Fact]
    public void AFriendGetsFlowersFromTheBagAndReturnsOne()
    {
        Give(Friend, "Daisy");
        Press("All");
        Assert.Equal((0, "Sent today: 9"), (Player.Count(Daisy), Counts));
        Sight.Is("""
            Your Flowers Have Arrived
            Lin Yue has your Daisy x9.
            [Daisy 9]
            Sent today: 9
            (button-grey) | Close | Friends | Send more
            """, Seen<FlowerSystemOverPanelView>());
        Press("Friends");
        Assert.Null(Seen<FlowerSystemOverPanelView>());
        Assert.Equal((9, 1), (Relations.Intimacy(Player, Friend.Role), Deeds.Today(Player, new Goal(Deed.Played, Functions.Flowers))));
        UIManager.GetInstance().CloseAll();
        Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(button => button.Node.Name == "mFlowerNotify"), 10));
        Press("mFlowerNotify");
        Sight.Is("""
            Flowers for You
            Lin Yue of Dawn sends you Daisy x1.
            [Daisy]
            Received today: 1
            (button-grey) | Close | Friends | Return some
            """, Seen<FlowerSystemGetPanelView>());
        Press("Return some");
        Assert.Contains("(head_201_101) | Lin Yue | Choose\nIntimacy 10\n", Sight.Of(Seen<FlowerSystemPanelView>()));

        // More on the same day are not returned.
        Command($"/give {Daisy} 1");
        ToServer.flower.GiveFlowers(new() { nFlowerType = 1, strTargetRoleId = $"{Friend.Role.Id}", nNum = 1 });
        Hands.Wait(8);
        Assert.Equal("Sent today: 10", Counts);
        Assert.Equal((0, 1), (Player.Count(Daisy), Player.Keep<FlowerBook>().AllTime.Received.Values.Sum()));
    }

    [Fact]
    public void WhoHasNoFlowerPaysAndWhoHasNoJadeKeepsIt()
    {
        Player.Pay(new Pile(Rose, 1));
        var jade = Player.Count(Money.Jade);
        Player.Reward(new Pile(Money.Jade, 5));
        Choose(Stranger, "Rose");
        Sight.Is("""
            Flowers
            Says a little more than a daisy.
            [Rose 0/1!] | For
            (head_201_100) | Dai Luoying | Choose
            Not a friend yet
            If you have none | (money-jade) | 5
            Rose
            Give
            """, Seen<FlowerSystemPanelView>());
        Press("Give");
        Press("OK");
        Assert.Equal((jade, "Sent today: 1"), (Player.Count(Money.Jade), Counts));
        Player.Pay(new Pile(Money.Jade, jade));
        Give(Stranger, "Rose");
        Press("OK");
        Assert.Null(Ui.Root.GetBelow<FlowerSystemOverPanelView>());
    }

    [Fact]
    public void BothRankingsShowThePlayerAndHisOwnRecord()
    {
        Command($"/give {Daisy} 90");
        Give(Friend, "Daisy");
        Press("All");
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(FlowerPanelView.Function);
        Hands.Wait(1);
        Assert.Contains("Your place: 1", Words);
        Sight.Is("""
            (head_201_100)
            (medal-1)
            (nation-2) | Lin Qingshan
            Gardener 1
            Charm | 0
            Flowers | 99
            (button-grey) | Record
            """, Seen<HuHuaItemView>());
        Assert.EndsWith("Received today: 0 | Given today: 99", Sight.Of(Seen<FlowerPanelView>()));
        // None lies on another.
        Assert.Distinct(Seen<FlowerPanelView>().flowerItems.Skip(1).Select(row => row.Node.LocalPosition.Y));
        Press("buttons_grid/jilu_go");
        Assert.Contains($"{Player.Name} gave today", Words);
        var record = Ui.Root.GetBelow<FlowerRecordPanelView>(inactive: false)!;
        Sight.Is("""
            Lin Qingshan gave today
            Name | Given
            (nation-1) | Lin Yue | 99
            """, Seen<FlowerRecordPanelView>());
        Assert.Equal((Friend.Name, 99), record.recordLists.Select(line => (line.roleName, line.recordNum)).Single());

        Player.World.Get<Days>().Skip(TimeSpan.FromDays(1));
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(FlowerPanelView.Function);
        Hands.Wait(1);
        Assert.Contains("Given today: 0", Words);
        Press("zuori_go");
        Assert.EndsWith("Received yesterday: 0 | Given yesterday: 99", Sight.Of(Seen<FlowerPanelView>()));
        Assert.Contains("Given yesterday: 99", Words);
        Assert.Contains("Your place: 1", Words);
        Press("Receivers");
        Press("zuori_go");
        var first = Ui.Root.GetBelow<FlowerPanelView>()!.flowerItems[0].dic!;
        Assert.Equal(Friend.Role.Id, first.DDRoleID);
        Assert.True(first is { DDParam: >= 99, DDCharm: >= 99 });

        Press("jinri_go");
        var list = Seen<FlowerPanelView>().wanJia_sv;
        list.MoveRelative(new(0, 100));
        var place = list.Node.LocalPosition;
        Command($"/give {Daisy} 1");
        ToServer.flower.GiveFlowers(new() { nFlowerType = 1, strTargetRoleId = $"{Friend.Role.Id}", nNum = 1 });
        Hands.Wait(0.5f);
        Assert.Contains("Given today: 1", Words);
        Assert.Equal(place, list.Node.LocalPosition);
        Player.World.Get<Days>().Skip(TimeSpan.FromDays(2));
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(FlowerPanelView.Function);
        Hands.Wait(1);
        Press("zuori_go");
        Assert.Contains("Given yesterday: 0", Words);
    }

    [Fact]
    public void ANightWithoutTheServerBringsNobodyMoreThanOneWithIt()
    {
        var world = World.Server.World;
        var next = Practising.Server(world.Characters.Reread(), world.Time.AddDays(1));
        next.Step(1000);
        world.Get<Days>().Skip(TimeSpan.FromDays(1));
        Assert.Equal(Received(World.Server), Received(next));

        static IEnumerable<int> Received(PracticeServer server) =>
            server.World.Get<Company>().With("flowers").Select(member => member.Keep<FlowerBook>().Today.Received.Values.Sum());
    }

    [Fact]
    public void FlowersThatNobodyTakesStayInTheBag()
    {
        Player.World.Get<Relations>().Change(Stranger, Player, Relations.Blocked);
        (Player To, int Count)[] refused = [(Player, 1), (Stranger, 1), (Friend, 0), (Friend, 10)];
        foreach (var (to, count) in refused)
        {
            ToServer.flower.GiveFlowers(new() { nFlowerType = 1, strTargetRoleId = $"{to.Role.Id}", nNum = count });
        }
        Hands.Wait(0.5f);
        Assert.Equal((9, 0), (Player.Count(Daisy), Player.Keep<FlowerBook>().AllTime.Sent.Count));
    }

    [Fact]
    public void WhoWasAwayHearsOfHisFlowersOnce()
    {
        var bo = new Visitor(World.Server).Enter("Bo");
        var role = bo.Player.Role.Id;
        bo.HangUp();
        Hands.Wait(1);
        ToServer.flower.GiveFlowers(new() { nFlowerType = 1, strTargetRoleId = $"{role}", nNum = 9 });
        Hands.Wait(0.5f);
        int[] heard = [.. Enumerable.Range(0, 2).Select(_ =>
        {
            var back = new Visitor(World.Server).Enter("Bo");
            back.Wait(500);
            back.HangUp();
            Hands.Wait(1);
            return back.Records<S_C_InformReceIcon>(99, 4).Sum(gift => gift.nCount);
        })];
        Assert.Equal([9, 0], heard);
    }

    [Fact]
    public void TheDearestFriendIsOfferedFirstAndAnotherCanBeChosen()
    {
        var dearest = World.Server.World.Get<Company>().With("friend")[1];
        World.Server.World.Get<Relations>().Befriend(Player, dearest);
        World.Server.World.Get<Relations>().AddIntimacy(Player, dearest, 23);
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(Functions.Flowers);
        Hands.Wait(0.5f);
        Press("Choose");
        Sight.Is("""
            (head_200_102) | Tao Anlan | Lv 5
            Intimacy 23
            (head_201_101) | Lin Yue | Lv 6
            Intimacy 0
            """, Seen<FlowerSystemPanelView>().changeFriendPanel_go);
        Press(Friend.Name);
        Assert.Contains("(head_201_101) | Lin Yue | Choose\nIntimacy 0\n", Sight.Of(Seen<FlowerSystemPanelView>()));
        Press("Give");
        Press("One");
        Assert.StartsWith("Your Flowers Have Arrived\nLin Yue has your Daisy x1.\n", Sight.Of(Seen<FlowerSystemOverPanelView>()));
        Press("Send more");
        Assert.Contains(" | Lin Yue | Choose\nIntimacy 1\n", Sight.Of(Seen<FlowerSystemPanelView>()));
    }

    [Fact]
    public void MoreFlowersGoToWhoGotTheLastAlsoIfAScriptReturnedThem()
    {
        Give(Stranger, "Daisy");
        Press("OK");
        UIManager.GetInstance().CloseAll();
        UIManager.GetInstance().Open(FlowerSystemGetPanelView.panelName, new S_C_InformReceIcon
        {
            nItemId = Daisy, nCount = 1, PlayerInfo = new() { strRoleID = $"{Friend.Role.Id}", strRoleName = Friend.Name },
        });
        Hands.Wait(0.5f);
        Seen<FlowerSystemGetPanelView>().HuiZengEvent();
        Hands.Wait(0.5f);
        Press("Send more");
        Assert.Contains(" | Lin Yue | Choose\nIntimacy 1\n", Sight.Of(Seen<FlowerSystemPanelView>()));
    }

    [Fact]
    public void WhoIsRankedCanBeAskedToBeAFriendAndHasARecord()
    {
        SystemOpenUtil.OpenPanel(FlowerPanelView.Function);
        Hands.Wait(1);
        var first = Seen<FlowerPanelView>().flowerItems[0].dic!;
        var last = Seen<FlowerPanelView>().flowerItems[10];
        Assert.Equal(("Nobody yet", false), (last.roleName_lbl.Text, last.addFriend_go.ActiveSelf));
        Press("buttons_grid/jilu_go");
        var record = Seen<FlowerRecordPanelView>();
        Assert.StartsWith($"{first.DDName} gave today\nName | Given\n", Sight.Of(record));
        Assert.Equal(first.DDParam, record.recordLists.Sum(line => line.recordNum));
        Press("recordPanel/popup/close_go");
        Press("buttons_grid/addFriend_go");
        Assert.True(Hands.WaitFor(() => My.Character.mFriends.ContainsKey(first.DDRoleID)));
        Press("lishi_go");
        Assert.EndsWith("Received in all: 0 | Given in all: 0", Sight.Of(Seen<FlowerPanelView>()));
        Press("Receivers");
        Assert.Contains("(tab-sub-on) | Today | Yesterday | All time", Sight.Of(Seen<FlowerPanelView>()));
        first = Seen<FlowerPanelView>().flowerItems[0].dic!;
        Press("buttons_grid/addFriend_go");
        Assert.Contains($" | {first.DDName} | Choose\nNot a friend yet", Sight.Of(Seen<FlowerSystemPanelView>()));
    }

    private void Give(Player to, string flower)
    {
        Choose(to, flower);
        Press("Give");
    }

    /// <summary>As from a link, which knows only his name.</summary>
    private void Choose(Player to, string flower)
    {
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(1204, new Ranking3DDetailData.OpenParam { roleid = to.Role.Id, playerName = to.Name, rank = -1 });
        Hands.Wait(0.5f);
        Press("titleBg_spr");
        var row = Ui.Root.GetAllBelow<XiaLaMenuItemView>().Single(kind => kind.showNumInfo == flower);
        Tap(row.bgKuang_spr.Node);
        Hands.Wait(0.3f);
    }

    private void Press(string what)
    {
        Hands.Tap(what);
        Hands.Wait(0.7f);
    }
}
