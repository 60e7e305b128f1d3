using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using LogicLibrary;

namespace Lantern.Tests;

public sealed class AuraTests : AtTheBag
{
    private const int Array = 300, Function = 1039, Chalk = 4821, Star = 4825, PlainPill = 4826, RarePill = 4827;
    private const int Rune = -3804, GearBag = 12000;

    private AuraStep Step => Player.Keep<AuraSteps>().Of(Array);

    private static FaZhenSystemPanelView Page => Ui.Root.GetBelow<FaZhenSystemPanelView>(inactive: false)!;

    [Fact]
    public void BlessingsBecomeStarsAndStarsATierUntilTheMaterialEnds()
    {
        Open();
        Sight.Is("""
            Chalk Circle | What it gives
            Tier | Life | 30 | +6
            1 | ☆☆☆☆☆☆☆☆☆
            Accuracy | 2 | +0
            Base attack | 2 | +0
            (30553) | (31461)(grey) | (31485)(grey) | (30663)(grey) | (grey) | (grey)
            <34601> | Lv 1 | (grey) | Pills
            Blessing | It stays.
            0% | 0/10
            For the whole tier
            (tick-off) | Buy if missing
            [Circle Chalk 10/1] | • | [Plain Pill 2] | [Wishing Star]
            Use a star
            Power 12 | •
            Automatic | Advance
            """, Page);
        Press("Advance");
        Assert.InRange(Step.Key, 3000101, 3000104);
        var (name, power, pills) = (Page.mName.Text, Player.Power, Player.Count(PlainPill));
        Player.Reward(new Pile(Chalk, 30));
        Hands.Wait(0.2f);

        Press("Automatic");
        Hands.Wait(8);
        Assert.False(Page.AutoJJ);
        Assert.Equal(0, Player.Count(Chalk));
        Assert.True(Step.Key >= 3000200 && Player.Power > power);
        Assert.Equal(pills + 2, Player.Count(PlainPill));
        Assert.NotEqual(name, Page.mName.Text);
        Assert.Equal((Step.Key, $"{Step.Blessing}/{Page.def!.reach_bless}"), (Page.mTypeID, Page.mPoint.Text));
        Assert.Equal(2, My.Character.mPlayerSystemLevelDic[Array]);

        // Its hours begin with the first drop, whatever follows.
        var ends = Player.World.Seconds + 60;
        (Step.Blessing, Step.Ends) = (1, ends);
        Player.Reward(new Pile(Chalk, 1));
        Page.SendMsg(101);
        Hands.Wait(0.3f);
        Assert.Equal((0, ends), (Player.Count(Chalk), Step.Ends));

        // Whoever has nothing left pays for each try, once he has ticked that.
        Have(Money.BoundJade, 100);
        Press("Cancel");
        Press("Buy if missing");
        Press("Advance");
        Assert.Equal(95, Player.Count(Money.BoundJade));

        // What was left of the blessing is lost when its time is up, and the open page shows it.
        (Step.Blessing, Step.Ends) = (20, Player.World.Seconds + 3);
        Page.SendMsg(100);
        Hands.Wait(1);
        Assert.StartsWith("20/", Page.mPoint.Text);
        Hands.Wait(5);
        Assert.StartsWith("0/", Page.mPoint.Text);
        Assert.False(Page.CritObj.ActiveSelf);

        // What a star leaves over has a day of its own.
        (Step.Key, Step.Blessing, Step.Ends) = (3000200, 39, ends);
        Player.Reward(new Pile(Chalk, 1));
        Page.SendMsg(101);
        Hands.Wait(0.3f);
        Assert.True(Step.Key > 3000200 && Step.Ends > ends);
    }

    [Fact]
    public void ALateAnswerToTheTabBeforeDoesNotLeaveItsLook()
    {
        Open();
        var name = Page.mName.Text;
        Page.nDressFashion = -1;
        Page.UpdateSystemDate(new funcsystem.funcsystem { windowparam = { 4010100, 0, 0, 10, 0 }, upgradeLvParam = { 0 } });
        Assert.NotEqual(name, Page.mName.Text);
        Page.SendMsg(100);
        Hands.Wait(0.3f);
        Assert.Equal((name, Page.def!.avata), (Page.mName.Text, Page.curModelId));
    }

    [Fact]
    public void ThePlayerStandsAmongHisWardsInWhatHeWearsNow()
    {
        const int Shield = 1271, Ring = 1270, Footprint = 1146, Robe = 61101, None = -2, GearStage = 3015, BetterStep = 330301;
        const int Ward = 34801, RingLook = 34101, Prints = 34701;
        Command("/level 47");
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(Shield);
        Hands.Wait(1);
        Assert.Single(ShownBelow(Ui.Root), model => model.instanceID == Ward);
        Assert.Contains("Paper Ward", Sight.Of(Seen<HuDunSystemPanelView>()));
        Assert.Contains("Rim | <34801> | <0> | Grip", Sight.Of(Seen<HuDunSystemPanelView>()));
        Player.Role.LentCloth = Robe;
        Player.ShowLooks();
        Hands.Wait(0.5f);
        Assert.Single(ShownBelow(Ui.Root), model => model.clothID == Robe);

        Assert.Equal([(Ward, None), (None, Robe)], ShownAtTheGear());
        // Without a place of its own a look fills the stage instead of standing around him.
        var looks = JsonDB.playersystem_lua_jsonDBDict.Values.Where(step => step._id / 10000 is 401 or 408).Select(step => step._avata);
        Assert.All(looks, look => Assert.Contains(look, DisplayGround.systemModelSettingDic[GearStage].Keys));
        Press("closeSpr");

        SystemOpenUtil.OpenPanel(Footprint);
        Hands.Wait(1);
        Assert.Contains("Dew Steps", Sight.Of(Seen<TraceSystemPanelView>()));
        Assert.Contains("Track | <34701> | <61101> | Path", Sight.Of(Seen<TraceSystemPanelView>()));
        Player.Reward(new Pile(BetterStep, 1));
        Hands.Wait(1.5f);
        Assert.Equal([(Prints, None), (None, Robe)], ShownAtTheGear());
        Assert.Contains("Gear | • | Strengthen | Suits", Sight.Of(Seen<FourSystemEquipPanelData>()));
        Press("closeSpr");

        SystemOpenUtil.OpenPanel(Ring);
        Hands.Wait(1);
        Player.Role.LentCloth = 0;
        Player.ShowLooks();
        Hands.Wait(0.5f);
        Assert.Equal((RingLook, My.Character.mCloth), ShownBelow(Ui.Root).Select(model => (model.hunHuanId, model.clothID)).Single());
        Assert.Contains("Dusk Rings", Sight.Of(Seen<HunHuanSystemPanelView>()));
        Assert.Contains("Tassel | <34101> | Cord", Sight.Of(Seen<HunHuanSystemPanelView>()));

        IEnumerable<(int Look, int Cloth)> ShownAtTheGear()
        {
            Press("mZBBtnGo");
            var gear = Ui.Root.GetBelow<FourSystemEquipPanelData>(inactive: false)!;
            return ShownBelow(gear.Node).Select(model => (model.instanceID, model.clothID));
        }

        static IEnumerable<PlayerSculptParam> ShownBelow(Node node) =>
            node.GetAllBelow<UI3DModel>(inactive: false).Select(figure => figure.GetCacheUIModelData!);
    }

    [Fact]
    public void PillsStayMarkedWhenANoticeLeavesThemOut()
    {
        Open();
        Page.UpdatePanelRedPointState(new funcsystem.S_C_PanelRedPoint { nSystemID = Array, nHighMedical = 2 });
        Page.UpdatePanelRedPointState(new funcsystem.S_C_PanelRedPoint { nSystemID = Array, nLowMedical = 0 });
        Assert.True(Page.YellowTips[0].ActiveSelf);
        Page.UpdatePanelRedPointState(new funcsystem.S_C_PanelRedPoint { nSystemID = Array, nLowMedical = 2 });
        Page.UpdatePanelRedPointState(new funcsystem.S_C_PanelRedPoint { nSystemID = Array, nHighMedical = 0 });
        Assert.True(Page.YellowTips[0].ActiveSelf);
    }

    [Fact]
    public void AStarIsOneStepAndNothingIsTakenForWhatCannotRise()
    {
        Open();
        Step.Key = 3000308;
        Page.SendMsg(100);
        Hands.Wait(0.3f);
        Press("Use a star");
        Press("Use");
        Assert.Equal((3000309, 0, true), (Step.Key, Player.Count(Star), Page.FullLevelObj.Active));
        Sight.Is("""
            Star Circle | What it gives
            Tier | Life | 660
            3 | ★★★★★★★★★
            Accuracy | 14
            Base attack | 15
            •
            (30553) | (31461)(grey) | (31485)(grey) | (30663)(grey)
            <34603> | Lv 3 | Pills
            (stamp-max)
            It has reached its last star.
            Power 176
            """, Page);
        Assert.Equal(9, Page.mStars.Count(star => star.SpriteName == "img_xing1"));
        Page.SendMsg(101);
        Hands.Wait(0.3f);
        Assert.Contains("last star", Words);
        Assert.Equal(10, Player.Count(Chalk));

        // One star short of the end, only one of two is used.
        Step.Key = 3000308;
        Player.Reward(new Pile(Star, 2));
        Global.SendLuaMsg("matrix", 110, new funcsystem.C_S_ReqDirectUpOneStar { nUseNum = 2, nItemId = Star });
        Hands.Wait(0.3f);
        Assert.Equal((3000309, 1), (Step.Key, Player.Count(Star)));

        Step.Key = 3000100;
        (int Count, int Item, int Steps)[] asked = [(0, Star, 0), (-3, Star, 0), (1, Chalk, 0), (2, Star, 0), (1, Star, 1)];
        foreach (var (count, item, steps) in asked)
        {
            var (step, things) = (Step.Key, Player.Count(Star) + Player.Count(Chalk));
            Global.SendLuaMsg("matrix", 110, new funcsystem.C_S_ReqDirectUpOneStar { nUseNum = count, nItemId = item });
            Hands.Wait(0.3f);
            Assert.Equal((steps, steps), (Step.Key - step, things - Player.Count(Star) - Player.Count(Chalk)));
        }

        // Whoever looks at the next circle keeps seeing it while his own gains a star.
        Press("Cancel");
        Press("right_go");
        Press("right_go");
        Assert.StartsWith("Jade Circle | What it gives\nTier | Life | 36 | +9\n2 | ★☆☆", Sight.Of(Page));
        Player.Reward(new Pile(Star, 1));
        Page.SendMsg(100);
        Hands.Wait(0.3f);
        Press("Use a star");
        Press("Use");
        Assert.StartsWith("Jade Circle |", Sight.Of(Page));
        Assert.Contains("\n2 | ★★☆", Sight.Of(Page));

        // A tier that a star brings has its gift too.
        Step.Key = 3000109;
        Player.Reward(new Pile(Star, 1));
        var pills = Player.Count(PlainPill);
        Global.SendLuaMsg("matrix", 110, new funcsystem.C_S_ReqDirectUpOneStar { nUseNum = 1, nItemId = Star });
        Hands.Wait(0.3f);
        Assert.Equal((3000200, pills + 2), (Step.Key, Player.Count(PlainPill)));
    }

    [Fact]
    public void ABetterPieceIsMarkedOverAFullStripAndTheBestIsPutOn()
    {
        Open();
        var things = My.Character.mItems;
        foreach (var place in EquipUtil.fazhenEquipPos) Lay(place, phase: 3);
        Lay(GearBag, phase: 2);
        Lay(GearBag + 1, phase: 5, need: 9);
        Page.FourSystemEquipRefresh();
        Assert.DoesNotContain(Page.equipBetterTagList, mark => mark.ActiveSelf);
        Lay(GearBag + 2, phase: 4);
        Page.FourSystemEquipRefresh();
        Assert.Equal([1], Marked(Page.equipBetterTagList));
        things.Remove(Rune);
        Page.Process_Item_Change(new ItemChange(Rune, 0, 0, 0));
        Assert.Equal([1], Marked(Page.equipAddList));
        var asked = 0;
        World.Server.Heard += request => asked = request is cReqBagUseItem { position: var place } ? place : asked;
        Page.DressEquip(Page.equipAddList[1]);
        Hands.Wait(0.1f);
        Assert.Equal(GearBag + 2, asked);

        void Lay(int position, int phase, int need = 0)
        {
            var type = 320000 + phase * 10 + (position < 0 ? Math.Abs(position) : 0);
            JsonDB.itemdefDBDict[type] = new itemdefDB { _item_id = type, _sub_type = position < 0 ? -position : -Rune, _phase = phase, _need_param = need };
            things[position] = new InterItem { mPosition = position, mTypeID = type };
        }

        static int[] Marked(List<Node> marks) => [.. marks.Index().Where(mark => mark.Item.ActiveSelf).Select(mark => mark.Index)];
    }

    [Fact]
    public void ASkillIsJudgedByItsTierAndByTheThingThatItTakes()
    {
        const int Skill = 299001;
        var logic = ModelManager.Instance.Get<FaZhenSystemLogic>();
        JsonDB.playerSystemSkillDBDict[1] = new playerSystemSkillDB { _skill_id = Skill, _active_condition = [new(0, 2)] };
        Assert.False(May());
        logic.UpdateSystemDate(new funcsystem.funcsystem { windowparam = { 3000200 } });
        Assert.True(May());
        JsonDB.playerSystemSkillDBDict[2] = new playerSystemSkillDB { _skill_id = Skill, _active_consume = [new(Chalk, 1)] };
        Assert.False(May());
        // An answer without a step keeps the last one.
        logic.UpdateSystemDate(new funcsystem.funcsystem());
        Player.Reward(new Pile(Chalk, 1));
        Hands.Wait(0.3f);
        Assert.True(May());

        bool May() => logic.CheckCanUpgrade(Skill, 0, InterSkill.ESkillType.Buff);
    }

    [Fact]
    public void SkillsAreLearnedFromBooksAndPillsAreTakenAsFarAsTheTierAllows()
    {
        const int Book = 4828, FirmGround = 211101, EightGates = 211103, PillsToTake = 10392;
        using var tabs = new ChosenTabs();
        Open();
        Have(Book, 0);
        Page.passiveSkillItemDataDict[FirmGround].OnBgClick();
        Assert.Contains("2. Book of Airs (0/1)!", Sight.Of(Seen<WingSkillTipPanelView>()));
        Have(Book, 10);
        Assert.Contains("2. Book of Airs (10/1)", Sight.Of(Seen<WingSkillTipPanelView>()));
        Seen<WingSkillTipPanelView>().OnCloseClick();
        var (power, books) = (Player.Power, Player.Count(Book));
        Page.passiveSkillItemDataDict[FirmGround].OnBgClick();
        Assert.Contains("1. Magic array at tier 1", Words);
        Sight.Is("""
            Firm Ground
            (31461)(grey) | Not learned
            Life +15. Whoever stands in it stands well.
            To learn it
            1. Magic array at tier 1: reached
            2. Book of Airs (10/1)
            Learn
            """, Seen<WingSkillTipPanelView>());
        Press("Learn");
        Assert.Equal((1, 1), (Step.Skills[FirmGround], Page.skillTipData.SystemSkill!.nLevel));
        Sight.Is("""
            Firm Ground
            (31461) | Lv 1
            Life +15. Whoever stands in it stands well.
            It will give
            Life +35. Whoever stands in it stands well.
            Next level
            1. Magic array at tier 2: Not reached!
            2. Book of Airs (9/2)
            Raise
            """, Seen<WingSkillTipPanelView>());
        Assert.Equal(books - 1, Player.Count(Book));
        Assert.True(Player.Power > power);
        // After that, too, a tap on the skill closes its card, and another opens it.
        Page.passiveSkillItemDataDict[FirmGround].OnBgClick();
        Assert.Null(Page.skillTipData.SystemSkill);
        Page.passiveSkillItemDataDict[FirmGround].OnBgClick();
        // The next level waits for the second tier, as a skill of that tier does; neither takes a book.
        books = Player.Count(Book);
        Press("Raise");
        Learn(EightGates);
        Learn(3001);
        Assert.Equal((1, books), (Step.Skills.Values.Sum(), Player.Count(Book)));

        var pills = Player.Count(PlainPill);
        Take();
        Assert.Equal((0, pills), (Step.Pills.Count, Player.Count(PlainPill)));
        Step.Key = 3000200;
        Page.SendMsg(100);
        Hands.Wait(0.3f);
        Player.Reward(new Pile(PlainPill, 5));
        Hands.Wait(1);
        Assert.True(RedPointTipsData.HasRedPoint(PillsToTake));
        power = Player.Power;
        Page.ZZClick();
        Hands.Wait(0.5f);
        Sight.Is("""
            A little more
            (tab-sub-on) | Plain pill | • | Rare pill | •
            [Plain Pill] | Plain Pill | Taken 0 of 3  next tier +2
            Held: 7
            Life: 0 | +30
            Take one
            """, Seen<ZZDAttributePanelView>());
        for (var i = 0; i < 5; i++) Press("Take one");
        Assert.Contains("Taken 3 of 3", Sight.Of(Seen<ZZDAttributePanelView>()));
        Assert.Contains("Held: 4", Sight.Of(Seen<ZZDAttributePanelView>()));
        Assert.Contains("Life: 30 | +10", Sight.Of(Seen<ZZDAttributePanelView>()));
        Assert.Equal((3, pills + 2), (Step.Pills[1], Player.Count(PlainPill)));
        Assert.Equal((3, 3), (Page.pills.AlreadyUseNum, Page.pills.TotalUseNum));
        Press("Rare pill");
        Sight.Is("""
            A share more
            Plain pill | (tab-sub-on) | Rare pill | •
            [Rare Pill] | Rare Pill | Taken 0 of 2  next tier +3
            Held: 1
            Life: 0% | +3%
            Base attack: 0% | +3%
            Take one
            """, Seen<ZZDAttributePanelView>());
        Assert.True(Player.Power > power);

        // A rare one adds 30 thousandths of what the steps give, which is 172.
        var life = Player.Traits[Trait.Life];
        Player.Reward(new Pile(RarePill, 1));
        My.Session.LuaMsg("matrix", 106, "2");
        Hands.Wait(0.3f);
        Assert.Equal(life + 5, Player.Traits[Trait.Life]);

        void Take()
        {
            My.Session.LuaMsg("matrix", 106, "1");
            Hands.Wait(0.3f);
        }

        void Learn(int skill)
        {
            Global.SendLuaMsg("matrix", 108, new funcsystem.C_S_UpgradeSkill { nSkillTypeID = skill });
            Hands.Wait(0.3f);
        }
    }

    private void Open()
    {
        Command("/level 30");
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(Function);
        Hands.Wait(1);
        Assert.Equal(10, Player.Count(Chalk));
    }
}
