namespace Lantern.Practice;

/// <summary>The Proving Ground. It does not begin anew; at the top the last examiner can be fought once a day.</summary>
public sealed class Trial() : Ladder(1169, 100, "proving", "trial", guardians: 5)
{
    protected override int Next(Player player) => Best(player) < Top ? Best(player) + 1 : Today(player) < Top ? Top : Top + 1;

    /// <summary>Nothing on its page is of the day, and news would scroll it back to the next floor.</summary>
    protected internal override void NewDay(Player player, int days)
    {
    }

    protected internal override void Sweep(Player player, int type, int tenths) => player.Refuse("WORLD_NOT_OPEN");

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = IsUpToNext(player) ? 1 : 0;
}
