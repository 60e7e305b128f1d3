namespace Lantern.Practice;

/// <summary>The Hall of Echoes: packs come by the clock, and silver buys a blessing against them.</summary>
public sealed class ExperienceDungeon : DailyDungeon
{
    private const int Packs = 4, PackSeconds = 15;
    private const int Stronger = 1001, BlessingStep = 10, MostBlessing = 50, BlessingPrice = 500;

    /// <summary>The dream shares their table.</summary>
    private const int DreamRow = 1;

    public override int Function => 113102;

    protected override IEnumerable<Row> Rows =>
        JsonDB.jyfb_configDBDict.Values.Where(row => row._id != DreamRow)
            .Select(row => new Row(row._id, row._name, Function, row._need_level, row._sweep_item, row._front_awards));

    protected override Instance Make(Player player, Row row, List<Pile> rewards, Action<Player> won) =>
        new Run(World.Get<Instances>().Waves("echoes", player.Level)[0])
        {
            Map = "jytz", Type = 358, Id = row.Id, Name = row.Name, Function = Function, Seconds = 180, Rewards = rewards, OnWin = won,
        };

    [Answer("jyfb", 100)]
    protected override void Show(Player player)
    {
        player.Tell(new JingYanFuBen.Msg_S2C_OpenPanel
        {
            copyId = First.Id, enterNum = EntriesLeft(player, First.Id), bSweep = MaySweep(player, First.Id),
        });
        // Both pages ask with the same words.
        World.Get<Dream>().Show(player);
    }

    [Answer("jyfb", 101)]
    private void Challenge(Player player) => Enter(player, First);

    [Answer("jyfb", 102)]
    private void SweepOnce(Player player) =>
        player.Tell(new JingYanFuBen.Msg_S2C_RetSweep { bSuccess = Sweep(player, First), enterNum = EntriesLeft(player, First.Id) });

    [Answer("jyfb", 200)]
    private void OfferBlessing(Player player)
    {
        if (Blessable(player) is not { } run) return;
        player.Tell(new FuBenDisplayInfo.WindowTip_1
        {
            strTitle = Starter.Say("DUNGEON_BLESSING"), strButton = Starter.Say("BUTTON_NAME_BLESS"),
            strButtonParam = "jyfb#600", nCancel = 1,
            strLabel = Starter.Say("DUNGEON_BLESSING_OFFER", BlessingPrice, run.Blessing + BlessingStep),
        });
    }

    [Answer("jyfb", 600)]
    private void Bless(Player player)
    {
        if (Blessable(player) is not { } run || !player.Pay(new Pile(Money.Silver, BlessingPrice))) return;
        run.Blessing += BlessingStep;
        run.Strengthen(player);
    }

    private Run? Blessable(Player player)
    {
        if (World.Get<Instances>().Of(player) is not Run { IsOver: false } run) return null;
        return run.Blessing < MostBlessing || player.Refuse("DUNGEON_BLESSING_FULL", MostBlessing) ? run : null;
    }

    private sealed class Run(Wave pack) : Instance
    {
        private int packsCome;

        /// <summary>Percent of attack.</summary>
        public int Blessing { get; set; }

        public void Strengthen(Player player) =>
            Place.World.Get<Blessings>().Give(player, Stronger, Blessing, (Seconds - Elapsed) * 1000L);

        /// <summary>He has paid for it, also if he is only taken back in.</summary>
        protected internal override (float X, float Y) Enter(Player player)
        {
            if (Blessing > 0) Strengthen(player);
            return base.Enter(player);
        }

        protected internal override void Began() => EverySecond();

        protected internal override void EverySecond()
        {
            if (packsCome == Packs || Elapsed < packsCome * PackSeconds) return;
            packsCome++;
            foreach (var echo in pack.Foes) Add(echo);
            Refresh();
        }

        protected internal override void Fell(Monster monster)
        {
            if (packsCome == Packs && Foes.TrueForAll(foe => foe.Dead)) Win();
        }

        protected internal override void Left(Player player)
        {
            if (Blessing > 0) Place.World.Get<Blessings>().End(player, Stronger);
        }

        protected override ProtoRecord Panel(Player player) => new FuBenDisplayInfo.LeftDisInfo
        {
            mSchedule =
            {
                Starter.Say("DUNGEON_ECHOES", Foes.Count(foe => foe.Dead), Packs * pack.Foes.Count),
                packsCome is > 0 and < Packs
                    ? Starter.Say("DUNGEON_NEXT_PACK", Math.Max(1, packsCome * PackSeconds - Elapsed))
                    : Starter.Say("DUNGEON_PACKS", packsCome, Packs),
            },
        };
    }
}
