using Lantern.Engine;

namespace Lantern;

public static partial class GuildUtil
{
    public static bool IsInGuild() => Global.mInterClient.OrNull()?.mMainCharacter.mGuildName.Length > 0;
}
