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
        { "guild", 136, "You have sent this text already." }, { "GuildRaisePigs", 109, "Somebody was faster." },
        { "SkillUpgrade", 101, "First forget the skill that has this place." }, { "EscortItem", 105, "Somebody waits for you there. Go and see him." },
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
            ("guild", 143) => new guildpack.C_S_AgreeOrRejectJoinGuild { sGuildName = "Reeds", nFlag = 1 },
            ("guild", 136) => new guildpack.C_S_ChangeGuildFlag { sFlag = LeaderOf(visitor.Player).Flag },
            ("GuildRaisePigs", 109) => Opened(visitor.Player),
            ("SkillUpgrade", _) => Second(visitor.Player),
            ("EscortItem", _) => OnTheRoad(visitor.Player),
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

    private static Guild LeaderOf(Player player)
    {
        var guilds = player.World.Get<Guilds>();
        var guild = guilds.Of(player)!;
        guilds.Appoint(player, guild, Guilds.Leader);
        return guild;
    }

    /// <summary>Another officer has let the pig out.</summary>
    private static ProtoRecord? Opened(Player player)
    {
        var pig = LeaderOf(player).Keep<GuildPigs.PigDay>();
        (pig.Day, pig.Map, pig.PenIsOpen) = (player.World.Get<Days>().Today, "jydy_1", true);
        return null;
    }

    private static Skillupgrade.c_s_learn_skill Second(Player player)
    {
        var books = JsonDB.optional_skillDBDict.Values.GroupBy(book => book._role_level_min).First().ToArray();
        player.Role.Skills[books[0]._skill_id] = new LearntSkill();
        return new() { skillTypeId = books[1]._skill_id };
    }

    private static ProtoRecord? OnTheRoad(Player player)
    {
        const int Load = 8901;
        player.Role.Quests[Load] = new Quest { State = QuestFamily.Running };
        var cart = player.Keep<Escorts.EscortCart>();
        (cart.Exists, cart.IsDriven) = (true, true);
        return null;
    }
}
