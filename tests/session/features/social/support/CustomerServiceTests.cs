using System.Text;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class CustomerServiceTests : MainScreen
{
    private const string Elsewhere = "http://elsewhere.test";

    private readonly List<string> alerts = [];

    public CustomerServiceTests() => MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, tip => alerts.Add(BusParam.Get<string>(tip, "msg")!));

    private static CustomerServicePanelView Page => Ui.Root.GetBelow<CustomerServicePanelView>()!;

    [Fact]
    public void AQuestionIsAnsweredAndDeleted()
    {
        Open();
        Hands.Tap("Complaint");
        Hands.Wait(0.2f);
        Assert.Contains("\nComplaint | (row-on)", Sight.Of(Page));
        Hands.Tap("Send");
        Ask("No ferry", "I waved.");
        Hands.Tap("Remind");
        Assert.Equal(["C_S_P_L_10715", "C_S_P_L_10718", "C_S_P_L_10709"], Told());
        Assert.Contains("I waved.", Words);

        Assert.Null(PlayAlone.Play(World, Stages.To("roles").TakeLast(1)));
        Hands.Tap("Enter");
        Assert.True(Hands.WaitFor(() => DisplayMap.mGround is { Destroyed: false, initflag: DisplayGround.Shown }));
        Hands.Wait(31);
        Open();
        Assert.True(Page.replyBtnRp_spr.Node.Active);
        Hands.Tap("Answers");
        Sight.Is("""
            Ask | (tab-sub-on) | Answers
            No ferry | (row-on) | (stamp-answered)
            2026/9/25 | 19:00:… | Complaint
            I waved.
            Our answer
            …
            … | Delete
            """, Seen<CustomerServicePanelView>());
        Assert.Contains(Starter.Say("HELP_REPLY_3")[..30], Words);
        Assert.False(Page.replyBtnRp_spr.Node.Active);
        Hands.Tap("Delete");
        Hands.Wait(0.5f);
        Assert.Empty(Page.ItemList);
        Assert.DoesNotContain("No ferry", Sight.Of(Page));
        Assert.DoesNotContain("I waved.", Words);
        Assert.Empty(Player.Keep<Helpdesk.HelpQuestions>().All);
    }

    [Fact]
    public void TheSecondTapOfTwoDeletesNoAnswerThatNobodyHasRead()
    {
        var questions = Player.Keep<Helpdesk.HelpQuestions>().All;
        foreach (var id in (string[])["1", "2"]) questions.Add(new() { Id = id, Title = id, Text = id, Type = 1 });
        Open();
        Hands.Tap("Answers");
        Hands.Wait(0.5f);
        var delete = Hands.PlaceOf("Delete");
        Hands.Tap(delete);
        Hands.Wait(0.3f);
        Hands.Tap(delete);
        Hands.Wait(0.5f);
        Assert.Equal("1", Assert.Single(questions).Id);
    }

    [Fact]
    public void ARefusedQuestionMayBeSentAgain()
    {
        var answer = """{"status":-1,"msg":"Not on a Sunday."}""";
        World.Web.Add(Elsewhere, _ => new WebAnswer(answer.Length > 0 ? 200 : 500, Encoding.UTF8.GetBytes(answer)));
        Open();
        var real = config.gmReportUrl;
        config.gmReportUrl = Elsewhere;
        Ask("No ferry", "I waved.");
        answer = "";
        var logged = new List<string>();
        Log.Written += Note;
        Hands.Tap("Send");
        Hands.Wait(0.5f);
        Log.Written -= Note;
        // The rest of the address would let a reader of the log into the account.
        Assert.EndsWith("url=" + Elsewhere, Assert.Single(logged, line => line.Contains(Elsewhere)).TrimEnd());
        config.gmReportUrl = real;
        Hands.Tap("Send");
        Hands.Wait(1);
        Assert.Equal(["Not on a Sunday.", "C_S_P_L_10719", "C_S_P_L_10718"], Told());
        Hands.Tap("Ask");
        Hands.Tap("Send");
        Assert.Equal("C_S_P_L_10716", Told()[^1]);

        void Note(string text, LogKind kind, EngineObject? about) => logged.Add(text);
    }

    [Fact]
    public void OnlyTheLastListCountsAndTheAskedOneIsDeleted()
    {
        Open();
        string[] lists = ["""{"data":"[{\"id\":1,\"status\":2},{\"id\":2,\"status\":2},{\"id\":3,\"status\":1}]"}""", "<html>", """{"data":[]}"""];
        foreach (var list in lists) Page.GetItemList(list);
        Page.GetItemList(lists[0]);
        Assert.Equal(["3", "2", "1"], Page.ItemList.Select(cell => cell.mId));
        Assert.Equal("3", Page.mNowId);

        Page.ItemList[1].SeletItem();
        Page.DeleteOrCuiButton();
        Page.ItemList[2].SeletItem();
        Hands.Wait(0.5f);
        Assert.Equal(["3", "1", "1"], [.. Page.ItemList.Select(cell => cell.mId), Page.mNowId]);
    }

    [Fact]
    public void TheOutsideLinkOpensTheServersPageAndNothingOnThisMachine()
    {
        var machine = new NotedMachine(Application.Machine);
        Application.Machine = machine;
        Command("/level 50");
        SystemOpenUtil.OpenPanel(30001);
        Hands.Wait(0.5f);
        Assert.Contains(World.Settings.WebAddress + "/page", Assert.Single(machine.Notes));
        Assert.False(UIManager.GetInstance().IsPanelDisplay("thirdpartskipaddrpanel"));

        SystemOpenUtil.OpenPanel(30001);
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<ThirdPartSkipAddrPanelData>()));
        Ui.Root.GetBelow<ThirdPartSkipAddrPanelData>()!.UpdateThirdPartSkipAddr(new() { addr = "file:///home" });
        Assert.Single(machine.Notes);
    }

    private void Open()
    {
        SystemOpenUtil.OpenPanel(1278);
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(127801);
        Hands.Wait(1);
    }

    private void Ask(string title, string text)
    {
        (Page.BiaoTi.Value, Page.NeiRong.Value) = (title, text);
        Hands.Tap("Send");
        Hands.Wait(1);
    }

    /// <summary>The keys of what was shown, or the text itself where it has none.</summary>
    private List<string> Told()
    {
        Hands.Wait(0.2f);
        string[] keys = ["C_S_P_L_10709", "C_S_P_L_10715", "C_S_P_L_10716", "C_S_P_L_10718", "C_S_P_L_10719"];
        return alerts.ConvertAll(text => Array.Find(keys, key => Global.GetTip(key) == text) ?? text);
    }
}
