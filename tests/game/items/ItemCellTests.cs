using DataLibrary;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class ItemCellTests : PanelStage
{
    private const int Blunt = 20001;
    private const int Steel = 20031;
    private const int Saddle = 230_001;
    private const int Trace = 330_001;
    private const int Swordsman = 100;

    private readonly InterCharacter me;
    private readonly PubItemView cell;
    private readonly List<object?> tips = [];
    private readonly List<TipParam> questions = [];

    public ItemCellTests()
    {
        TableFiles.Load();
        JsonDB.itemdefDBDict[Saddle] = new itemdefDB { _item_id = Saddle, _sf_type = 1 };
        JsonDB.itemdefDBDict[Trace] = new itemdefDB { _item_id = Trace, _sf_type = 1, _sub_type = 4400, _phase = 2, _need_param = 3 };
        foreach (var (type, row) in JsonDB.itemdefDBDict) InterClient.mItemDesp2[type] = new InterItemDef(type, row);
        me = (Global.mInterClient = new Node("session").Add<InterClient>()).mMainCharacter;
        (me.mLevel, me.mJob, me.mBagBasicSize) = (10, Swordsman, 40);
        cell = Place<PubItemView>("PubItemPrefab");
        cell.Listen<object?>(ItemTipsViewData.ShowTips, tips.Add);
        cell.Listen<TipParam>(LocalMsgType.PUBCONFIRMWINDOWS, questions.Add);
    }

    public override void Dispose()
    {
        JsonDB.itemdefDBDict.Remove(Saddle);
        JsonDB.itemdefDBDict.Remove(Trace);
        InterClient.mItemDesp2.Clear();
        base.Dispose();
    }

    [Theory]
    [InlineData(3, "[CB0A05]3[-]/5")]
    [InlineData(5, "[0EFF43]5[-]/5")]
    public void What_is_missing_is_red(int own, string text) =>
        Assert.Equal(text, PubItemInitLogic.CountText(new UtilItemParam { mTypeID = 1201, mZipNum = 5, ShowNumInBag = true }, own));

    [Theory]
    [InlineData(0, "")]
    [InlineData(2, "1 1")]
    [InlineData(4, "2 1")]
    [InlineData(8, "3 1 1")]
    [InlineData(17, "3 3 2 1 1")]
    public void Stars_count_in_sixes_and_threes(int level, string stars)
    {
        InterItemDef.SetHardenLevel(cell.starList, level);
        Assert.Equal(stars, string.Join(' ', cell.starList.Where(star => star.Node.ActiveSelf).Select(star => star.SpriteName![^1..])));
    }

    [Theory]
    [InlineData(Steel, Blunt, 0, "img_jiantou3")]
    [InlineData(Blunt, Steel, 0, "img_jiantou4")]
    [InlineData(Blunt, Steel, 9000, "img_jiantou3")]
    [InlineData(Blunt, Blunt, 0, "")]
    [InlineData(Blunt, 0, 0, "img_jiantou3")]
    [InlineData(20051, Blunt, 0, "img_jinzhi")]
    [InlineData(22031, Blunt, 0, "img_jinzhi")]
    [InlineData(1201, Blunt, 0, "")]
    public void In_the_bag_a_piece_is_compared_with_what_is_worn(int type, int worn, long power, string tag)
    {
        if (worn > 0) me.mItems[UtilEquipPos.Weapon] = new InterItem { mTypeID = worn, mPosition = UtilEquipPos.Weapon };
        var item = new InterItem { mTypeID = type, mPosition = 3, serverEquipCE = power };
        cell.Create(new UtilItemParam { mTypeID = type, mItem = item, IsBagItem = true, ShowTag = true });
        Assert.Equal(tag, cell.tag_spr.Node.ActiveSelf ? cell.tag_spr.SpriteName : "");
    }

    [Theory]
    [InlineData(2, 0, "img_jinzhi")]
    [InlineData(3, 0, "img_jiantou3")]
    [InlineData(3, Trace, "")]
    public void What_a_growth_system_wears_waits_for_the_level_of_that_system(int level, int worn, string tag)
    {
        (me.mPlayerSystemLevelDic[401], me.mPlayerSystemLevelDic[300]) = (level, 5 - level);
        if (worn > 0) me.mItems[-4400] = new InterItem { mTypeID = worn, mPosition = -4400 };
        Fill(new UtilItemParam { mTypeID = Trace, mItem = new InterItem { mTypeID = Trace, mPosition = 11000 }, ShowTag = true });
        Assert.Equal(tag, cell.tag_spr.Node.ActiveSelf ? cell.tag_spr.SpriteName : "");
    }

    [Fact]
    public void A_better_piece_asks_before_it_breaks_the_suit_that_is_worn()
    {
        me.mPlayerSystemLevelDic[401] = 3;
        me.mItems[-4400] = new InterItem { mTypeID = Trace, mPosition = -4400, mSuitFlag = 1 };
        Fill(new UtilItemParam { mTypeID = Trace, mItem = new InterItem { mTypeID = Trace, mPosition = 13000 } });
        Click(cell.Node);
        Click(cell.Node);
        Pass(0.5f);
        Assert.Equal(Global.GetTip("TIP_TAOZHUANG"), Assert.Single(questions).Text);
    }

    [Fact]
    public void A_cost_follows_the_bag()
    {
        Fill(new UtilItemParam { mTypeID = 1201, mZipNum = 5, ShowNumInBag = true, freshNum = true });
        Assert.EndsWith("0[-]/5", cell.num_lbl.Text);
        Global.mInterClient!.BagItemNumDic[1201] = 5;
        MsgDispatch.SendMsg((int)InterProtocol.cNotifyItemChange, new ItemChange(3, 1201, 0, 0), true);
        Assert.EndsWith("5[-]/5", cell.num_lbl.Text);

        Fill(new UtilItemParam { mTypeID = Money.Gold, mZipNum = 5, ShowNumInBag = true, freshNum = true });
        Global.mInterClient.CurrencyNumDic[Money.Gold] = 7;
        MsgDispatch.SendMsg((int)InterProtocol.cNotifyGameMoneyChange, null, true);
        Assert.EndsWith("7[-]/5", cell.num_lbl.Text);
    }

    [Fact]
    public void What_he_has_can_still_be_tapped_when_something_else_comes_into_the_bag()
    {
        Global.mInterClient!.BagItemNumDic[1201] = 5;
        Fill(new UtilItemParam { mTypeID = 1201, freshNum = true, IsFreshGrey = true });
        MsgDispatch.SendMsg((int)InterProtocol.cNotifyItemChange, new ItemChange(3, Blunt, 0, 0), true);
        Assert.True(cell.mCollider.Enabled);
        // What is missing says where to get it, also where taps belong to the row.
        Fill(new UtilItemParam { mTypeID = Blunt, freshNum = true, IsFreshGrey = true, CanClick = false });
        Assert.True(cell.mCollider.Enabled);
    }

    [Fact]
    public void Scripts_hear_of_every_new_cell_before_it_is_filled()
    {
        List<PubItemView> heard = [];
        cell.Listen<PubItemView>("pubItemInit_Awake", heard.Add);
        var next = Place<PubItemView>("PubItemPrefab");
        Assert.Equal([next], heard);
    }

    [Fact]
    public void Nothing_stays_of_the_item_before()
    {
        var worn = new InterItem { mTypeID = 20051, mPosition = UtilEquipPos.Weapon, mItemFlags = 1 };
        Fill(new UtilItemParam { mTypeID = 20051, mItem = worn, ShowTag = true, IsSetGrey = true });
        Assert.Equal(("img_wupinlan5", true), (cell.quaBg_spr.SpriteName, cell.bind_go.ActiveSelf));
        Fill(new UtilItemParam { mTypeID = Blunt, ShowTag = true, IsShowDressFlag = false });
        Assert.DoesNotContain(cell.quaEff_tf.Children.Concat([cell.tag_spr.Node, cell.bind_go, cell.dressFlag_go]), mark => mark.ActiveSelf);
        Assert.Equal(WidgetEffect.None, cell.icon_spr.Effect);

        Fill(new UtilItemParam { mTypeID = Blunt, IsSetGrey = true });
        Fill(new UtilItemParam());
        Assert.Equal(WidgetEffect.None, cell.quaBg_spr.Effect);
    }

    [Fact]
    public void What_the_mount_wears_waits_for_a_second_tap()
    {
        Fill(new UtilItemParam { mTypeID = Saddle, mItem = new InterItem { mTypeID = Saddle, mPosition = UtilEquipPos.HorseSaddle, mSuitFlag = 1 } });
        Click(cell.Node);
        Assert.Empty(tips);
        Pass(0.5f);
        var buttons = BusParam.Get<List<UtilButtonParam>>(Assert.Single(tips), "buttons")!;
        Assert.Equal(["Take off", "Strengthen"], buttons.Select(button => button.ButtonFont));

        Click(cell.Node);
        Click(cell.Node);
        Pass(0.5f);
        Assert.Single(tips);
        Assert.Equal(Global.GetTip("TIP_TAOZHUANG"), Assert.Single(questions).Text);
    }

    private void Fill(UtilItemParam item)
    {
        item.mParent = Ui.Root;
        cell.Create(item);
    }
}
