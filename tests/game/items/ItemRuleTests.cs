using DataLibrary;
using InterMsg;
using Lantern.Engine;
using LogicLibrary;

namespace Lantern.Tests.Items;

public sealed class ItemRuleTests : PanelStage
{
    private const int Jade = UtilCurrencyItemID.Diamond;
    private const int BoundJade = UtilCurrencyItemID.DiamondBind;
    private const int Silver = UtilCurrencyItemID.Yinzi;

    // What the two jade shops sell
    private const int InBoth = 1, ForJadeOnly = 2, ForBoundOnly = 3;

    private readonly InterClient session;

    public ItemRuleTests()
    {
        Empty();
        var reader = new TableReader();
        void Add(string table, string text) => reader.Add(table, new CsvFile(table, text));
        Add("shop_item", "key,shopid,itemid,price\n1,1,1,10\n2,2,1,8\n3,1,2,20\n4,2,3,50\n");
        Add("bag_slot", "key,slotcount\n1,40\n");
        Add("level_bag_slot", "key,slotcount\n1,10\n2,20\n");
        Add("buy_bag_slot", "key\n1\n2\n");
        Add("depot_slot", "key,slotcount\n1,10\n");
        Add("buy_depot_slot", "key,cost_diamond\n1,5\n2,5\n3,5\n");
        Add("EquipHarden", "key,hardenLevel,nextId\n1,7,2\n2,8,0\n");
        Add("itemdef", "key,item_id,quality\n29999,29999,3\n");
        JsonDB.Init(reader.Asset);
        Global.mInterClient = session = new Node("session").Add<InterClient>();
    }

    [Theory]
    [InlineData(InBoth, 2, 16, 0, true)]
    [InlineData(InBoth, 2, 15, 20, true)]
    [InlineData(InBoth, 2, 15, 19, false)]
    [InlineData(ForJadeOnly, 1, 999, 19, false)]
    [InlineData(ForJadeOnly, 0, 0, 20, true)]
    [InlineData(ForJadeOnly, int.MaxValue, 0, 20, false)]
    public void Bound_jade_buys_what_its_shop_has_and_jade_the_rest(int item, int count, int bound, int jade, bool can)
    {
        (session.CurrencyNumDic[BoundJade], session.CurrencyNumDic[Jade]) = (bound, jade);
        Assert.Equal(can, CheckFuncHelper.CheckIsCanBuy(item, count, false, false));
    }

    [Theory]
    [InlineData(BoundJade, InBoth, 24)]
    [InlineData(BoundJade, ForJadeOnly, 60)]
    [InlineData(Jade, ForBoundOnly, 150)]
    [InlineData(Silver, InBoth, 0)]
    public void Only_the_kinds_of_jade_stand_in_for_each_other(int money, int item, int price) =>
        Assert.Equal(price, CheckFuncHelper.GetShopPrice(money, item, 3));

    [Fact]
    public void Missing_jade_offers_to_recharge_and_anything_else_shows_its_tip()
    {
        List<object?> tips = [], questions = [];
        session.Listen<object?>(ItemTipsViewData.ShowTips, tips.Add);
        session.Listen<object?>(LocalMsgType.PUBCONFIRMWINDOWS, questions.Add);
        session.BagItemNumDic[InBoth] = 2;
        Assert.True(CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(InBoth, 2, false, true));
        Assert.False(CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(InBoth, 3, false, true));
        Assert.False(CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(Jade, 1, false, true));
        Pass(0.1f);
        Assert.Equal(InBoth, BusParam.Get<int>(Assert.Single(tips), "typeid"));
        Assert.NotNull(Assert.IsType<TipParam>(Assert.Single(questions)).RCallBack);
    }

    [Fact]
    public void Bag_and_depot_reach_as_far_as_cells_can_ever_be_opened()
    {
        (session.mMainCharacter.mBagBasicSize, session.mMainCharacter.mDepotBasicSize) = (40, 20);
        Assert.Equal((true, false), (InterItemDef.IsBagPos(111), InterItemDef.IsBagPos(112)));
        Assert.Equal((true, false), (InterItemDef.IsDepotPos(1032), InterItemDef.IsDepotPos(1033)));
    }

    [Theory]
    [InlineData(5, 3, true)]
    [InlineData(5, 2, false)]
    [InlineData(5, 4, false)]
    [InlineData(100, 3, false)]
    public void A_good_piece_is_refined_into_a_worn_one_that_is_no_worse(int position, int quality, bool can)
    {
        session.mMainCharacter.mItems[UtilEquipPos.Weapon] = new InterItem { mTypeID = 29999 };
        session.mEquipRefineDataDic[position] = [1];
        Assert.Equal(can, CheckFuncHelper.CheckIfCanRefine(new InterItem { mTypeID = 20011, mPosition = position }, new itemdefDB { _quality = quality }));
    }

    [Fact]
    public void A_piece_that_was_washed_in_any_place_is_not_spent_on_another()
    {
        var piece = new InterItem();
        Assert.True(MaterialSystemLogic.MaterialSystemLogic_IsCanSelect(piece));
        for (var place = 0; place < 6; place++)
        {
            var washing = new (int Add, int Flags)[6];
            washing[place].Add = 1;
            piece.SetWashing(washing);
            Assert.False(MaterialSystemLogic.MaterialSystemLogic_IsCanSelect(piece), $"Place {place}");
        }
    }

    [Theory]
    [InlineData(1, "gold")]
    [InlineData(2, "silver")]
    [InlineData(5, "silver")]
    [InlineData(6, "tin")]
    [InlineData(900, "tin")]
    [InlineData(0, "")]
    public void The_last_prize_goes_to_all_that_follow(int rank, string prize) =>
        Assert.Equal(prize, AwardText.OfRank("1;1*gold#2;5*silver#broken#6;0*tin", rank));

    [Theory]
    [InlineData(7, "img_yc_xingji3 img_yc_xingji1 img_xingji1_di img_xingji1_di")]
    [InlineData(8, "img_yc_xingji3 img_yc_xingji1 img_yc_xingji1")]
    public void Stars_still_to_come_show_until_the_last_level(int level, string pictures)
    {
        var stars = Lay("""<node name="row"><repeat count="6"><sprite w="9" h="9"/></repeat></node>""").GetAllBelow<Sprite>().ToList();
        InterItemDef.SetHardenLevelBigIcon(stars, level, true);
        Assert.Equal(pictures, string.Join(' ', stars.Where(star => star.Node.ActiveSelf).Select(star => star.SpriteName)));
    }

    public override void Dispose()
    {
        Empty();
        JsonDB.itemdefDBDict.Remove(29999);
        base.Dispose();
    }

    /// <summary>Loading adds to what other tests have left in the store.</summary>
    private static void Empty()
    {
        System.Collections.IDictionary[] tables =
        [
            JsonDB.shop_itemDBDict, JsonDB.bag_slotDBDict, JsonDB.level_bag_slotDBDict, JsonDB.buy_bag_slotDBDict,
            JsonDB.depot_slotDBDict, JsonDB.buy_depot_slotDBDict, JsonDB.EquipHardenDBDict,
        ];
        foreach (var table in tables) table.Clear();
    }
}
