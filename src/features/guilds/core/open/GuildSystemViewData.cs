using Lantern.Engine;

namespace Lantern;

public static partial class GuildSystemViewData
{
    /// <summary>His title lets him speak in the guild's voice room.</summary>
    public static bool isCanGrabMicrophone() =>
        JsonDB.Get_GuildTitleDB(Global.mInterClient.OrNull()?.mMainCharacter.mGuildTitle ?? 0) is { _guildXiangYingLing: 1 };
}
