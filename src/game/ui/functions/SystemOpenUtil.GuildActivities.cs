using LogicLibrary;

namespace Lantern;

/// <summary>Where the activities of a guild begin depends on how far they are, and on where the player stands.</summary>
public static partial class SystemOpenUtil
{
    private const int SecretPlace = 3;
    private const int Pigs = 6;
    private const int Drinking = 8;

    private static BangPaiActivityPanelLogic Guild => ModelManager.Instance.Get<BangPaiActivityPanelLogic>();

    /// <summary>A map that the tables do not name holds everybody.</summary>
    private static bool IsOnSecretMap => MapId.Contains(JsonDB.Get_GuildSecretPlaceCfgDB(1)?._mapID ?? "");

    private static bool IsOnPigMap => MapId.Contains(JsonDB.Get_GuildRaisePigCopyDB(1)?._mapID ?? "");

    private static bool RaisePigs()
    {
        const int NotBegun = 0, Over = 3;
        if (IsOnSecretMap) return Refuse("Scene_NoTip_1");
        if (IsOnPigMap && !MapId.Contains(GuildMap)) return Refuse("RaiseTip_Tip_28");
        LoggerHelper.Debug("进入养猪活动==PigState-->" + Guild.GetRaiseState);
        if (Guild.GetRaiseState == Over) return Refuse("GangAct_Tip_20");
        if (Guild.GetRaiseState == NotBegun && GuildUtil.Rights is not { _GuildRaisePig: > 0 }) return Refuse("GangAct_Tip_18");
        if (Guild.GetPigRaiseResult) Guild.RaisePigQianWang();
        else GoTo(Pigs);
        return true;
    }

    private static bool Drink()
    {
        if (JsonDB.Get_GuildActCfgDB(Drinking) is not { _npc.Length: > 0 } place) return false;
        if (!MapId.Contains(GuildMap))
        {
            Fly(place._npc, "0");
            return true;
        }
        Follow(place._npc);
        return false;
    }

    private static bool EnterSecretPlace()
    {
        if (IsOnPigMap) return Refuse("Scene_NoTip_1");
        if (IsOnSecretMap) return Refuse("GuildAct_MjTip");
        if (Guild.GetMiJingState > 1) return Refuse("GangAct_Tip_20");
        if (Guild.GetMiJingState == 1) return SendRecord("GuildActivity 201");
        if (GuildUtil.Rights is not { _GuildSecretPlace: > 0 }) return Refuse("GangAct_Tip_18");
        GoTo(SecretPlace);
        return true;
    }

    /// <summary>To the guild's own map the player flies, elsewhere he walks.</summary>
    public static void GoToGuildActivity(GuildActCfgDB? activity)
    {
        if (activity is not { _npc.Length: > 0 }) return;
        if (activity._guildMapIs > 0) Fly(activity._npc, null);
        else Follow(activity._npc);
    }

    private static void GoTo(int activity) => GoToGuildActivity(JsonDB.Get_GuildActCfgDB(activity));

    /// <summary>The link names map, place and person: <c>event:…_…_MAP_X_Y_PERSON</c>.</summary>
    private static void Fly(string link, string? person)
    {
        var parts = link[(link.IndexOf(':') + 1)..].Split('_');
        if (parts.Length < 5 || !float.TryParse(parts[3], out var x) || !float.TryParse(parts[4], out var y)) return;
        Session.OrNull()?.Fly(parts[2], x, y, 1, person ?? parts.ElementAtOrDefault(5) ?? "0", 0);
    }
}
