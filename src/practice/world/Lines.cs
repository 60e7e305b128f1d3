namespace Lantern.Practice;

/// <summary>Copies of one map side by side: whoever finds one too crowded takes another.</summary>
public sealed class Lines : Service
{
    protected internal override void Arrived(Player player) => TellLoads(player.Place!.Id);

    protected internal override void Left(Player player) => TellLoads(player.Place?.Id ?? "");

    [Answer]
    private void Change(Player player, C_S_Scene_Change_Line_Map ask)
    {
        if (player.Place is not { Row._show_line: 1 } place || place.Line == ask.line) return;
        World.Get<Travel>().Go(player, place.Id, player.X, player.Y, ask.line);
    }

    private void TellLoads(string map)
    {
        var lines = World.Places.Where(place => place.Id == map).ToArray();
        if (lines.Length < 2) return;
        var loads = new S_C_Scene_Line_Map_Info { line = [.. lines.Select(LoadOf)] };
        foreach (var line in lines) line.Tell(loads);
    }

    /// <summary>In percent.</summary>
    private int LoadOf(Place line) => Math.Min(100, line.Players.Count() * 100 / Rules.LineCrowd);
}
