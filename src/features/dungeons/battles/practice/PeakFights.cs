using System.Diagnostics.CodeAnalysis;
using PeakednessFight;

namespace Lantern.Practice;

/// <summary>The peak fight: two teams of three. The first victory of a day fills a chest.</summary>
public sealed class PeakFights : MatchMaking
{
    // What has become of the chest
    private const int NotWon = 0, Claimable = 1, Claimed = 2;

    public override int Function => Functions.PeakFight;

    protected internal override string AskedAs => "peakedness_fight";

    protected override string Call => "PEAK_CALL";

    private static peakedness_fight_configDB Terms => JsonDB.Get_peakedness_fight_configDB(1)!;

    protected internal override void NewDay(Player player, int days) => Show(player);

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Function] = ChestOf(player) == Claimable ? 1 : 0;

    protected internal override void Furnish(Player player)
    {
        player.Keep<PeakRecord>().Wins = 7;
        var today = player.Today<PeakDay>();
        (today[PeakDay.Prestige], today[PeakDay.Chest]) = (210, Claimable);
    }

    protected override ScoredBattle Draw(int level) => new PeakFight(this, level);

    protected override void TellStatus(Player player, int status) => player.Tell(new Msg_S2C_SignUpStatus { nStatus = status });

    protected override void TellMatch(Player player, IEnumerable<Role> fighters)
    {
        var entries = fighters.Select(role => new sSignUpPlayerInfo
        {
            nJob = role.Job, strName = role.Name, gender = role.Gender, nHeadIcon = HeadIcons.Worn(role),
            nHeadBackground = Looks.Of(World.Reach(role.Id)!).GetValueOrDefault(Looks.Frame),
        });
        player.Tell(new Msg_S2C_GetSignUpPlayerInfo { lstSignUpPlayerInfo = [.. entries] });
    }

    [Answer("peakedness_fight", 107)]
    private void Show(Player player) => player.Tell(new Msg_S2C_PanelInfo
    {
        nFirstWinState = ChestOf(player), nGetPrestige = player.Today<PeakDay>().GetValueOrDefault(PeakDay.Prestige),
        nWinTimes = player.Keep<PeakRecord>().Wins,
    });

    [Answer("peakedness_fight", 108)]
    private void Claim(Player player)
    {
        if (ChestOf(player) == Claimable)
        {
            player.Today<PeakDay>()[PeakDay.Chest] = Claimed;
            player.Reward(Parse.Piles(Terms._first_win_awards.Split('*')[1]));
        }
        player.Tell(new Msg_S2C_GetFirstWinAwardResult { nFirstWinState = ChestOf(player) });
    }

    private static int ChestOf(Player player) => player.Today<PeakDay>().GetValueOrDefault(PeakDay.Chest, NotWon);

    private sealed class PeakFight : ScoredBattle
    {
        private const int Red = 1, Blue = 2, Length = 300;

        private static readonly Dictionary<int, (float, float)> Ends = new() { [Red] = (44, 60), [Blue] = (76, 60) };

        [SetsRequiredMembers]
        public PeakFight(PeakFights owner, int level)
            : base(owner.World, Maps.PeakFight, owner.Function, level, Terms._credit_max, Ends) =>
            Seconds = Length;

        protected override int Block => 5;

        protected override void TellField(Player player) => player.Tell(new Msg_S2C_FieldInfo
        {
            nMyTeamId = player.Side, nLeftTime = SecondsLeft, nCreditMax = Goal, nRedCredit = ScoreOf(Red), nBlueCredit = ScoreOf(Blue),
            nMyCredit = PointsOf(player.Role), nMyKillPlayerCount = Kills.GetValueOrDefault(player.Role),
        });

        protected override void TellScores()
        {
            var news = new Msg_S2C_UpdateTeamInfo { nRedCredit = ScoreOf(Red), nBlueCredit = ScoreOf(Blue) };
            foreach (var player in Players) player.Tell(news);
        }

        /// <summary>There is only so much prestige in a day.</summary>
        protected override List<Pile> PrizesFor(Player player, int place)
        {
            var rows = JsonDB.peakedness_fight_rank_awardDBDict.Values;
            var awards = (rows.FirstOrDefault(row => row._rank == place) ?? rows.Last())._awards_front;
            var left = Terms._get_prestige_limit - player.Today<PeakDay>().GetValueOrDefault(PeakDay.Prestige);
            return
            [
                .. from pile in Previews.For(player, awards)
                   let count = pile.Item == Money.Prestige ? Math.Min(pile.Count, left) : pile.Count
                   where count > 0
                   select pile with { Count = count },
            ];
        }

        protected override List<Pile> Pay(Player player, int place)
        {
            var today = player.Today<PeakDay>();
            if (player.Side == Winner)
            {
                player.Keep<PeakRecord>().Wins++;
                if (ChestOf(player) == NotWon) today[PeakDay.Chest] = Claimable;
            }
            var paid = PrizesFor(player, place);
            var prestige = (int)paid.Where(pile => pile.Item == Money.Prestige).Sum(pile => pile.Count);
            today[PeakDay.Prestige] = today.GetValueOrDefault(PeakDay.Prestige) + prestige;
            return paid;
        }

        protected override void TellEnd(Player player, IReadOnlyList<Pile> earned)
        {
            var places = Ranking.Select(role => new RankRoleInfo
            {
                playerName = role.Name, nCredit = PointsOf(role), nTeamId = Sides[role],
                nKillPlayerCount = Kills.GetValueOrDefault(role), nBeKilledPlayerCount = FallsOf(role),
            });
            player.Tell(new Msg_S2C_EndInfo
            {
                bWin = HasWon(player), nLeftTime = ResultSeconds, rankList = [.. places], itemList = [.. Items(earned)],
            });
        }
    }
}

public sealed class PeakRecord
{
    public int Wins { get; set; }
}

/// <summary>What the peak fight has brought him today.</summary>
public sealed class PeakDay : Daily
{
    public const int Prestige = 1, Chest = 2;
}
