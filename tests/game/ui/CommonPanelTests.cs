using DataLibrary;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class CommonPanelTests : PanelStage
{
    private static readonly Dictionary<string, object?> Panels = new()
    {
        ["commonleveluppanel"] = new Dictionary<string, object>
        {
            ["attrDic"] = new Dictionary<int, long> { [1] = 100 }, ["nextDic"] = new Dictionary<int, long> { [1] = 120, [5] = 10 },
        },
        ["pubskilltippanel"] = new SkillTipParam { skillType = InterSkill.ESkillType.Active, skillID = 1, condition1Text = "Level 5" },
        ["unioneditnotice"] = null,
        ["numkeyboard"] = new Dictionary<string, object> { ["max"] = 20 },
        ["toastpanel"] = null,
    };

    private readonly List<int> numbers = [];

    public CommonPanelTests()
    {
        TableFiles.Load();
        Global.mInterClient = new Node("session").Add<InterClient>();
    }

    [Fact]
    public void Nothing_is_left_of_closed_panels()
    {
        Place<ItemTipsPanelView>("itemtipspanel");
        var gains = Place<GetItemEffect>("getitempanel");
        var question = Place<ConfirmWindow>("confirmwindow");
        var strip = Template("ActivityTips");
        var before = 0;
        for (var round = 0; round < 200; round++)
        {
            foreach (var (name, param) in Panels) Open(name, param);
            foreach (var item in new[] { 1201, 20001 })
            {
                MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["typeid"] = item }, true);
            }
            gains.ShowAward(new DisItem.DisplayPanel());
            question.Init(new ConfirmWindowParam { text = "Go?" });
            strip.Copy(Ui.Root).Get<ActivityTips>()!.AddAcitivityTips("News");
            Pass(0.2f);
            foreach (var name in Panels.Keys) UIManager.GetInstance().Close(name);
            MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
            MsgDispatch.SendMsg(LocalMsgType.CLOSEACTIVITYTIPS, null, true);
            gains.Close(null);
            question.PressOK();
            Pass(0.1f);
            if (round == 1) before = Ui.Root.GetAllBelow<Component>().Count;
        }
        Assert.Equal(before, Ui.Root.GetAllBelow<Component>().Count);
    }

    /// <summary>The first digit takes the place of the number that stood there; nothing passes the limit.</summary>
    [Theory]
    [InlineData("7", 7)]
    [InlineData("73", 20)]
    [InlineData("05", 5)]
    [InlineData("12<", 1)]
    [InlineData("1<4", 4)]
    public void The_number_pad_keeps_its_limits(string keys, int number)
    {
        var pad = Open<NumkeyboardData>("numkeyboard", new Dictionary<string, object> { ["default"] = 5, ["max"] = 20 });
        Assert.Equal("5", pad.number_lbl.Text);
        pad.Listen<int>("Numkeyboard_CompleteEnter", numbers.Add);
        foreach (var key in keys)
        {
            if (key == '<') pad.Delet_Click();
            else pad.Digit(key.ToString());
        }
        Assert.Equal(number, numbers[^1]);
    }

    [Theory]
    [InlineData("", new[] { 5 })]
    [InlineData("Ten at least.", new[] { 5, 10 })]
    public void A_number_below_the_smallest_is_raised_where_the_caller_says_why(string reason, int[] reported)
    {
        var pad = Open<NumkeyboardData>("numkeyboard", new Dictionary<string, object> { ["min"] = 10, ["outMinTips"] = reason });
        pad.Listen<int>("Numkeyboard_CompleteEnter", numbers.Add);
        var heard = 0;
        pad.Listen("Numkeyboard_Five_Click", () => heard++);
        pad.Digit("5");
        pad.Enter_Click();
        Pass(0.1f);
        Assert.Equal(reported, numbers);
        Assert.Equal(1, heard);
        Assert.False(pad);
    }

    [Fact]
    public void The_number_pad_stays_on_the_screen()
    {
        var pad = Open<NumkeyboardData>("numkeyboard", new Dictionary<string, object> { ["pos"] = Ui.Root.ToWorld(new(630, 340, 0)) });
        var area = Areas.Of(pad.bg_spr.Node, Ui.Root);
        Assert.Equal((640, 360), (area.Right, area.Top));
    }

    [Fact]
    public void A_question_of_the_server_may_hold_colours_and_lies_over_the_panels()
    {
        var window = Place<ConfirmWindow>("confirmwindow");
        var below = Open<CommonLevelUpPanelView>("commonleveluppanel", null);
        window.Process_NOTIFY_HIGH_FOCUS(new Dictionary<string, object> { ["window"] = 10000, ["txt"] = "Ferry#To <font color='#FFD95E'>the marsh</font>?#Board#Stay##" });
        Assert.Equal(("To [FFD95E]the marsh?", "Board"), (window.mTipsLabel.Text, window.mEnterTitleLabel.Text));
        Click(window.mCloseTitleLabel.Node);
        Assert.False(window.mContent.ActiveSelf);
        Assert.True(below);
    }

    [Fact]
    public void What_stands_beside_a_question_comes_and_goes_with_it()
    {
        var (window, beside) = (Place<ConfirmWindow>("confirmwindow"), new Node("beside"));
        beside.SetActive(false);
        var answers = new List<bool>();
        foreach (var button in new[] { window.mCloseTitleLabel, window.mEnterTitleLabel })
        {
            window.Init(new ConfirmWindowParam { text = "Go?", attach = beside, clickbutton = answers.Add });
            Assert.True(beside.ActiveSelf);
            Click(button.Node);
            Assert.False(beside.ActiveSelf);
        }
        Assert.Equal([false, true], answers);
    }

    [Fact]
    public void Gains_stay_until_all_were_seen()
    {
        var gains = Place<GetItemEffect>("getitempanel");
        gains.ShowAward(new DisItem.DisplayPanel());
        gains.Close_Click();
        Assert.True(gains.mObj.ActiveSelf);
        Pass(1);
        gains.Close_Click();
        Assert.False(gains.mObj.ActiveSelf);
    }

    /// <summary>What the server tells, the button, and the seconds that are left a moment later.</summary>
    [Theory]
    [InlineData("120_300_4500?400_0", "guanbikaohuo", "298")]
    [InlineData("120_300_4500?3FF_0", "kaishikaohuo", "300")]
    [InlineData("120_300_4500?4", "kaishikaohuo", "300")]
    [InlineData("120", "kaishikaohuo", "0")]
    public void The_time_at_a_bonfire_runs_only_while_it_burns(string told, string button, string left)
    {
        var fire = Place<Toast>("toastpanel");
        fire.setData("1_50_1?400", 7);
        fire.setData(told, 7);
        Pass(2.5f);
        Assert.Equal((button, left), (fire.STARTButtonBG.SpriteName, fire.TIME.Text));
    }

    [Fact]
    public void A_text_is_cut_and_may_be_emptied()
    {
        var answers = new List<(bool, string)>();
        var asked = new LogicLibrary.InputNoticeLogic.InitParam { type = 2, defaultText = "Old", maxNum = 4, saveCallBack = (yes, text) => answers.Add((yes, text)) };
        foreach (var typed in new[] { "Lantern", "" })
        {
            var panel = Open<InputNoticeView>("unioneditnotice", asked);
            Pass(0.1f);
            panel.mInput.Value = typed;
            panel.Sure_Click();
        }
        var heard = 0;
        var refused = Open<InputNoticeView>("unioneditnotice", asked);
        refused.Listen("InputNotice_Cancel_Click", () => heard++);
        Pass(0.1f);
        refused.Cancel_Click();
        Pass(0.1f);
        Assert.False(refused);
        Assert.Equal([(true, "Lant"), (true, ""), (false, "Old")], answers);
        Assert.Equal(1, heard);
    }

    /// <summary>How many it takes and he has, and what buying the rest costs at 20 each; nothing is shown for nothing.</summary>
    [Theory]
    [InlineData(5, 3, true, false, "40")]
    [InlineData(5, 7, true, false, "")]
    [InlineData(5, 7, true, true, "20")]
    [InlineData(5, 3, false, true, "")]
    [InlineData(0, 0, true, true, "")]
    public void A_material_says_what_buying_the_rest_costs(int needed, int held, bool autoBuy, bool atLeastOne, string price)
    {
        const int Jade = 19008;
        InterClient.ItemPriceInShopDic[1217] = [Jade, 20];
        Global.mInterClient!.BagItemNumDic[1217] = held;
        var cost = Lay("""<panel name="p"><use t="wash-cost"/></panel>""").GetBelow<MaterialCost>()!;
        cost.Show(1217, needed, autoBuy, atLeastOne);
        Assert.Equal(price, cost.money_spr.Node.ActiveSelf ? StringHelper.RemoveColorStr(cost.money_lbl.Text) : "");
    }

    [Fact]
    public void A_chosen_material_is_still_chosen_when_it_is_on_show_again()
    {
        var choice = Lay("""<panel name="p"><use t="wash-materials"/></panel>""").GetBelow<MaterialChoice>()!;
        (int, int)[] three = [(1217, 1), (1201, 1), (20001, 1)];
        choice.Show([(1217, 1)]);
        choice.Choose(2);
        // One alone is no choice.
        Click(choice.left_go);
        Assert.Equal(1217, choice.Item);
        choice.Show(three);
        Assert.Equal(20001, choice.Item);
        // An arrow at the end leads nowhere, so one step back is enough.
        Click(choice.right_go);
        Click(choice.left_go);
        Assert.Equal(1201, choice.Item);
    }

    [Fact]
    public void The_tip_of_a_skill_tells_what_its_next_level_does()
    {
        SkillUtil.InitDBdata();
        var tip = Open<PubSkillTipPanelData>(
            "pubskilltippanel", new SkillTipParam { skillType = InterSkill.ESkillType.Active, skillID = 3001, skillLevel = 1 });
        Assert.StartsWith("[Lv 1] Attack +1.", StringHelper.RemoveColorStr(tip.skillDesc_lbl.Text));
        Assert.StartsWith("[Lv 2] Attack +2.", StringHelper.RemoveColorStr(tip.nextSkillDesc_lbl.Text));
    }

    /// <summary>Silver, coins, bound jade and jade, on every window.</summary>
    [Fact]
    public void The_money_of_a_window_is_told_anew_whenever_it_changes()
    {
        var me = Global.mInterClient!.mMainCharacter = new InterCharacter { mGold = 1, mYinzi = 2, mDiamondBind = 3, mDiamond = 4 };
        var money = Lay("""<panel name="p"><use t="money"/></panel>""").GetBelow<MoneyInfoView>()!;
        Pass(0.1f);
        Assert.Equal("1 2 3 4", Seen());
        me.mDiamond = 5;
        MsgDispatch.SendMsg((int)InterProtocol.cNotifyGameMoneyChange, null, true);
        Assert.Equal("1 2 3 5", Seen());

        string Seen() => string.Join(' ', money.Node.GetAllBelow<Label>().Select(sum => sum.Text));
    }

    private static void Open(string name, object? param) => UIManager.GetInstance().Open(name, param, tfParent: Ui.Root);

    private static T Open<T>(string name, object? param) where T : Component
    {
        Open(name, param);
        return Ui.Root.GetBelow<T>()!;
    }
}
