namespace Lantern;

/// <summary>Requests on the way into the game, and about other players.</summary>
public sealed partial class InterClient
{
    private static string Channel => GameSdkManager.instance.GetChannel();

    private static string DeviceId => Application.Machine.UniqueId;

    public void Authenticate(int authType, string session_id, string uid, int authTime, string plat_id)
    {
        mSessionID = session_id;
        Send(new cReqAuthenticate { authType = authType, session_id = session_id, uid = uid, authTime = authTime, plat_id = plat_id });
    }

    public void ListCharacter(int areaid) => Send(new cReqListCharacter { areaid = areaid });

    /// <summary><paramref name="youke"/> is not sent.</summary>
    public void CreateCharacter(string chrname, int job, int gender, int areaid, string youke, int country) =>
        Send(new cReqCreateCharacter
        {
            chrname = chrname, job = job, gender = gender, country = country, areaid = areaid, channel = Channel, deviceId = DeviceId,
        });

    public void DeleteCharacter(string chrname) => Send(new cReqDeleteCharacter { chrname = chrname });

    public void EnterGame(string character_name, long charcter_uid) =>
        Send(new cReqEnterGame
        {
            mCurServerId = UIMsgReceive.instance.OrNull()?.mCurServerId ?? 0,
            charcter_uid = charcter_uid, character_name = character_name, channel = Channel, deviceId = DeviceId,
        });

    /// <summary>Asks for another player's details; what was known of players looked at before is forgotten.</summary>
    public void InfoPlayer(long roleid, string player_name)
    {
        if (mTargetEquipWindow.TryGetValue(0, out var window)) window.Clear();
        foreach (var (id, viewed) in mMap.mMiniGhosts)
        {
            if (id != 0 && viewed.roleID != roleid) continue;
            viewed.mInfoItems.Clear();
            viewed.mEquipGemInfoDic.Clear();
        }
        Send(new cReqInfoPlayer { roleid = roleid, player_name = player_name });
    }

    public void ReqCrossPlay(int iMasterServerID, int iToServerID) =>
        Send(new cReqCrossPlay { iMasterServerID = iMasterServerID, iToServerID = iToServerID });
}
