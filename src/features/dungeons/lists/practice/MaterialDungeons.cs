namespace Lantern.Practice;

/// <summary>The Old Quarry: five dungeons, each with what one craft needs.</summary>
public sealed class MaterialDungeons : DailyDungeon
{
    public override int Function => 1002;

    /// <summary>The setting names their functions in the order of the rows.</summary>
    protected override IEnumerable<Row> Rows => JsonDB.clfb_configDBDict.Values.OrderBy(row => row._sort)
        .Zip(Parse.Numbers(JsonDB.Get_global_configDB("CLFB_ID_SORT")!._var, ';'), (row, function) =>
            new Row(row._id, row._name, function, row._need_level, row._sweep_item, row._front_awards));

    protected override Instance Make(Player player, Row row, List<Pile> rewards, Action<Player> won) => new()
    {
        Map = "quarry", Type = 356, Id = row.Id, Name = row.Name, Function = Function, Rewards = rewards, OnWin = won,
        Waves = World.Get<Instances>().Waves("quarry" + JsonDB.Get_clfb_configDB(row.Id)!._sort, player.Level),
    };

    [Answer("clfb", 100)]
    protected override void Show(Player player) => player.Tell(new clfb.Msg_S2C_OpenPanel
    {
        copyInfoList =
        [
            .. Rows.Select(row =>
                new clfb.CopyInfo { copyId = row.Id, enterNum = EntriesLeft(player, row.Id), bSweep = MaySweep(player, row.Id) }),
        ],
    });

    [Answer("clfb", 101)]
    private void Challenge(Player player, clfb.Msg_C2S_EnterCopy ask) => Enter(player, Find(ask.copyId));

    [Answer("clfb", 102)]
    private void SweepOnce(Player player, clfb.Msg_C2S_SweepCopy ask) => player.Tell(
        new clfb.Msg_S2C_RetSweep { bSuccess = Sweep(player, Find(ask.copyId)), enterNum = EntriesLeft(player, ask.copyId) });

    private Row? Find(int id) => Rows.FirstOrDefault(row => row.Id == id);
}
