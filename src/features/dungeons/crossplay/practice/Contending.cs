using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using FuBenDisplayInfo;

namespace Lantern.Practice;

/// <summary>A short siege: the wardens of the far throne come in waves, and the last one guards it himself.</summary>
internal sealed class Contending : Battle
{
    private const int Besiegers = 1, Rewarded = 1;

    /// <summary>Rows of the left panel, and whether one comes or changes.</summary>
    private const int Activity = 1, WaveRow = 1, FoesRow = 2, ThroneRow = 3, Comes = 1, Changes = 2;

    private readonly HashSet<Player> told = [];

    [SetsRequiredMembers]
    public Contending(int seconds, List<Wave> waves) : base("crosswar", FarWars.Contending, new Dictionary<int, (float, float)> { [Besiegers] = (14, 60) }) =>
        (Seconds, Waves, Rewards) = (Math.Max(60, seconds), waves, [.. Parse.Piles(JsonDB.Get_kufuconfigDB(Rewarded)!._awards)]);

    public bool IsLast(Monster monster) => WavesCome == Waves.Count && Foes.Contains(monster) && Foes.TrueForAll(foe => foe.Dead);

    protected override int SideOf(Player player) => Besiegers;

    protected override Fighter? Aim(Player member) => Foes.Where(foe => !foe.Dead).MinBy(foe => member.Distance(foe));

    protected internal override void Cleared() => End(Besiegers);

    protected override ProtoRecord Panel(Player player)
    {
        var flag = told.Add(player) ? Comes : Changes;
        var tips = new VecLeftTipsInfo { nActivity = Activity };
        tips.VecInfo.Add(Row(WaveRow, Math.Max(1, WavesCome), Waves.Count));
        tips.VecInfo.Add(Row(FoesRow, Foes.Count(foe => foe.Dead), Math.Max(Foes.Count, Waves[Math.Max(0, WavesCome - 1)].Foes.Count)));
        tips.VecInfo.Add(Row(ThroneRow, 0, 0));
        return tips;

        sLeftTipsInfo Row(int key, int now, int most) => new()
        {
            nKey = key, nFlag = flag, strParam0 = now.ToString(CultureInfo.InvariantCulture), strParam1 = most.ToString(CultureInfo.InvariantCulture),
        };
    }

    protected internal override DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        var result = base.Result(player, earned)!;
        result.mPass = HasWon(player) ? 1 : 0;
        return result;
    }

    protected internal override void Left(Player player)
    {
        base.Left(player);
        told.Remove(player);
        SendHome(player);
    }
}
