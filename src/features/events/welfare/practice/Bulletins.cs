using Bulletin;

namespace Lantern.Practice;

/// <summary>A bulletin for each week, with a small gift for whoever reads it.</summary>
public sealed class Bulletins : Welfare
{
    private const int Window = 2011, Current = 1;

    /// <summary>The number that tells clients of no bulletin.</summary>
    private const int None = 1;

    public override int Function => 1194;

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = Find() != None && !IsClaimed(player) ? 1 : 0;

    protected internal override void NewDay(Player player, int days) => TellCurrent(player);

    [Answer("Bulletin", 100)]
    private void TellCurrent(Player player)
    {
        var id = Find();
        player.Tell(Window, Current, new Msg_S2C_Bulletin_SendBulletinInfo
        {
            nHaveBulletin = id == None ? 0 : 1, nIsGetAward = IsClaimed(player) ? 1 : 0, nBulletinid = id,
        });
    }

    [Answer("Bulletin", 101)]
    private void Claim(Player player, Msg_C2S_Bulletin_getaward ask)
    {
        if (ask.nBulletinid == Find() && JsonDB.Get_bulletinDB(ask.nBulletinid) is { } row && Allows(player, !IsClaimed(player), true))
        {
            player.Today<BulletinWeek>()[row._id] = 1;
            Give(player, row._awards);
        }
        TellCurrent(player);
    }

    private int Find()
    {
        var all = JsonDB.bulletinDBDict.Keys.Where(id => id > None).Order().ToArray();
        return all.Length == 0 ? None : all[Days.MondayOf(World.Time) / 7 % all.Length];
    }

    private bool IsClaimed(Player player) => player.Today<BulletinWeek>().ContainsKey(Find());

    public sealed class BulletinWeek : Weekly;
}
