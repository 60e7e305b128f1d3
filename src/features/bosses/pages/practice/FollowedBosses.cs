using BossAttention;

namespace Lantern.Practice;

/// <summary>Bosses that a player wants to be called for when they are back.</summary>
public sealed class FollowedBosses : Service
{
    private const int Follow = 1;

    public override int Function => 1236;

    /// <summary>Tells those who follow it and are elsewhere.</summary>
    internal void Tell(Boss boss)
    {
        if (boss.Of.FollowType == 0) return;
        var elsewhere = World.Players.Where(player => player.Place != boss.Home);
        foreach (var player in elsewhere.Where(player => Of(player, boss.Of.FollowType).Contains(boss.Row._id)))
        {
            player.Tell(new Msg_S_C_Boss_Refresh_Notice { nType = boss.Of.FollowType, nBossID = boss.Row._id });
        }
    }

    [Answer("bossAttention", 1)]
    private void Show(Player player, Msg_C_S_Boss_Attention_State_Req ask)
    {
        var followed = Of(player, ask.nType).Select(boss => new BossAttentionState { nBossID = boss, nState = 1 });
        player.Tell(new Msg_S_C_Boss_Attention_State_Res { nType = ask.nType, list = [.. followed] });
    }

    [Answer("bossAttention", 2)]
    private void Change(Player player, Msg_C_S_Boss_Attention_Action_Req ask)
    {
        var bosses = World.Services.OfType<BossKind>().Where(kind => kind.FollowType == ask.nType).SelectMany(kind => kind.Bosses);
        if (!bosses.Any(boss => boss.Row._id == ask.nBossID)) return;
        var all = player.Keep<BossesFollowed>().ByType;
        var followed = all.GetValueOrDefault(ask.nType) ?? (all[ask.nType] = []);
        if (ask.nOperate == Follow) followed.Add(ask.nBossID);
        else followed.Remove(ask.nBossID);
        player.Tell(new Msg_S_C_Boss_Attention_Action_Res
        {
            nType = ask.nType, data = new BossAttentionState { nBossID = ask.nBossID, nState = ask.nOperate == Follow ? 1 : 0 },
        });
    }

    private static IReadOnlyCollection<int> Of(Player player, int type) =>
        player.Keep<BossesFollowed>().ByType.GetValueOrDefault(type) ?? [];

    /// <summary>Monsters by the kind of boss.</summary>
    public sealed class BossesFollowed
    {
        public Dictionary<int, HashSet<int>> ByType { get; set; } = [];
    }
}
