using Lantern;

namespace LogicLibrary;

/// <summary>What a guild does together.</summary>
public partial class BangPaiActivityPanelLogic : ModelBase
{
    /// <summary>Pigs that were met, by their number on the map: whose they are, and whether they may be slain.</summary>
    public static readonly Dictionary<int, BossMeet.S_C_MeetGuildPig> pigMeetDatas = [];

    public int mRaiseState;
    public int mMiJingState;
    public int pigCopyQuality;

    /// <summary>How far the raising of the pig is.</summary>
    public int GetRaiseState => mRaiseState;

    public int GetMiJingState => mMiJingState;

    /// <summary>It is known where the pig stands.</summary>
    public virtual bool GetPigRaiseResult => false;

    public virtual void RaisePigQianWang() { }

    /// <param name="request">Its number among the requests about pigs, and what it needs.</param>
    public virtual void SendMsgGuildRaisePig(List<object> request) { }

    /// <summary>What a pig of that size is called, and what it says.</summary>
    public GuildRaisePigsLevelAwardDB? GetGuildRaisePigsLevelAwardDB(int level, int quality) => JsonDB.Get_GuildRaisePigsLevelAwardDB(level + 100 * quality);

    /// <summary>Asks how the guild's activities stand (100), or begins the secret place (200, 201).</summary>
    public static void SendMsg(int msgId)
    {
        if (msgId is 100 or 200 or 201) Global.SendLuaMsg("GuildActivity", msgId, "");
    }

    public static bool TargetMapIsGuildMap(GuildActCfgDB? activity) => activity is { _guildMapIs: > 0 };

    public static void UseFlying(string targetMap, float targetX, float targetY, int level, string npcId) =>
        Global.mInterClient.OrNull()?.Fly(targetMap, targetX, targetY, level, npcId, 0);
}
