namespace Lantern.Practice;

/// <summary>Icons beside the little map that the client does not bring along: every row of those grids that names a picture.</summary>
public sealed class Icons : Service
{
    private const int Hub = 4;
    private const int LastGrid = 7;

    protected internal override void Greet(Player player)
    {
        var icons = new GameActivity.NotifyIconPic();
        icons.iconList.AddRange(
            from row in JsonDB.main_btn_configDBDict.Values
            where row is { _row: <= LastGrid, _icon_name.Length: > 0 }
            select new GameActivity.IconPic { nID = row._system_id, nPic = row._icon_name, nPos = row._row == Hub ? 0 : 1 });
        player.Tell(61, 11, icons);
    }
}
