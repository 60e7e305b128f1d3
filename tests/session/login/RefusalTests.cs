using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Whatever is refused on the way into the world ends with a word about it, and the next try gets through.</summary>
public sealed class RefusalTests : AtTheLogin
{
    private const int Good = 100, Silent = 0, HangsUp = -1;

    /// <summary>What all servers share, and its door.</summary>
    private const int SharedServer = 90001, SharedPort = 7999;

    /// <summary>The step of the way, what the server does there, and what the player reads.</summary>
    [Theory]
    [InlineData("port", HangsUp, "UIM_R_10520")]
    [InlineData("account", 101, "L_C_11489")]
    [InlineData("account", 102, "L_C_11490")]
    [InlineData("account", 103, "L_C_11491")]
    [InlineData("account", 104, "L_C_11492")]
    [InlineData("account", 105, "L_C_11493")]
    [InlineData("account", 106, "L_C_11494")]
    [InlineData("account", 107, "")]
    [InlineData("account", Silent, "UIM_R_10519")]
    [InlineData("account", HangsUp, null)]
    [InlineData("list", Silent, "UIM_R_10519")]
    [InlineData("list", HangsUp, null)]
    [InlineData("entry", 101, "L_C_11496")]
    [InlineData("entry", 102, "L_C_11496")]
    [InlineData("entry", 103, "L_C_11497")]
    [InlineData("entry", 104, "L_C_11498")]
    [InlineData("entry", 105, "L_C_11499")]
    [InlineData("entry", 106, "L_C_11500")]
    [InlineData("entry", 999, "L_C_11500")]
    [InlineData("entry", Silent, "UIM_R_10519")]
    [InlineData("entry", HangsUp, null)]
    [InlineData("character", HangsUp, null)]
    [InlineData("map", HangsUp, null)]
    public void TheWayIsBarred(string step, int result, string? words)
    {
        var real = QXSocket.Network;
        QXSocket.Network = step == "port" ? new LocalNetwork() : Doorman(step, result);
        Tap("start_go");
        if (HasCharacter(step)) Tap("create_go");
        if (words is null) Assert.True(Hands.WaitFor(() => CanPress("OK"), 12));
        else if (words.Length > 0) Reads(words);
        Hands.Wait(2);
        if (CanPress("OK")) Tap("OK");
        Assert.False(UIMsgReceive.InGameScene);
        Assert.False(UIMsgReceive.instance!.loginController!.progressUIPanel!.ActiveSelf());
        QXSocket.Network = real;
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
    }

    [Fact]
    public void AnAccountThatIsConfirmedAtTheSecondTryGetsIn()
    {
        GameSdkManager.instance.LoginVerifySucceed = false;
        Tap("start_go");
        Reads("N_L_L_10831");
        Tap("OK");
        Hands.Wait(1);
        Tap("start_go");
        Assert.True(Hands.WaitFor(() => CanPress("random_go")));
    }

    [Fact]
    public void AnAccountThatIsRefusedAfterTheTimeOutIsToldSoOnce()
    {
        var (waiting, real, told) = (new List<WebRequest>(), Web.Transport, 0);
        MsgDispatch.AddListener(LocalMsgType.PUBCONFIRMWINDOWS, notice => told += notice is TipParam tip && tip.Text == Global.GetTip("N_L_L_10831") ? 1 : 0);
        Web.Transport = new LateAnswers("/verify", real, waiting);
        Tap("start_go");
        Reads("UIM_R_10519");
        Web.Transport = real;
        waiting.ForEach(request => request.Finish(503, []));
        Hands.Wait(1);
        Assert.Equal(1, told);
    }

    [Theory]
    [InlineData(102, "mC_L_10825")]
    [InlineData(103, "mC_L_10826")]
    [InlineData(104, "mC_L_10827")]
    [InlineData(105, "S&C_P_V&1")]
    [InlineData(101, "mC_L_10828")]
    public void TheNewCharacterIsRefused(int result, string words)
    {
        var asked = new List<BinaryMessage>();
        QXSocket.Network = Doorman("creation", result, asked);
        Tap("start_go");
        Name("");
        Tap("create_go");
        Hands.Wait(0.2f);
        Assert.Empty(asked.OfType<cReqCreateCharacter>());
        Name("Lin Wan");
        Tap("create_go");
        Reads(words);
        Tap("create_go");
        Hands.Wait(0.2f);
        Assert.Equal(2, asked.OfType<cReqCreateCharacter>().Count());
    }

    [Fact]
    public void ASecondPressMakesNobodyElse()
    {
        Tap("start_go");
        Name("Lin Wan ");
        Hands.Tap("create_go");
        Hands.Tap("create_go");
        var refused = false;
        Assert.True(Hands.WaitFor(() => InTheWorld || (refused |= Hands.Words(Ui.Root).Contains(Global.GetTip("mC_L_10825")))));
        Assert.False(refused);
        Assert.Equal("Lin Wan", Assert.Single(World.Server.World.Characters.All(), role => role.Account.Length > 0).Name);
    }

    [Fact]
    public void AServerThatWantsHimOnceMoreIsAskedAgain()
    {
        var asked = new List<BinaryMessage>();
        QXSocket.Network = Doorman("entry", 106, asked);
        Tap("start_go");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => asked.OfType<cReqEnterGame>().Count() > 2));
    }

    [Fact]
    public void TheLineIsLostWhileHeChoosesHisLooks()
    {
        Tap("start_go");
        Name("Lin Wan");
        World.Server.Stop("The server goes down.");
        Assert.True(Hands.WaitFor(() => CanPress("OK") || CanPress("start_go")));
        Hands.Wait(3);
        if (CanPress("OK")) Tap("OK");
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
    }

    [Theory]
    [InlineData("2 · Mistfall", "G_H_M_10375")]
    [InlineData("8 · High Pass", "G_H_M_10373")]
    public void TheServerIsNotOpen(string server, string words)
    {
        ChooseServer(server);
        Tap("start_go");
        Reads(words, "2040-05-01 00:00:00");
        Assert.Equal(0, World.Server.ClientCount);
        Assert.True(CanPress("start_go"));
    }

    [Fact]
    public void AFullServerSendsANewcomerToTheRecommendedOne()
    {
        ChooseServer("3 · Heron Water");
        Tap("start_go");
        Reads("TIP_LIMIT_CREATECHARACTER");
        Tap("OK");
        Name("Lin Wan");
        Assert.Equal("1", DisplayMap.mServerId);
    }

    [Theory]
    [InlineData(4, "4")]
    [InlineData(SharedServer, "5")]
    public void ACharacterWhoLivesOnAnotherServerIsEnteredThere(int home, string area)
    {
        foreach (var server in GameHttpManager.ServerInfoList![0].server_list) (server.cross_id, server.cross_port) = (SharedServer, SharedPort);
        ChooseServer("5 · Stone Bridge");
        var asked = new List<BinaryMessage>();
        QXSocket.Network = Doorman("entry", Silent, asked, home);
        Tap("start_go");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => asked.OfType<cReqEnterGame>().Any()));
        Assert.Equal((area, home == SharedServer ? SharedPort : World.Settings.GamePort), (DisplayMap.mGameArea, Global.serverPort));
        Assert.Equal((2, home.ToString(), 7), (asked.OfType<cReqAuthenticate>().Count(), DisplayMap.mServerId, asked.OfType<cReqEnterGame>().Single().charcter_uid));
    }

    /// <summary>The bar that fills on the way there must not stay over the button.</summary>
    [Theory]
    [InlineData("port", HangsUp)]
    [InlineData("account", 101)]
    [InlineData("closed", Good)]
    public void TheWayToAnotherServerIsBarred(string step, int result)
    {
        var servers = GameHttpManager.ServerInfoList![0].server_list;
        foreach (var server in servers) server.cross_id = SharedServer;
        QXSocket.Network = Doorman("entry", Silent, home: SharedServer);
        Tap("start_go");
        Assert.True(Hands.WaitFor(() => CanPress("create_go")));
        QXSocket.Network = step == "port" ? new LocalNetwork() : Doorman(step, result);
        if (step == "closed") foreach (var server in servers) server.flag = 5;
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => CanPress("start_go") || CanPress("OK")));
        Hands.Wait(1);
        Assert.False(UIMsgReceive.instance!.loginController!.progressUIPanel!.ActiveSelf());
        if (CanPress("OK")) Tap("OK");
        // What he chooses himself is entered by its own door.
        ChooseServer("5 · Stone Bridge");
        Assert.Equal("5", DisplayMap.mServerId);
    }

    private static bool HasCharacter(string step) => step is "entry" or "character" or "map";

    /// <summary>A server that lets everything pass but one step. From the entry on, it knows a character.</summary>
    private LocalNetwork Doorman(string barred, int result, List<BinaryMessage>? asked = null, int home = 0)
    {
        return new LocalNetwork().Listen(World.Settings.GamePort, Open).Listen(SharedPort, Open);

        void Open(ILink link) => Global.uiMsgReceive!.StartRoutine(Serve(new Lantern.Practice.Client(link)));

        System.Collections.IEnumerator Serve(Lantern.Practice.Client client)
        {
            while (client.IsOpen)
            {
                foreach (var request in client.Receive()) Answer(client, request);
                client.Flush();
                yield return null;
            }
        }

        void Answer(Lantern.Practice.Client client, BinaryMessage request)
        {
            asked?.Add(request);
            List<InterChar> known = HasCharacter(barred) ? [new InterChar { roleId = 7, mName = "Mo Li", mJob = 100, mGender = 200, country = 1, mServerID = home }] : [];
            switch (request)
            {
                case cReqAuthenticate: Say("account", code => new cResAuthenticate { result = code }); break;
                case cReqListCharacter: Say("list", _ => new cResListCharacter { mCurServerId = 1, characters = [.. known] }); break;
                case cReqCreateCharacter: Say("creation", code => new cResCreateCharacter { result = code }); break;
                case cReqEnterGame:
                    Say("entry", code => new cResEnterGame { result = code });
                    if (barred == "map") client.Tell(new cNotifyCharacterLoad { roleID = 7, mID = 1, mName = "Mo Li", mJob = 100, mGender = 200, mLevel = 1 });
                    if (barred is "character" or "map") Global.uiMsgReceive!.After(1, () => client.Close());
                    break;
            }

            void Say(string step, Func<int, BinaryMessage> answer)
            {
                var code = step == barred ? result : Good;
                if (code == HangsUp) client.Close();
                else if (code != Silent) client.Tell(answer(code));
            }
        }
    }
}
