namespace Lantern.Practice;

/// <summary>
/// A character that is away goes on training. What it learnt that way is credited at the next login; as much again waits to
/// be claimed, once for nothing or twice for a price.
/// </summary>
public sealed class Absence : Service
{
    private const int ResultWindow = 57, Result = 1, TimeLeft = 2;
    private const int ClaimWindow = 41, Terms = 1;

    protected internal override void Left(Player player) => player.Keep<Away>().Since = World.Time.ToUnixTimeSeconds();

    [Answer("plugin", 101)]
    private void Credit(Player player)
    {
        var away = player.Keep<Away>();
        if (away.Since == 0) return;
        var seconds = (int)Math.Clamp(World.Time.ToUnixTimeSeconds() - away.Since, 0, Rules.AwayMost);
        away.Since = 0;
        if (seconds < Rules.AwayLeast) return;
        // What he has not claimed waits on.
        away.Seconds = Math.Min(away.Seconds + seconds, Rules.AwayMost);
        away.Waiting = Learnt(player, away.Seconds);
        var (level, blessings) = (player.Level, player.Traits[Trait.Learning]);
        var experience = World.Get<Growth>().Learn(player, Learnt(player, seconds));
        player.Tell(ResultWindow, Result, new Plugin.Msg_S2C_Hook_Answer_Result
        {
            nCostTime = seconds, nAddExp = experience, nPlayerAddLevel = player.Level - level, nBuffRate = (int)(blessings / 100),
        });
    }

    [Answer("plugin", 105)]
    private void ShowTimeLeft(Player player) =>
        player.Tell(ResultWindow, TimeLeft, new Plugin.Msg_S2C_Hook_Send_Info { nRemainTime = Rules.AwayMost });

    /// <summary>"100" asks what waits, "1" claims it, "2" claims it twice.</summary>
    [IconTalk("lxgj")]
    public void Claim(Player player, string parameter)
    {
        var away = player.Keep<Away>();
        var times = Parse.Number(parameter);
        if (times is not (1 or 2 or 100)) return;
        if (times < 100 && away.Waiting > 0 && (times == 1 || World.Get<Bags>().Take(player, new Pile(Money.Jade, Rules.AwayPrice))))
        {
            var experience = away.Waiting * times;
            (away.Waiting, away.Seconds) = (0, 0);
            World.Get<Growth>().Learn(player, experience);
        }
        player.Tell(new cResNPCTalkWindow { windowid = ClaimWindow, talkid = Terms, msg = Content(player, away) });
    }

    private long Learnt(Player player, int seconds) =>
        (long)(Starter.Levels[player.Level].Experience * (double)Rules.AwayShare / 100 * seconds / 3600);

    /// <summary>Times, experience, the two offers and whether they can be claimed, as the panel splits them.</summary>
    private string Content(Player player, Away away)
    {
        var progress = $"{player.Role.Experience}#{Starter.Levels[player.Level].Experience}";
        var state = away.Waiting > 0 ? 'D' : 'E';
        return $"{away.Seconds}#0;{progress};{Of(1, 0)}#{Of(2, Rules.AwayPrice)};{state}";

        string Of(int times, int price)
        {
            var (level, experience) = World.Get<Growth>().After(player, away.Waiting * times);
            return $"{away.Waiting * times},{price},{experience},{Starter.Levels[level].Experience},{level - player.Level}";
        }
    }

    /// <summary>When a character left, and what waits for it.</summary>
    public sealed class Away
    {
        public long Since { get; set; }

        public long Waiting { get; set; }

        public int Seconds { get; set; }
    }
}
