using System.Diagnostics.CodeAnalysis;
using GuildWar;

namespace Lantern.Practice;

/// <summary>
/// Three flags on a steppe. A flag that falls rises again for the guild that felled it, and brings it a point each second.
/// </summary>
internal sealed class FlagWar : Battle
{
    /// <summary>The camp of the holder; the others attack together, or without a holder each for itself.</summary>
    private const int Defenders = 1, Attackers = 2;

    private const int FirstFlag = 23012, Level = 45;
    private const int PointsForEach = 10, Prizes = 1, SecondsBetweenScores = 3;

    /// <summary>So many blows of somebody of its level a flag can take.</summary>
    private const int Endurance = 60;

    /// <summary>Milliseconds until a fallen flag stands again.</summary>
    private const int Rising = 2000;

    /// <summary>So far from the gate that whoever comes running does not run out again.</summary>
    private static readonly (float X, float Y) West = (17, 60), East = (103, 60);

    private static readonly (float X, float Y)[] Mounds = [(60, 86), (60, 60), (60, 34)];

    private readonly GuildWars owner;
    private readonly Guild? holder;
    private readonly Flag[] flags = new Flag[Mounds.Length];
    private readonly Dictionary<Guild, int> points = [];

    /// <summary>For which guild each came, whatever he joins or leaves meanwhile.</summary>
    private readonly Dictionary<Role, Guild> fighters = [];

    private bool hasNews = true;

    [SetsRequiredMembers]
    public FlagWar(GuildWars owner, Guild? holder)
        : base(GuildWars.Field, owner.Function, new Dictionary<int, (float, float)>
        {
            [Defenders] = East, [Attackers] = West, [3] = East, [4] = West, [5] = East, [6] = West,
        })
    {
        (this.owner, this.holder, Event) = (owner, holder, GuildWars.Event);
    }

    public void Decide()
    {
        var ranking = points.Where(score => score.Value > 0)
            .OrderByDescending(score => score.Value).ThenByDescending(score => score.Key == holder);
        var best = ranking.Select(score => score.Key).FirstOrDefault() ?? holder;
        End(best is null ? 0 : CampOf(best));
    }

    public Msg_S2C_GuildWar_Answer_Score Scores() => new()
    {
        scoreList = [.. points.OrderByDescending(score => score.Value).Select((score, place) => new sGuildWarScoreInfo
        {
            nRank = place + 1, strGuildName = score.Key.FullName, nScore = score.Value,
        })],
    };

    public void Tell(Player player) => player.Tell(new Msg_S2C_GuildWar_Update_War_Info
    {
        nSelfCamp = player.Side,
        columnlist = [.. flags.Select((flag, i) => new sGuildWarColumnInfo
        {
            nID = i + 1, nMaxHp = flag.MostLife, nCurHp = Math.Max(0, flag.Life),
            strOwner = flag.Guild?.FullName ?? "", nOwnerCamp = flag.Side,
        })],
    });

    protected override int SideOf(Player player)
    {
        var guild = fighters[player.Role] = owner.World.Get<Guilds>().Of(player)!;
        points.TryAdd(guild, 0);
        return CampOf(guild);
    }

    protected override Fighter? Aim(Player member) =>
        flags.Where(flag => !flag.Dead && flag.Side != member.Side).MinBy(flag => flag.Distance(member));

    protected internal override (float X, float Y) Enter(Player player)
    {
        if (flags[0] is null)
        {
            for (var i = 0; i < flags.Length; i++) Raise(i, null);
        }
        var place = base.Enter(player);
        World.After(0, () =>
        {
            if (player.IsCompany || player.Place != Place) return;
            owner.Welcome(player);
            if (Phase >= Phase.Fighting) Introduce(player);
            else player.Tell(new Msg_S2C_GuildWar_Send_Ready_Info
            {
                nRemainTime = Instances.CountdownSeconds, bHaveOwner = holder is not null,
            });
        });
        return place;
    }

    protected internal override void Began()
    {
        foreach (var player in Players) Introduce(player);
    }

    protected internal override void EverySecond()
    {
        base.EverySecond();
        foreach (var flag in flags.Where(flag => flag is { Dead: false, Guild: not null })) points[flag.Guild!]++;
        if (Elapsed % SecondsBetweenScores == 0)
        {
            foreach (var player in Players.Where(player => !player.IsCompany)) player.Tell(Scores());
        }
        if (!hasNews) return;
        hasNews = false;
        foreach (var player in Players.Where(player => !player.IsCompany)) Tell(player);
    }

    protected internal override void Fell(Player player, Fighter by)
    {
        base.Fell(player, by);
        if (by.Master is { } enemy && fighters.TryGetValue(enemy.Role, out var guild)) points[guild] += PointsForEach;
    }

    /// <summary>As its result promises.</summary>
    protected internal override int Lingering => 60;

    protected internal override void TimeIsUp() => Decide();

    protected override void Ending()
    {
        if (Best() is { } guild) owner.Crown(guild);
    }

    protected override ProtoRecord? Panel(Player player) => null;

    protected internal override IEnumerable<Pile> Earned(Player player)
    {
        var prizes = Previews.For(player, JsonDB.Get_guild_war_awardDB(Prizes)!._award_show);
        if (HasWon(player)) return prizes;
        return prizes.Where(pile => pile.Item == Guilds.Contribution).Select(pile => pile with { Count = pile.Count / 3 });
    }

    protected internal override FuBenDisplayInfo.DisPlay? Result(Player player, IReadOnlyList<Pile> earned)
    {
        player.Tell(new Msg_S2C_GuildWar_Send_Result
        {
            bSuccess = Winner != Defenders, strWinGuildName = Best()?.FullName ?? "",
            itemList = [.. earned.Select(pile => new sGuildWarItemInfo { nItemID = pile.Item, nCount = pile.Count })],
        });
        return null;
    }

    internal void Struck(Flag flag, Player by)
    {
        hasNews = true;
        if (!flag.Dead) return;
        var (i, guild) = (Array.IndexOf(flags, flag), fighters.GetValueOrDefault(by.Role));
        World.After(Rising, () =>
        {
            flag.Place?.Remove(flag);
            if (!IsOver) Raise(i, guild);
        });
    }

    /// <summary>Of the winning camp, the guild with the most points. The holder keeps his title also if none of his people came.</summary>
    private Guild? Best()
    {
        if (Winner == Defenders) return holder;
        var winners = points.Where(score => CampOf(score.Key) == Winner);
        return winners.OrderByDescending(score => score.Value).Select(score => score.Key).FirstOrDefault();
    }

    private int CampOf(Guild guild)
    {
        if (holder is not null) return guild == holder ? Defenders : Attackers;
        return Attackers + points.Keys.TakeWhile(other => other != guild).Count() % (Camps.Count - 1);
    }

    private void Raise(int i, Guild? guild)
    {
        var flag = flags[i] = new Flag(FirstFlag + i, guild, Level, (long)owner.World.Starter.ScaleAt(Level).Usual.Attack * Endurance)
        {
            X = Mounds[i].X, Y = Mounds[i].Y, Side = guild is null ? 0 : CampOf(guild),
        };
        Place.Add(flag);
        hasNews = true;
    }

    private void Introduce(Player player)
    {
        if (player.IsCompany) return;
        player.Tell(new Msg_S2C_GuildWar_Send_Init
        {
            nRemainTime = TimeLeft, nCostTime = Elapsed, bHaveOwner = holder is not null,
            posList = [.. Mounds.Select((at, i) => new sGuildWarColumnPosInfo { nID = i + 1, nPosX = (int)at.X, nPosY = (int)at.Y })],
        });
        Tell(player);
    }

    internal sealed class Flag(int type, Guild? guild, int level, long life) : Charge(type, 0, level, life)
    {
        /// <summary>None while it is nobody's.</summary>
        public Guild? Guild => guild;

        public override IEnumerable<BinaryMessage> Introduce() => Side > 0 ? base.Introduce().Append(Colours()) : base.Introduce();
    }
}
