using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class SummonTests : AtTheForge
{
    private const int Flare = 2056, Beacon = 2057, Banner = 2058, Drum = 2061;

    [Fact]
    public void FriendsComeAndTheDrumRests()
    {
        var friend = World.Server.World.Get<Company>().With("friend")[0];
        World.Server.World.Get<Relations>().Befriend(Player, friend);
        Command("/go mistfall 50 40");
        Hands.Wait(1);
        Use(Drum);
        var page = Seen<SummonUsePanelView>();
        page.input.Value = new string('a', 61);
        Sight.Is("""
            Call for Company
            Your friends will come to Mistfall Valley.
            [Friendly Drum] | aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa
            (button-grey) | Cancel | Call
            """, page);
        page.InputChangeOrSummit();
        Assert.Equal(60, page.input.Value.Length);
        Press("Call", 4);
        Assert.Contains(Player.Place!.Players, other => IsFriend(other) && other.Distance(Player) < 4);
        Assert.Equal(1, Player.Count(Drum));
        Assert.InRange(Rest(), 200, 300);
        Hands.Tap("medicine_go/more_go");
        Hands.Wait(0.5f);
        Assert.InRange(Ui.Root.GetBelow<MedicineItemView>(inactive: false)!.cdMask_spr.FillAmount, 0.9f, 1);

        LogInAgain();
        Assert.InRange(Rest(), 200, 300);
        ToServer.Summon.CallPlayersWithSummonItem(new() { nItemId = Drum });
        Hands.Wait(0.5f);
        Assert.Equal(1, Player.Count(Drum));

        // Whoever came goes home after a while.
        Assert.Contains(Player.Place!.Players, IsFriend);
        Assert.True(Hands.WaitFor(() => !Player.Place!.Players.Any(IsFriend), 60));

        Player.Keep<Summons.SummonRests>().Until[Drum] = World.Server.World.Time.ToUnixTimeSeconds();
        ToServer.Summon.CallPlayersWithSummonItem(new() { nItemId = Drum });
        Hands.Wait(0.5f);
        Assert.Equal(0, Player.Count(Drum));

        bool IsFriend(Player other) => other.Role == friend.Role;

        static int Rest() => ModelManager.Instance.Get<SummonPanelViewData>().summonCountTimeDic[Drum];
    }

    [Fact]
    public void ACallThatNobodyHearsCostsNothing()
    {
        Command("/go zc1 60 60");
        Hands.Wait(1);
        Use(Flare);
        Assert.Contains("Your team will come to Frost-Pinecrown.", Words);
        Press("Call");
        Assert.Contains("Nobody is near enough to hear you.", Words);
        Assert.Equal(2, Player.Count(Flare));
        Assert.Empty(Player.Keep<Summons.SummonRests>().Until);
    }

    [Theory]
    [InlineData(Beacon, "Your rank does not allow you to use Nation's Beacon.")]
    [InlineData(Banner, "Your rank does not allow you to use Guild Banner.")]
    public void SomeNeedARank(int thing, string refusal)
    {
        Use(thing);
        Assert.Contains(refusal, Words);
        // Nor does the server take the word of a client that shows the page all the same.
        ToServer.Summon.CallPlayersWithSummonItem(new() { nItemId = thing, sEditText = "Come!" });
        Hands.Wait(0.5f);
        Assert.Equal(2, Player.Count(thing));
    }

    [Fact]
    public void ACallCanBeFollowedOnceAndOnlyByWhoeverGotIt()
    {
        ToServer.Summon.AcceptOrRefuseSummons(new() { nType = 2, nUserId = 9000001, nItemId = Drum });
        Hands.Wait(0.5f);
        Assert.Contains("That call is over.", Words);

        Command("/go mistfall 50 40");
        Hands.Wait(1);
        Command("/summon");
        Hands.Wait(1);
        Press("rTopClose_go", 0.5f);
        Assert.Null(Ui.Root.GetBelow<SummonGetPanelView>());
        var notices = Ui.Root.GetBelow<MainPanelIconNotify>()!;
        Assert.True(notices.mGuildCallTipBtn4.Active);
        notices.OnClickGuildCallTip(Drum.ToString());
        Hands.Wait(0.5f);
        var call = ModelManager.Instance.Get<SummonPanelViewData>().GetPanelDatas[Drum];
        Assert.Equal(call.str2, Seen<SummonGetPanelView>().content_lbl.Text);
        Sight.Is("""
            You Are Called
            Lin Yue
            calls you
            [Friendly Drum] | I could use company. Have you got a minute?
            (button-grey) | Not now | Go there
            """, Seen<SummonGetPanelView>());
        Press("Go there", 2);
        Assert.True(IsBesideCaller());
        Assert.False(notices.mGuildCallTipBtn4.Active);

        // The caller is here, so somebody else calls, and can still be answered at the end.
        Command("/summon");
        Hands.Wait(1);
        Command("/go mistfall 50 40");
        Hands.Wait(1);
        ToServer.Summon.AcceptOrRefuseSummons(new() { nType = 2, nUserId = call.nUserId, nItemId = Drum });
        Hands.Wait(2);
        Assert.False(IsBesideCaller());
        Assert.True(notices.mGuildCallTipBtn4.Active);

        bool IsBesideCaller() => Player.Place!.Players.Any(other => other.Name == call.str1 && other.Distance(Player) < 6);
    }

    private void Use(int thing)
    {
        Give(thing, 2);
        var place = Player.Role.Items.Single(item => item.Value.Type == thing).Key;
        My.Session.BagUseItem(place, thing, 1, 0, 0);
        Hands.Wait(0.7f);
    }
}
