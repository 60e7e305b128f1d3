using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class ChatServerTests
{
    private readonly Visitor speaker;
    private readonly Visitor hearer;

    public ChatServerTests()
    {
        var server = Practising.Server();
        (speaker, hearer) = (new Visitor(server).Enter("Lin"), new Visitor(server).Enter("Mei"));
    }

    [Fact]
    public void NobodyHearsAChannelThatIsNotHis()
    {
        hearer.Player.Role.Nation = speaker.Player.Role.Nation % 3 + 1;
        Assert.Single(speaker.Ask(new cReqCountryChat { msg = "Ours" }).OfType<cResCountryChat>());
        Assert.Contains(speaker.Ask(new cReqGuildChat { msg = "Ours" }), told => told is cNotifyAlert { msg: "You are not in a guild." });
        Assert.Contains(speaker.Ask(new cReqGroupChat { msg = "Ours" }), told => told is cNotifyAlert { msg: "You are not in a team." });
        hearer.Player.Role.Nation = speaker.Player.Role.Nation;
        speaker.Ask(new cReqCountryChat { msg = "Yours too" });
        hearer.Wait();
        Assert.Equal(["Yours too"], hearer.Heard.OfType<cNotifyCountryChat>().Select(line => line.msg));
    }

    [Fact]
    public void WhoeverIsBlockedIsNotHeardUntilThatIsOver()
    {
        foreach (var (title, said) in new[] { (Relations.Blocked, "Hey"), (0, "Hello") })
        {
            hearer.Player.Keep<Friends>().Titles[speaker.Player.Role.Id] = title;
            speaker.Ask(new cReqWorldChat { msg = said });
        }
        hearer.Wait();
        Assert.Equal(["Hello"], hearer.Heard.OfType<cNotifyWorldChat>().Select(line => line.msg));
    }

    [Fact]
    public void WhoAsksForTheCommandsIsToldWhereTheyStand()
    {
        var told = speaker.Ask(new cReqNormalChat { msg = "/help" }).OfType<cNotifyAlert>().Select(line => line.msg).ToArray();
        Assert.Contains("   /give ITEM", told[0]);
        Assert.Equal(["All commands are in the chat now, on the tab System."], told[1..]);
    }

    [Theory]
    [InlineData("1;9;0;0;0", false)]
    [InlineData("1;1;1;0;0", false)]
    [InlineData("1;1;0;19011;9999999", false)]
    [InlineData("1;1;0;0;0", true)]
    [InlineData("2;9;9;0;0", true)]
    public void AChannelAsksForLevelVipAndMoney(string terms, bool heard)
    {
        JsonDB.Get_global_configDB("CHAT_LIMIT")!._var = terms;
        speaker.Ask(new cReqWorldChat { msg = "Anybody?" });
        hearer.Wait();
        Assert.Equal(heard, hearer.Heard.OfType<cNotifyWorldChat>().Any());
    }

    [Fact]
    public void TheLoudspeakerTakesAHornThenJadeThenRefuses()
    {
        speaker.Player.Reward(new Pile(1603, 1), new Pile(Money.Jade, 15));
        foreach (var (text, jade) in new[] { ("One", 15), ("Two", 5), ("Three", 5) })
        {
            speaker.Ask(new C_S_Cross_Server_Horn_Chat { msg = text });
            Assert.Equal((0, jade), (speaker.Player.Count(1603), speaker.Player.Count(Money.Jade)));
        }
        hearer.Wait();
        Assert.Equal(["One", "Two"], hearer.Heard.OfType<S_C_Cross_Server_Horn_Chat_Ntfy>().Select(line => line.msg));
    }

    [Fact]
    public void AThingIsSentBeforeItsLineAndOnlyWhenHeHasIt()
    {
        var type = speaker.Player.Role.Items[0].Type;
        speaker.Ask(new cReqNormalChat { msg = $"[***=event:local_goodsTips_{type}_%d]", pos = 0 });
        speaker.Ask(new cReqNormalChat { msg = "[***=event:local_goodsTips_20004_%d]", pos = 0 });
        hearer.Wait();

        var shown = Assert.Single(hearer.Records<CommonSpace.ChatItemInfo>(69, 1));
        Assert.Equal([$"[***=event:local_goodsTips_{type}_{shown.nID}]", "[***=event:local_goodsTips_20004_0]"],
            hearer.Heard.OfType<cNotifyNoramlChat>().Select(line => line.msg));
        Assert.True(hearer.Heard.FindIndex(told =>
            told is cResCommonLuaMsg { windowid: 69 }) < hearer.Heard.FindIndex(told => told is cNotifyNoramlChat));
    }
}
