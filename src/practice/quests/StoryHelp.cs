namespace Lantern.Practice;

/// <summary>Whoever the story lets wait for a level is told how to reach it.</summary>
public sealed class StoryHelp : Service
{
    private const int Window = 1002, List = 11;
    private const int GuildQuests = 1110;

    private (int Function, string Word)[] ways = [];

    public void Tell(Player player)
    {
        var list = new TaskInfo.Taskfunclist();
        foreach (var (function, word) in ways.Where(way => IsOpen(player, way.Function)))
        {
            var name = word.Length > 0 ? Starter.Say(word) : JsonDB.Get_system_openDB(function)?._t_system_name;
            list.funclist.Add(new TaskInfo.Taskfuncinfo { nfuncid = function, strname = name });
        }
        player.Tell(Window, List, list);
    }

    private bool IsOpen(Player player, int function) =>
        function == 0 || (player.HasOpen(function) && (function != GuildQuests || World.Get<Guilds>().Of(player.Role) is not null));

    protected internal override void Start() => ways = [.. Starter.Rows("helps.csv").Select(row => (row.Whole("function"), row["word"]))];
}
