using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Every way out of the world and back into it, played with the hands.</summary>
public sealed class LeavingTests : IDisposable
{
    private readonly Delivery delivery = new();
    private readonly AloneWorld world;
    private readonly Hands hands;
    private readonly List<string> log = [];

    public LeavingTests()
    {
        Log.Output = null;
        Log.Written += Note;
        world = delivery.Start();
        hands = new Hands(world);
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
    }

    private static bool InWorld => DisplayMap.mTarget && DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown };

    private string Situation => string.Join('\n', Hands.Buttons().Select(button => $"{button.Node} {button.Words}").Concat(log.TakeLast(8)));

    public void Dispose()
    {
        Log.Written -= Note;
        world.Dispose();
        delivery.Dispose();
    }

    /// <summary>How the character leaves, and all that the player presses until he is back.</summary>
    [Theory]
    [InlineData("/kick", "OK")]
    [InlineData("/kick", "Cancel", "start_go", "Enter")]
    [InlineData("/drop", "OK", "start_go", "Enter")]
    [InlineData("login", "start_go", "Enter")]
    [InlineData("channel", "start_go", "Enter")]
    [InlineData("roles", "Enter")]
    [InlineData("script")]
    public void EachWayBackLeavesNothingOfTheLastSession(string way, params string[] presses)
    {
        LeaveAndReturn(way, presses);
        var before = Remains();
        var last = DisplayMap.mTarget!;
        var chat = UIMsgReceive.instance!._ChatMessage!;
        chat.ShowSystemMessage(new InterMsg.cNotifyAlert { msg = "The ferry leaves at dusk" });
        hands.Tap("hideUIBtn");
        Assert.False(UIMsgReceive.instance.mIsShowSliderUI);
        Confirm.Tell("for his eyes only");
        DataLibrary.AnchorSystemViewData.isMineGrabMic = true;
        DataLibrary.NationSystemPanelViewData.GuildMcId = (ulong)Global.mInterClient!.mMainCharacter.roleID;
        MsgDispatch.SendMsg(InterMsg.InterProtocol.S_C_Been_Friend_By, new InterMsg.S_C_Been_Friend_By { ullRoleID = 7, name = "Su" }, true);
        LeaveAndReturn(way, presses);
        Assert.DoesNotContain(Hands.Words(Ui.Root), words => words.Contains("his eyes"));
        Assert.True(UIMsgReceive.instance.mIsShowSliderUI);
        Assert.False(DataLibrary.AnchorSystemViewData.isMineGrabMic);
        Assert.Equal(0ul, DataLibrary.NationSystemPanelViewData.GuildMcId);
        Assert.False(UIMsgReceive.instance.mainPanelIconNotify!.FriendIcon.ActiveSelf);
        // Who comes back without a login reads on where he was.
        Assert.Equal(way == "script" || presses is ["OK"], chat.AllRecieveMessage.Exists(line => line.Contains("ferry")));
        Assert.Equal(before, Remains());
        Assert.True(last.Destroyed);
        Assert.Equal(1, world.Server.ClientCount);
        Assert.False(LoadingPanelData.Instance || UIManager.GetInstance().IsPanelDisplay("login"));
    }

    [Fact]
    public void AReconnectionThatIsRefusedEndsAtTheLogin()
    {
        delivery.Meddle = (path, _, answer) => path == "/verify" ? new WebAnswer(503, []) : answer;
        Global.mInterClient!.NormalChat("/kick", 0);
        Press("OK");
        Assert.True(hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("login"), 20));
    }

    [Fact]
    public void TheCoverBetweenTwoMapsGoesWithTheSession()
    {
        hands.Wait(2);
        MsgDispatch.SendMsg(LocalMsgType.OPENMAPLOADING, 0, true);
        Global.mInterClient!.NormalChat("/drop", 0);
        Assert.True(hands.WaitFor(() => !DisplayMap.mTarget, 20));
        hands.Wait(1);
        Assert.False(MapLoading.IsActiveLoading);
        Press("OK");
    }

    [Fact]
    public void TheCoverStaysForASecondMapThatFollowsAtOnce()
    {
        hands.Wait(2);
        Cover(LocalMsgType.OPENMAPLOADING, 0);
        Cover(LocalMsgType.END_MAP_LOADING, 0.3f);
        Cover(LocalMsgType.OPENMAPLOADING, 1);
        Assert.True(MapLoading.IsActiveLoading);
        Cover(LocalMsgType.END_MAP_LOADING, 1);
        Assert.False(MapLoading.IsActiveLoading);

        void Cover(int change, float wait)
        {
            MsgDispatch.SendMsg(change, 0, true);
            hands.Wait(wait);
        }
    }

    [Theory]
    [InlineData("roles", "Enter")]
    [InlineData("/drop", "OK", "start_go", "Enter")]
    public void TheMapGoesWithTheSession(string way, params string[] presses)
    {
        var scene = new Node("scene", DisplayMap.mGround!.mMapItem);
        LeaveAndReturn(way, presses);
        Assert.True(scene.Destroyed);
    }

    [Fact]
    public void AfterAPauseALostConnectionComesBackByItself()
    {
        Application.ReportPause(true);
        Application.ReportPause(false);
        LeaveAndReturn("/drop", []);
    }

    [Fact]
    public void AfterALostConnectionHeIsStillWhoHeWas()
    {
        var (server, me) = (world.Server.World, Global.mInterClient!.mMainCharacter.roleID);
        var role = server.Characters.Find(me)!;
        var elder = new InterMsg.cReqCreateCharacter { chrname = "Mei", job = 101, gender = 200, country = 2 };
        server.Get<Newcomers>().Make(role.Account, elder);
        // Whoever is older comes first in the list.
        server.Characters.Remove(role);
        server.Characters.Add(role);
        Application.ReportPause(true);
        Application.ReportPause(false);
        LeaveAndReturn("/drop", []);
        Assert.Equal(me, Global.mInterClient!.mMainCharacter.roleID);
    }

    private static List<string> Remains() =>
    [
        .. Scene.Roots.SelectMany(root => root.GetAllBelow<Component>()).GroupBy(part => part.GetType().Name)
            // The interface and the session; who stands about in the world differs from minute to minute.
            .Where(kind => kind.First() is Panel or CustomBehavior or QXSocket or InterClient or Player3DMain or DisplayGround or Camera)
            .Select(kind => $"{kind.Key} {kind.Count()}").Order(),
    ];

    private void LeaveAndReturn(string way, string[] presses)
    {
        var last = DisplayMap.mTarget!;
        switch (way)
        {
            case "login": MsgDispatch.SendMsg(LocalMsgType.BACKLOGIN, true); break;
            // The player has logged out there.
            case "channel": ChannelAgent.Answer.onLogout(); break;
            case "roles": MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR); break;
            case "script":
                PanelTemplates.Load("reconnectpanel", screen =>
                {
                    UIMsgReceive.instance!.ResetGameData();
                    DisplayMap.mIsAutoLogin = true;
                    UIMsgReceive.instance.loadConnectAgainTips(screen!.Copy(), null);
                });
                break;
            default: Global.mInterClient!.NormalChat(way, 0); break;
        }
        foreach (var button in presses) Press(button);
        Assert.True(hands.WaitFor(() => last.Destroyed && InWorld), "He is not back. " + Situation);
        hands.Wait(15);
        Assert.True(InWorld);
    }

    private void Note(string text, LogKind kind, EngineObject? about) => log.Add(text);

    private void Press(string button)
    {
        Assert.True(hands.WaitFor(() => Hands.Buttons().Exists(one => one.Words.Split('[')[0] == button || one.Node.Name == button)), $"There is no {button}. {Situation}");
        // A question that takes the place of another can't be answered at once.
        hands.Wait(1);
        hands.Tap(button);
    }
}
