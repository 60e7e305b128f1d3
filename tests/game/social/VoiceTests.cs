using System.Text.Json.Nodes;
using DataLibrary;
using Lantern.Engine;
using Lantern.Tests.Core;

namespace Lantern.Tests.Social;

public sealed class VoiceTests : IDisposable
{
    public void Dispose()
    {
        AnchorSystemViewData.playIngMp3 = AnchorSystemViewData.ResetGrabMic = false;
        Scene.Clear();
    }

    [Fact]
    public void A_room_is_left_before_the_next_is_joined()
    {
        var rooms = GameVoxManager.instance;
        rooms.ChangeChannelMode(PrChannelMode.guild, true);
        rooms.OnEvent("2,0,guild,");
        Assert.False(rooms.isSpeakerMute);
        Assert.True(rooms.isMicrophoneMute);

        rooms.ChangeChannelMode(PrChannelMode.command, false);
        rooms.OnEvent("5,0,,");
        rooms.OnEvent("2,0,command,");
        Assert.False(rooms.isMicrophoneMute);
    }

    [Theory]
    [InlineData("20:00:00", "A")]
    [InlineData("21:59:59", "A")]
    [InlineData("22:00:00", null)]
    public void The_anchor_on_duty_is_the_one_of_this_hour(string time, string? anchor)
    {
        Clock.Wall = new FixedTime(DateTime.Parse("2024-07-01 " + time));
        var heard = "nobody asked";
        GameVoxManager.instance.GetAnchor(entry => heard = entry?.AnchorID);
        Answer("query_anchor_sche", """
            {"ErrorCode":0,"Sche":[
              {"AnchorID":"B","ChannelID":"","GameID":"","Date":20240630,"BeginTime":"2024-06-30 20:00:00","EndTime":"2024-07-02 22:00:00"},
              {"AnchorID":"A","ChannelID":"","GameID":"","Date":20240701,"BeginTime":"2024-07-01 20:00:00","EndTime":"2024-07-01 22:00:00"}]}
            """);
        Assert.Equal(anchor, heard);
    }

    [Fact]
    public void A_damaged_answer_is_no_answer()
    {
        PrAnchorScoreInfo? score = new();
        var ranks = 0;
        GameVoxManager.instance.GetAnchorScoreInfo("A", answer => score = answer);
        GameVoxManager.instance.GetGiftScoreRank(PrRankMode.today, answer => ranks = answer.Count);
        Answer("query_im_gift_score", """{"ActionStatus":"OK","GiftCount":"many","GiftScore":1}""");
        Answer("query_im_gift_score_rank", """
            {"RankList":[
              {"SvrArea":"","UserID":"x"},
              {"SvrArea":"12","UserID":"u","GiftCount":"1","GiftScore":"2","Location":"","NickName":"","FavoriteAnchor":[]}]}
            """);
        GameVoxManager.instance.OnRequestRestApi("no json");
        Assert.Null(score);
        Assert.Equal(1, ranks);
    }

    private static void Answer(string command, string result) => GameVoxManager.instance.OnRequestRestApi(new JsonObject
    {
        ["requestid"] = 1,
        ["query"] = new JsonObject { ["command"] = command }.ToJsonString(),
        ["result"] = result,
    }.ToJsonString());
}
