using System.Text.Json.Nodes;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using Lantern.Tests.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class AnchorTests : MainScreen
{
    private static GuardianPanelView Guardians => Ui.Root.GetBelow<GuardianPanelView>()!;

    private static string Places =>
        string.Join(' ', Guardians.guardiansLists.Where(cell => cell.Node.ActiveSelf).Select(cell => cell.roleName_lbl.Text));

    [Fact]
    public void AGiftIsThankedForAndRanked()
    {
        Command("/level 20");
        Hands.Tap("voiceControl_go");
        Hands.Wait(0.2f);
        Hands.Tap("voiceItem_grid/1");
        Hands.Wait(1);
        Assert.NotEmpty(AnchorSystemViewData.anchorName);
        var speakers = ((HouseVoice)GameVoxManager.Service).Speakers;
        Assert.Contains(speakers, speaker => speaker.Name == AnchorSystemViewData.anchorName && speaker.Pieces > 0);

        var answers = new List<bool>();
        MsgDispatch.AddListener(AnchorSystemViewData.SendGiftToAnchor, answer => answers.Add(((Misc.S_C_SendGift)answer!).bSuccess));
        Player.Reward(new Pile(4404, 2));
        foreach (var (item, count) in ((int, int)[])[(4404, 2), (4404, 1), (1217, 1), (4401, -1), (4401, int.MaxValue)])
        {
            ModelManager.Instance.Get<AnchorSystemViewData>().Send_Gift(item, count);
            Hands.Wait(0.2f);
        }
        Hands.Wait(3);
        Assert.Equal([true, false, false, false, false], answers);
        Assert.Equal(198, Player.Count(Money.HostPoints));
        Assert.Contains(Global.ZhuBoChatList, line => line.msg.Contains(JsonDB.Get_itemdefDB(4404)!._name));

        // Whoever cannot pay was shown where to get more.
        UIManager.GetInstance().CloseAll();
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        SystemOpenUtil.OpenPanel(GuardianPanelView.Function);
        Hands.Wait(1);
        foreach (var (button, scope) in new[]
        {
            ("jinriBtn_go", "This server"), ("QuanFuBtn_go", "All servers"), ("lishiBtn_go", "All servers"), ("BenFuBtn_go", "This server"),
        })
        {
            Hands.Tap(button);
            Hands.Wait(0.5f);
            Assert.Contains($"(tab-side-on) | {scope}", Sight.Of(Guardians));
            Assert.StartsWith(Global.mInterClient!.mMainCharacter.mName, Places);
            Assert.Equal("198", Guardians.fistGuardian!.guardianNum_lbl.Text);
            Assert.Contains(AnchorSystemViewData.anchorName, Guardians.jinriLove_lbl.Text);
            Assert.Equal(["row-jade", "row"], Guardians.guardiansLists.Take(2).Select(row => row.row_spr.SpriteName));
            Assert.Equal(["medal-1", "medal-2"], Guardians.guardiansLists.Take(2).Select(row => row.huangGuan_spr.SpriteName));
        }
        Tap(Guardians.zuoriBtn_go);
        Hands.Wait(0.5f);
        Assert.DoesNotContain("198", Guardians.jinriGuardianNum_lbl.Text);
        Assert.DoesNotContain(Global.mInterClient!.mMainCharacter.mName, Places);
        Assert.All(Guardians.guardiansLists, row => Assert.Equal("row", row.row_spr.SpriteName));
    }

    [Fact]
    public void WhicheverServerSomebodyHasChosenTheOthersOfThisWorldAreThereToo()
    {
        var friend = new Caller(World, new Visitor(World.Server).Enter("Mei").Player) { Server = 4 };
        friend.Call(new JsonObject { ["do"] = "ask", ["command"] = "query_im_gift_score_rank", ["body"] = "{}" });
        var answer = JsonNode.Parse((string)friend.All("answer").Single()["text"]!)!;
        var givers = JsonNode.Parse((string)answer["result"]!)!["RankList"]!.AsArray();
        Assert.Equal(["2", "4"], givers.Select(giver => (string)giver!["SvrArea"]!).Distinct().Order());
    }

    [Fact]
    public void OnlyTheLatestAnswerFillsTheList()
    {
        Command("/level 20");
        SystemOpenUtil.OpenPanel(GuardianPanelView.Function);
        Hands.Wait(1);
        Assert.Contains("(tab-side-on) | This server | (tab-sub-on) | Today | Yesterday | All time | Guild | Points\n", Sight.Of(Guardians));
        Assert.Contains("(medal-2) | (head_201_101) | (nation-2) | Qin Zhu | Lv | 21 | Quiet Reeds | 100\n", Sight.Of(Guardians));
        Assert.EndsWith("\nToday: place - | 0 points | Mostly for nobody", Sight.Of(Guardians));
        var rows = Guardians.allServer.ToDictionary(row => row.UserID);
        Guardians.ParseRankInfo(rows);
        Guardians.ParseRankInfo(rows);
        Hands.Wait(0.5f);
        Assert.Equal(rows.Count, Guardians.allServer.Count);
        Assert.True(Guardians.selfServer.Count < rows.Count);

        // Of one the game knows nothing: he takes no place.
        var (address, places) = (World.Settings.WebAddress, Places);
        var (web, unknown) = (World.Web[address], Guardians.selfServer[1]);
        World.Web.Add(address, call =>
        {
            var answer = web(call);
            // The line of the voice rooms asks there too.
            if (JsonNode.Parse(answer.Body) is not JsonObject details) return answer;
            details[unknown.UserID] = null;
            return WebPaths.Json(details);
        });
        Guardians.ParseRankInfo(rows);
        Hands.Wait(0.5f);
        Assert.Equal(places.Replace($" {unknown.NickName}", ""), Places);
        Guardians.ParseRankInfo([]);
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip("NoRank_tip"), Words);
        Assert.Equal("", Guardians.fistGuardian!.guardianNum_lbl.Text);
        Assert.Equal("", Places);
    }

    [Fact]
    public void OnlyLinesFromTheRoomOfTheOwnServerAreShown()
    {
        var own = $"{GameParlasdkConfig.GetChannelD()}_{My.Character.mFromServerID}";
        foreach (var room in (string[])["elsewhere", own])
        {
            MsgDispatch.SendMsg(LocalMsgType.RECV_PR_MESSAGE, new RoomText(room, "7", $"From {room}", $"3|7|Mei|200|100|0|0|0|{room}|0"), true);
        }
        Assert.Equal([$"From {own}"], Global.ZhuBoChatList.Select(line => line.msg));
    }
}
