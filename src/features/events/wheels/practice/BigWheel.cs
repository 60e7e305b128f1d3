using CommonSpace;
using GameActivity2;

namespace Lantern.Practice;

/// <summary>A ring of prizes for wheel tokens.</summary>
public sealed class BigWheel : Service
{
    private const int Token = 6003;

    private static readonly int[] Buttons = [1, 10, 50];

    private Pond pond = null!;

    public override int Function => 10017;

    protected internal override void Start() => pond = Pond.Of(World, Function);

    protected internal override void CompanyArrived() => World.Get<Winners>().Begin(Function, pond);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = player.Count(Token) > 0 ? 1 : 0;

    [Answer("GameActivity", 1063)]
    private void Show(Player player)
    {
        player.Tell(new S_C_InfiniteTurnplatePanel
        {
            nCountDown = World.Get<EventHub>().SecondsOfWeek, sPlayDesc = Starter.Say("BIGWHEEL_HELP"),
            lotryCon = [.. Buttons.Select(times => new ItemNode { nItemID = Token, nCount = times, nParam1 = times })],
            PondList = [.. pond.All.Select(prize => new ItemNode { nItemID = prize.Item, nCount = prize.Count })],
            svRecord = [.. World.Get<Winners>().Latest(Function).Select(Line)],
            plyRecord = [.. Winners.Own(player, Function).Select(Line)],
        });
    }

    [Answer("GameActivity", 1064)]
    private void Turn(Player player, C_S_InfiniteTurnplateLottry ask)
    {
        if (!Buttons.Contains(ask.nTimes) || !player.Pay(new Pile(Token, ask.nTimes))) return;
        var places = World.Get<Winners>().Draw(player, Function, pond, ask.nTimes, untold: ask.nTimes == 1);
        // The page puts each line above the one before.
        var lines = Winners.Own(player, Function).Take(ask.nTimes).Reverse().Select(Line).ToList();
        player.Tell(new S_C_InfiniteTurnplateLottryResult
        {
            nIndex = [.. places.Select(place => place + 1)], svRecord = lines, plyRecord = lines,
        });
    }

    private static InfiniteTurnplateRecordNode Line(WonPrize won) => new() { name = won.Name, nItemID = won.Item, nCount = won.Count };
}
