/*
 * Checks which movement a person's animator is in after blows, skills, death and rising. The hero
 * is pressed through Strike, and Watch runs the scene frame by frame while it notes each change of
 * movement in the tags. Tests of other people, or of one moment, use Step and look at the body
 * directly, so nothing is added to the tags there.
 */
using static Lantern.AniStateMachineEnum;

namespace Lantern.Tests.People;

public sealed class BlowTests : Field
{
    private readonly Player3DMain hero;
    /// <summary>
    /// The movements in their order, without repeats in a row: a blow that lasts sixty frames is
    /// one entry.
    /// </summary>
    private readonly List<int> tags = [];

    public BlowTests() => hero = MeetHero();

    [Fact]
    public void Who_keeps_pressing_strikes_the_four_blows_in_their_order()
    {
        // Forty presses, 0.1 seconds apart, last about four seconds, while a movement lasts one:
        // many presses fall into a running blow.
        for (var i = 0; i < 40; i++)
        {
            Strike();
            Watch(0.1f);
        }
        Assert.Equal(
            [Player3DAnimator.STATE_ATTACK1_TAG, Player3DAnimator.STATE_ATTACK2_TAG, Player3DAnimator.STATE_ATTACK3_TAG, Player3DAnimator.STATE_ATTACK4_TAG],
            tags.Where(tag => tag != Player3DAnimator.STATE_IDLE_TAG).Take(4));
    }

    [Fact]
    public void Who_presses_once_strikes_once()
    {
        Strike();
        Watch(3);
        // Idle does not come first, since the first look is taken a frame after the press.
        Assert.Equal([Player3DAnimator.STATE_ATTACK1_TAG, Player3DAnimator.STATE_IDLE_TAG], tags);
    }

    [Fact]
    public void A_blow_comes_true_when_its_movement_begins()
    {
        var told = new List<int>();
        var somebody = Meet<Player3D>(2).Body!;
        somebody.AttackOrSkill(new UtilUseSkillParam { isReq = false, skillType = 1 }, use => told.Add(use.skillType), AniStateSkillIndex.Attack1);
        // The use is told with the movement and not with the call, but walking is barred at once.
        Assert.Empty(told);
        Assert.False(somebody.CanMove(true));
        Step(0.1f);
        Assert.Equal([1], told);
        Step(2);
        Assert.Equal([1], told);
        Assert.True(somebody.CanMove(true));
    }

    [Fact]
    public void A_skill_of_somebody_else_has_its_own_movement()
    {
        var (somebody, row) = (Meet<Player3D>(2), JsonDB.Get_jobskilldefDB(100)!);
        foreach (var (skill, movement) in new[] { (row._skill1, Player3DAnimator.STATE_SKILL1_TAG), (row._skill3, Player3DAnimator.STATE_SKILL3_TAG) })
        {
            somebody.ServerMagic(new Eff { ownerID = 2, skill_type = skill });
            Step(0.2f);
            Assert.Equal(movement, somebody.Body!.NowStateTag);
            // Lets the one-second movement run out, so that the next skill does not start within
            // it.
            Step(3);
        }
    }

    [Fact]
    public void The_dead_lie_still_until_they_rise()
    {
        hero.Die();
        Strike();
        hero.Injury();
        Watch(1);
        Assert.Equal(Player3DAnimator.STATE_DIE_TAG, tags[^1]);
        hero.Relive();
        Watch(1);
        Assert.Equal((Player3DAnimator.STATE_IDLE_TAG, false), (tags[^1], hero.isDie));
    }

    [Fact]
    public void Who_was_found_dead_and_rose_falls_the_next_time()
    {
        hero.QuickDie();
        Step(0.1f);
        // Being found dead and dying are two states, so the name of the state is compared here.
        Assert.Equal("quickdie", hero.Body!.animator!.State!.Name);
        hero.Relive();
        Step(1);
        hero.Die();
        Step(0.1f);
        Assert.Equal("die", hero.Body.animator.State!.Name);
    }

    private void Strike() => hero.PlayerAttackAndSkill(new UtilUseSkillParam { isReq = false, skillType = JsonDB.Get_jobskilldefDB(100)!._attack1, buttontrigger = true });

    private void Watch(float seconds)
    {
        for (var left = seconds; left > 0; left -= Frame)
        {
            // Step(0) is exactly one frame, so no movement that lasts a frame is missed.
            Step(0);
            if (tags.Count == 0 || tags[^1] != hero.Body!.NowStateTag) tags.Add(hero.Body!.NowStateTag);
        }
    }
}
