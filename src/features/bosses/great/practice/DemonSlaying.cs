namespace Lantern.Practice;

/// <summary>Once an hour everybody may fight one demon together. He pays by rank, and more if he falls.</summary>
public sealed class DemonSlaying : Service
{
    private const string Event = "demon";

    private DemonHunt? hunt;

    public override int Function => 123602;

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name == Event) hunt = null;
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name == Event && hunt is { IsOver: false }) hunt.Lose();
    }

    [Answer("KillDevilMgr", 100)]
    private void Enter(Player player)
    {
        var left = World.Get<TimedEvents>().SecondsLeft(Event);
        var row = JsonDB.Get_KillDevilCfgDB(1);
        if (row is null || !player.NeedsLevel(row._levelLimit)) return;
        if (left <= 0) player.Refuse("DEMON_AWAY");
        else if (hunt is not null) World.Get<Instances>().Join(player, hunt);
        else
        {
            // As strong as suits whoever comes first.
            var demon = World.Get<Instances>().Waves(Event, Math.Max(player.Level, row._levelLimit))[0].Foes[0];
            var coming = new DemonHunt(row, left, demon) { OnWin = _ => World.Get<TimedEvents>().End(Event) };
            if (World.Get<Instances>().Enter(player, coming)) hunt = coming;
        }
    }
}
