using ServerInfoProto;

namespace Lantern.Practice;

/// <summary>Bosses of the Far Snows, on the ground that all servers share.</summary>
public sealed class FarBosses : BossKind, IBossPage
{
    /// <summary>By their roles: those who have to cross to the shared server first.</summary>
    private readonly Dictionary<long, Boss> awaited = [];

    public override int Function => 1105;

    public string Page => "3000";

    protected internal override string Kind => "far";

    protected internal override int FollowType => 2;

    protected override int Cure => Weariness.StrongTea;

    /// <summary>The list of the shared ground leads nobody on by itself.</summary>
    protected override bool LeadsOn => false;

    public void Show(Player player) => player.Tell(new SC_BossStateWindow { aPanelInfo = [.. Bosses.Select(State)] });

    protected override ProtoRecord List(Player player, IReadOnlyList<Boss> here) => Window(here);

    protected override ProtoRecord Change(Boss boss) => Window([boss]);

    private static SC_LeftBossWindow Window(IEnumerable<Boss> bosses) => new() { LeftBossInfoList = [.. bosses.Select(Entry)] };

    private static LeftBossInfo Entry(Boss boss) => new()
    {
        sBossName = boss.Name, iState = boss.IsUp ? 1 : 0, iReliveSec = boss.SecondsAway,
        iX = (int)boss.Spawn.X, iY = (int)boss.Spawn.Y, iLevel = boss.Level, bossDefId = boss.Row._id,
    };

    private static SC_PanelBossInfo State(Boss boss) =>
        new() { iBossIndex = boss.Key, iState = boss.IsUp ? 1 : 0, iReliveSec = boss.SecondsAway };

    /// <summary>The server that has the shared ground. Clients ask on its page, and over there on each map that they show.</summary>
    [Answer("cross_play", 400)]
    private void ShowServers(Player player)
    {
        if (Crossing.IsAcross(player) && awaited.Remove(player.Role.Id, out var boss)) FightSoon(player, boss);
        var shared = World.Get<Crossing>().SharedBy(player);
        var server = new SC_ServerInfoNodeSimple
        {
            iMasterServerID = shared % StartAnswer.SharedFrom, iServerID = shared, iInFlag = 1, iBelongFlag = 1, iIndex = 1,
            strServerName = JsonDB.Get_mapinfoDB(Maps.FarSnows)?._mapname ?? "", iStartDay = World.Get<Days>().OfServer,
        };
        player.Tell(new SC_ServerInfos { SimpleNodes = [server] });
    }

    /// <summary>Named by the place that its row tells.</summary>
    [Answer("ClientOperThroughServer", 2000)]
    private void Go(Player player, string place)
    {
        var boss = Bosses.FirstOrDefault(boss => JsonDB.Get_bosswindowDB(boss.Key)?._pos == place);
        Crossing.RememberWhere(player);
        if (!Enter(player, boss)) World.Get<Crossing>().Hold(player);
        else if (!Crossing.IsAcross(player)) awaited[player.Role.Id] = boss!;
    }
}
