using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;
using player_sys_eqp;

namespace Lantern.Tests;

public sealed class AuraGearTests : AtTheBag
{
    private const int Core = -3802, Rune = -3804, GearBag = 12000;
    private const int InkCore = 320301, InkRune = 320302, InkSeal = 320303, StarlitCore = 320501, StarlitRune = 320502;
    private const int Chest = 4853, Lacing = 4829;
    private const int BetterGear = 1247, GearToFeed = 1248;

    private static FourSystemEquipPanelData Page => Ui.Root.GetBelow<FourSystemEquipPanelData>(inactive: false)!;

    private AuraGear.GearWork Work(int place) => Player.Role.Items[place].Keep<AuraGear.GearWork>();

    [Fact]
    public void AChestHoldsAPieceThatIsWornFedAndTiedIntoASuit()
    {
        Begin();
        var things = Player.Role.Items;
        var (position, _) = things.First(place => place.Value.Type == Chest);
        My.Session.BagUseItem(position, Chest, 1, 0, 0);
        Hands.Wait(0.5f);
        Assert.Single(things.Keys, place => place is >= GearBag and <= GearBag + 120);
        foreach (var place in things.Keys.Where(place => place >= GearBag).ToArray()) things.Remove(place);

        // The better core waits for the second tier; the best that fits is put on.
        Player.Reward(new Pile(StarlitCore, 1));
        Hands.Wait(1.5f);
        Assert.False(RedPointTipsData.HasRedPoint(BetterGear));
        Player.Reward(new Pile(InkCore, 1), new Pile(InkRune, 1));
        Hands.Wait(1.5f);
        Assert.True(RedPointTipsData.HasRedPoint(BetterGear));
        My.Session.BagUseItem(GearBag, StarlitCore, 1, 300, 0);
        Hands.Wait(0.3f);
        Assert.DoesNotContain(Core, things.Keys);
        var power = Player.Power;
        OpenGear(tab: 0);
        Sight.Is("""
            Array gear
            (tab-sub-on) | Gear | • | Strengthen | Suits
            [Ink Core] | [Ink Rune] | [Starlit Core]
            Banner
            <34601> | Disc
            Seal | Flag
            Power | 0 | (tick-off) | Only what fits now | Get more
            """, Page);
        Page.ClickAddBtn(Page.bagAddBtnList[0]);
        Page.ClickAddBtn(Page.bagAddBtnList[1]);
        Hands.Wait(0.5f);
        Assert.Equal((InkCore, InkRune), (things[Core].Type, things[Rune].Type));
        // What waits for the next tier is no food.
        Sight.Is("""
            Array gear
            (tab-sub-on) | Gear | Strengthen | Suits | •
            [Starlit Core]
            [Ink Core] | Banner
            [Ink Rune] | <34601> | Disc
            Seal | Flag
            Power | 4 | (tick-off) | Only what fits now | Get more
            """, Page);
        Assert.True(Player.Power > power);

        // 10 and 20 make two levels; what nobody ticked stays.
        Page.ClickTag(1, 0);
        Page.SelectQuality(Page.qualitySelectItemList[0]);
        Player.Reward(new Pile(InkRune, 2));
        Hands.Wait(0.3f);
        Page.SelectAll();
        Page.ClickStrongBtn();
        Hands.Wait(0.3f);
        Assert.Equal(0, Work(Core).Level);
        Page.SelectAll();
        Assert.Equal("+2", Page.nextStrLevel_lbl.Text);
        Sight.Is("""
            Array gear
            Gear | (tab-sub-on) | Strengthen | Suits | •
            [Ink Core] | (row-on) | Ink Core | Power | 3 | (tick-on) | Tick all | Any quality
            +0
            Ink Rune | [Starlit Core] | (tick) | [Ink Rune] | (tick) | [Ink Rune] | (tick)
            [Ink Rune] | +0 | [Ink Core]
            Seal
            Empty | +0 | +2
            Banner
            Empty | Life | 0 | +4
            Disc
            Empty | 100% | 0% | 50/10
            Flag | Strengthen
            Empty
            """, Page);
        Page.ClickStrongBtn();
        Hands.Wait(2);
        Assert.Equal((2, 20), (Work(Core).Level, Work(Core).Experience));
        Assert.Equal(("+2", -1), (Page.strLevel_lbl.Text, Page.mLastLevel));
        Assert.Equal("+2", Page.mStrongEqpItemDataList[0].note_lbl.Text);
        Assert.Contains("+2 | +3", Sight.Of(Page));
        Assert.Contains("Life | 4 | +2", Sight.Of(Page));
        Assert.Contains("67% | 67% | 20/30", Sight.Of(Page));
        Assert.DoesNotContain(things.Keys, place => place >= GearBag);
        // What an empty place is waiting for calls nobody to the feeding.
        Player.Reward(new Pile(InkSeal, 1));
        Hands.Wait(1.5f);
        Assert.Equal((true, false), (RedPointTipsData.HasRedPoint(BetterGear), RedPointTipsData.HasRedPoint(GearToFeed)));
        things.Remove(GearBag);
        // The bar ends within the last level, however full that is.
        (Page.mLastLevel, Page.mSelectStrongItemData) = (2, null);
        Page.StartAddExp(0.95f, 3);
        Hands.Wait(1);
        Assert.Equal(("+3", 0.95f, false), (Page.strLevel_lbl.Text, Page.exp_spr.FillAmount, Page.mIsDoUpgradeAnim));
        Page.StartAddExp(0f / 0, Page.mLastLevel);
        Hands.Wait(0.3f);
        Assert.False(Page.mIsDoUpgradeAnim);

        Page.ClickTag(2, 0);
        Sight.Is("""
            Array gear
            Gear | Strengthen | (tab-sub-on) | Suits | •
            Ink Core | • | Suit | • | Great suit
            [Ink Core +2] | (row-on) | Stage 3 suit 0/6
            Not in a suit yet
            • | Worn together
            [Ink Rune] | Ink Rune
            Not in a suit yet | 2 pieces | Life +4
            Seal | 4 pieces | Life +8
            Empty | [Ink Core +2] | 6 pieces | Life +12   Base attack +1
            Banner
            Empty | It takes
            Disc | [Suit Lacing 2/1]
            Empty
            Flag
            Empty | Power | 5 | Tie it in
            """, Page);
        Page.ClickMakeBtn();
        Hands.Wait(0.5f);
        Assert.Equal((1, 1), (Work(Core).Suit, Player.Count(Lacing)));
        Assert.Contains("Suit 1/6", Sight.Of(Page));
        Assert.Contains("Power | 5 | (grey) | Tie it in", Sight.Of(Page));
        Assert.Contains("1/6", Page.suitName_lbl.Text);
        Page.ClickShenpinBtn();
        Assert.Equal(0, Page.mShowSuitTag);

        LogInAgain();
        Assert.Equal((2, 20, 1), My.Character.mItems[Core] is var kept ? (kept.mUpgradeCount, kept.mSubUpgradeCount, kept.mSuitFlag) : default);
        SystemOpenUtil.OpenPanel(1039);
        Hands.Wait(1);
        Assert.Contains("[Ink Core +2]", Sight.Of(Seen<FaZhenSystemPanelView>()));
        My.Session.UndressItem(Core);
        Hands.Wait(0.5f);
        Assert.Equal((1, 2), (things[GearBag].Keep<AuraGear.GearWork>().Suit, My.Character.mItems[GearBag].mUpgradeCount));

        // What it was fed feeds the next.
        ToServer.PlayerSystemEqpMgr.StrengthenGrowthSystemEquipment(new() { iSystemID = 300, iEqpPos = Rune, iConsumeEqpPos = [GearBag] });
        Hands.Wait(0.3f);
        Assert.Equal((2, 18), (Work(Rune).Level, Work(Rune).Experience));
    }

    [Fact]
    public void TheBestThatFitsIsListedFirstAndPutOn()
    {
        Begin();
        Player.Reward(new Pile(StarlitCore, 1), new Pile(InkRune, 1), new Pile(InkCore, 1));
        Hands.Wait(0.3f);
        OpenGear(tab: 0);
        Assert.Equal([InkCore, InkRune, StarlitCore], Listed());
        Page.SelectOnlyCanUse();
        Assert.Equal([InkCore, InkRune], Listed());
        Player.Keep<AuraSteps>().Of(300).Key = 3000200;
        My.Character.mPlayerSystemLevelDic[300] = 2;
        Page.ClickAddBtn(Page.bagAddBtnList[0]);
        Hands.Wait(0.3f);
        Assert.Equal(StarlitCore, Player.Role.Items[Core].Type);

        static int[] Listed() =>
            [.. Page.mBagEmptyDataList.Where(cell => cell.mPos > 0).Select(cell => My.Character.mItems[cell.mPos].mTypeID)];
    }

    [Fact]
    public void APieceInTheBagIsNoLongerMarkedOnceItsLikeIsWorn()
    {
        Begin();
        Player.Reward(new Pile(InkRune, 2));
        Hands.Wait(0.3f);
        OpenGear(tab: 0);
        Assert.Equal([true, true], Marks());
        Page.ClickAddBtn(Page.bagAddBtnList[1]);
        Hands.Wait(0.5f);
        Assert.Equal([false], Marks());
        Assert.False(Page.bagAddBtnList[1].ActiveSelf);

        bool[] Marks() => [.. Page.mBagItemParentDic.Values.Select(cell => cell.itemParent_tf.GetBelow<PubItemView>()!.tag_spr.Node.ActiveSelf)];
    }

    [Fact]
    public void TheBetterFoodIsLeftOnceTheLastLevelIsReached()
    {
        Begin();
        Lay(Core, InkCore);
        Lay(GearBag, StarlitRune);
        Lay(GearBag + 1, InkRune);
        (Work(Core).Level, Work(Core).Experience) = (4, 45);
        var ask = new C_S_Strengthen { iSystemID = 300, iEqpPos = Core, iConsumeEqpPos = [GearBag, GearBag + 1] };
        ToServer.PlayerSystemEqpMgr.StrengthenGrowthSystemEquipment(ask);
        Hands.Wait(0.3f);
        Assert.Equal((5, 0), (Work(Core).Level, Work(Core).Experience));
        Assert.Equal(StarlitRune, Player.Role.Items.Single(place => place.Key >= GearBag).Value.Type);

        // Nor can it be ticked any more.
        OpenGear(tab: 1);
        Press("Up to purple");
        Tap(Page.qualitySelectItemList[2]);
        Hands.Wait(0.5f);
        Assert.Contains("Tick all | Up to blue", Sight.Of(Page));
        Page.SelectQuality(Page.qualitySelectItemList[0]);
        var food = Page.mStrongEmptyDataList.Single(cell => cell.mPos > 0);
        Page.SelectBagItem(food);
        Assert.False(food.select_go.ActiveSelf);
    }

    [Fact]
    public void ASecondSuitTakesTheRestOfItsPriceAndReplacesTheFirst()
    {
        using var tabs = new ChosenTabs();
        Begin();
        Lay(Core, StarlitCore);
        Lay(Rune, StarlitRune);
        Work(Core).Suit = Work(Rune).Suit = 1;
        Player.Renew();
        var life = Player.Traits[Trait.Life];
        Player.Reward(new Pile(Lacing, 5));
        Bags.Tell(Player, [Core, Rune]);
        Hands.Wait(0.3f);
        OpenGear(tab: 2);
        Assert.Equal([true, true], Page.mSuitEqpItemDataList.Take(2).Select(entry => entry.redPoint_go.ActiveSelf));
        // Its icon also tells what a piece is.
        Tap(Page.mSuitEqpItemDataList[1].itemParent_tf.GetBelow<PubItemView>()!.quaBg_spr.Node);
        Hands.Wait(0.5f);
        Assert.True(Page.mSuitEqpItemDataList[1].select_go.ActiveSelf);
        Assert.Contains(JsonDB.Get_itemdefDB(StarlitRune)!._desp, Words);
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.CloseTips, null, true);
        foreach (var entry in Page.mSuitEqpItemDataList.Take(2))
        {
            entry.Select();
            Page.ClickShenpinBtn();
            Page.ClickMakeBtn();
            Hands.Wait(0.3f);
        }
        Assert.Equal((2, 2, 1), (Work(Core).Suit, Work(Rune).Suit, Player.Count(Lacing)));
        Assert.Contains("Stage 5 great suit 2/6 | Suit | (tab-sub-on) | Great suit\nGreat suit 2/6", Sight.Of(Page));
        // Two pieces gave 6, and give 12 now.
        Assert.Equal(life + 6, Player.Traits[Trait.Life]);

        // A piece that is taken off is gone from the list.
        My.Session.UndressItem(Rune);
        Hands.Wait(0.3f);
        Assert.Contains("Nothing is worn here yet: Rune", Sight.Of(Page));
    }

    [Fact]
    public void RequestsThatCannotBeTakeNothing()
    {
        Begin();
        var things = Player.Role.Items;
        Lay(Core, InkCore);
        Lay(GearBag, InkRune);
        var before = things.Values.Sum(thing => thing.Count);
        (int Place, int[] Food)[] meals = [(Core, []), (Core, [Core]), (Core, [0, 1]), (Rune, [GearBag]), (GearBag, [GearBag]), (-4, [GearBag])];
        foreach (var (place, food) in meals)
        {
            var ask = new C_S_Strengthen { iSystemID = 300, iEqpPos = place };
            ask.iConsumeEqpPos.AddRange(food);
            Global.SendLuaMsg("PlayerSystemEqpMgr", 100, ask);
        }
        (int Place, int Way)[] ties = [(Core, 0), (Core, 2), (Core, 3), (Core, 9), (Rune, 1), (-4, 1)];
        foreach (var (place, way) in ties)
        {
            Global.SendLuaMsg("PlayerSystemEqpMgr", 101, new C_S_SuitForge { iSystemID = 300, iEqpPos = place, iForgeType = way });
        }
        Hands.Wait(0.5f);
        Assert.Equal(before, things.Values.Sum(thing => thing.Count));
        Assert.Equal((0, 0, 0), (Work(Core).Level, Work(Core).Experience, Work(Core).Suit));
    }

    private void OpenGear(int tab)
    {
        UIManager.GetInstance().Open("foursystemequippanel", new Dictionary<string, int> { ["systemId"] = 300, ["modelId"] = 34601, ["tag"] = tab });
        Hands.Wait(1);
    }

    private void Begin()
    {
        Command("/level 32");
        Hands.Wait(3);
        Assert.Equal((6, 2), (Player.Count(Chest), Player.Count(Lacing)));
    }
}
