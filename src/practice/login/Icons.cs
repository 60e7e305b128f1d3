namespace Lantern.Practice;

/// <summary>
/// Icons beside the little map that the client does not bring along: every row of those grids that names a picture, and what
/// services add, change or take away.
/// </summary>
public sealed class Icons : Service
{
    private const int Window = 61, All = 11;
    private const int Hub = 4;
    private const int LastGrid = 7;

    private readonly Dictionary<Player, byte[]> told = [];

    /// <summary>Sends the whole list, if anything in it has changed.</summary>
    public void Tell(Player player)
    {
        if (player.Client is null || player.IsDeaf) return;
        var icons = JsonDB.main_btn_configDBDict.Values.Where(row => row is { _row: <= LastGrid, _icon_name.Length: > 0 })
            .DistinctBy(row => row._system_id)
            .ToDictionary(row => row._system_id, row => new GameActivity.IconPic
            {
                nID = row._system_id, nPic = row._icon_name, nPos = row._row == Hub ? 0 : 1,
            });
        World.Each(player, service => service.AddIcons(player, icons));
        var list = new GameActivity.NotifyIconPic();
        list.iconList.AddRange(icons.Values);
        var bytes = ModelSerializer.ToBytes(list);
        if (told.TryGetValue(player, out var before) && before.AsSpan().SequenceEqual(bytes)) return;
        told[player] = bytes;
        player.Tell(Window, All, list);
    }

    protected internal override void Greet(Player player)
    {
        told.Remove(player);
        Tell(player);
    }

    protected internal override void Levelled(Player player) => Tell(player);

    protected internal override void NewDay(Player player, int days) => Tell(player);

    protected internal override void Left(Player player) => told.Remove(player);
}
