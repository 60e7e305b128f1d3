namespace Lantern.Practice;

/// <summary>Whoever the story lets wait for a level is told how to reach it.</summary>
public sealed class StoryHelp : Service
{
    private const int Window = 1002, List = 11;

    private (int Function, string Word)[] ways = [];

    public void Tell(Player player)
    {
        var open = ways.Where(way => IsOpen(player, way.Function))
            .Select(way => new TaskInfo.Taskfuncinfo { nfuncid = way.Function, strname = NameOf(way.Function, way.Word) });
        player.Tell(Window, List, new TaskInfo.Taskfunclist { funclist = [.. open] });
    }

    private static string? NameOf(int function, string word) =>
        word.Length > 0 ? Starter.Say(word) : JsonDB.Get_system_openDB(function)?._t_system_name;

    private bool IsOpen(Player player, int function) => function switch
    {
        0 => true,
        Functions.GuildQuests when World.Get<Guilds>().Of(player.Role) is null => false,
        _ => player.HasOpen(function),
    };

    protected internal override void Start() => ways = [.. Starter.Rows("helps.csv").Select(row => (row.Whole("function"), row["word"]))];
}
