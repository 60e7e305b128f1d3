using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>What links ask of the server. Nobody answers here; each is compared with the request that it stands for.</summary>
public sealed class LinkTests : IDisposable
{
    private readonly XmlDataParse links;
    private readonly InterClient session;
    private ILink server = null!;

    public LinkTests()
    {
        TableFiles.Load();
        QXSocket.Network = new LocalNetwork().Listen(7001, end => server = end);
        session = InterClient.Connect(new Node("QX_Recieve"), "127.0.0.1", 7001);
        for (var frames = 0; frames < 100 && session.socket.OrNull()?.Connected != true; frames++) Scene.Frame(0.03f);
        links = new Node("Game").Add<XmlDataParse>();
        links.mCurNpcID = 71;
        (links.mItemID, links.mSeed) = (5, 6);
        session.mMainCharacter.roleID = 12;
        session.mMap.mMap_ID = "lanternford";
        Asked();
    }

    private static readonly (string Link, Action<InterClient>? Request)[] Requests =
    [
        ("event:talk_gmtmd", to => to.NpcTalk(71, "100", 0, 0)),
        ("event:talk_abc_3", to => to.NpcTalk(71, "abc", 3, 0)),
        ("event:talk_5001_3", to => to.NpcTalk(71, "100", 0, 0)),
        ("event:answer_yes", to => to.NpcTalk(71, "yes", 0, 0)),
        ("event:playertalk_fight", to => to.PlayerTalk(9, "fight")),
        ("event:itemtalk_boss", to => to.ItemTalk(5, 6, "boss")),
        ("event:click_go", to => to.ServerScript("go")),
        ("event:join_group_8", to => to.LuaMsg("chatgroup", 100, "8")),
        ("event:req_goto_x", to => to.LuaMsg("ClientOperThroughServer", 100, "x")),
        ("event:req_taskRunBusiness_8_5002", _ => ToServer.TaskRunBusiness.HelpAnotherTrader(new() { strRoleId = "8", nTaskId = 5002, nFlag = 1 })),
        ("event:redpacket_4", to => to.GrabRedPacket(4)),
        ("event:lua_shop_7", to => to.LuaMsg("shop", 7, "")),
        ("event:local_shop_arms", to => to.NpcTalk(71, "arms", 0, 0)),
        ("event:local_GPS_pk2_10_20", to => to.LuaMsg("ClientOperThroughServer", 400, "pk2#10#20")),
        ("event:local_guildtree_panel", to => to.LuaMsg("guildtree", 200, "")),
        ("event:local_openui_zysx", _ => ToServer.jobfirst.GoToJobChampionship()),
        ("event:redpacket_0", null),
        ("event:lua__7", null),
        ("event:join_group", null),
        ("event:local_GPS_school_10_20", null),
        ("event:local_concern_12", null),
        ("event:local_flower_12_Me", null),
        ("event:local_treasurefind", null),
        ("event:local_role_panels", null),
        ("event:dance_5", null),
        ("event:fly_lanternford_1_2", null),
    ];

    public void Dispose()
    {
        Scene.Clear();
        QXSocket.Network = new TcpNetwork();
    }

    [Fact]
    public void EachLinkAsksForWhatItSays()
    {
        JsonDB.taskdefDBDict[5001] = new() { _t_auto_accept_flag = 1 };
        // Whoever would give something away is asked first.
        MsgDispatch.AddListener(LocalMsgType.PUBCONFIRMWINDOWS, question => ((TipParam)question!).RCallBack!());
        foreach (var (link, request) in Requests)
        {
            links.ParseLinkText(link, "", false, 9, false);
            var asked = Asked();
            request?.Invoke(session);
            Assert.True(Asked().SequenceEqual(asked), $"{link} asked for something else: {Convert.ToHexString(asked)}");
            Assert.Equal(request is null, asked.Length == 0);
        }
    }

    /// <summary>The text carries its name behind a mark, or has none.</summary>
    [Theory]
    [InlineData("[E6974E][Main][-]Wolves ##task_param_1##/[-]\nDrive them off", "Wolves [-]")]
    [InlineData("<font color='#fff'> Wolves ##task_param_1##/</font> <b>Five left</b>", "Fiveleft")]
    [InlineData("no mark", "")]
    public void AQuestWithoutANameIsNamedByItsText(string text, string name)
    {
        var found = "";
        XmlDataParse.GetName(ref text, ref found);
        Assert.Equal(name, found);
    }

    private byte[] Asked()
    {
        Scene.Frame(0.03f);
        var bytes = new byte[4096];
        return bytes[..server.Receive(bytes)];
    }
}
