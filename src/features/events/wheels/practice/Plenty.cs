using Cornucopia;

namespace Lantern.Practice;

/// <summary>A pot that gives jade for purchases: its eight sectors say how much.</summary>
public sealed class Plenty : EarnedDraws
{
    /// <summary>The pointer turns this long, and the news would tell what it stops on.</summary>
    private const int Spin = 5000;

    public override int Function => 10012;

    protected override int Price => 30;

    protected internal override void CompanyArrived() => World.Get<Winners>().Begin(Function, Pond);

    [Answer("Cornucopia", 100)]
    protected override void Show(Player player)
    {
        Tell(player);
        TellWinners(player);
    }

    private void Tell(Player player) => player.Tell(new mainPanel
    {
        nNeedMoney = (Spent(player) / Price + 1) * Price, nCurMoney = Spent(player), nCountDown = World.Get<EventHub>().SecondsOfWeek,
        nButtonState = DrawsLeft(player) > 0 ? 1 : 0,
        listTimes = [.. Pond.All.Select((prize, place) => new disTimes { nId = place + 1, nAward = prize.Count })],
    });

    private void TellWinners(Player player) => player.Tell(new RecodePanel
    {
        listRecode =
        [
            .. World.Get<Winners>().Latest(Function).Select(won =>
                new disRecode { strDisInfo = Starter.Say("PLENTY_WON", won.Name, won.Count) }),
        ],
    });

    [Answer("Cornucopia", 200)]
    private void Turn(Player player)
    {
        if (!Take(player))
        {
            Tell(player);
            return;
        }
        var place = World.Get<Winners>().Draw(player, Function, Pond)[0];
        player.Tell(new Result { nId = place + 1 });
        Tell(player);
        World.After(Spin, () => TellWinners(player));
    }
}
