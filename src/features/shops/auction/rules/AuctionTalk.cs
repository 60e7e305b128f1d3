namespace Lantern;

/// <summary>What the auction house tells its visitors.</summary>
internal enum AuctionTalk
{
    Followed = 0,
    Page = 1,
    OwnAdded = 2,
    OwnChanged = 3,
    OwnGone = 4,
    Changed = 5,
    Counts = 7,
    FollowedChanged = 10,
    Records = 20,
    Wanted = 21,
    Following = 100,
    NotFollowing = 101,
    Details = 1000,
    HandedIn = 1100,
}
