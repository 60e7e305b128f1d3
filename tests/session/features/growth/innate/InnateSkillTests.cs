using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class InnateSkillTests : AtTheBag
{
    private const int Innate = 103401, Leaf = 3405, Bones = 204001, Breath = 204004, Blood = 204007, Flame = 204008;

    [Fact]
    public void The_tower_unlocks_skills_which_rise_only_with_their_material_and_what_they_rest_on()
    {
        Command("/level 33");
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(Innate);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<InnateSkillPanelData>(inactive: false)!;
        Assert.Equal([Bones], page.cacheInnateSkillsLv.Keys);
        Sight.Is("""
            The Tower unlocks them, Leaves of Talent raise them. | (stage-red) | Tier 1  Sturdy Bones
            (31485)(grey) | (lock) | (31487)(grey) | (lock) | Current effect
            0/3 | 0/3
            Keen Eye | Calm Mind | Life +40. You were always hard to knock over.
            (31446)(grey) | (lock) | (31451)(grey) | (lock)
            0/3 | 0/3 | Next level
            Deep Breath | (31483) | Inner Flame
            Life +80. You were always hard to knock over.
            • | 10/1
            (31483) | (31444)(grey) | (lock) | [Leaf of Talent]
            (tick-off) | Buy if missing
            1/3 | (31481)(grey) | (lock) | (31466)(grey) | (lock) | 0/3
            Sturdy Bones | 0/3 | 0/3 | Waking Blood
            Strong Arm | Thick Skin | •
            Raise
            """, page);
        page.cacheInnateSkills[Breath].ClickItem();
        Sight.Is("""
            The Tower unlocks them, Leaves of Talent raise them. | (stage-red) | Tier 1  Deep Breath
            (31485)(grey) | (lock) | (31487)(grey) | (lock) | Not open yet
            0/3 | 0/3
            Keen Eye | Calm Mind | (lock)
            (31446)(grey) | (lock) | (31451)(grey) | (lock)
            0/3 | 0/3 | Effect at level 1
            Deep Breath | (31446) | Inner Flame
            Life +50. In through the nose.
            •
            (31483) | (31444)(grey) | (lock)
            Win floor 3 of the Tower to unlock it.
            1/3 | (31481)(grey) | (lock) | (31466)(grey) | (lock) | 0/3
            Sturdy Bones | 0/3 | 0/3 | Waking Blood
            Strong Arm | Thick Skin
            To the Tower
            """, page);
        var life = Player.Traits[Trait.Life];
        Player.Did(Deed.Reached, Functions.Tower, 8);
        Hands.Wait(0.3f);
        Assert.Equal(life + 110, Player.Traits[Trait.Life]);
        Assert.Equal([true, true, true, false], page.linesList.Select(line => line.Node.Active));

        (int Skill, int Level, int Leaves)[] presses =
            [(Breath, 1, 10), (Blood, 1, 10), (Flame, 0, 10), (Bones, 2, 9), (Breath, 2, 7), (Bones, 3, 5), (Bones, 3, 5)];
        foreach (var (skill, level, leaves) in presses)
        {
            page.cacheInnateSkills[skill].ClickItem();
            var promised = page.currentSelectItem!.GetRedPointActive();
            var before = Player.Count(Leaf);
            page.Click_btn_upgrade();
            Hands.Wait(0.3f);
            Assert.Equal((level, leaves, promised),
                (page.cacheInnateSkillsLv.GetValueOrDefault(skill), Player.Count(Leaf), leaves < before));
        }
        Assert.True(page.yimanjie.Active);
        Sight.Is("""
            The Tower unlocks them, Leaves of Talent raise them. | (stage-red) | Tier 3  Sturdy Bones
            (31485) | (31487) | Current effect
            • | 1/3 | 1/3
            Keen Eye | Calm Mind | Life +120. You were always hard to knock over.
            (31446) | (31451)(grey) | (lock)
            2/3 | 0/3 | Next level
            Deep Breath | (31483) | Inner Flame
            (stamp-max)
            (31483) | • | • | (31444)
            Highest level
            3/3 | (31481) | (31466) | 1/3
            Sturdy Bones | 1/3 | 1/3 | Waking Blood
            Strong Arm | Thick Skin
            Raise
            """, page);

        page.cacheInnateSkills[Breath].ClickItem();
        Player.Pay(new Pile(Leaf, 5));
        Hands.Wait(0.3f);
        Assert.Contains("0/3!", Sight.Of(page));
        Press("Raise");
        Sight.Is("""
            The Tower unlocks them, Leaves of Talent raise them. | (stage-red) | Tier 2  Deep Breath
            (31485) | (31487) | Current effect
            1/3 | 1/3
            Keen Eye | Calm Mind | Life +100. In through the nose.
            (31446) | (31451)(grey) | (lock)
            2/3 | 0/3 | Next level
            Deep Breath | (31446) | Inner Flame
            Life +150. In through the nose.
            (31483) | (31444) | 0/3!
            [Leaf of Talent]
            (tick-off) | Buy if missing
            3/3 | (31481) | (31466) | 1/3
            Sturdy Bones | Waking Blood | Needs Sturdy Bones at level 2
            1/3 | 1/3
            Strong Arm | Thick Skin
            Raise
            """, page);
        Assert.Equal(2, page.cacheInnateSkillsLv[Breath]);

        // What is missing is bought only for whoever has ticked that.
        Player.Reward(new Pile(Money.Jade, 1000));
        var jade = Player.Count(Money.Jade) + Player.Count(Money.BoundJade);
        life = Player.Traits[Trait.Life];
        Press("Cancel");
        Press("Buy if missing");
        Press("Raise");
        Assert.Equal((3, life + 50), (page.cacheInnateSkillsLv[Breath], Player.Traits[Trait.Life]));
        Assert.True(Player.Count(Money.Jade) + Player.Count(Money.BoundJade) < jade);
    }
}
