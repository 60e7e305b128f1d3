using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Whatever is refused on the way into the world ends with a word about it, and a button that can be pressed again.</summary>
public sealed class RefusalTests : IDisposable
{
    private readonly Delivery delivery = new();
    private readonly AloneWorld world;
    private readonly List<object?> words = [];

    public RefusalTests()
    {
        Log.Output = null;
        world = delivery.Start();
        Assert.Null(PlayAlone.Play(world, Stages.To("login")));
        foreach (var id in new[] { LocalMsgType.UNUSUALTIPS, LocalMsgType.SHOWNONETWORKTIPS, LocalMsgType.PUBCONFIRMWINDOWS })
        {
            MsgDispatch.AddListener(id, words.Add);
        }
    }

    private static NewLoginData Login => Scene.Find("login")!.GetBelow<NewLoginData>()!;

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Theory]
    [InlineData(101)]
    [InlineData(103)]
    [InlineData(106)]
    [InlineData(999)]
    public void TheAccountIsRefused(int code) => Refused(InterProtocol.cResAuthenticate, code);

    [Theory]
    [InlineData(101)]
    [InlineData(105)]
    [InlineData(999)]
    public void TheCharacterIsRefused(int code) => Refused(InterProtocol.cResEnterGame, code);

    [Fact]
    public void NobodyListensAtThePort()
    {
        QXSocket.Network = new LocalNetwork();
        Enter(seconds: 2);
        AssertMayTryAgain();
    }

    [Fact]
    public void TheServerStaysSilent()
    {
        QXSocket.Network = new LocalNetwork().Listen(world.Settings.GamePort, _ => { });
        Enter(seconds: 5);
        Assert.False(Login.StartCollider.Enabled);
        Play(5);
        AssertMayTryAgain();
    }

    [Fact]
    public void ANameThatIsTakenCanBeChanged()
    {
        Enter(seconds: 3);
        var creation = Scene.Find("characterpanel")!.GetBelow<CharacterPanelView>()!;
        creation.inputName.Value = "";
        creation.CreatRole_Click();
        Assert.Empty(Global.mInterClient!.mCharList);
        creation.Process_CREATE_CHARACTER(new cResCreateCharacter { result = 102 });
        Assert.True(creation.Node.Active);
        creation.inputName.Value = "Lin Wan";
        creation.CreatRole_Click();
        Play(1);
        Assert.Equal("Lin Wan", Assert.Single(Global.mInterClient!.mCharList).mName);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("characterpanel"));
    }

    private void Refused(int message, int code)
    {
        QXSocket.Network = new LocalNetwork().Listen(world.Settings.GamePort, _ => { });
        Enter(seconds: 1);
        MsgDispatch.SendMsg(message, code);
        Play(1);
        AssertMayTryAgain();
    }

    private void AssertMayTryAgain()
    {
        Assert.NotEmpty(words);
        Assert.True(Login.StartCollider.Enabled);
        Assert.True(Login.loginPanel.Active);
    }

    private void Enter(float seconds)
    {
        Login.Enter_Game();
        Play(seconds);
    }

    private void Play(float seconds)
    {
        for (var frame = 0; frame < seconds / AloneWorld.FrameTime; frame++) world.Step();
    }
}
