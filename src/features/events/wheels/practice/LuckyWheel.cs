using GameActivity;

namespace Lantern.Practice;

/// <summary>Eight prizes. What a turn costs is a setting: jade, bound jade, or a draw that purchases have earned.</summary>
public sealed class LuckyWheel : EarnedDraws
{
    private const int ForBoundJade = 2, ForJade = 3;
    private const int HelpText = 10010;

    private static readonly (int Times, int Price)[] Buttons = [(1, 20), (10, 180)];

    public override int Function => 10010;

    protected override int Price => 30;

    /// <summary>1 is the one for earned draws.</summary>
    private static int Kind => Parse.Number(Starter.Setting("LUCKY_WHEEL_KIND"));

    private static bool IsPaid => Kind is ForBoundJade or ForJade;

    protected internal override void CompanyArrived() => World.Get<Winners>().Begin(Function, Pond);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = IsPaid ? 0 : DrawsLeft(player);

    protected override void Show(Player player) => player.Tell(new LuckWheelInfo
    {
        mNum = Uses(player), strDes = $"{HelpText}", nCountDown = World.Get<EventHub>().SecondsOfWeek, nLuckWheelType = Kind,
        listButtonInfo = [.. Buttons.Select(button => new LuckWheelButtonInfo { nTimes = button.Times, nNeedMoney = button.Price })],
        ListRecord = [.. Records()],
        ListRewardInfo = [.. Pond.All.Select(prize => new RewardInfo { nRewardID = prize.Item, nRewardCount = prize.Count })],
    });

    /// <summary>The places that were won, from 0, or none when he may not: then he knows why, and has lost nothing.</summary>
    internal List<int> Turn(Player player, int button, bool untold = false)
    {
        if (button < 1 || button > Buttons.Length) return [];
        var (times, price) = Buttons[button - 1];
        if (IsPaid)
        {
            if (!player.Pay(new Pile(Kind == ForJade ? Money.Jade : Money.BoundJade, price))) return [];
        }
        else if (!Take(player, times)) return [];
        return World.Get<Winners>().Draw(player, Function, Pond, times, untold);
    }

    private UseInfo Uses(Player player) => new() { nAlreadyUsed = Taken(player), nCanUse = DrawsLeft(player) };

    private IEnumerable<RecordInfo> Records() => World.Get<Winners>().Latest(Function).Select(won =>
        new RecordInfo { strName = won.Name, nReward = won.Item, nCount = won.Count });

    [Answer("GameActivity", 400)]
    private void Show(Player player, string icon) => Show(player);

    [Answer("GameActivity", 401)]
    private void Turn(Player player, C_S_ClickLuckWheel ask)
    {
        if (Turn(player, ask.nButtonIndex, untold: true) is not { Count: > 0 } places) return;
        player.Tell(new SingleInfo { mNum = Uses(player), ListReward = [.. places.Select(Won)], ListRecord = [.. Records()] });

        SendRewardInfo Won(int place) =>
            new() { nRewardID = Pond[place].Item, nRewardCount = Pond[place].Count, nRewardItem = place + 1 };
    }
}
