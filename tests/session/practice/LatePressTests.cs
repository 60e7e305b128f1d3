using InterMsg;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>Panels stay open while the world goes on. Who presses a button whose time or place has passed is told so.</summary>
public sealed class LatePressTests
{
    private const string Gone = "Nobody waits for that answer any more.", Over = "The escort of the princess is over.", Far = "You are too far away.";

    public static TheoryData<string, int, string> Presses => new()
    {
        { "mount", 201, Gone }, { "sauna", 104, Gone }, { "marrySystem", 104, Gone }, { "guild", 143, Gone },
        { "EscortPrincess", 104, Over }, { "EscortPrincess", 105, Over },
        { "GuildRaisePigs", 100, Far }, { "misc", 115, Far }, { "SupremeBoss", 103, Far }, { "sauna", 102, Far },
    };

    [Theory]
    [MemberData(nameof(Presses))]
    public void WhoComesTooLateIsToldWhy(string system, int id, string reason)
    {
        var server = Practising.Server();
        var visitor = new Visitor(server).Enter("Lin");
        server.World.Get<Veterans>().Make(visitor.Player);
        ProtoRecord? ask = (system, id) switch
        {
            ("mount", _) => new Mount.Msg_C2S_Mount_Agree_Love { strInviteRoleID = "7" },
            ("sauna", 104) => new Sauna.Msg_C2S_Sauna_Agree_Love { strInviteRoleID = "7" },
            ("sauna", _) => new Sauna.Msg_C2S_Sauna_Buy_Boat { nBoatID = 1 },
            ("marrySystem", _) => new MarrySystem.C_S_ProposeResult { strTargetRoleID = "7", nResult = 1 },
            ("guild", _) => new guildpack.C_S_AgreeOrRejectJoinGuild { sGuildName = "Reeds", nFlag = 1 },
            ("GuildRaisePigs", _) => new RaisePigs.C_S_TalkWithPig { sGuildName = "Reeds" },
            ("misc", _) => new Misc.C_S_NpcTransfer { sDestMapId = "snowmere" },
            ("SupremeBoss", _) => new SupremeBoss.c_s_supremeBoss_relive { bossDefId = JsonDB.supreme_bossDBDict.Values.First()._boss_def_id },
            _ => null,
        };
        visitor.Heard.Clear();
        visitor.Say(system, id, ask);
        visitor.Wait();
        Assert.Contains(reason, visitor.Heard.OfType<cNotifyAlert>().Select(alert => alert.msg));
    }
}
