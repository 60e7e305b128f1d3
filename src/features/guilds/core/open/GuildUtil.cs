using Lantern.Engine;

namespace Lantern;

public static partial class GuildUtil
{
    public static bool IsInGuild() => Global.mInterClient.OrNull()?.mMainCharacter.mGuildName.Length > 0;

    /// <summary>The look of a chosen tab over a page.</summary>
    public static void SelectButtonSprite(Sprite sprite) => sprite.SpriteName = "shangan_hong";

    public static void UnSelectButtonSprite(Sprite sprite) => sprite.SpriteName = "shangan_hei";
}
