using System.Text;
using chart;

namespace Lantern.Practice;

/// <summary>The charts that need no other feature: level, power, bosses slain, and the power of each nation's people.</summary>
public sealed class CommonCharts : Service
{
    private const int Level = 100, Power = 101, Slayers = 112, PowerOfNations = 115;
    private const int King = 1;

    /// <summary>The role id of a nation's king, or 0. Unless it is set, the company's rows say who that is.</summary>
    public Func<int, long>? KingOf { get; set; }

    protected internal override void Start()
    {
        var charts = World.Get<Charts>();
        charts.Add(Level, player => player.Level, player => player.Power);
        charts.Add(Power, player => player.Power);
        charts.Add(Slayers, player => Deeds.Total(player, new Goal(Deed.SlewBoss)));
        charts.Add(PowerOfNations, () => charts.Everybody().GroupBy(player => player.Role.Nation).Select(RowOf),
            (player, row) => row.nUIID == player.Role.Nation);
    }

    private SingleChartData RowOf(IGrouping<int, Player> people)
    {
        var nation = people.Key;
        var row = new SingleChartData
        {
            nUIID = nation, country = nation, name = Nations.NameOf(nation), paramRank = people.Sum(player => player.Power),
        };
        var id = KingOf?.Invoke(nation) ?? Starter.Company.Find(part => part.Nation == nation && part.Office == King)?.Id ?? 0;
        if (World.Characters.Find(id) is not { } king) return row;
        row.subParamRank.Add(king.Id);
        row.szParam.Add(Encoding.UTF8.GetBytes(king.Name));
        return row;
    }
}
