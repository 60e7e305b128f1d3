using MarloEngine;

namespace Lantern.Tests;

public sealed class ScriptRecordTests : MainScreen
{
    [Fact]
    public void A_script_builds_a_record_sends_it_and_reads_the_answer()
    {
        var heard = new List<string>();
        MsgDispatch.AddListener("ranking", line => heard.Add((string)line!));
        Assert.True(NewLuaManager.Instance.PatchScript("""
            MsgDispatch.AddListener(219, function(news)
                if news.windowid ~= 61 or news.talkid ~= 173 then return end
                local ranking = Global.ProtoDeserialize(GameActivity2.S_C_RankActivityData, news.msg)
                MsgDispatch.SendMsg("ranking", ranking.nActType .. " " .. ranking.rankList[0].sName, true)
            end)
            local ask = GameActivity2.C_S_RankActivityData()
            ask.nActType = 0
            Global.SendLuaMsg(GameActivity2.C_S_RankActivityData, "GameActivity", 1066, ask)
            """, "ranking"));
        Hands.Wait(0.5f);
        var first = World.Server.World.Characters.All().OrderByDescending(role => role.Power).ThenBy(role => role.Id).First();
        Assert.Equal([$"0 {first.Name}"], heard);
    }
}
