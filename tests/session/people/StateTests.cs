using InterMsg;
using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests.People;

public sealed class StateTests : Field
{
    private const int Stunned = 1101, Rooted = 1106, Silenced = 1107;

    [Theory]
    [InlineData(new[] { Rooted }, 5, false, true, true)]
    [InlineData(new[] { Rooted, Silenced }, 5, false, false, true)]
    [InlineData(new[] { Stunned }, 5, false, false, false)]
    [InlineData(new[] { Stunned }, 0, true, true, true)]
    public void Ailments_forbid_things_for_as_long_as_they_last(int[] ailments, int left, bool walks, bool casts, bool strikes)
    {
        var hero = MeetHero();
        foreach (var id in ailments) Session.mMainCharacter.mStatus[id] = new InterStatus { id = id, dura = left };
        hero.CheckMainBuffState();
        hero.MovePixel(12, 10);
        Step(0.5f);
        Assert.Equal((walks, casts, strikes), (hero.GetTransformX() > 10, hero.CanBuffSkill(), hero.CanBuffAttack()));
    }

    [Fact]
    public void A_blow_neither_holds_him_up_nor_shakes_him_later()
    {
        var hero = MeetHero();
        SkillUtil.canMoveSkillActionDic[Session.mMainCharacter.mJob] = [Player3DAnimator.STATE_INJURE];
        hero.Injury();
        Step(0.05f);
        Assert.Equal(Player3DAnimator.STATE_INJURE, hero.Body!.NowStateTag);
        hero.MovePixel(11, 10);
        Step(0.1f);
        Assert.True(hero.GetTransformX() > 10.05f);
        hero.Injury();
        for (var i = 0; i < 120; i++)
        {
            Step(0);
            Assert.NotEqual(Player3DAnimator.STATE_INJURE, hero.Body.NowStateTag);
        }
    }

    [Fact]
    public void Walking_fighting_falling_and_rising_allocate_nothing()
    {
        var people = Enumerable.Range(2, 10).Select(id => Meet<Player3D>((uint)id, id % 2 == 0 ? InterGhost.GHOST_TYPE_PLAYER : InterGhost.GHOST_TYPE_MONSTER)).ToArray();
        Action<Player3D>[] deeds =
        [
            one => one.Walk(0, 11, 10), one => one.Body!.AttackOrSkill(null, null, AniStateMachineEnum.AniStateSkillIndex.Attack1), one => one.Injury(),
            one => one.Die(), one => one.Relive(), one => one.QuickMoveToLogic(10, 10, 5),
        ];
        long Round()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var deed in deeds)
            {
                foreach (var one in people) deed(one);
                Step(1.2f);
            }
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The first round makes what is kept, and the runtime may take something for itself in any.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => Round()));
    }

    [Fact]
    public void Who_struck_the_player_is_red_and_shows_his_life_until_four_seconds_after_his_last_blow()
    {
        Session.mMainCharacter.mAttackMode = 101;
        var other = Meet<Player3D>(2);
        for (var blow = 0; blow < 2; blow++)
        {
            other.MarkMainAttacker();
            other.ShowHpInTime(4);
            Step(3);
        }
        Assert.Equal((HPBarColor.Red, true), (other.hpBarColor, other.CheckNeedShowHPBar()));
        Step(1.1f);
        Assert.Equal((HPBarColor.Green, false), (other.hpBarColor, other.CheckNeedShowHPBar()));
    }

    [Fact]
    public void Whoever_is_the_target_keeps_his_bar_when_his_own_blows_are_forgotten()
    {
        var (hero, rival) = (MeetHero(), Meet<Player3D>(2));
        hero.AttackTarget = rival;
        rival.ShowHpInTime(4);
        Step(4.1f);
        Assert.True(rival.ShowName_Hp);
        rival.ShowHpInTime(4);
        hero.AttackTarget = null;
        Step(4.1f);
        Assert.False(rival.ShowName_Hp);
    }

    [Fact]
    public void A_fallen_boss_lies_under_a_stone_until_he_rises()
    {
        new Node("BossGravestonePool").Add<ObjectPool>().OnLoadGameAssetDone(Node.Template("stone"), null);
        var boss = Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER);
        (boss.mTeXiao, boss.mBossDieCountDown) = (1, 60);
        for (var fall = 0; fall < 2; fall++)
        {
            boss.QuickDie();
            var stone = boss.mPlayer3DRenderComponent.objGravestone!;
            Assert.True(stone.Active);
            boss.Relive();
            Assert.False(stone.Active || boss.mPlayer3DRenderComponent.objGravestone);
        }
    }

    [Fact]
    public void Whom_he_fought_last_he_knows_for_half_a_minute()
    {
        var (hero, wolf) = (MeetHero(), Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER));
        wolf.mUniqueID = "20001";
        hero.AttackTarget = wolf;
        Step(0);
        hero.AttackTarget = null;
        Step(29);
        Assert.Equal("20001", DisplayMap.mLastTarget);
        Step(1.5f);
        Assert.Equal("", DisplayMap.mLastTarget);
    }

    [Fact]
    public void A_monster_that_is_hit_flashes_alone_and_is_as_before_afterwards()
    {
        var (hit, other) = (Meet<Player3D>(2, InterGhost.GHOST_TYPE_MONSTER), Meet<Player3D>(3, InterGhost.GHOST_TYPE_MONSTER));
        static float Light(Player3D one) => one.Body!.renders[0]!.SharedMaterial!.Values.Vector("_Bright")!.Value.X;
        hit.Injury();
        Step(1 / 3f);
        Assert.Equal(2, Light(hit), 0.15f);
        Assert.Equal(0, Light(other));
        Step(0.5f);
        Assert.Equal(0, Light(hit));
    }

    [Fact]
    public void Only_so_many_others_have_a_figure_and_who_leaves_makes_room()
    {
        var before = Setting3DStatic.showPlayerNumber;
        Setting3DStatic.showPlayerNumber = 2;
        try
        {
            var people = new uint[] { 2, 3, 4, 5, 6 }.Select(id => Meet<Player3D>(id)).ToArray();
            MsgDispatch.SendMsg(LocalMsgType.SETTING_PLAYER_ACTIVE, null, true);
            Assert.Equal([true, true, true, false, false], people.Select(one => one.Body!.renders[0]!.Enabled));
            people[0].Node.Destroy();
            DisplayMap.mLayerMid!.remove_object(people[0], people[0].mParam);
            Step(0.1f);
            Assert.Equal([true, true, true, false], people[1..].Select(one => one.Body!.renders[0]!.Enabled));
        }
        finally
        {
            Setting3DStatic.showPlayerNumber = before;
        }
    }

    [Fact]
    public void A_copy_of_the_bag_stays_as_it_was()
    {
        var own = Session.mMainCharacter;
        var thing = own.mItems[1] = new InterItem { mTypeID = 7 };
        var copy = own.CopyItems();
        thing.mTypeID = 8;
        own.mItems.Clear();
        Assert.Equal(7, Assert.Single(copy).Value.mTypeID);
    }
}
