/*
 * Plays a server and a client together, lets the server tell the player something, and checks what
 * the panels show and what a touch does to them. The constructor first brings a character into the
 * world, as the tests open and tell nothing before that. Tell sends a record from the server's
 * side and lets a little time run; Hands taps and passes further time. The results are read from
 * the views themselves or from the requests the server heard.
 */
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What the server makes the common panels show, and what the player's hands then do with it.</summary>
public sealed class ServerPanelTests : IDisposable
{
    private const int Settings = 1278;
    private const int Reminders = 1281;

    private readonly Delivery delivery = new();
    private readonly AloneWorld world;
    private readonly Hands hands;

    public ServerPanelTests()
    {
        Log.Output = null;
        world = delivery.Start();
        // Any answer but null stops the test here, before a panel is asked for in a world that was
        // not entered.
        Assert.Null(PlayAlone.Play(world, Stages.To("world")));
        hands = new Hands(world);
    }

    /// <summary>
    /// The one player of the server who has a client; Single throws when there is none or more than
    /// one.
    /// </summary>
    private Player Player => world.Server.World.Players.Single(player => player.Client is not null);

    public void Dispose()
    {
        world.Dispose();
        delivery.Dispose();
    }

    [Fact]
    public void A_count_lights_the_tab_of_its_function_and_goes_out_again()
    {
        SystemOpenUtil.OpenPanel(Settings);
        Assert.True(hands.WaitFor(() => QxWindowMgrView.Instance!.curWindow.OrNull()?.qxContent.curContent));
        var tabs = QxWindowMgrView.Instance!.curWindow!.qxMenuBg.menuBg!.BtnList;
        // The 0 comes second, so that there is a light to go out.
        foreach (var count in new[] { 2, 0 })
        {
            Tell(999, 2, new RedPoint.RedPointInfo { windowid = Reminders, redpointnum = count });
            Assert.Equal(count > 0 ? [$"{Reminders}"] : [], tabs.Where(tab => tab.redPoint_go.ActiveSelf).Select(tab => tab.itemUID));
        }
    }

    [Fact]
    public void Gains_add_up_show_their_tips_and_stay_until_they_are_accepted()
    {
        var gains = Ui.Root.GetBelow<GetItemEffect>()!;
        Tell(84, 1, Gain(1217));
        hands.Wait(1);
        Tell(84, 1, Gain(1304));
        // Only 0.2 seconds have passed since the second gain: its cell exists but is still hidden.
        Assert.Equal([true, false], gains.mGrid.Node.Children.Select(cell => cell.ActiveSelf));
        hands.Wait(1);

        hands.Tap("mGrid/PubItemPrefab/quaBg_spr");
        hands.Wait(0.1f);
        var tips = Ui.Root.GetBelow<ItemTipsPanelView>()!;
        Assert.EndsWith("Strengthening Stone", tips.normalItemTips!.itemName_lbl.Text);
        // The tip lies over the display: a touch beside it is its own.
        hands.Tap(new System.Numerics.Vector2(20, 20));
        Assert.Equal((false, true), (tips.tipsPanel_tf.ActiveSelf, gains.mObj.ActiveSelf));

        // By now the countdown has run down to 0, and the display must still stand.
        hands.Wait(16);
        Assert.Equal(("Accept (0)", true), (gains.mBtnTimeLab.Text, gains.mObj.ActiveSelf));
        gains.Close_Click();
        Assert.False(gains.mObj.ActiveSelf);

        static DisItem.DisplayPanel Gain(int item) => new() { listRealGet = { new DisItem.ItemInfo { nItemId = item, nCount = 2 } } };
    }

    [Fact]
    public void A_question_takes_its_buttons_from_a_row_and_answers_itself()
    {
        var asked = new List<string>();
        world.Server.Heard += request => asked.AddRange(request is cReqCommonLuaMsg { sysname: "feast" } wish ? [$"{wish.msgid}"] : []);
        var row = new Tips_PanelDB { _button_name = "Later|Join", _button_event = "event:lua_feast_100|event:lua_feast_101" };
        DisplayGround.tipsPanelDefDic[7] = new TipsPanelDef(7, row);
        // Button 1 is the first name in the row, and its three seconds make it answer by itself.
        Tell(1003, 1, new TipsPanelSpace.TipsPanelInfo { nPanelID = 7, strContent = "A feast!", buttonList = { new() { nButtonID = 1, nTime = 3 } } });
        var box = Ui.Root.GetBelow<CommTipData>()!;
        // Tell has already used up 0.2 of the 3 seconds, so 2 is shown.
        Assert.Equal(("Later[FF0000FF](2)", "Join"), (box.lButtonFont_lbl.Text, box.rButtonFont_lbl.Text));
        hands.Wait(3.5f);
        Assert.False(box.mObj_go.ActiveSelf);
        // The event lua_feast_100 reaches the server as message 100 of feast, and just once, or
        // the list would be longer.
        Assert.Equal(["100"], asked);
    }

    /// <summary>Also those whose feature this client lacks: they say so.</summary>
    [Fact]
    public void Every_function_and_activity_can_be_asked_for()
    {
        var session = Global.mInterClient!;
        foreach (var function in Numbers("functions"))
        {
            session.serverSystemOpenDic[function] = 1;
            SystemOpenUtil.OpenPanel(function);
            hands.Wait(0.1f);
            SystemOpenUtil.ClosePanel(0);
        }
        foreach (var activity in Numbers("activities")) SystemOpenUtil.EnterActivity(activity);
        hands.Wait(0.5f);
        Assert.False(QxWindowMgrView.Instance!.FullshieldShowing());

        // Skips the heading and takes what stands before the first comma; int.Parse throws if that
        // is no number.
        static IEnumerable<int> Numbers(string file) =>
            File.ReadLines(Path.Combine(TableFiles.Root!, $"src/game/ui/functions/{file}.csv")).Skip(1).Select(line => int.Parse(line.Split(',')[0]));
    }

    /// <summary>
    /// The wait lets the client take the record in, and it counts towards any countdown the record
    /// starts.
    /// </summary>
    private void Tell(int window, int talk, ProtoRecord record)
    {
        Player.Tell(window, talk, record);
        hands.Wait(0.2f);
    }
}
