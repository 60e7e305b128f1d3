using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Net;

public sealed class SessionTests : SessionFixture
{
    [Fact]
    public void A_character_is_listed_entered_and_loaded()
    {
        var heard = Hear(InterProtocol.cResListCharacter, InterProtocol.cResEnterGame, InterProtocol.cNotifyCharacterLoad);
        Session.BagItemDic[1] = new InterItem();

        Say(new cResListCharacter { characters = [new() { roleId = 9, mName = "Lan", nCE = 5 }], nations = [new() { nation = 3, state = 1 }] });
        Say(
            new cResEnterGame { result = 100 },
            new cNotifyCharacterLoad { roleID = 9, mName = "Lan", mID = 123, mJob = 101, mHp = 70 });

        Assert.Equal([1, 100, Session.mMainCharacter], heard);
        Assert.Equal(9, Session.mCharList[0].roleId);
        Assert.Equal([3], Global.Type0CountryList);
        Assert.Same(Session.mMainCharacter, Session.mMap.mGhosts["123"]);
        Assert.Equal((101, 101, 70L), (Session.mMainCharacter.mJob, Session.mMainCharacter.mGhostJob, Session.mMainCharacter.mHp));
        Assert.Empty(Session.BagItemDic);
        Assert.IsType<cReqPing>(Assert.Single(Asked()));
    }

    [Fact]
    public void A_deleted_character_is_listed_no_more()
    {
        Say(new cResListCharacter { characters = [new() { mName = "Lan" }, new() { mName = "Wei" }], nations = [] });
        Say(new cResDeleteCharacter { result = 1, name = "Lan" }, new cResDeleteCharacter { result = 100, name = "Wei" });
        Assert.Equal(["Lan"], Session.mCharList.Select(character => character.mName));
    }

    [Fact]
    public void The_light_of_a_new_function_goes_when_that_is_closed()
    {
        (Session.serverOpenEffectDic[1041], Session.serverOpenEffectDic[1047]) = (1, 1);
        Say(new cNotifyWindowIcon { icons = [new() { functionId = 1041, state = 0 }, new() { functionId = 1047, state = 1 }] });
        Assert.Equal([1047], Session.serverOpenEffectDic.Keys);
    }

    [Fact]
    public void Of_the_talks_that_wait_for_a_free_screen_only_the_last_is_held()
    {
        var heard = Hear(InterProtocol.S_C_NPCProtoTalk);
        var guide = ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>();
        guide.isGuiding = true;
        Say(new S_C_NPCProtoTalk());
        Say(new S_C_NPCProtoTalk());
        Scene.Frame(0.2f);
        Assert.Empty(heard);
        guide.isGuiding = false;
        for (var frame = 0; frame < 3; frame++) Scene.Frame(0.2f);
        Assert.Single(heard);
    }

    [Fact]
    public void A_wrong_tag_costs_the_rest_of_its_frame_and_a_failing_message_nothing()
    {
        var heard = Hear(InterProtocol.cNotifyAutoFight, InterProtocol.cNotifySlaveState);
        // A record that ends inside a number.
        var damaged = new ByteArray();
        damaged.writeShort(InterProtocol.cResGetChartInfo);
        damaged.writeBlock(new byte[] { 8, 255 });
        damaged.writeShort(771);
        new cNotifyAutoFight { state = 1 }.Write(damaged);
        damaged.writeShort(772);
        new cNotifyAutoFight { state = 2 }.Write(damaged);
        damaged.writeShort(771);

        Server.Send(Frame(damaged.bytes.AsSpan(0, damaged.wpos)));
        Say(new cNotifySlaveState { state = 3 });

        Assert.Equal([1, 3], heard);
        Assert.Contains(Errors, line => line.Contains("Message 161"));
        Assert.Contains(Errors, line => line.Contains("199==endtag-->772"));
    }

    [Fact]
    public void Sixteen_pings_without_an_answer_are_a_lost_connection()
    {
        var states = Hear(InterProtocol.cResConnetSta);
        for (var i = 0; i < 15; i++) Session.Ping(null, null);
        Assert.Empty(states);
        Session.Ping(null, null);
        Assert.Equal([ConnectionState.Lost], states);

        Say(new cResPing());
        Session.Ping(null, null);
        Assert.Single(states);
        Assert.Equal(17, Asked().Count);
    }

    [Fact]
    public void The_end_of_the_connection_is_told_once_and_not_again_after_its_reason()
    {
        var states = Hear(InterProtocol.cResConnetSta, InterProtocol.cNotifySessionClosed);
        Server.Send(Frame(new cNotifySessionClosed { reason = "2#Maintenance" }));
        Server.Close();
        Scene.Frame(0.02f);
        Scene.Frame(0.02f);
        Assert.Equal(["2#Maintenance"], states);

        var ended = Session;
        Connect();
        Server.Close();
        Scene.Frame(0.02f);
        Scene.Frame(0.02f);
        Assert.Equal(["2#Maintenance", ConnectionState.Connected, ConnectionState.Lost], states);
        Assert.True(ended.Destroyed);
        Assert.False(Session.Destroyed);

        Connect();
        Server.Close();
        Session.FriendFresh();
        Session.FriendFresh();
        Scene.Frame(0.02f);
        Scene.Frame(0.02f);
        Assert.Equal([ConnectionState.Connected, ConnectionState.SendFailed], states.Skip(3));
    }

    [Fact]
    public void Private_talk_and_the_role_outlive_the_session()
    {
        var shell = new Node("shell").Add<UIMsgReceive>();
        Session.mMainCharacter.roleID = 9;
        Session.mMainCharacter.mListPrivate[4] = new cResFriendChange { name = "Mei" };
        Session.DestroyTheEnd();
        new InterClient().DestroyTheEnd();
        Assert.Equal((9, "Mei"), (shell.mPlayerRoleId, shell.mListPrivate[4].name));
    }

    [Fact]
    public void Requests_without_a_record_are_empty_or_blank_as_the_catalogue_says()
    {
        ToServer.CampWar.CampWarPanel();
        ToServer.misc.RewardStatesOfFunctionPreview();
        // One request that is known in both forms.
        ToServer.GuildDomainWar.EnterDomainWar();
        new DataLibrary.BangPaiDuiZhanViewData().Send_IntoDomainWar();
        var asked = Asked().Cast<cReqCommonLuaMsg>();
        Assert.Equal(
            ["CampWar 101 '' False", "misc 105 '0A00' True", "GuildDomainWar 104 '0A00' True", "GuildDomainWar 104 '' False"],
            asked.Select(request => $"{request.sysname} {request.msgid} '{Convert.ToHexString(request.payload)}' {request.end}"));

        Session.Node.DestroyNow();
        ToServer.CampWar.CampWarPanel();
        ToServer.misc.RewardStatesOfFunctionPreview();
        Assert.Empty(Asked());
    }

    [Fact]
    public void Requests_have_their_fields_in_the_order_of_the_wire()
    {
        Session.CreateCharacter("Lan", job: 1, gender: 2, areaid: 3, youke: "x", country: 4);
        Session.SlowWalk(3, 10.5f, 20.25f);
        Session.UseSkill(0, 0, 0, 7, 0, 0, 90);
        Session.UseSkill(100, 0, 0, 7, 0, 0, 90);
        Session.WorldChat(new string('x', 2046) + "😀", 1);
        Session.LuaMsg("", 1, "nobody");
        Session.VcoinShopList(0, 0);

        var asked = Asked();
        Assert.Equal(4, asked.Count);
        var created = Assert.IsType<cReqCreateCharacter>(asked[0]);
        Assert.Equal((1, 2, 4, 3), (created.job, created.gender, created.country, created.areaid));
        var step = Assert.IsType<cReqSlowWalk>(asked[1]);
        Assert.Equal((10.5f, 20.25f, 1), (step.newx, step.newy, step.step));
        var skill = Assert.IsType<cReqUseSkill>(asked[2]);
        Assert.Equal((100, 90000, 101), (skill.skill_type, skill.angle1000, skill.sendTag));
        Assert.Equal(2046, Assert.IsType<cReqWorldChat>(asked[3]).msg.Length);
    }

    [Fact]
    public void What_a_request_is_given_arrives_in_the_field_of_that_name()
    {
        var compared = 0;
        foreach (var request in typeof(InterClient).GetMethods().Where(method => method.DeclaringType == typeof(InterClient)))
        {
            var parameters = request.GetParameters();
            object?[] given = [.. parameters.Select((parameter, place) => Sample(parameter.ParameterType, place + 2))];
            if (given.Length < 2 || given.Contains(null)) continue;
            request.Invoke(Session, given);
            if (Asked() is not [var message]) continue;
            foreach (var (parameter, value) in parameters.Zip(given))
            {
                if (message.GetType().GetField(parameter.Name!) is not { } field || field.FieldType != parameter.ParameterType) continue;
                Assert.Equal((request.Name, field.Name, value), (request.Name, field.Name, field.GetValue(message)));
                compared++;
            }
        }
        Assert.True(compared > 100, $"{compared}");

        static object? Sample(Type type, int number) =>
            type == typeof(string) ? $"{number}" : type.IsPrimitive ? Convert.ChangeType(number, type) : null;
    }
}
