using UpLevelTurntable;

namespace Lantern.Practice;

/// <summary>Every level brings points, and points turn this wheel a few times a day.</summary>
public sealed class LevelWheel : Service
{
    private const int Row = 1;

    /// <summary>The weights of the prizes, in the order of the row.</summary>
    private static readonly int[] Weights = [14, 12, 12, 10, 10, 8, 12, 6, 8, 4, 3, 1];

    public override int Function => 1330;

    private static UpLevelTurntableDB Wheel => JsonDB.Get_UpLevelTurntableDB(Row) ?? new();

    private static Pond Prizes => new(Parse.Piles(Wheel._pond).Select(prize => prize with { Bound = true }).Zip(Weights));

    /// <summary>Without the winners, whom a page that is open would list once more.</summary>
    protected internal override void NewDay(Player player, int days) =>
        player.Tell(new S_C_PanelData { nBalance = Points(player), nRemainCnt = DrawsLeft(player) });

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = DrawsLeft(player) > 0 && Points(player) >= Wheel._lotteryConsumePoint ? 1 : 0;

    protected internal override void CompanyArrived() => World.Get<Winners>().Begin(Function, Prizes);

    private static int Points(Player player) => (player.Level - 1) * Wheel._upLvGetPoint - player.Keep<LevelPoints>().Spent;

    private int DrawsLeft(Player player) => Wheel._dailyLotteryCnt - player.Today<LevelDraws>().GetValueOrDefault(Function);

    [Answer("UpLevelTurntable", 100)]
    private void Show(Player player)
    {
        // The page adds new lines below.
        var winners = World.Get<Winners>().Latest(Function).Reverse();
        player.Tell(new S_C_PanelData
        {
            nBalance = Points(player), nRemainCnt = DrawsLeft(player),
            recordList = [.. winners.Select(won => new LottryRecord { name = won.Name, nItemID = won.Item })],
        });
    }

    [Answer("UpLevelTurntable", 101)]
    private void Turn(Player player)
    {
        if (DrawsLeft(player) <= 0)
        {
            player.Refuse("LEVELWHEEL_TOMORROW");
            return;
        }
        if (Points(player) < Wheel._lotteryConsumePoint)
        {
            player.Refuse("LEVELWHEEL_NO_POINTS", Wheel._upLvGetPoint);
            return;
        }
        player.Today<LevelDraws>()[Function] = player.Today<LevelDraws>().GetValueOrDefault(Function) + 1;
        player.Keep<LevelPoints>().Spent += Wheel._lotteryConsumePoint;
        var prizes = Prizes;
        var place = World.Get<Winners>().Draw(player, Function, prizes, untold: true)[0];
        player.Tell(new S_C_LottryResult
        {
            nBalance = Points(player), nRemainCnt = DrawsLeft(player), nIndex = place,
            recordList = [new() { name = player.Name, nItemID = prizes[place].Item }],
        });
    }

    public sealed class LevelPoints
    {
        public int Spent { get; set; }
    }

    public sealed class LevelDraws : Daily;
}
