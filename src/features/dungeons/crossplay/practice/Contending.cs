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
    public Contending(List<Wave> waves)
        : base(Maps.Contending, FarWars.Contending, new Dictionary<int, (float, float)> { [Besiegers] = (14, 60) }) =>
        (Event, Waves, Rewards) = (FarWars.ContendEvent, waves, [.. Parse.Piles(JsonDB.Get_kufuconfigDB(Rewarded)!._awards)]);

    /// <summary>Where one blow fells several, they are counted one after the other.</summary>
    public bool IsLast(Monster monster) =>
        WavesCome == Waves.Count && Foes.Contains(monster) && Foes.TrueForAll(foe => foe.Slayer is not null);

    protected override int SideOf(Player player) => Besiegers;

    protected override Fighter? Aim(Player member) => Foes.Where(foe => !foe.Dead).MinBy(foe => member.Distance(foe));

    protected internal override void Cleared() => End(Besiegers);

    protected override ProtoRecord Panel(Player player)
    {
        var flag = told.Add(player) ? Comes : Changes;
        var wave = Math.Max(1, WavesCome);
        var foes = Math.Max(Foes.Count, Waves[wave - 1].Foes.Count);
        return new VecLeftTipsInfo
        {
            nActivity = Activity,
            VecInfo = [Row(WaveRow, wave, Waves.Count), Row(FoesRow, Foes.Count(foe => foe.Dead), foes), Row(ThroneRow, 0, 0)],
        };

        sLeftTipsInfo Row(int key, int now, int most) =>
            new() { nKey = key, nFlag = flag, strParam0 = Text(now), strParam1 = Text(most) };
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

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
