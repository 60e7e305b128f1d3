using GameActivity2;

namespace Lantern.Practice;

/// <summary>The rankings of events, from all characters.</summary>
public sealed class EventRanks : Service
{
    private const int Places = 50;

    /// <summary>What an event ranks by, under its type of activity; add yours in <c>Start</c>. Pages that name none ask for 0.</summary>
    public Dictionary<int, Func<Role, long>> Values { get; } = new() { [0] = role => role.Power };

    [Answer("GameActivity", 1066)]
    private void Show(Player player, C_S_RankActivityData ask)
    {
        var value = Values.GetValueOrDefault(ask.nActType) ?? (_ => 0);
        var ranked = World.Characters.All().Where(role => value(role) > 0).OrderByDescending(value).ThenBy(role => role.Id);
        player.Tell(new S_C_RankActivityData { nActType = ask.nActType, rankList = [.. ranked.Take(Places).Select(Line)] });

        RankActivityStruct Line(Role role, int before) => new()
        {
            iRank = before + 1, sRoleId = role.Id.ToString(), sName = role.Name, param = value(role).ToString(), nJob = role.Job,
            nGender = role.Gender, nCountry = role.Nation, nLevel = role.Level,
            nHeadBackground = Looks.Of(World.Reach(role.Id)!).GetValueOrDefault(Looks.Frame),
        };
    }
}
