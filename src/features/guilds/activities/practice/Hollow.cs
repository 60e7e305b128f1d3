using System.Diagnostics.CodeAnalysis;
using RaisePigs;

namespace Lantern.Practice;

/// <summary>Where the guild's pig finds its truffles, and others theirs. A better pig knows better places.</summary>
internal sealed class Hollow : GuildRun
{
    private readonly int quality;

    [SetsRequiredMembers]
    public Hollow(GuildRaisePigCopyDB terms, int function, int quality) : base(terms._mapID, function)
    {
        this.quality = quality;
        var awards = terms._passAwards.Split('#').Select(entry => entry.Split('*'));
        Rewards = [.. Parse.Piles(awards.First(entry => Parse.Number(entry[0]) == quality)[1])];
    }

    protected override ProtoRecord Panel(Player player)
    {
        player.Tell(new S_C_CopyQuality { nQuality = quality });
        return new S_C_SendCopyLeftData { nRefreshTimes = Math.Max(1, WavesCome), nTotalNum = Total, nKillNum = Slain };
    }

    protected override ProtoRecord End() => new S_C_CopyDisplay { nWinFlag = Phase == Phase.Won ? 1 : 0, nPassTime = Elapsed };
}
