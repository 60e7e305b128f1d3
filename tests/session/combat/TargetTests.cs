using InterMsg;
using Lantern.Engine;
using Lantern.Tests.People;
using MarloEngine;

namespace Lantern.Tests.Combat;

public sealed class TargetTests : Field
{
    private const int All = 100, Peace = 101, Team = 102, Guild = 103, Evil = 104, Camp = 105;

    private readonly Player3DMain hero;

    public TargetTests()
    {
        hero = DisplayMap.mTarget = Meet<Player3DMain>(1, InterGhost.GHOST_TYPE_THIS);
        var own = Session.mMainCharacter;
        (own.mID, own.mNation, own.mAllyNation, own.mTeamID, own.mGroupID, own.mAttackMode) = (1, 1, 2, 7, 8, All);
        Session.mMap.Ghost(1)!.mGuildName = "Lamplighters";
        Session.mMap.mMap_ID = "mistfall";
    }

    [Theory]
    [InlineData("stranger", new[] { All, Peace, Team, Guild, Camp })]
    [InlineData("countryman", new[] { All, Team, Guild, Camp })]
    [InlineData("ally", new[] { All, Team, Guild, Camp })]
    [InlineData("of the group", new[] { All, Guild, Camp })]
    [InlineData("of the camp", new[] { All, Team, Guild })]
    [InlineData("of the guild", new[] { All, Peace, Team, Camp })]
    [InlineData("nearly wicked", new[] { All, Peace, Team, Guild, Camp })]
    [InlineData("wicked", new[] { All, Peace, Team, Guild, Evil, Camp })]
    [InlineData("wolf", new[] { All, Peace, Team, Guild, Evil, Camp })]
    [InlineData("guard of the nation", new int[0])]
    [InlineData("cannot be hurt", new int[0])]
    [InlineData("spared by the server", new int[0])]
    [InlineData("dead", new int[0])]
    [InlineData("townsman", new int[0])]
    public void EachModeSparesItsOwn(string who, int[] modes)
    {
        var other = Cast(who);
        Assert.Equal(modes, Enumerable.Range(All - 1, 8).Where(mode =>
        {
            Session.mMainCharacter.mAttackMode = mode;
            return hero.FindNearestTarget("") == other;
        }));
    }

    /// <summary>Whom the player chooses himself may be somebody whom he would not attack by himself.</summary>
    [Theory]
    [InlineData("countryman", new[] { All, Guild, Camp })]
    [InlineData("ally", new[] { All, Guild, Camp })]
    [InlineData("of the group", new[] { All, Peace, Guild, Camp })]
    [InlineData("of the camp", new[] { All, Peace, Team, Guild })]
    [InlineData("of the guild", new[] { All, Peace, Team, Camp })]
    [InlineData("nearly wicked", new[] { All, Peace, Team, Guild, Camp })]
    [InlineData("wicked", new[] { All, Peace, Team, Guild, Evil, Camp })]
    [InlineData("guard of the nation", new[] { All, Guild, Evil, Camp })]
    [InlineData("townsman", new[] { Evil })]
    public void EachModeOffersItsOwnChoice(string who, int[] modes)
    {
        var (other, ground, own) = (Cast(who), new Node("ground").Add<DisplayGround>(), Session.mMainCharacter);
        (own.mGuildName, own.mGuildTitle) = ("Lamplighters", 102);
        (Session.mMap.Ghost(2)!.mGuildTitle, Session.mMap.Ghost(2)!.mTeamName) = (102, "East");
        Assert.Equal(modes, Enumerable.Range(All, 6).Where(mode =>
        {
            own.mAttackMode = mode;
            return ground.CheckAttackModle(other);
        }));
    }

    private Player3D Cast(string who)
    {
        var type = who switch
        {
            "wolf" or "guard of the nation" or "cannot be hurt" or "dead" => InterGhost.GHOST_TYPE_MONSTER,
            "townsman" => InterGhost.GHOST_TYPE_NPC,
            _ => InterGhost.GHOST_TYPE_PLAYER,
        };
        var other = Other(2, 12, type);
        var record = Session.mMap.Ghost(2)!;
        record.mNation = who switch { "countryman" or "guard of the nation" => 1, "ally" => 2, "wolf" => 0, _ => 3 };
        record.mPKValue = who switch { "wicked" => 200, "nearly wicked" => 199, _ => 0 };
        if (who == "of the group") record.mGroupID = 8;
        if (who == "of the camp") record.mTeamID = 7;
        if (who == "of the guild") record.mGuildName = "Lamplighters";
        if (who is "cannot be hurt" or "spared by the server") record.mIsBeHurt = 0;
        if (who == "dead") other.Die();
        return other;
    }

    [Fact]
    public void TheNearestWinsUnlessAKindIsAskedFor()
    {
        var far = Other(2, 18);
        var first = Other(3, 12);
        Other(4, 8);
        far.mUniqueID = "20002";
        Assert.Same(first, hero.FindNearestTarget(""));
        Assert.Same(far, hero.FindNearestTarget("20002"));
        Assert.Null(hero.FindNearestTarget("20003"));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void SomeMapsSpareTheOwnNationAndItsAlly(int nation, bool open)
    {
        var other = Other(2, 11, InterGhost.GHOST_TYPE_PLAYER);
        Session.mMap.Ghost(2)!.mNation = nation;
        var row = JsonDB.Get_mapinfoDB("mistfall")!;
        var (before, finder) = (row._canSelectSameCountry, new AttackTargetFinder(hero));
        row._canSelectSameCountry = 0;
        var found = (finder.GuildFilter(other), finder.CampFilter(other));
        row._canSelectSameCountry = before;
        Assert.Equal((open, open), found);
    }

    [Fact]
    public void InTownNobodyAimsAtPlayers()
    {
        Other(2, 11, InterGhost.GHOST_TYPE_PLAYER);
        var wolf = Other(3, 15);
        Session.mMap.mMap_ID = "lanternford";
        Assert.Same(wolf, hero.FindNearestTarget(""));
    }

    [Theory]
    [InlineData(InterGhost.GHOST_TYPE_MONSTER, 0, true)]
    [InlineData(InterGhost.GHOST_TYPE_MONSTER, 1, false)]
    [InlineData(InterGhost.GHOST_TYPE_PLAYER, 1, false)]
    [InlineData(InterGhost.GHOST_TYPE_NPC, 1, true)]
    public void InPeaceHeLetsGoOfWhomItSpares(int type, int nation, bool stays)
    {
        new Node("main screen").Add<HookController>();
        hero.AttackTarget = Other(2, 12, type);
        Session.mMap.Ghost(2)!.mNation = nation;
        Session.mMainCharacter.mAttackMode = Peace;
        MsgDispatch.SendMsg(InterProtocol.cResChangeAttackMode, null, true);
        Assert.Equal(stays, (bool)hero.AttackTarget);
    }

    private Player3D Other(uint id, float x, int type = InterGhost.GHOST_TYPE_MONSTER)
    {
        var other = Meet<Player3D>(id, type);
        other.mID = id;
        other.SetPositionLogic(x, 10);
        Session.mMap.Ghost(id)!.mIsBeHurt = 1;
        return other;
    }
}
