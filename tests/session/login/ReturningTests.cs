using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>Nothing of one screen spoils the next.</summary>
public sealed class ReturningTests : AtTheLogin
{
    [Fact]
    public void NewsThatComeWhileHeConnectsGoWithTheLogin()
    {
        Tap("start_go");
        Arrive();
        Assert.True(Hands.WaitFor(() => CanPress("random_go")));
        Assert.False(UIManager.GetInstance().IsPanelDisplay("bullentinpanel"));
        // Here he chooses a character.
        Arrive();
        Hands.Wait(0.5f);
        Assert.False(UIManager.GetInstance().IsPanelDisplay("bullentinpanel"));

        static void Arrive() =>
            Global.uiMsgReceive!.loginController!.InitBullentin("""{ "data": [{ "title": "Late", "content": "news" }] }""");
    }

    [Fact]
    public void NewsOfASlowLineComeWhenTheyArrive()
    {
        var (waiting, real, shell) = (new List<WebRequest>(), Web.Transport, UIMsgReceive.instance!);
        Web.Transport = new LateAnswers("/notice", real, waiting);
        shell.needPushBullentinPanel = true;
        shell.BackToLogin(true);
        // They would open under a click that is meant for the login.
        Assert.True(Hands.WaitFor(() => waiting.Count > 0));
        Hands.Wait(1);
        Assert.False(CanPress("start_go"));
        Hands.Wait(4);
        Assert.True(CanPress("start_go"));
        Web.Transport = real;
        waiting.ForEach(real.Start);
        Assert.True(Hands.WaitFor(() => UIManager.GetInstance().IsPanelDisplay("bullentinpanel")));
    }

    [Fact]
    public void OnHisSecondVisitAllWordsOfTheMainScreenAreDrawn()
    {
        Tap("start_go");
        Name("Lin Wan");
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        Global.mInterClient!.NormalChat("/level 2", 0);
        Hands.Wait(0.5f);
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Tap("create_go");
        Assert.True(Hands.WaitFor(() => InTheWorld));
        Assert.Contains(Hands.Words(Ui.Root), line => line.Contains("Welcome back, Lin Wan"));
        Tap("MiniTaskItem_pref");
        Hands.Wait(0.5f);
        Assert.True(View<AutoActTipView>().objAutoGo.Active);
        Assert.All(View<MainPanel>().Node.GetAllBelow<Label>(inactive: false), label => Assert.Equal(Ui.Layer, label.Node.Layer));
    }

    [Theory]
    [InlineData(2400, 800)]
    [InlineData(1024, 768)]
    public void PictureAndButtonsFollowTheShapeOfTheWindow(int width, int height)
    {
        Ui.Pixels = new(width, height);
        Hands.Wait(0.2f);
        var corners = Global.uiMsgReceive!.loginController!.StaticBG.WorldCorners;
        var covered = corners[2] - corners[0];
        Assert.True(covered.X >= Ui.Size.X - 1 && covered.Y >= Ui.Size.Y - 1, $"{covered} of {Ui.Size}");

        Tap("start_go");
        Name("Lin Wan");
        var begin = View<CharacterPanelView>().create_go.Position - Ui.Camera.Node.Position;
        Assert.Equal(Ui.Size.X / 2 - 182, begin.X, 1f);
        Assert.Equal(56 - Ui.Size.Y / 2, begin.Y, 1f);

        Tap("cards_go");
        Hands.Wait(0.5f);
        var land = View<SelectNationPanelView>().nationDi_tf.GetBelow<TexturePicture>(inactive: false)!;
        Assert.Equal(Ui.Size.X / Ui.Size.Y, Part(), 0.01f);
        Ui.Pixels = new(1280, 720);
        Hands.Wait(0.2f);
        Assert.Equal(Ui.Size.X / Ui.Size.Y, Part(), 0.01f);

        float Part() => (land.Uv.Z - land.Uv.X) / (land.Uv.W - land.Uv.Y) * 16 / 9;
    }
}
