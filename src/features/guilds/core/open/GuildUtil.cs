namespace Lantern;

/// <summary>Whether the player is in a guild, and what he may do there.</summary>
public static partial class GuildUtil
{
    // Titles, as GuildTitle numbers them
    public const int Applicant = 101, Member = 201, Veteran = 202, Elder = 203, Deputy = 212, Leader = 213;

    /// <summary>What his title allows; none outside of a guild.</summary>
    public static GuildTitleDB? Rights => JsonDB.Get_GuildTitleDB(Me?.mGuildTitle ?? 0);

    private static InterMsg.InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public static bool IsInGuild() => Me is { mGuildName.Length: > 0, mGuildTitle: >= Member and <= Leader };

    /// <summary>He waits for an answer.</summary>
    public static bool IsInReqGuild() => Me is { mGuildTitle: Applicant };

    public static bool IsApplyingGuild(string guildName) => Global.mInterClient.OrNull()?.applyGuildNameList.Contains(guildName) == true;

    /// <summary>The look of a chosen tab over a page.</summary>
    public static void SelectButtonSprite(Sprite sprite) => sprite.SpriteName = "shangan_hong";

    public static void UnSelectButtonSprite(Sprite sprite) => sprite.SpriteName = "shangan_hei";
}
