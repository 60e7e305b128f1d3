using PushPanelNamespace;
using Vipwindow;

namespace Lantern.Practice;

/// <summary>Half an hour of VIP, of a festive robe or of a puppy, for whoever uses its token.</summary>
public sealed class Trials : Service
{
    private const int Fashion = 1, Vip = 2, Pet = 3;
    private const int Granted = 1, Expired = 2;
    private const int Seconds = 30 * 60;
    private const int Puppy = 35002, Robe = 61101;

    private static readonly Dictionary<int, int> KindOf = new() { [5501] = Vip, [5502] = Fashion, [5503] = Pet };

    protected internal override void Greet(Player player) => TellGrade(player);

    protected internal override bool Use(Player player, Usage thing)
    {
        if (!KindOf.TryGetValue(thing.Piece.Type, out var kind)) return false;
        if (kind == Vip && player.Role.VipLevel > 0) return !player.Refuse("TRIAL_IS_VIP");
        thing.Spend();
        var ends = player.Keep<RunningTrials>().Ends;
        ends[kind] = Math.Max(ends.GetValueOrDefault(kind), World.Seconds) + Seconds;
        Change(player, kind, Granted);
        return true;
    }

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players)
        {
            var ends = player.Keep<RunningTrials>().Ends;
            foreach (var kind in ends.Where(trial => trial.Value <= World.Seconds).Select(trial => trial.Key).ToArray())
            {
                ends.Remove(kind);
                Change(player, kind, Expired);
            }
        }
    }

    /// <summary>
    /// Clients keep a look until they hear of another: 0 sends the puppy home. A pet of his own that is in battle comes first.
    /// </summary>
    protected internal override void AddLooks(Player player, IDictionary<int, int> looks)
    {
        var trials = player.Keep<RunningTrials>();
        if (trials.HadPuppy) Looks.Below(looks, Looks.Pet, trials.Ends.ContainsKey(Pet) ? Puppy : 0);
    }

    [Answer("vip", 106)]
    private void TellGrade(Player player)
    {
        var left = player.Keep<RunningTrials>().Ends.GetValueOrDefault(Vip) - World.Seconds;
        player.Tell(new S_C_Free_vip_Grade_Info { nIndex = left > 0 ? 1 : 0, nRemainTime = (int)Math.Max(0, left) });
    }

    private void Change(Player player, int kind, int type)
    {
        var ends = player.Keep<RunningTrials>().Ends.GetValueOrDefault(kind);
        if (kind == Vip) player.Role.VipTrialEnds = ends;
        player.Keep<RunningTrials>().HadPuppy |= kind == Pet;
        if (kind == Fashion) player.Role.LentCloth = ends > 0 ? Robe : 0;
        player.ShowLooks();
        player.Tell(new cNotifyVipChange { vipLevel = player.Role.VipLevel });
        TellGrade(player);
        Show(player, new PushModel
        {
            nFunc = kind, nType = type, nModelId = kind switch { Fashion => Robe, Pet => Puppy, _ => 0 },
            btEvent = type == Granted ? "" : $"event:local_{Functions.BuyJade}_panel",
        });
    }

    /// <summary>It closes all panels and covers the screen: whoever fights hears of an end afterwards.</summary>
    private void Show(Player player, PushModel news)
    {
        if (news.nType == Expired && player.Fights)
        {
            World.After(1000, () => Show(player, news));
            return;
        }
        // Who has bought VIP or used another token since misses nothing.
        var has = player.Keep<RunningTrials>().Ends.ContainsKey(news.nFunc) || (news.nFunc == Vip && player.Role.VipLevel > 0);
        if (news.nType == Granted || !has) player.Tell(news);
    }

    public sealed class RunningTrials
    {
        /// <summary>By kind.</summary>
        public Dictionary<int, long> Ends { get; set; } = [];

        public bool HadPuppy { get; set; }
    }
}
