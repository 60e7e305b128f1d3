using OnLineReward;

namespace Lantern.Practice;

/// <summary>Gifts for the time that somebody plays in a day, over all his logins.</summary>
public sealed class OnlineGifts : Welfare
{
    private const int Window = 56, All = 1;
    private const int Ready = 1, Claimed = 2, Waiting = 3;

    /// <summary>Where the seconds stand among the counts of the day; the others are gifts that were claimed.</summary>
    private const int Played = 0;

    public override int Function => 1116;

    protected internal override void Greet(Player player) => TellAll(player);

    protected internal override void NewDay(Player player, int days) => TellAll(player);

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players.Where(player => player.Client is not null && Serves(player)))
        {
            var day = player.Today<OnlineDay>();
            var seconds = day[Played] = day.GetValueOrDefault(Played) + 1;
            if (JsonDB.online_rewardDBDict.Values.Any(row => row._time == seconds)) TellAll(player);
        }
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = JsonDB.online_rewardDBDict.Values.Count(row => StateOf(player, row) == Ready);

    protected internal override void Furnish(Player player)
    {
        var day = player.Today<OnlineDay>();
        (day[Played], day[1]) = (1000, 1);
    }

    [Answer("OnLineReward", 100)]
    private void TellAll(Player player)
    {
        var played = player.Today<OnlineDay>().GetValueOrDefault(Played);
        var gifts = JsonDB.online_rewardDBDict.Values.Select(row => new sOnLineRewardInfo
        {
            nIndex = row._id, nState = StateOf(player, row), nCountTime = Math.Max(0, row._time - played),
        });
        player.Tell(Window, All, new Msg_S2C_OnLine_SendOnLineRewardAllInfo { OnLineRewardAllInfo = [.. gifts] });
    }

    [Answer("OnLineReward", 101)]
    private void Claim(Player player, string choice)
    {
        if (JsonDB.Get_online_rewardDB(Parse.Number(choice)) is not { } row) return;
        var state = StateOf(player, row);
        if (Allows(player, state == Ready, state == Claimed))
        {
            player.Today<OnlineDay>()[row._id] = 1;
            Give(player, row._reward);
            player.Did(Deed.Played, Function);
        }
        TellAll(player);
    }

    private static int StateOf(Player player, online_rewardDB row)
    {
        var day = player.Today<OnlineDay>();
        return day.ContainsKey(row._id) ? Claimed : day.GetValueOrDefault(Played) >= row._time ? Ready : Waiting;
    }

    public sealed class OnlineDay : Daily;
}
