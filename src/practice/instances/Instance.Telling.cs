using FuBenDisplayInfo;

namespace Lantern.Practice;

// What its players see of a run.
public partial class Instance
{
    /// <summary>Seconds that a result screen counts down.</summary>
    public const int ResultSeconds = 15;

    private const int TextRow = 1, RewardRow = 2;

    /// <summary>Sends the left panel anew. Waves and kills do so by themselves.</summary>
    public void Refresh()
    {
        if (IsOver) return;
        foreach (var player in Party)
        {
            if (Panel(player) is { } panel) player.Tell(panel);
        }
    }

    /// <summary>Who is left of the wave, a line for each kind.</summary>
    protected virtual IEnumerable<string> Goals()
    {
        if (Waves.Count == 0) yield break;
        foreach (var kind in (WavesCome > 0 ? Foes.Select(foe => foe.Spawn) : Waves[0].Foes).GroupBy(foe => foe.Name))
        {
            yield return Starter.Say("INSTANCE_FOES", kind.Key, Foes.Count(foe => foe.Dead && foe.Name == kind.Key), kind.Count());
        }
    }

    /// <summary>The left panel: rows of goals and rewards, or any other record of window 36 that fills it.</summary>
    protected virtual ProtoRecord? Panel(Player player)
    {
        var title = Waves.Count > 1 ? Starter.Say("INSTANCE_WAVE", Math.Max(1, WavesCome), Waves.Count) : Starter.Say("INSTANCE_GOAL");
        var goals = new ShowInfo { nType = TextRow, sTitle = title, sDesc = string.Join('\n', Goals()), param1 = Id };
        Pile[] prizes = [.. Promised(player)];
        if (prizes.Length == 0) return new S_C_CopyLeftDisplayCommon { infoList = [goals] };
        var rewards = new ShowInfo
        {
            nType = RewardRow, sTitle = Starter.Say("INSTANCE_REWARDS"),
            award = [.. prizes.Select(pile => new CommonSpace.AwardItemNode { nItemID = pile.Item, nItemMinNum = pile.Count })],
        };
        return new S_C_CopyLeftDisplayCommon { infoList = [goals, rewards] };
    }

    /// <summary>What opens the result screen; none where the feature sends an end of its own.</summary>
    protected internal virtual DisPlay? Result(Player player, IReadOnlyList<Pile> earned) => new()
    {
        mPass = Phase == Phase.Won ? 1 : 0, nCopyTypeID = Type, nCopyID = Id, mCountDown = ResultSeconds, passTime = Elapsed,
        mAwards = [.. earned.SelectMany(pile => new[] { pile.Item, pile.Count })],
    };
}
