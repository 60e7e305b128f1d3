namespace Lantern.Tests;

public sealed class ChatTextTests
{
    [Theory]
    [InlineData("event:local_goodsTips_20001_4", true)]
    [InlineData("event:local_goto_zc1_60.5_54_1_103", true)]
    [InlineData("event:local_flower_7_Mei", true)]
    [InlineData("event:join_group_3", true)]
    [InlineData("event:join_guildAssist", true)]
    [InlineData("event:redpacket_5_2_0", true)]
    [InlineData("event:lua_mount_101", false)]
    [InlineData("event:click_sellall", false)]
    [InlineData("event:local_1041_panel", false)]
    [InlineData("event:local_name_event:autovippop_goto", false)]
    [InlineData("event:local_goto_zc_60_54_Elder Wen_100", false)]
    [InlineData("local_name_x:lua_mount_101", false)]
    public void OnlyHarmlessLinksOfPlayersAreFollowed(string link, bool followed)
    {
        Assert.Equal(followed, ChatMarkUp.MayFollow(link, new ChatItemParam { roleid = 7, itemType = 1 }));
        Assert.True(ChatMarkUp.MayFollow(link, new ChatItemParam { itemType = 6 }));
    }

    [Fact]
    public void AClipNeedsItsKey()
    {
        Assert.Equal(new VoiceClip("Mei: ", 75, "abc", "hello"), ChatMarkUp.Voice("Mei: soundKey#75#abc#hello#"));
        Assert.Equal(new VoiceClip("", 0, "abc", ""), ChatMarkUp.Voice("soundKey#x#abc"));
        Assert.Null(ChatMarkUp.Voice("soundKey#8"));
        Assert.Equal(300, ChatMarkUp.Voice("soundKey#99999999#abc")!.Value.Seconds);
    }

    [Theory]
    [InlineData("[***=event:join_group_3]Come[/***]")]
    [InlineData("[**l=event:join_group_3]Come[/**l]")]
    [InlineData("[vrl=event:join_group_3]Come[/vrl]")]
    [InlineData("[url=event:join_group_3]Come[/url]")]
    public void AMaskedLinkIsALinkAgain(string text) => Assert.Equal("[url=event:join_group_3]Come[/url]", ChatMarkUp.Restore(text));

    [Theory]
    [InlineData("[name]Lan(12)[#] joined", "Lan joined")]
    [InlineData("[name](12)[#]", "[name](12)[#]")]
    public void ANameAreaBecomesTheBareName(string text, string expected) => Assert.Equal(expected, ChatMessage.FormatNameArea(text));

    [Fact]
    public void APacketGetsItsStateBeforeItsKind() =>
        Assert.Equal(new PacketLink(5, 2, 0, 3030),
            ChatMarkUp.Packet(ChatMarkUp.AddPacketState("[url=event:redpacket_5_2_3030]Grab[/url]")));

    [Fact]
    public void ABagSlotGetsTheLinkBehindTheLine() => Assert.Equal(
        "See [url=event:local_tipitm_Sword]Sword[/url] now", ChatMessage.ItmeFilter("See ##3,Sword## now[url=event:local_tipitm_Sword]"));
}
