namespace Lantern.Practice;

/// <summary>The Counting House, whose guards spill their coins.</summary>
public sealed class GoldDungeon : DailyDungeon
{
    public override int Function => 113105;

    protected override IEnumerable<Row> Rows =>
        JsonDB.jqfb_configDBDict.Values
            .Select(row => new Row(row._id, row._name, Function, row._need_level, row._sweep_item, row._front_awards));

    protected override Instance Make(Player player, Row row, List<Pile> rewards, Action<Player> won) => new Run
    {
        Map = "jkdb", Type = 357, Id = row.Id, Name = row.Name, Function = Function, Rewards = rewards, OnWin = won,
        Waves = World.Get<Instances>().Waves("gold", player.Level),
    };

    [Answer("jqfb", 100)]
    protected override void Show(Player player) => player.Tell(new jqfb.Msg_S2C_OpenPanel
    {
        copyId = First.Id, enterNum = EntriesLeft(player, First.Id), bSweep = MaySweep(player, First.Id),
    });

    [Answer("jqfb", 101)]
    private void Challenge(Player player) => Enter(player, First);

    [Answer("jqfb", 102)]
    private void SweepOnce(Player player) =>
        player.Tell(new jqfb.Msg_S2C_RetSweep { bSuccess = Sweep(player, First), enterNum = EntriesLeft(player, First.Id) });

    /// <summary>From the first coin on, the client shows its own tally in place of the goals.</summary>
    private sealed class Run : Instance
    {
        private bool coinsRoll;

        /// <summary>The goals open his panel, also when he is taken back in.</summary>
        protected internal override (float X, float Y) Enter(Player player)
        {
            coinsRoll = false;
            return base.Enter(player);
        }

        protected internal override void Fell(Monster monster) => coinsRoll = true;

        protected override ProtoRecord? Panel(Player player) => coinsRoll ? null : base.Panel(player);
    }
}
