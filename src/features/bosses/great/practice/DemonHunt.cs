using System.Diagnostics.CodeAnalysis;
using BossMeet;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>The fight against the demon. Whoever leaves keeps his harm, but is paid only if he comes back or has lost his line.</summary>
internal sealed class DemonHunt : Instance
{
    private const int Places = 10, Friends = 8;

    /// <summary>Percent in hundredths.</summary>
    private const int Whole = 10000;

    private const int LifeKey = 1, ExperienceKey = 2;

    /// <summary>Seconds between two lessons at the hearth, and the seconds of usual play that each is worth.</summary>
    private const int BetweenLessons = 10, Worth = 5;

    private readonly KillDevilCfgDB row;
    private readonly Spawn spawn;
    private readonly Dictionary<Role, long> learned = [];
    private Monster? demon;

    [SetsRequiredMembers]
    public DemonHunt(KillDevilCfgDB row, int seconds, Spawn spawn) =>
        (this.row, this.spawn, Map, Type, Function, Seconds) = (row, spawn, "tumohuodong", 0, 123602, seconds);

    protected internal override bool Lasts => true;

    private World World => Place.World;

    private List<(Role Role, long Harm)> Ranking =>
        [.. (demon?.Harm ?? []).OrderByDescending(harm => harm.Value).Select(harm => (harm.Key, harm.Value))];

    protected internal override void Began()
    {
        demon = Add(spawn);
        foreach (var friend in World.Get<BossHunters>().Free.OrderByDescending(part => part.Level).Take(Friends).ToArray())
        {
            var member = World.Get<Company>().Call(World.Reach(friend.Id)!);
            if (World.Get<Instances>().Join(member, this)) World.Get<Company>().FightAt(member, spawn.Level);
        }
    }

    protected internal override void EverySecond()
    {
        if (demon is null) return;
        var real = Players.Where(player => !player.IsCompany).ToArray();
        // Without anybody to see it nobody strikes.
        if (real.Length == 0) return;
        foreach (var friend in Players.Where(player => player is { IsCompany: true, Dead: false }).ToArray())
        {
            World.Get<Company>().Attack(friend, demon);
        }
        foreach (var player in real)
        {
            if (Elapsed % BetweenLessons == 0) Teach(player);
            TellRanking(player);
        }
    }

    protected internal override void Fell(Monster monster)
    {
        if (monster.Striker is { IsCompany: false } striker) striker.Reward(Parse.Piles(row._killAwards));
        Win();
    }

    /// <summary>Nobody loses it by falling.</summary>
    protected internal override void Fell(Player player, Fighter by)
    {
    }

    protected internal override IEnumerable<Pile> Earned(Player player)
    {
        var rank = Ranking.FindIndex(entry => entry.Role == player.Role) + 1;
        return rank == 0 ? [] : Parse.Piles(PrizeOf(rank));
    }

    /// <summary>The ranking is the left panel.</summary>
    protected override ProtoRecord? Panel(Player player) => null;

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        var ranking = Ranking;
        var total = Math.Max(1, ranking.Sum(entry => entry.Harm));
        var places = ranking.Select((entry, place) => new KillDevilEndPanelNode
        {
            nRank = place + 1, sName = entry.Role.Name, nDmg = entry.Harm, nDmgPer = (int)(entry.Harm * Whole / total),
        });
        player.Tell(new S_C_KillDevilEndPanel
        {
            bKillFlag = Phase == Phase.Won ? 1 : 0, nCanGetRankAwards = earned.Count > 0 ? 1 : 0, list = [.. places],
        });
        return null;
    }

    /// <summary>The prizes of the bracket that holds a rank.</summary>
    private string PrizeOf(int rank) =>
        (Phase == Phase.Won ? row._rankAwards : row._noKillBossRankAwards).Split('#').Select(bracket => bracket.Split('*'))
        .FirstOrDefault(bracket => Parse.Numbers(bracket[0]) is [var first, var last] && rank >= first && rank <= last)?[1] ?? "";

    private void Teach(Player player)
    {
        var lesson = World.Starter.ScaleAt(player.Level).Lesson(Worth);
        learned[player.Role] = learned.GetValueOrDefault(player.Role) + lesson.Count;
        player.Reward(lesson);
    }

    private void TellRanking(Player player)
    {
        var ranking = Ranking;
        var own = ranking.FindIndex(entry => entry.Role == player.Role);
        var self = new HurtRankNode { nRank = own + 1, sName = player.Name, nHurt = own < 0 ? 0 : ranking[own].Harm };
        var places = ranking.Take(Places)
            .Select((entry, place) => new HurtRankNode { nRank = place + 1, sName = entry.Role.Name, nHurt = entry.Harm });
        player.Tell(new S_C_HurtRank
        {
            id = (int)demon!.Id, selfRank = self, list = [.. places],
            extra =
            [
                new() { nKey = LifeKey, sVal = $"{demon.Life * Whole / demon.MostLife}" },
                new() { nKey = ExperienceKey, sVal = $"{learned.GetValueOrDefault(player.Role)}" },
            ],
        });
    }
}
