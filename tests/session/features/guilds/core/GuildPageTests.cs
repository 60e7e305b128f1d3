using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What members press on the pages of their guild, and where that leads.</summary>
public sealed class GuildPageTests : InAGuild
{
    [Fact]
    public void EachBuildingSaysWhatItBringsAndTheClubLeadsToItsSkills()
    {
        Join(20);
        Have(Lantern.Money.Gold, 5000);
        var page = Show<InternalAffairsPanelView>(105801);
        Tap(page.btnParent_tf.Node.Children.First(building => building.Name == $"{Lantern.Practice.Guild.MartialClub}"));
        Sight.Is("""
            Buildings
            Hall Lv 2 | Next level
            Not yet
            (money-guild) | Vault Lv 1
            Not yet | The guild pays
            100% | 8000/1500
            Wing room Lv 1
            Not yet | You pay
            (money-gold) | 500
            (row-on) | Martial club Lv 1
            Not yet
            (grey) | Raise
            Wine shop Lv 1
            Not yet | Martial club Lv 1
            At hand
            Opens guild skills
            Guild funds | 8000
            Guild Skills | Your gold | 5000
            """, page);
        Press("Raise");
        Assert.Contains("Your office does not allow that.", Words);
        Press("Guild Skills");
        Assert.True(Seen<BangPaiSkillPanelView>());
    }

    [Fact]
    public void MembersAreSortedByWhateverIsTapped()
    {
        Join(20);
        foreach (var (i, member) in Guild.Members.Values.Index()) (member.ThisWeek, member.Ever) = (i, 100 - i);
        var page = Show<GuildMemberPanelView>(1077);
        var joined = Guild.Members.Keys.ToArray();
        Assert.Equal(joined.Reverse(), SortBy(page.week_go));
        Assert.Equal(joined, SortBy(page.history_go));
        Assert.Equal(joined.Reverse(), SortBy(page.history_go));
        // Only he has some to spend.
        Assert.Equal(Player.Role.Id, SortBy(page.now_go)[0]);
        Assert.Equal(Guild.Leader, SortBy(page.lv_go)[0]);

        long[] SortBy(Node head)
        {
            Tap(head);
            Hands.Wait(0.3f);
            return [.. Ui.Root.GetAllBelow<guildMemberItemView>(inactive: false).Select(row => row.info!.mRoldId)];
        }
    }

    [Fact]
    public void TheFirstPageSaysWhatAMemberMayNotAndLeadsALeaderThere()
    {
        Join(20);
        AssertAnswers(
            ("guildinfopanel/node", "Only leaders can do that."),
            ("name_go", "Kong Songbai leads Lamplighters. Player no."),
            ("fly_go", "The guild holds no city yet."),
            ("edit_go", "Only leaders can do that."),
            ("up_go", "The guild pays"));
        Guilds.Appoint(Player, Guild, Guilds.Leader);
        Hands.Wait(1);
        AssertAnswers(("guildinfopanel/node", "Guild Flag"), ("edit_go", "Edit Notice"));
        Seen<InputNoticeView>().mInput.Value = "Supper at nine.";
        Hands.Tap("Save");
        Hands.Wait(0.5f);
        Assert.Equal("Supper at nine.", Guild.Notice);

        void AssertAnswers(params (string Button, string Words)[] answers)
        {
            foreach (var (button, words) in answers)
            {
                Confirm.Close();
                UIManager.GetInstance().CloseAll();
                Hands.Wait(3);
                Assert.DoesNotContain(words, Words);
                Show<GuildInfoPanelView>(1076);
                Press(button);
                Assert.Contains(words, Words);
            }
        }
    }

    [Fact]
    public void AnOfficerTurnsAwayOneOrAllAndSaysWhoMayAsk()
    {
        Join(20, Guilds.Deputy);
        Guild.IsOpen = false;
        var suitors = World.Server.World.Get<Company>().With("applicant").Where(one => one.Level > 20).Take(3).ToArray();
        foreach (var suitor in suitors) Guild.Applicants[suitor.Role.Id] = World.Server.World.Seconds;
        Hands.Wait(1);
        Show<GuildMemberPanelView>(1077);
        Press("Requests to Join");
        Sight.Is("""
            Requests to Join
            Name | Level | Power
            (head_201_102) | Xia Nian | (job-102) | 27 | … | (button-grey) | Refuse | Accept
            (head_201_102) | Zhen Rong | (job-102) | 26 | … | (button-grey) | Refuse | Accept
            (head_201_103) | Cai Yinping | (job-103) | 25 | … | (button-grey) | Refuse | Accept
            Join Settings | (button-grey) | Refuse all | Accept all
            """, Seen<ApplyJoinGuildPanelView>());
        // The second tap of two is not for whoever has moved up.
        var refuse = Hands.PlaceOf("Refuse");
        Hands.Tap(refuse);
        Hands.Wait(0.2f);
        Hands.Tap(refuse);
        Hands.Wait(0.7f);
        Assert.Equal(2, Guild.Applicants.Count);
        Press("Refuse all");
        Assert.Empty(Guild.Applicants);
        Assert.Contains("Nobody is waiting at the door.", Words);

        Press("Join Settings");
        Seen<GuildJoinSetView>().mInput.Value = "30";
        Press("Save");
        // The tick was on, and nobody has touched it.
        Assert.Equal((30, true), (Guild.NeededLevel, Guild.IsOpen));
        Assert.False(Seen<GuildJoinSetView>());
        Press("Join Settings");
        Assert.Contains("Lowest level to join | 30", Sight.Of(Seen<GuildJoinSetView>()));
        // Emptied, the field shows it again.
        foreach (var typed in (string[])["4", ""]) Seen<GuildJoinSetView>().mInput.Value = typed;
        Press("Save");
        Assert.Equal(30, Guild.NeededLevel);
    }

    [Fact]
    public void WhoeverWasJustAdmittedIsNotTurnedAwayWithTheOthers()
    {
        Join(20, Guilds.Deputy);
        Guild.IsOpen = false;
        var suitors = World.Server.World.Get<Company>().With("applicant").Where(one => one.Level > 20).Take(2).ToArray();
        foreach (var suitor in suitors) Guild.Applicants[suitor.Role.Id] = World.Server.World.Seconds;
        Hands.Wait(1);
        Show<GuildMemberPanelView>(1077);
        Press("Requests to Join");
        var page = Seen<ApplyJoinGuildPanelView>();
        // Both before the first answer.
        page.Accept(suitors[0].Role.Id);
        page.OncliClearList();
        Hands.Wait(1);
        Assert.Equal([true, false], suitors.Select(suitor => Guild.Members.ContainsKey(suitor.Role.Id)));
        Assert.Empty(Guild.Applicants);
    }

    [Fact]
    public void AGuildIsNotDissolvedUnaskedAndItsLeaderFindsOthersAfterwards()
    {
        Join(20, Guilds.Leader);
        var guild = Guild;
        Show<UnionHallPanelData>(Functions.Guild);
        Press("info_go");
        Press("Members");
        Press("Dissolve guild");
        Sight.Is("""
            Dissolve guild
            Dissolve the guild for good? Its funds are lost. What lies in its depot comes to you by letter.
            (button-grey) | Cancel | OK
            """, Seen<CommTipData>());
        Press("Cancel");
        Assert.Equal(guild, Guild);
        Press("Dissolve guild");
        Press("OK");
        Assert.True(Hands.WaitFor(() => Seen<GuildPanelView>()));
        Assert.DoesNotContain(guild, Guilds.All);
        Assert.DoesNotContain("Lamplighters", Sight.Of(Seen<GuildPanelView>()));
    }

    [Fact]
    public void NobodyIsAdmittedForWhomThereIsNoRoom()
    {
        Join(20, Guilds.Leader);
        Guild.Buildings[Lantern.Practice.Guild.Hall] = 1;
        Guild.IsOpen = false;
        var suitors = World.Server.World.Get<Company>().With("applicant").OrderByDescending(one => one.Level).Take(3).ToArray();
        foreach (var suitor in suitors) Guild.Applicants[suitor.Role.Id] = World.Server.World.Seconds;
        Hands.Wait(1);
        Show<GuildMemberPanelView>(1077);
        Press("Requests to Join");
        Press("Accept all");
        Sight.Is("""
            Requests to Join
            Name | Level | Power
            (head_201_103) | Cai Yinping | (job-103) | 25 | … | (button-grey) | Refuse | Accept
            Join Settings | (button-grey) | Refuse all | Accept all
            """, Seen<ApplyJoinGuildPanelView>());
        Press("Accept");
        Assert.Contains("Lamplighters is full.", Words);
    }

    [Fact]
    public void NobodyGivesMoreThanFiveTimesADay()
    {
        Join(20);
        Have(Lantern.Money.Jade, 260);
        var hall = Show<UnionHallPanelData>(Functions.Guild);
        Tap(hall.donation_go);
        Hands.Wait(1);
        var page = Seen<donatePupupView>();
        var jade = Ui.Root.GetAllBelow<donateItemView>(inactive: false)[^1];
        for (var gift = 0; gift < 6; gift++)
        {
            Tap(jade.pay_go);
            Hands.Wait(0.5f);
        }
        Sight.Is("""
            Guild donation
            Donations left: 0/5 | (money-silver) | … | (money-jade-bound) | … | (money-jade) | 10
            A bag of silver | A string of bound jade | A handful of jade
            (money-silver) | (money-jade-bound) | (money-jade)
            Contribution  | +50 | Contribution  | +100 | Contribution  | +250
            Funds  | +500 | Funds  | +1000 | Funds  | +2500
            (money-silver)(grey) | 2000 | (grey) | (money-jade-bound)(grey) | 30 | (grey) | (money-jade)(grey) | 50 | (grey)
            Contribution  | 1450 | Funds  | 20500
            """, page);
        Assert.False(hall.donationRp_go.ActiveSelf);
    }
}
