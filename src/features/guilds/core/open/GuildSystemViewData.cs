using Lantern.Engine;

namespace Lantern;

public static partial class GuildSystemViewData
{
    /// <summary>His title lets him speak in the guild's voice room.</summary>
    public static bool isCanGrabMicrophone() =>
        JsonDB.Get_GuildTitleDB(Global.mInterClient.OrNull()?.mMainCharacter.mGuildTitle ?? 0) is { _guildXiangYingLing: 1 };

    public static void Send_InviteJoin(string sRoleID) => ToServer.guild.InvitePlayerIntoGuild(new() { sRoleID = sRoleID });

    /// <summary>Direction 1 gives a title (201 accepts an applicant); 0 with title 0 refuses or removes him.</summary>
    public static void Send_ChangeTitle(string sRoleID, int nDir, int nToTitle) =>
        ToServer.guild.ChangeTitleOfMember(new() { sRoleID = sRoleID, nDir = nDir, nToTitle = nToTitle });
}
