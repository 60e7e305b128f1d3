using System.Diagnostics.CodeAnalysis;
using Arena;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>One against one for a place on the ladder. Whoever goes before the end has lost.</summary>
internal sealed class Duel : MatchBattle
{
    private const int Challenger = 1, Defender = 2;
    private const int Kind = 355, Length = 120;

    private static readonly Dictionary<int, (float, float)> Ends = new() { [Challenger] = (52, 60), [Defender] = (68, 60) };

    private readonly Role rival;
    private readonly Action<bool> settle;

    /// <param name="settle">Hears whether the challenger won, before he is paid.</param>
    [SetsRequiredMembers]
    public Duel(Player player, Player rival, IReadOnlyList<Pile> rewards, Action<bool> settle)
        : base(player.World, Maps.DuellingRing, Functions.Arena, rival.Level, Ends)
    {
        (Type, Seconds, Rewards) = (Kind, Length, rewards);
        (this.rival, this.settle) = (rival.Role, settle);
        Enlist(player, Challenger);
        Enlist(rival, Defender);
    }

    /// <summary>Clients show the rival and begin to count the time down, so they hear it again when the fight begins.</summary>
    public void Present()
    {
        var foe = Players.First(player => player.Role == rival);
        var card = new Msg_S_C_Arena_Answer_Battle_Info
        {
            strTargetName = rival.Name, nJob = rival.Job, nGender = rival.Gender, nMaxHp = foe.MostLife, nMaxMp = foe.MostMana,
            nID = (int)foe.Id, nRemainTime = Seconds, nAllce = rival.Power, nHeadIcon = HeadIcons.Worn(rival),
            nHeadBackground = Looks.Of(foe).GetValueOrDefault(Looks.Frame), nCountry = rival.Nation,
        };
        foreach (var player in Players.Where(player => !player.IsCompany)) player.Tell(card);
    }

    protected internal override void Began() => Present();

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
        (result.mPass, result.nParam1, result.strDesp) = (HasWon(player) ? 1 : 0, rival.Nation, rival.Name);
        return result;
    }
}
