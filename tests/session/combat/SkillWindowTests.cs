using System.Numerics;
using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests.Combat;

public sealed class SkillWindowTests : Battle
{
    private const int Whirl = 5, FallingStar = 6, FlyingSword = 7, SecondWind = 513, IronBones = 514;

    private const string OtherSkills = """
        (31404) | Flying Sword | Skill book
        Level 1 | (tag-active) | Ready to learn
        (31407)(grey) | Shield of Blades | (31405)(grey) | Sword Ring
        (lock) | Opens at level 10 | (lock) | Opens at level 15
        (30871)(grey) | Skill book | (31408)(grey) | Moonlight
        (lock) | Opens at level 18 | (lock) | Opens at level 20
        (31410)(grey) | Thunder Sword | (31411)(grey) | Myriad Swords
        (lock) | Opens at level 26 | (lock) | Opens at level 33
        """;

    public SkillWindowTests()
    {
        Enter();
        Command("/level 9", 4);
        Open(1036);
    }

    private static SkillPanel3DData Panel => Ui.Root.GetBelow<SkillPanel3DData>()!;

    [Fact]
    public void AResetGivesBackWhatItPromised()
    {
        var (points, silver) = (Own.mSkillPotential, Own.mYinzi);
        Sight.Is("""
            Whirl
            (31406) | (tag-active)
            6 s cooldown · 4 mana
            Effect: Turns once and hits all around for 160% damage.
            Now | 160%
            Next level | 173%
            (money-exp) | Level needed | 6
            (money-potential) | Cost in potential | 30
            (money-silver) | Cost in silver | 120
            """, Panel.OpenSkillObj);
        Tap("Raise all");
        Assert.Equal([2, 2, 1], new[] { Whirl, FallingStar, FlyingSword }.Select(SkillUtil.GetSkillLevelByID));
        Sight.Is($"""
            (31406) | (row-on) | Whirl | (31409) | Falling Star
            Level 2 | (tag-active) | Level 2 | (tag-active)
            {OtherSkills}
            """, Panel.itemGrid);
        Tap("Reset skills");
        Sight.Is("""
            Reset all skills to level 1?
            Potential returned | 70
            Silver returned | 280
            Fee in silver | 700
            (button-grey) | Cancel | Reset
            """, Ui.Root.GetBelow<XiDianTanChuang>()!);
        var fee = int.Parse(Ui.Root.GetBelow<XiDianTanChuang>()!.XiDianHuaFei_lbl.Text);
        Assert.Equal(points - Own.mSkillPotential, Panel.XiDianDataDispos().refundJinengdian);
        Command($"/give 19017 {fee}");
        Assert.Equal(StringHelper.GetShortNum(Own.mYinzi), Panel.silver_lbl.Text);
        Tap("Reset");
        Assert.Equal((1, points, silver), (SkillUtil.GetSkillLevelByID(Whirl), Own.mSkillPotential, Own.mYinzi));
        Tap("Reset skills");
        Assert.Contains("No points to reset.", WordsOf(Ui.Root));

        // What stands beside the next level is what it takes.
        var asked = (Panel.label_DeleNum.Text, Panel.label_XiaoHaoYinBi.Text);
        Tap("btn_Upgrade");
        Assert.Equal(2, SkillUtil.GetSkillLevelByID(Panel.curSelectItemData!.skillId));
        Assert.Equal(asked, ($"{points - Own.mSkillPotential}", $"{silver - Own.mYinzi}"));
        Served.Pay(new Pile(Money.Potential, Own.mSkillPotential));
        Hands.Wait(0.3f);
        Assert.Equal(ColorFormatHelper.GetEnoughColor(false, true), Panel.label_DeleNum.Colour);
        Sight.Is("""
            Whirl
            (31406) | (tag-active)
            6 s cooldown · 5 mana
            Effect: Turns once and hits all around for 173% damage.
            Now | 173%
            Next level | 186%
            (money-exp) | Level needed | 11!
            (money-potential) | Cost in potential | 55!
            (money-silver) | Cost in silver | 220
            """, Panel.OpenSkillObj);
    }

    [Fact]
    public void NothingCallsForSkillsOnceAllAreRaised()
    {
        Assert.True(RedPointTipsData.HasRedPoint(1036));
        Sight.Is($"""
            • | •
            (31406) | (row-on) | Whirl | (31409) | Falling Star
            Level 1 | (tag-active) | Level 1 | (tag-active)
            {OtherSkills}
            """, Panel.itemGrid);
        Tap("Raise all");
        Hands.Wait(2);
        Assert.False(RedPointTipsData.HasRedPoint(1036));
        Assert.True(Panel.btn_Upgrade.ActiveSelf);
        var skill = Panel.curSelectItemData!;
        skill.skillDefDB = JsonDB.skilldefDBDict.Values.Where(level => level._skill_id == skill.skillId).MaxBy(level => level._t_grade);
        Panel.FreshPanel();
        Assert.False(Panel.btn_Upgrade.ActiveSelf);
    }

    [Fact]
    public void ABookIsBoughtReadUsedAndForgottenForAnother()
    {
        Command("/give 19011 300");
        Tap("Skill book", "Choose a book");
        Sight.Is("""
            Skill Books
            Book: Second Wind | In your bag: 0 | (money-gold) | 300
            [Book: Second Wind] | Buy
            Draws a deep breath and gives back 18% of your life.
            Book: Iron Bones | In your bag: 0 | (money-gold) | 300
            [Book: Iron Bones] | You take 4% less damage. | Buy
            Book: Tiger's Heart | In your bag: 0 | (money-gold) | 300
            [Book: Tiger's Heart] | All your blows hit 4% harder. | Buy
            """, Ui.Root.GetBelow<SelectMiJiData>()!);
        Ui.Root.GetBelow<MiJiItem>()!.SelectMijiItem();
        Assert.False(Panel.XuexiButton.ActiveSelf);
        Tap("Buy");
        Assert.Equal(JsonDB.Get_itemdefDB(1701)!._icon_id.ToString(), Panel.sprite_SkillIcon.SpriteName);
        Tap("Learn");
        Sight.Is("""
            Second Wind
            (31483) | (tag-active) | (tag-book)
            30 s cooldown · 7 mana
            Effect: Draws a deep breath and gives back 18% of your life.
            Now | 18% life
            Next level | 24% life
            (money-exp) | Level needed | 13!
            (money-potential) | Cost in potential | 65
            (money-silver) | Cost in silver | 260
            """, Panel.OpenSkillObj);
        Sight.Is("""
            (31406) | (31409) | (31404) | (31483)
            1 | 2 | 3 | 4
            """, Panel.LANS1);
        Assert.Equal((SecondWind, 4), (RotaryContrillerView.skillLists[3], Served.Role.Skills[SecondWind].Slot));
        Assert.Equal(0, ItemUtil.CountItemNumber(1701));

        Tap("close_go");
        Setting3DStatic.autoEatHP = false;
        Service<Wounds>().Strike(Served, Served, Served.Life / 2);
        var life = Served.Life;
        Hands.Press((Key)'4');
        Hands.Wait(1);
        Assert.Equal(life + Served.MostLife * 18 / 100, Own.mHp);

        Command("/give 1707");
        Open(1036);
        var points = Global.mInterClient!.mRedPointDic[1036];
        Tap("Second Wind", "Forget", Global.GetTip("Sure_tip2"));
        Assert.DoesNotContain(SecondWind, RotaryContrillerView.skillLists);
        Assert.Equal(points + 1, Global.mInterClient!.mRedPointDic[1036]);
        Tap("Choose a book", "Choose", "Learn");
        Assert.Equal(400, Served.Traits[Trait.TakenLess]);
        // Nobody uses it himself, so it has no place on the bar.
        Drag(Panel.itemDataList.Find(row => row.skillId == IronBones)!.sprite_icon.Node, PlaceOf(Panel.jinenglans[3].Node));
        Assert.Contains("Passive skills cannot be placed.", WordsOf(Ui.Root));
        Assert.DoesNotContain(IronBones, RotaryContrillerView.skillLists);
    }

    [Fact]
    public void AForgottenSkillLeavesTheWheelThoughTheWindowIsClosedByThen()
    {
        Command("/give 19011 300");
        Tap("Skill book", "Choose a book", "Buy", "Learn");
        Panel.SkillForget_Btn();
        UIManager.GetInstance().CloseAll();
        Hands.Wait(1);
        Assert.False(Ui.Root.GetBelow<SkillPanel3DData>());
        Assert.DoesNotContain(SecondWind, RotaryContrillerView.skillLists);
    }

    [Fact]
    public void TheBarHasASecondHalfAndASkillThatIsClosedSaysWhen()
    {
        Tap("turn_go");
        Assert.Equal("2 / 2", Panel.page_lbl.Text);
        Drag(Panel.itemDataList.Find(row => row.skillId == FlyingSword)!.sprite_icon.Node, PlaceOf(Panel.jinenglans[5].Node));
        Assert.Equal("Slot 5 | (31404) | Slot 7 | Slot 8\n5 | 6 | 7 | 8", Sight.Of(Panel.LANS2));
        Assert.Equal((FlyingSword, 6), (RotaryContrillerView.skillLists[5], Served.Role.Skills[FlyingSword].Slot));
        Tap("Moonlight");
        Sight.Is("""
            Moonlight
            (31408)(grey) | (tag-active)
            12 s cooldown · 10 mana
            Once learned: A wide cold cut for 260% damage that slows by 20%.
            Now | Locked!
            Not open yet | 260%
            Reach level 20
            """, Panel.OpenSkillObj);
        Assert.False(Panel.btn_Upgrade.ActiveSelf);
        Served.Pay(new Pile(Money.Potential, Own.mSkillPotential - 1));
        Hands.Wait(0.3f);
        Tap("Raise all");
        Assert.Contains("No skill can be upgraded now.", WordsOf(Ui.Root));
        Tap("turn_go");
        Assert.Equal("(31406) | (31409) | Slot 3 | Slot 4\n1 | 2 | 3 | 4", Sight.Of(Panel.LANS1));
        // Whoever has no potential or silver left is also shown the way to more.
        Command("/level 12");
        foreach (var (spent, way) in new[] { (Money.Potential, "Story dungeon"), (Money.Silver, "Gold dungeon") })
        {
            Served.Reward(new Pile(Money.Potential, 100));
            Served.Pay(new Pile(spent, Served.Count(spent)));
            Tap("Flying Sword", "Raise");
            Assert.Contains($"Where to get it\n{way}", WordsOf(Ui.Root));
            MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        }
    }

    [Fact]
    public void TheServerKeepsWhereSkillsWereDragged()
    {
        Drag(Panel.jinenglans[0].Node, PlaceOf(Panel.jinenglans[2].Node));
        Drag(Panel.jinenglans[1].Node, new Vector2(640, 60));
        Drag(Panel.itemDataList.Find(row => row.skillId == FlyingSword)!.sprite_icon.Node, PlaceOf(Panel.jinenglans[3].Node));
        Assert.Equal([0, 0, Whirl, FlyingSword], RotaryContrillerView.skillLists.Take(4));
        Assert.Equal([3, 0, 4], new[] { Whirl, FallingStar, FlyingSword }.Select(skill => Served.Role.Skills[skill].Slot));
        Assert.Empty(Thrown);

        // The next skill takes a free place; the one that was taken off stays off.
        Command("/level 10");
        Assert.Equal([8, 0, Whirl, FlyingSword], Panel.jinenglans.Take(4).Select(place => place.skillid));
        Assert.Equal(0, Served.Role.Skills[FallingStar].Slot);

        // A script may close a place.
        Panel.jinenglans[2].SetIcon(Whirl, false);
        Assert.Equal(0, RotaryContrillerView.skillLists[2]);
    }

    private void Drag(Node from, Vector2 to)
    {
        Hands.Drag(PlaceOf(from), to);
        Hands.Wait(0.3f);
    }
}
