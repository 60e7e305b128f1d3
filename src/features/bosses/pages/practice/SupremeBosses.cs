using SupremeBoss;

namespace Lantern.Practice;

/// <summary>Bosses below the thrones, for holders of a card. Whoever stands before a fallen one may wake it.</summary>
public sealed class SupremeBosses : BossKind
{
    public override int Function => 123602;

    protected internal override string Kind => "supreme";

    protected internal override int FollowType => 6;

    protected override int Cure => Weariness.StrongTea;

    protected override bool Admits(Player player, Boss boss)
    {
        if (JsonDB.Get_supreme_bossDB(boss.Key) is not { } row) return false;
        var card = JsonDB.BossPrivilegeDBDict.Values.LastOrDefault(card => card._zzboss_can_enter == row._level);
        return card is null ? player.Role.VipLevel >= row._vip_limit || player.Refuse("BOSS_NEEDS_VIP", row._vip_limit)
            : player.Keep<BossCard>().Active >= card._id || player.Refuse("SupremeBossPanel_Tip_2", card._name);
    }

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) =>
        new s_c_supremeBoss_leadPanleInfo { leadPanleInfo = [.. here.Select(State)] };

    protected override ProtoRecord Change(Boss boss) => new s_c_supremeBoss_singleLeadPanleInfo { singleleadPanleInfo = State(boss) };

    private static SupremeBossInfo State(Boss boss) =>
        new() { key = boss.Key, reliveTime = boss.SecondsAway, isRefresh = boss.IsUp ? 0 : 1 };

    [Answer("SupremeBoss", 100)]
    private void Show(Player player) => player.Tell(new s_c_supremeBoss_bossInfo
    {
        bossInfo = [.. Bosses.Select(State)], titleList = [.. player.Keep<Titles.TitleBook>().Held.Keys],
    });

    [Answer("SupremeBoss", 101)]
    private void Go(Player player, c_s_supremeBoss_enter ask) => Enter(player, Find(ask.key));

    [Answer("SupremeBoss", 103)]
    private void Wake(Player player, c_s_supremeBoss_relive ask)
    {
        if (FindMonster(ask.bossDefId) is not { } boss || JsonDB.Get_supreme_bossDB(boss.Key) is not { } row) return;
        if (boss.Home != player.Place) player.Refuse("D_C_L_10601");
        else if (boss.IsUp) player.Refuse("BOSS_IS_UP");
        else if (player.Pay(Parse.Piles(row._relive_item), buyMissing: true)) boss.Appear();
    }
}
