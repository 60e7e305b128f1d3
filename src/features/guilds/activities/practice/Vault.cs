using System.Diagnostics.CodeAnalysis;
using GuildActivity;

namespace Lantern.Practice;

/// <summary>The guild's trial. Who hurt its warden is paid by his place among those who did.</summary>
internal sealed class Vault : GuildRun
{
    private readonly GuildTrial trial;
    private readonly Guild guild;
    private readonly GuildSecretPlaceCfgDB terms;

    /// <summary>By harm, also of those who have left. Who lost his line finds his place again.</summary>
    private List<(Role Role, long Harm)> ranking = [];

    [SetsRequiredMembers]
    public Vault(GuildTrial trial, Guild guild, GuildSecretPlaceCfgDB terms) : base(terms._mapID, trial.Function) =>
        (this.trial, this.guild, this.terms, Rewards) = (trial, guild, terms, [.. Parse.Piles(terms._passAwards)]);

    protected internal override void Fell(Monster monster)
    {
        base.Fell(monster);
        if (monster.Row._boss_type == 0) return;
        ranking = [.. monster.Harm.OrderByDescending(harm => harm.Value).Select(harm => (harm.Key, harm.Value))];
        trial.Finish(guild);
        foreach (var player in Players)
        {
            player.Tell(new S_C_GuildSecretPlaceKillBossDisplayer
            {
                myInfo = Entry(player.Role), killerInfo = Entry(monster.Striker?.Role ?? ranking[0].Role),
                rankInfo = [.. ranking.Select(one => Entry(one.Role))],
            });
        }
    }

    protected internal override IEnumerable<Pile> Earned(Player player)
    {
        if (Phase != Phase.Won) return [];
        var rank = RankOf(player.Role);
        return rank == 0 ? Rewards : Pile.Sum([.. Rewards, .. Prize(rank), .. Parse.Piles(terms._killAwards)]);
    }

    protected override ProtoRecord Panel(Player player) =>
        new S_C_GuildSecretPlaceLeftData { nRefreshTimes = Math.Max(1, WavesCome), nTotalNum = Total, nKillNum = Slain };

    protected override ProtoRecord End() => new S_C_GuildSecretEndDisplay { nWinFlag = Phase == Phase.Won ? 1 : 0, nPassTime = Elapsed };

    private int RankOf(Role role) => ranking.FindIndex(one => one.Role == role) + 1;

    private GuildSecretPlaceRankNode Entry(Role role) =>
        new() { nRank = RankOf(role), sName = role.Name, nDmg = ranking.Find(one => one.Role == role).Harm };

    /// <summary>Read as <c>first;last*item;count#…</c>; a last rank of 0 stands for all that follow.</summary>
    private IEnumerable<Pile> Prize(int rank)
    {
        foreach (var entry in terms._rankAwards.Split('#'))
        {
            if (entry.Split('*') is not [var ranks, var prize] || Parse.Numbers(ranks) is not [var first, var last]) continue;
            if (rank >= first && (last < 1 || rank <= last)) return Parse.Piles(prize);
        }
        return [];
    }
}
