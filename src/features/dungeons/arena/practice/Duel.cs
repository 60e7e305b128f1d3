using System.Diagnostics.CodeAnalysis;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>One against one for a place on the ladder. Whoever goes before the end has lost.</summary>
internal sealed class Duel : MatchBattle
{
    private const int Challenger = 1, Defender = 2;
    private const int Kind = 355, Length = 120;

    private readonly Player rival;
    private readonly Action<bool> settle;

    /// <param name="level">At which the rival fights.</param>
    /// <param name="settle">Hears whether the challenger won, before he is paid.</param>
    [SetsRequiredMembers]
    public Duel(Player player, Player rival, int level, IReadOnlyList<Pile> rewards, Action<bool> settle)
        : base(player.World, "jjc", ArenaLadder.Arena, level, new Dictionary<int, (float, float)> { [Challenger] = (52, 60), [Defender] = (68, 60) })
    {
        (Type, Seconds, Rewards) = (Kind, Length, rewards);
        (this.rival, this.settle) = (rival, settle);
        Enlist(player, Challenger);
        Enlist(rival, Defender);
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        base.Fell(player, by);
        End(player.Side == Challenger ? Defender : Challenger);
    }

    protected internal override void Left(Player player)
    {
        base.Left(player);
        if (!player.IsCompany) End(Defender);
    }

    protected internal override void TimeIsUp() => End(Defender);

    protected override void Ending()
    {
        base.Ending();
        settle(Winner == Challenger);
    }

    protected override ProtoRecord? Panel(Player player) => null;

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        var result = base.Result(player, earned)!;
        (result.mPass, result.nParam1, result.strDesp) = (HasWon(player) ? 1 : 0, rival.Role.Nation, rival.Name);
        return result;
    }
}
