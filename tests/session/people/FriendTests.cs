/*
 * Checks the colour of the life bar, which depends on the player's way to fight and on what ties
 * him to the other. The player exists only as the session's main character, without a figure; the
 * others are met on the field. Their ties are written into their session records after Meet, which
 * creates those records.
 */
using InterMsg;

namespace Lantern.Tests.People;

public sealed class FriendTests : Field
{
    /// <summary>The player's way to fight, what is special about the other, and whose side he is on.</summary>
    [Theory]
    [InlineData(100, "", HPBarColor.Red)]
    [InlineData(101, "", HPBarColor.Green)]
    [InlineData(101, "monster", HPBarColor.Red)]
    [InlineData(101, "attacker", HPBarColor.Red)]
    [InlineData(102, "group", HPBarColor.Green)]
    [InlineData(102, "", HPBarColor.Red)]
    [InlineData(103, "guild", HPBarColor.Green)]
    [InlineData(103, "group", HPBarColor.Red)]
    [InlineData(104, "", HPBarColor.Green)]
    [InlineData(104, "murderer", HPBarColor.Red)]
    [InlineData(105, "team", HPBarColor.Green)]
    public void Life_is_green_for_friends_and_red_for_whom_one_may_strike(int mode, string what, HPBarColor colour)
    {
        var own = Session.mMainCharacter;
        (own.mAttackMode, own.mGroupID, own.mTeamID, own.mGuildName) = (mode, 5, 6, "Pines");
        var other = Meet<Player3D>(2, what == "monster" ? InterGhost.GHOST_TYPE_MONSTER : InterGhost.GHOST_TYPE_PLAYER);
        // Only the named tie matches the player's 5, 6 or Pines; the rest stay 0 or empty. So mode
        // 103 with "group" shows that a shared group does not help where the guild counts.
        var record = Session.mMap.mGhosts["2"];
        (record.mGroupID, record.mTeamID, record.mGuildName) = (what == "group" ? 5 : 0, what == "team" ? 6 : 0, what == "guild" ? "Pines" : "");
        (record.mPKValue, other.isMainAttacker) = (what == "murderer" ? 200 : 0, what == "attacker");
        Assert.Equal(colour, new HpBarColorSelector(other).Select());
    }

    [Fact]
    public void A_summon_is_on_the_side_of_its_master()
    {
        (Session.mMainCharacter.mAttackMode, Session.mMainCharacter.mGroupID) = (102, 5);
        Meet<Player3D>(2);
        Session.mMap.mGhosts["2"].mGroupID = 5;
        var summon = Meet<Player3D>(3, InterGhost.GHOST_TYPE_SLAVE);
        // Without an owner the summon has no tie to group 5, so it is red; its own group is never
        // set, and the green below can come only from its master.
        Assert.Equal(HPBarColor.Red, new HpBarColorSelector(summon).Select());
        Session.mMap.mGhosts["3"].mOwnerID = 2;
        Assert.Equal(HPBarColor.Green, new HpBarColorSelector(summon).Select());
    }
}
