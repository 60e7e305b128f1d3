using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class MergingTests : AtTheBag
{
    private const int Amber = 1431, ClearAmber = 1432, FlawlessAmber = 1433, Sword = 20011;

    private static MaterialSystemPanelData Page => Ui.Root.GetBelow<MaterialSystemPanelData>()!;

    [Fact]
    public void A_material_leads_to_its_recipe_and_its_product_to_the_small_window()
    {
        Command("/level 5");
        Hands.Wait(8);
        Player.Reward(new Pile(Money.Gold, 1000));
        Open();
        Lay(0, Amber, 2);
        Assert.False(RedPointTipsData.HasRedPoint(Functions.Merging));
        Lay(0, Amber, 9);
        Assert.True(RedPointTipsData.HasRedPoint(Functions.Merging));
        TapCell(Bag, 0);
        Press("Merge");
        Assert.Equal(ClearAmber, Page.currentMatConfig!._mergeID);
        Sight.Is("""
            •
            Gems | It makes
            Clear Amber
            (30740) | Clear Ruby
            Can make | 0! | Set it into gear, or save three for a flawless one.
            Clear Sapphire | [Clear Amber]
            (30741) | Can make | 0!
            Each takes
            (30742) | Clear Emerald | [Chipped Amber 9/3] | Chipped Amber
            Can make | 0!
            Clear Amber | • | How many
            (30749) | Can make | (row-on) | 3
            <40111> | (grey) | 1 | Max
            (30750) | Flawless Ruby
            Can make | 0!
            In all | (money-gold) | 150
            (30747) | Flawless Sapphire
            Merge
            """, Page);
        Assert.Equal([2], Page.matTypeItemList.Where(type => type.redPoint_go.ActiveSelf).Select(type => type.typeID));

        // One at a time, unless he asks for more.
        var effects = new List<string>();
        UIEffectManager.Fetch = (name, _) => effects.Add(name);
        Press("merge_go");
        Assert.Equal((6, 1), (Player.Count(Amber), Player.Count(ClearAmber)));
        Assert.Contains("material_success_effect", effects);
        Player.Pay(new Pile(ClearAmber, 1));

        var gold = Player.Count(Money.Gold);
        Press("max_go");
        Assert.Contains("300", Page.needMoney_lbl.Text);
        Press("merge_go");
        Assert.Equal((0, 2, gold - 300), (Player.Count(Amber), Player.Count(ClearAmber), Player.Count(Money.Gold)));
        Assert.Contains("[Chipped Amber 0/3!]", Sight.Of(Page));
        Assert.DoesNotContain(Page.matTypeItemList, type => type.redPoint_go.ActiveSelf);
        Assert.EndsWith("]0[-]", Page.matItemList.Single(row => row.FusionDB!._mergeID == ClearAmber).num_lbl.Text);
        Press("merge_go");
        Assert.Contains("Three of these make a clear one.", Words);
        Hands.Tap(new Vector2(20, 20));
        Hands.Wait(0.5f);

        // The small window offers as many as there is material for.
        Lay(5, Amber, 10);
        Player.Role.Items[5].Bound = true;
        ComposeFromTip(fewer: true);
        Assert.Equal((4, 4), (Player.Count(Amber), Player.Count(ClearAmber)));
        // What is bound does not become free by merging.
        Assert.Equal([false, true], Player.Role.Items.Values.Where(item => item.Type == ClearAmber).Select(item => item.Bound).Order());
        ComposeFromTip();
        Assert.Equal((1, 5), (Player.Count(Amber), Player.Count(ClearAmber)));
        ComposeFromTip();
        Assert.Contains("Not enough material.", Words);
        Assert.Equal(5, Player.Count(ClearAmber));
        Seen<ItemComposePanelView>().ClickClose();
        // What the next better one takes can be merged in turn.
        UIManager.OpenPanel("itemcomposepanel", FlawlessAmber);
        Hands.Wait(0.5f);
        Tap(Seen<ItemComposePanelView>().sourceItem_tf.GetBelow<PubItemView>()!.quaBg_spr.Node);
        Hands.Wait(0.8f);
        Press("Merge");
        Assert.Equal(ClearAmber, Seen<ItemComposePanelView>().fusionSysDB!._mergeID);

        void ComposeFromTip(bool fewer = false)
        {
            Tap(Page.targetItem_tf.GetBelow<PubItemView>()!.quaBg_spr.Node);
            Hands.Wait(0.8f);
            Press("Merge");
            Assert.Contains("150", Ui.Root.GetBelow<ItemComposePanelView>()!.costMoney_lbl.Text);
            if (fewer)
            {
                Press("less");
                Sight.Is("""
                    Merge
                    [Chipped Amber 10/3] | [Clear Amber]
                    Chipped Amber | Clear Amber
                    2 | Max
                    Fee for each | (money-gold) | 150
                    Merge
                    """, Seen<ItemComposePanelView>());
            }
            Press("composeNow_go");
        }
    }

    [Fact]
    public void One_type_is_open_at_a_time_and_closing_it_keeps_the_recipe()
    {
        Command("/level 5");
        Hands.Wait(8);
        SystemOpenUtil.OpenPanel(Functions.Merging);
        Hands.Wait(1);
        Press("Materials");
        Press("Gems");
        Assert.Equal([2], Page.matTypeItemList.Where(type => type.selectStatus).Select(type => type.typeID));
        Press("Clear Amber");
        Press("Gems");
        Assert.Equal([0f, -56, -112, -168], Page.matTypeItemList.Take(4).Select(type => type.Node.LocalPosition.Y));
        Assert.Equal((ClearAmber, 0), (Page.currentMatConfig!._mergeID, Page.matItemList.Count));

        // What is made of a thing is in sight, however far down it stands.
        UIManager.GetInstance().CloseAll();
        SystemOpenUtil.OpenPanel(Functions.Merging, ClearAmber);
        Hands.Wait(1);
        Assert.Contains("Flawless Amber", Sight.Of(Page.item_grid.Node));
    }

    [Theory]
    [InlineData(2, 299, false, "Gold")]
    [InlineData(3, 1000, false, "Chipped Amber")]
    [InlineData(int.MaxValue, 1000, false, "full")]
    [InlineData(1, 1000, true, "full")]
    public void A_merge_that_cannot_be_paid_or_stowed_takes_nothing(int times, int gold, bool full, string reason)
    {
        Command("/level 5");
        Player.Pay(new Pile(Money.Gold, Player.Count(Money.Gold)));
        Player.Reward(new Pile(Money.Gold, gold), new Pile(Amber, 7));
        if (full) Bags.Give(Player, new Pile(Sword, Bags.Bag(Player).Room(Player)));
        Session.MaterialSynthesis(2, 14, times);
        Hands.Wait(0.5f);
        Assert.Equal((7, 0, gold), (Player.Count(Amber), Player.Count(ClearAmber), Player.Count(Money.Gold)));
        Assert.Contains(reason, Words);
    }

    [Fact]
    public void Only_untouched_gear_of_the_grade_and_the_school_is_material()
    {
        Open((0, 20041), (1, 20041), (2, 20041), (3, 21041), (4, 40030), (5, Sword), (6, 20041));
        Session.BagItemDic[1].mWashPrayAdd4 = 1;
        Session.BagItemDic[2].mExcellentStar = 1;
        Session.BagItemDic[6].mUpgradeCount = 1;
        Assert.Equal([0, 4], Places(ofSchool: true));
        Assert.Equal([0, 3], Places(ofSchool: false, 4));

        // Three pieces make one merge; the first way with enough of them counts.
        JsonDB.FusionSystemDBDict[901] = new() { _id = 901, _type = 200, _condition = new(2, 3, 0), _jobLimit = 1 };
        JsonDB.FusionSystemDBDict[902] = new() { _id = 902, _type = 200, _condition = new(2, 3, 0) };
        Assert.Equal(0, MaterialSystemLogic.MergeCount(new() { _type = 200, _mergePhase = [new(1, 901), new(2, 999)] }));
        Assert.Equal(1, MaterialSystemLogic.MergeCount(new() { _type = 200, _mergePhase = [new(1, 901), new(2, 902)] }));

        static IEnumerable<int> Places(bool ofSchool, params List<int> taken) =>
            MaterialSystemLogic.GetEquipBagItemList(2, 3, 0, ofSchool, taken).Select(item => item.mPosition).Order();
    }

    [Fact]
    public void Each_type_shows_its_own_recipes()
    {
        const int IronBar = 1213;
        Command("/level 5");
        Hands.Wait(8);
        Have(Money.Gold, 300);
        Open();
        Lay(0, IronBar, 5);
        SystemOpenUtil.OpenPanel(Functions.Merging);
        Hands.Wait(1);
        Press("Materials");
        Press("Smith's stones");
        Sight.Is("""
            Food and medicine | It makes
            Strengthening Stone
            •
            Smith's stones
            • | Makes good gear better.
            (31036) | (row-on) | Strengthening Stone
            Can make | 2 | [Strengthening Stone]
            Each takes
            (31037) | Keen Stone
            Can make | 0! | [Iron Bar 5/2] | Iron Bar
            (31041) | Master's Stone
            Can make | 0! | How many
            Sky Stone | <40111> | (grey) | 1 | Max
            (31040) | Can make | 0!
            (31039) | Star Iron | In all | (money-gold) | 200
            Can make | 0!
            Merge
            """, Page);
    }
}
