using System.Diagnostics.CodeAnalysis;
using GuildActivity;

namespace Lantern.Practice;

/// <summary>The guild's trial. Who hurt its warden is paid by his place among those who did.</summary>
internal sealed class Vault : GuildRun
{
    private readonly GuildTrial trial;
    private readonly Guild guild;
    private readonly GuildSecretPlaceCfgDB terms;
    private List<(Player Player, long Harm)> ranking = [];

    [SetsRequiredMembers]
    public Vault(GuildTrial trial, Guild guild, GuildSecretPlaceCfgDB terms) : base(terms._mapID, trial.Function) =>
        (this.trial, this.guild, this.terms, Rewards) = (trial, guild, terms, [.. Parse.Piles(terms._passAwards)]);

    protected internal override void Fell(Monster monster)
    {
        base.Fell(monster);
        if (monster.Row._boss_type == 0) return;
        ranking = [.. monster.Grudges.OrderByDescending(grudge => grudge.Value).Select(grudge => (grudge.Key, grudge.Value))];
        trial.Finish(guild);
        foreach (var player in Players)
        {
            var news = new S_C_GuildSecretPlaceKillBossDisplayer { myInfo = Entry(player), killerInfo = Entry(monster.Striker ?? ranking[0].Player) };
            news.rankInfo.AddRange(ranking.Select(one => Entry(one.Player)));
            player.Tell(news);
        }
    }

    protected internal override IEnumerable<Pile> Earned(Player player)
    {
        if (Phase != Phase.Won) return [];
        var rank = RankOf(player);
        return rank == 0 ? Rewards : Pile.Sum([.. Rewards, .. Prize(rank), .. Parse.Piles(terms._killAwards)]);
    }

    protected override ProtoRecord Panel(Player player) =>
        new S_C_GuildSecretPlaceLeftData { nRefreshTimes = Math.Max(1, WavesCome), nTotalNum = Total, nKillNum = Slain };

    protected override ProtoRecord End() => new S_C_GuildSecretEndDisplay { nWinFlag = Phase == Phase.Won ? 1 : 0, nPassTime = Elapsed };

    private int RankOf(Player player) => ranking.FindIndex(one => one.Player == player) + 1;

    private GuildSecretPlaceRankNode Entry(Player player) =>
        new() { nRank = RankOf(player), sName = player.Name, nDmg = ranking.Find(one => one.Player == player).Harm };

    /// <summary>Read as <c>first;last*item;count#…</c>; a last rank of 0 stands for all that follow.</summary>
    private IEnumerable<Pile> Prize(int rank)
    {
        foreach (var entry in terms._rankAwards.Split('#'))
        {
            if (entry.Split('*') is [var ranks, var prize] && Parse.Numbers(ranks) is [var first, var last] && rank >= first && (last < 1 || rank <= last))
            {
                return Parse.Piles(prize);
            }
        }
        return [];
    }
}
