namespace Lantern.Practice;

/// <summary>
/// Icons beside the little map that the client does not bring along: every row of those grids that names a picture, and what
/// services add, change or take away. What opened with his last level shines until he presses it.
/// </summary>
public sealed class Icons : Service
{
    private const int Window = 61, All = 11;
    private const int ShineWindow = 37, Shining = 2;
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
        var list = new GameActivity.NotifyIconPic { iconList = [.. icons.Values] };
        var bytes = ModelSerializer.ToBytes(list);
        if (told.TryGetValue(player, out var before) && before.AsSpan().SequenceEqual(bytes)) return;
        told[player] = bytes;
        player.Tell(Window, All, list);
    }

    protected internal override void Greet(Player player)
    {
        told.Remove(player);
        Tell(player);
        TellShining(player);
    }

    protected internal override void Levelled(Player player) => Tell(player);

    /// <summary>What he skips on the way to a much higher level is no news, and at the first level everything is new.</summary>
    protected internal override void Opened(Player player, int function)
    {
        if (player.Level == 1 || World.Get<Openings>().LevelOf(function) != player.Level) return;
        if (!JsonDB.main_btn_configDBDict.Values.Any(row => row._system_id == function && row._row <= LastGrid)) return;
        var news = player.Keep<NewIcons>();
        if (news.Level != player.Level) news.Ids.Clear();
        news.Level = player.Level;
        news.Ids.Add(function);
        TellShining(player);
    }

    /// <summary>In any case: free gifts that he has taken wait again, and the last list still had them.</summary>
    protected internal override void NewDay(Player player, int days)
    {
        told.Remove(player);
        Tell(player);
    }

    protected internal override void Left(Player player) => told.Remove(player);

    private static void TellShining(Player player)
    {
        var news = player.Keep<NewIcons>().Ids.Select(id => new IconOpen.IconBlinkID { nIconid = id });
        player.Tell(ShineWindow, Shining, new IconOpen.IconBlink { tabIconid = [.. news] });
    }

    [Answer("misc", 121)]
    private void Pressed(Player player, Misc.C_S_DeleteBlinkIcon ask) => player.Keep<NewIcons>().Ids.Remove(ask.nIconId);

    public sealed class NewIcons
    {
        public int Level { get; set; }

        public HashSet<int> Ids { get; set; } = [];
    }
}
