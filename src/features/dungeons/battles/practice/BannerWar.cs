using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using GrabFlagWar;

namespace Lantern.Practice;

/// <summary>Whoever gathers the flag carries it until he falls or stands in his own camp, where it counts.</summary>
internal sealed class BannerWar : ScoredBattle
{
    private const int Red = 1, Blue = 2, Yellow = 3;
    private const int FlagGoal = 250, Length = 420, ForFlag = 50;

    /// <summary>The blessing that shows the flag on his back, and how long it lasts at most.</summary>
    private const int Carrying = 100015, LongEnough = 600_000;

    /// <summary>Steps around the middle of a camp, and to the flag.</summary>
    private const float Camp = 5, Reach = 2.5f;

    /// <summary>
    /// Milliseconds until the next flag stands in the middle, and seconds that those whom the server leads take to gather it, so that
    /// players get there too.
    /// </summary>
    private const int Rest = 8000, Grip = 12;

    private static readonly (float X, float Y) Middle = (60, 60);

    private static readonly Dictionary<int, (float, float)> Isles = new() { [Red] = (60, 102), [Blue] = (24, 39), [Yellow] = (96, 39) };

    private readonly Spawn spawn;
    private Plant? flag;
    private Player? carrier;
    private int gripped;

    [SetsRequiredMembers]
    public BannerWar(BannerWars owner, int level)
        : base(owner.World, Maps.FlagWar, owner.Function, level, FlagGoal, Isles) =>
        (Seconds, spawn) = (Length, new Spawn(owner.World.Starter.Rows("banner.csv")[0]) { Once = true });

    protected override int Block => 3;

    /// <summary>Somebody has gathered it.</summary>
    public void Take(Player player, Plant taken)
    {
        if (IsOver || taken != flag || player.Dead) return;
        (flag, carrier, gripped) = (null, player, 0);
        World.Get<Blessings>().Give(player, Carrying, 0, LongEnough);
        Announce("FLAG_TAKEN", player);
    }

    protected override (float X, float Y)? Errand(Player member)
    {
        if (member == carrier) return Camps[member.Side];
        // Where a client leads somebody, his people cover him.
        var team = Players.Where(other => other.Side == member.Side && !other.Dead).ToArray();
        if (flag is null || team.Any(other => !other.IsCompany)) return null;
        return team.MinBy(other => other.Distance(flag)) == member ? (flag.X, flag.Y) : null;
    }

    protected override Fighter? Aim(Player member) => carrier is { Dead: false } && carrier.Side != member.Side ? carrier : null;

    protected internal override void Began()
    {
        base.Began();
        Raise(Middle.X, Middle.Y);
    }

    protected internal override void EverySecond()
    {
        base.EverySecond();
        if (carrier is { Dead: false } bearer && bearer.Distance(Camps[bearer.Side].X, Camps[bearer.Side].Y) <= Camp) HandIn(bearer);
        else if (flag is { } standing)
        {
            var thief = Players.FirstOrDefault(member => member is { IsCompany: true, Dead: false } && Errand(member) is not null
                && member.Distance(standing) <= Reach);
            gripped = thief is null ? 0 : gripped + 1;
            if (thief is null || gripped < Grip) return;
            Place.Remove(standing);
            Take(thief, standing);
        }
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        if (player == carrier) Drop(player.X, player.Y);
        base.Fell(player, by);
    }

    protected internal override void Left(Player player)
    {
        if (player == carrier)
        {
            World.Get<Blessings>().End(player, Carrying);
            Drop(Middle.X, Middle.Y);
        }
        base.Left(player);
    }

    protected override void Ending()
    {
        if (carrier is not null) World.Get<Blessings>().End(carrier, Carrying);
        if (flag is not null) Place.Remove(flag);
        (flag, carrier) = (null, null);
        base.Ending();
    }

    protected override void TellField(Player player)
    {
        var (x, y) = Camps[player.Side];
        player.Tell(new Msg_S2C_FieldInfo
        {
            nMyTeamId = player.Side, nLeftTime = SecondsLeft, nCreditMax = Goal, nRedCredit = ScoreOf(Red), nBlueCredit = ScoreOf(Blue),
            nYellowCredit = ScoreOf(Yellow),
            nMyCredit = PointsOf(player.Role), nMyKillPlayerCount = Kills.GetValueOrDefault(player.Role),
            sBornMapId = Map, sX = x.ToString(CultureInfo.InvariantCulture), sY = y.ToString(CultureInfo.InvariantCulture),
        });
    }

    protected override void TellScores()
    {
        foreach (var player in Players)
        {
            player.Tell(new Msg_S2C_UpdateTeamInfo
            {
                nRedCredit = ScoreOf(Red), nBlueCredit = ScoreOf(Blue), nYellowCredit = ScoreOf(Yellow),
            });
        }
    }

    protected override List<Pile> PrizesFor(Player player, int place)
    {
        var rows = JsonDB.grab_flag_war_rank_awardDBDict.Values;
        return Previews.For(player, (rows.FirstOrDefault(row => row._rank == place) ?? rows.Last())._awards_front);
    }

    protected override void TellEnd(Player player, IReadOnlyList<Pile> earned)
    {
        var places = Ranking.Select(role => new RankRoleInfo
        {
            playerName = role.Name, nCredit = PointsOf(role),
            nKillPlayerCount = Kills.GetValueOrDefault(role), nBeKilledPlayerCount = FallsOf(role),
        });
        player.Tell(new Msg_S2C_EndInfo
        {
            bWin = HasWon(player), nLeftTime = ResultSeconds, rankList = [.. places], itemList = [.. Items(earned)],
        });
    }

    private void HandIn(Player bearer)
    {
        carrier = null;
        World.Get<Blessings>().End(bearer, Carrying);
        Announce("FLAG_HOME", bearer);
        World.After(Rest, () => Raise(Middle.X, Middle.Y));
        Score(bearer, ForFlag);
    }

    private void Drop(float x, float y)
    {
        Announce("FLAG_FALLEN", carrier!);
        carrier = null;
        Raise(x, y);
    }

    private void Raise(float x, float y)
    {
        if (IsOver || flag is not null) return;
        flag = new Plant(spawn) { X = x, Y = y };
        Place.Add(flag);
    }

    private void Announce(string text, Player who)
    {
        foreach (var player in Players.Where(player => !player.IsCompany)) player.Alert(Starter.Say(text, who.Name));
    }
}
