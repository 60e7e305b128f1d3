using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class NationTests : MainScreen
{
    private const int Court = 1313, Treasurer = 4;

    private Offices Offices => World.Server.World.Get<Offices>();

    [Fact]
    public void OnlyAnOfficerAppointsAndHeDoesItByNumber()
    {
        var court = Open();
        // Somebody stands at every seat, in the shade where it is free.
        Assert.All(court.roleTex_tf, seat => Assert.NotNull(UI3DModelMgr.Pool(seat)!.GetCacheUIModelData));
        var nobody = Global.GetTip("NONE_TEXT");
        Assert.Equal(court.nameArr.Count(name => name.Text == nobody), court.vacantSeats.Count(shade => shade.ActiveSelf));
        Tap(court.appoint_go);
        Hands.Wait(0.3f);
        Assert.Contains("Your office does not allow that.", Words);
        Assert.DoesNotContain("Officers", Words);

        Command("/office 1");
        Hands.Wait(0.5f);
        Assert.Equal(Player.Name, court.nameArr[0].Text);
        Tap(court.appoint_go);
        Hands.Wait(0.5f);
        var offices = Ui.Root.GetBelow<NationAppointPanelView>(inactive: false)!;
        var candidate = Offices.Here(Player.Role.Nation).First(one => one != Player && Offices.Of(one) == 0);
        offices.input_go.Value = $"{candidate.Role.Id}x7";
        Assert.Equal(($"{candidate.Role.Id}", (ulong)candidate.Role.Id), (offices.input_go.Value, offices.roleId));
        Tap(offices.officeType_go);
        Hands.Wait(0.3f);
        Hands.Tap("Treasurer");
        Hands.Wait(0.3f);
        Tap(offices.appoint_go);
        Hands.Wait(0.5f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal(Treasurer, Offices.Of(candidate));
        Assert.Contains(candidate.Name, Words);

        // The same office once more
        Tap(offices.officeType_go);
        Hands.Wait(0.3f);
        Assert.Equal("Chancellor", offices.officeType_lbl.Text);
        Tap(offices.btn_tf.Node.Children[2]);
        Hands.Wait(0.3f);
        Assert.Equal((Treasurer, "Treasurer", false), (offices.SetOffice, offices.officeType_lbl.Text, offices.officeTypeBtn_go.ActiveSelf));

        // He goes on writing where the notice ends.
        court.OnClickEdit();
        Hands.Wait(0.5f);
        Assert.Equal(court.notice_lbl.Text, Ui.Root.GetBelow<InputNoticeView>(inactive: false)!.mInput.Value);
    }

    [Fact]
    public void GiftsGreyTheirButtonsWhenTheDayIsOver()
    {
        var court = Open();
        Player.Reward(new Pile(Money.Silver, 100_000), new Pile(Money.Jade, 50), new Pile(Money.BoundJade, 70));
        Tap(court.donate_go);
        Hands.Wait(0.5f);
        var gifts = Ui.Root.GetBelow<donatePupupView>(inactive: false)!;
        Assert.Equal(
            ($"{Player.Count(Money.Jade)}", $"{Player.Count(Money.BoundJade)}"), (gifts.jade_lbl.Text, gifts.price_1_lbl.Text));
        var first = gifts.item_tf.Node.GetBelow<donateItemView>(inactive: false)!;
        Assert.Equal(("+20", "+200"), (first.gain_lbl.Text, first.funds_lbl.Text));
        var funds = Offices.FundsOf(Player.Role.Nation);
        for (var i = 0; i < 6; i++)
        {
            Tap(first.pay_go);
            Hands.Wait(0.3f);
        }
        Assert.Equal(("Donations left: 0/5", funds + 1000), (gifts.donateNum_lbl.Text, Offices.FundsOf(Player.Role.Nation)));
        Assert.Equal($"{funds + 1000}", gifts.treasutyNum_lbl.Text);
    }

    [Fact]
    public void WhoeverHasMovedIsNotOfferedTheSameNationAgain()
    {
        Open();
        Player.Reward(new Pile(Money.Jade, 10_000));
        UIManager.OpenPanel("switchnationpanel");
        Hands.Wait(0.5f);
        var doors = Ui.Root.GetBelow<SwitchNationPanelData>(inactive: false)!;
        var other = doors.nationList.First(card => !card.GetLock() && card.Type != Country.CountryState.enStateSuper && card.GetInfo().cid != Player.Role.Nation);
        other.OnClickBgBtn();
        Hands.Wait(0.3f);
        Assert.NotEqual("", doors.price_lbl.Text);
        Tap(doors.switch_go);
        Hands.Wait(0.3f);
        Hands.Tap("OK");
        Hands.Wait(0.5f);
        Assert.Equal((other.GetInfo().cid, ""), (Player.Role.Nation, doors.price_lbl.Text));
        Assert.Contains("today: 1/", doors.downTip_lbl.Text);
    }

    [Fact]
    public void WhatIsLearntShowsOnItsCardAtOnce()
    {
        Open();
        SystemOpenUtil.OpenPanel(131302);
        Hands.Wait(1);
        Player.Reward(new Pile(Money.Courage, 100));
        Hands.Wait(0.5f);
        Assert.Contains($"{Player.Count(Money.Courage)}", Ui.Root.GetBelow<NationStrategryPanelView>(inactive: false)!.feat_lbl.Text);
        var card = Ui.Root.GetBelow<strategryItemView>(inactive: false)!;
        Assert.EndsWith("learnt 0", card.learn_lbl.Text);
        Tap(card.learn_go);
        Hands.Wait(0.5f);
        Assert.Equal((1, false), (card.GetParam().Info.curLevel, card.learnRp_go.ActiveSelf));
    }

    [Fact]
    public void ATapOnTheChosenRankingBringsItUpToDate()
    {
        Open();
        SystemOpenUtil.OpenPanel(131305);
        Hands.Wait(1);
        var honours = Ui.Root.GetBelow<NationHonorPanelView>(inactive: false)!;
        Assert.Equal("0", honours.item_tf.Node.GetBelow<nationHonorItemView>(inactive: false)!.feat_lbl.Text);
        Offices.Of(Player.Role.Nation).WarsWon = 3;
        Tap(honours.nation_go);
        Hands.Wait(0.5f);
        Assert.Equal("3", honours.item_tf.Node.GetBelow<nationHonorItemView>(inactive: false)!.feat_lbl.Text);
    }

    [Fact]
    public void TheFirstHeroSeesWhatHisPlaceBrings()
    {
        World.Server.World.Get<Growth>().Raise(Player, 45);
        Player.Reward(new Pile(Money.Courage, 100_000));
        Hands.Wait(1);
        UIManager.OpenPanel("hgyxrewardpanel");
        Hands.Wait(0.5f);
        var places = Ui.Root.GetAllBelow<HGYXArenaSelfRewardItemView>(inactive: false);
        Assert.Equal(100, places[0].item_grid.Node.GetBelow<PubItemView>(inactive: false)!.itemParam!.mZipNum);
        var (own, merit) = (places.Single(place => place.selfDataIs), Player.Count(Money.Merit));
        Tap(own.getWin_go);
        Hands.Wait(0.5f);
        Assert.Equal((merit + 100, false), (Player.Count(Money.Merit), own.getWin_go.ActiveSelf));
    }

    [Fact]
    public void TheKingStandsBesideTheCountOfBowsAndEggs()
    {
        Open();
        UIManager.OpenPanel("gwdxtippanel");
        Hands.Wait(0.5f);
        var statue = Ui.Root.GetBelow<GWDXTipPanelView>(inactive: false)!;
        Assert.NotNull(UI3DModelMgr.Pool(statue.king_tf.Node)!.GetCacheUIModelData);
        Tap(statue.lostEgg_go);
        Hands.Wait(0.5f);
        Assert.Equal(("Bowed today: 0", "Eggs today: 1"), (statue.leftTip_lbl.Text, statue.rightTip_lbl.Text));
    }

    private NationPanelView Open()
    {
        World.Server.World.Get<Growth>().Raise(Player, 45);
        Hands.Wait(1);
        SystemOpenUtil.OpenPanel(Court);
        Hands.Wait(1);
        return Ui.Root.GetBelow<NationPanelView>(inactive: false)!;
    }
}
