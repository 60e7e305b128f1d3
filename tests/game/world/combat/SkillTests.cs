/*
 * Tries the choice of skills in SkillUtil and the rests in SkillCDManager on one character of
 * school 100. The constructor fills the static tables and only then calls InitDBdata, which makes
 * SkillUtil take them in. Dispose empties the tables and calls it again, so that these rows do not
 * reach the next test. The tests steer the answers through the character's mana and levels, the
 * rests and the preferences.
 */
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.World;

public sealed class SkillTests : IDisposable
{
    private const int School = 100;

    private readonly InterClient session = Global.mInterClient = new Node("session").Add<InterClient>();
    private readonly SkillCDManager rests = new Node("Game").Add<SkillCDManager>();

    public SkillTests()
    {
        // Skill 9 has a row for each of two levels, and skill 8 has two rows for schools that are
        // not his own. The last number is the rest in milliseconds.
        foreach (var (id, skill, level, job, mana, rest) in new[]
        {
            (1, 7, 1, 0, 150, 2500), (2, 9, 1, 0, 0, 0), (3, 9, 2, 0, 0, 999), (4, 8, 1, 103, 0, 0), (5, 8, 1, 104, 9, 0),
            (11, 1, 1, 0, 0, 0), (12, 2, 1, 0, 0, 0), (13, 3, 1, 0, 0, 0), (14, 4, 1, 0, 0, 0),
        })
        {
            JsonDB.skilldefDBDict[id] = new() { _skill_id = skill, _t_grade = level, _t_pro_type = job, _mp_cost = mana, _t_cd = rest };
        }
        JsonDB.jobskilldefDBDict[School] = new() { _job = School, _hookskilllist = [9, 7], _skill1 = 9, _skill2 = 7, _attack1 = 1, _attack2 = 2, _attack3 = 3, _attack4 = 4, _can_move_action = "skill3;run" };
        SkillUtil.InitDBdata();
        (Own.mJob, Own.mMp, Own.mMaxMp) = (School, 1000, 1000);
        foreach (var skill in new[] { 1, 2, 3, 4, 7, 9 }) Own.mSkills[skill] = new InterSkill { mTypeID = skill, mLevel = 1 };
    }

    private InterCharacter Own => session.mMainCharacter;

    public void Dispose()
    {
        Scene.Clear();
        JsonDB.skilldefDBDict.Clear();
        JsonDB.jobskilldefDBDict.Clear();
        SkillUtil.InitDBdata();
        Preferences.Store = new MemoryPreferences();
    }

    [Fact]
    public void The_first_row_that_exists_counts_whatever_the_school()
    {
        // Level -1 asks for the level he has. Skill 8 is not among his skills and belongs to other
        // schools, yet its first row is returned.
        Assert.Equal(103, SkillUtil.GetDefByIDAndLevel(8, -1)!._t_pro_type);
        Own.mSkills[9].mLevel = 2;
        // He now has skill 9 at level 2, so the row with 999 is found and not the one with 0. A
        // level without a row, such as 3, gives null.
        Assert.Equal(999, SkillUtil.GetDefByIDAndLevel(9, -1)!._t_cd);
        Assert.Null(SkillUtil.GetDefByIDAndLevel(9, 3));
    }

    /// <summary>
    /// Skill 7 costs 150, and having exactly that much is enough. Skill 99 has no row and so
    /// nothing to pay.
    /// </summary>
    [Theory]
    [InlineData(7, 149, false)]
    [InlineData(7, 150, true)]
    [InlineData(99, 0, true)]
    public void A_skill_needs_its_share_of_mana(int skill, int mana, bool enough)
    {
        Own.mMp = mana;
        Assert.Equal(enough, SkillUtil.IsEnoughMp(skill));
    }

    [Fact]
    public void By_himself_he_goes_through_his_list_and_leaves_out_what_rests_or_is_forbidden()
    {
        // The round is his list, 9 and 7, followed by the blows 1 to 4. Five calls stop before
        // blow 4.
        Assert.Equal([9, 7, 1, 2, 3], Enumerable.Range(0, 5).Select(_ => Next()));
        rests.BeginCD(9, 5);
        // The number at the end of the key is the place in his list, counted from 0, so this
        // forbids skill 7. The round goes on with 4, begins again, passes over the resting 9 and
        // the forbidden 7, and comes to 1.
        Preferences.SetInt("Setting3DHookLogicautoskill1", 1);
        SkillUtil.RefreshAutoSkillSetting();
        Assert.Equal([4, 1], [Next(), Next()]);
    }

    [Fact]
    public void Blows_follow_one_another_and_a_skill_waits_until_he_is_free()
    {
        SkillUtil.bestSkillIndex = 2;
        Assert.Equal(2, Next(Player3DAnimator.STATE_ATTACK1_TAG));
        Assert.Equal(3, Next(Player3DAnimator.STATE_ATTACK2_TAG));
        Assert.Equal(4, Next(Player3DAnimator.STATE_ATTACK3_TAG));
        // While he is not free, blow 1 brings -1, which is no skill at all. After blow 4 the chain
        // is over, and 9 from the list is given even so.
        Assert.Equal(-1, Next(Player3DAnimator.STATE_ATTACK1_TAG, free: false));
        Assert.Equal(9, Next(Player3DAnimator.STATE_ATTACK4_TAG, free: false));
    }

    [Fact]
    public void A_skill_rests_for_whole_seconds_and_the_buttons_hear_of_it()
    {
        var heard = new List<object?>();
        MsgDispatch.AddListener(LocalMsgType.SKILL_ENTER_CD, heard.Add);
        // Skill 2 has no rest, so it sends no message, and only 7 is heard below.
        rests.OnSkillEnterCd(2);
        rests.OnSkillEnterCd(7);
        Assert.Equal([7], heard);
        Scene.Frame(1.5f);
        // 2500 milliseconds count as 2 whole seconds: after 1.5 s, 0.5 is left and not 1. Another
        // 0.6 s ends the rest, and GetCD stays at 0 instead of going below it.
        Assert.Equal((true, 0.5f), (rests.IsCDIng(7), rests.GetCD(7)));
        Scene.Frame(0.6f);
        Assert.Equal((false, 0f), (rests.IsCDIng(7), rests.GetCD(7)));
        rests.OnSkillEnterCd(7);
        // Going back to the choice of characters wipes the rests, which the next character must
        // not inherit.
        MsgDispatch.SendMsg(LocalMsgType.BACKSELECTCHAR, null, true);
        Assert.False(rests.IsCDIng(7));
    }

    private static int Next(int state = 0, bool free = true) => SkillUtil.GetBestSkill(free, false, state, false);
}
