using Bosswindow;

namespace Lantern.Practice;

// The extreme bosses: a ladder for a team, or for somebody alone.
public sealed partial class TeamDungeons
{
    private const int Extreme = 1336, FirstExtreme = 4000, LastExtreme = 4999, ExtremeAwards = 52010;

    public string Page => "4000";

    private static IEnumerable<bosswindowDB> ExtremeBosses =>
        JsonDB.bosswindowDBDict.Values.Where(row => row._id is >= FirstExtreme and <= LastExtreme);

    public void Show(Player player)
    {
        var won = player.Keep<TeamDungeonsWon>().Ids;
        var any = Trips().First(trip => trip.Type == Extreme);
        player.Tell(new JiXian
        {
            level = player.Level, nRemainEnterNum = EntriesLeft(player, any), nRemainAssistNum = HelpsLeft(player, any),
            nBossId = new()
            {
                bossId = [.. ExtremeBosses.Select(row => row._id)], bPass = [.. ExtremeBosses.Select(row => won.Contains(row._fb_index))],
            },
        });
    }
}
