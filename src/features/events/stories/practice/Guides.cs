using TaskGuideDone;

namespace Lantern.Practice;

/// <summary>Remembers which guides a character has behind him.</summary>
public sealed class Guides : Service
{
    private const int Window = 2008, List = 1;
    private const int Unfinished = 1, Finished = 2;

    /// <summary>Milliseconds in which nobody attacks whoever reads what a guide tells him.</summary>
    private const int Peace = 60_000;

    /// <summary>The flying shoes wait until he has walked for a while.</summary>
    private const int FlyingShoes = 999999999, FirstFlight = 3;

    protected internal override void Greet(Player player)
    {
        var states = JsonDB.guide_configDBDict.Keys.Select(guide => new GuideState { nID = guide, nState = StateOf(player, guide) });
        player.Tell(Window, List, new S_C_GuideStateList { nList = [.. states.Where(guide => guide.nState > 0)] });
    }

    protected internal override void Levelled(Player player)
    {
        if (player.Level == FirstFlight) Greet(player);
    }

    [Answer("task", 106)]
    private void End(Player player, GuideDone ask)
    {
        player.LeftAloneUntil = 0;
        if (JsonDB.Get_guide_configDB(ask.nID) is null) return;
        player.Keep<GuideBook>().Ended[ask.nID] = ask.nDoneState == Finished ? Finished : Unfinished;
    }

    /// <summary>Who leaves in the middle of one is not led again.</summary>
    [Answer("task", 107)]
    private void Begin(Player player, C_S_BeginGuide ask)
    {
        var isFirst = JsonDB.Get_guide_configDB(ask.nID) is not null && !player.Keep<GuideBook>().Ended.ContainsKey(ask.nID);
        End(player, new GuideDone { nID = ask.nID, nDoneState = Unfinished });
        if (isFirst) player.LeftAloneUntil = World.Now + Peace;
    }

    [Answer("task", 108)]
    private void Ask(Player player, string ask) => Greet(player);

    private static int StateOf(Player player, int guide)
    {
        var isTooEarly = guide == FlyingShoes && player.Level < FirstFlight;
        return isTooEarly || Beginnings.AreOver(player) ? Finished : player.Keep<GuideBook>().Ended.GetValueOrDefault(guide);
    }

    public sealed class GuideBook
    {
        public Dictionary<int, int> Ended { get; set; } = [];
    }
}
