using Country;

namespace Lantern.Practice;

/// <summary>
/// What lies ahead for a player's nation, its ally and his guild. He can cheer for one side of each, and claim a gift before it begins.
/// </summary>
public sealed class WarNews : Service
{
    // What the red points stand for
    private const int Notices = 1323, Heavyweights = 1365, GuildHeavyweights = 2223;

    private const string NationKind = "1", GuildKind = "2", EscortKind = "3", CampKind = "4", Escort = "princess";
    private const int SilverLike = 1, GoldLike = 2, GuildGift = 1, Whole = 10_000;

    /// <summary>In place of the hour of what is being fought.</summary>
    private const int Fought = -1;

    /// <summary>Cheers that each side has from the start, so that the first does not decide all.</summary>
    private const int Crowd = 10;

    public override int Function => Court.Nation;

    private static country_miscDB Terms => JsonDB.Get_country_miscDB(1)!;

    private Offices Offices => World.Get<Offices>();

    private NationWars Wars => World.Get<NationWars>();

    private CampWars Camps => World.Get<CampWars>();

    private Cheers Crowds => World.Keep<Cheers>();

    private IEnumerable<IGuildWarNews> Guilds => World.Services.OfType<IGuildWarNews>();

    private Declaration? NextCampWar =>
        Camps.Book.Next is { } war && Camps.Battle is not null ? war with { Time = Fought } : Camps.Book.Next;

    private Declaration? NextEscort
    {
        get
        {
            var (escort, timetable) = (World.Keep<PrincessEscort.Declaration>(), World.Get<TimedEvents>());
            if (escort.By == 0) return null;
            if (timetable[Escort].Runs) return new(0, escort.By, escort.Through, Fought);
            return timetable.NextStart(Escort) is { } start ? new(0, escort.By, escort.Through, (int)start.ToUnixTimeSeconds()) : null;
        }
    }

    /// <summary>After a declaration or an end: everybody's list is another one.</summary>
    public void Tell()
    {
        foreach (var player in World.Players.Where(player => player.Client is not null && Serves(player)).ToArray()) Greet(player);
    }

    /// <summary>The next one begins without cheers.</summary>
    public void Over(string timed)
    {
        Forget(timed == Wars.Event ? NationKind : timed == Camps.Event ? CampKind : timed == Escort ? EscortKind : GuildKind);
        Tell();
    }

    protected internal override void Greet(Player player) => player.Tell(ListFor(player));

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name == Escort) Tell();
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name == Escort) Over(Escort);
    }

    /// <summary>Nobody can cheer for a war of nations among the notices, and so put out its point.</summary>
    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        var awaited = Cheerable(player).Where(war => war.Kind != NationKind);
        points[Notices] = awaited.Any(war => CheersOf(player, war.Kind).Silver.Length == 0) ? 1 : 0;
        points[Heavyweights] = CanClaim(player, Camps) ? 1 : 0;
        points[GuildHeavyweights] = CanClaimForGuild(player) ? 1 : 0;
    }

    private static bool Concerns(Declaration war, int nation) => nation > 0 && (war.Attacker == nation || war.Defender == nation);

    private static string[] SidesOf(IEnumerable<PlayerLikeInfo> likes) => [.. likes.Select(like => like.sId ?? "")];

    private s_c_country_declareWar_list ListFor(Player player)
    {
        var (camp, escort, rights) = (NextCampWar, NextEscort, Offices.RightsOf(player));
        var (ourWar, alliesWar) = Announce(player, NationKind, Wars.Book.Next, (war, likes) => new WarAnnounce
        {
            attackCountryId = war.Attacker, defenseCountryId = war.Defender, warTime = war.Time, likeInfo = likes,
        });
        var (ourCamp, alliesCamp) = Announce(player, CampKind, camp, (war, likes) => new CampWarStu
        {
            attackCountryId = war.Attacker, defenseCountryId = war.Defender, startTime = war.Time, likeInfo = likes,
        });
        var (ourEscort, alliesEscort) = Announce(player, EscortKind, escort, (war, likes) => new EscortPrincessStu
        {
            attackCountryId = war.Attacker, defenseCountryId = war.Defender, startTime = war.Time, likeInfo = likes,
        });
        var guilds = Guilds.SelectMany(wars => wars.Wars(player)).ToList();
        foreach (var war in guilds)
        {
            war.likeInfo.AddRange(LikesOf(player, GuildKind, war.sWarringGuild.Select(guild => guild.sGuildName ?? "")));
        }
        return new()
        {
            announce = ourWar,
            allyAnnounce = alliesWar,
            campWarAnnounce = ourCamp,
            allycampWarAnnounce = alliesCamp,
            escortAnnounce = ourEscort,
            allyEscortAnnounce = alliesEscort,
            guildList = guilds,
            campWarCanReq = camp is null && rights is { _declareWar_ctl: 1 } ? 1 : 0,
            canReqEscort = escort is null && rights is { _escortPrincessDrclare: 1 } ? 1 : 0,
            GuildDomainWarCanReq = Guilds.Any(wars => wars.MayRequest(player)) ? 1 : 0,
        };
    }

    /// <summary>What two nations have before them, with his cheers: as ours, else as our ally's, else not at all.</summary>
    private (T? Ours, T? Allies) Announce<T>(
        Player player, string kind, Declaration? war, Func<Declaration, List<PlayerLikeInfo>, T> notice)
        where T : class
    {
        var own = player.Role.Nation;
        if (war is null || !Concerns(war, own) && !Concerns(war, Offices.AllyOf(own))) return default;
        var news = notice(war, LikesOf(player, kind, [$"{war.Attacker}", $"{war.Defender}"]));
        return Concerns(war, own) ? (news, null) : (null, news);
    }

    private List<PlayerLikeInfo> LikesOf(Player player, string kind, IEnumerable<string> sides)
    {
        var mine = CheersOf(player, kind);
        return [.. sides.Select(side => new PlayerLikeInfo
        {
            sId = side, nSilverFlag = mine.Silver == side ? 1 : 0, nGlodFlag = mine.Gold == side ? 1 : 0,
        })];
    }

    /// <summary>For whom he has cheered in the event of this kind that is ahead.</summary>
    private Cheering CheersOf(Player player, string kind) => player.Keep<Cheered>().Of(kind, Crowds.Rounds.GetValueOrDefault(kind));

    /// <summary>What he can cheer for, with its sides. While they fight, the cards of guilds and escorts still lead there.</summary>
    private IEnumerable<(string Kind, string[] Sides)> Cheerable(Player player)
    {
        var list = ListFor(player);
        if (Wars.Battle is null && (list.announce ?? list.allyAnnounce) is { } war) yield return (NationKind, SidesOf(war.likeInfo));
        if ((list.escortAnnounce ?? list.allyEscortAnnounce) is { startTime: not 0 } escort)
        {
            yield return (EscortKind, SidesOf(escort.likeInfo));
        }
        if ((list.campWarAnnounce ?? list.allycampWarAnnounce) is { startTime: > 0 } camp) yield return (CampKind, SidesOf(camp.likeInfo));
        foreach (var guilds in list.guildList.Where(guilds => guilds.warTime != 0)) yield return (GuildKind, SidesOf(guilds.likeInfo));
    }

    /// <summary>How the cheers are shared out, in hundredths of a percent.</summary>
    private IEnumerable<advance_like_ratio_node> Ratios(string kind, params string[] sides)
    {
        var counts = sides.Select(side => Crowd + Crowds.Given.GetValueOrDefault(Key(kind, side))).ToArray();
        return sides.Select((side, i) => new advance_like_ratio_node { sId = side, nRatio = counts[i] * Whole / counts.Sum() });
    }

    private static string Key(string kind, string side) => $"{kind}:{side}";

    private void Forget(string kind)
    {
        Crowds.Rounds[kind] = Crowds.Rounds.GetValueOrDefault(kind) + 1;
        var over = Crowds.Given.Keys.Where(key => key.StartsWith(Key(kind, ""), StringComparison.Ordinal));
        foreach (var key in over.ToArray()) Crowds.Given.Remove(key);
    }

    [Answer("Country", 160)]
    private void ShowRatio(Player player, c_s_advance_like_ratio ask) =>
        player.Tell(new s_c_advance_like_ratio { list = [.. Ratios(ask.nType ?? "", ask.sId ?? "", ask.sEnemyId ?? "")] });

    /// <summary>One silver and one golden cheer for each event. The favourite's friends are paid less.</summary>
    [Answer("Country", 161)]
    private void Cheer(Player player, c_s_advance_do_like ask)
    {
        var (kind, side, withSilver) = (ask.nType ?? "", ask.sId ?? "", ask.nLikeType == SilverLike);
        var sides = Cheerable(player).FirstOrDefault(war => war.Kind == kind && war.Sides.Contains(side)).Sides;
        if (side.Length == 0 || sides is null || JsonDB.Get_WarAdvanceGiveALikeDB(Parse.Number(kind)) is not { } terms)
        {
            player.Refuse("WAR_CHEER_LATE");
            return;
        }
        var mine = CheersOf(player, kind);
        if ((withSilver ? mine.Silver : mine.Gold).Length > 0)
        {
            player.Refuse("WAR_CHEERED");
            return;
        }
        var support = Ratios(kind, sides).First(one => one.sId == side).nRatio;
        var (price, prize) = withSilver
            ? (new Pile(Money.Silver, terms._SilverConsume), terms._SilverAwards)
            : (Costs.InJade(player, terms._GoldConsume), WarTerms.GoldenPrize(terms, support));
        if (!player.Pay(price)) return;
        if (withSilver) mine.Silver = side;
        else mine.Gold = side;
        player.Reward(Parse.Piles(prize));
        Crowds.Given[Key(kind, side)] = Crowds.Given.GetValueOrDefault(Key(kind, side)) + (withSilver ? SilverLike : GoldLike);
        player.Tell(new s_c_advance_do_like_succ
        {
            nType = kind, sId = side, nLikeType = ask.nLikeType, nLikeFlag = 1, list = [.. Ratios(kind, sides)],
        });
    }

    private bool CanClaim(Player player, NationalWar war)
    {
        var own = player.Role.Nation;
        if (war.Book.Next is not { } next || !player.HasOpen(Heavyweights)) return false;
        if (!Concerns(next, own) && !Concerns(next, Offices.AllyOf(own))) return false;
        return player.Keep<WarGifts>().Taken.GetValueOrDefault(war.Event) != next.Number;
    }

    private bool CanClaimForGuild(Player player) =>
        player.HasOpen(GuildHeavyweights)
        && !player.Today<GuildWarGifts>().ContainsKey(GuildGift)
        && Guilds.Any(guilds => guilds.Wars(player).Any());

    /// <summary>Pays the gift of the war that is ahead; false when there is none, or it was claimed.</summary>
    private bool Claim(Player player, NationalWar war, DBVector3[] gift)
    {
        if (!CanClaim(player, war)) return player.Refuse("WAR_NO_GIFT");
        player.Keep<WarGifts>().Taken[war.Event] = war.Book.Next!.Number;
        player.Reward(gift.Select(award => new Pile(award._value_x, award._value_y)));
        return true;
    }

    [Answer("Country", 211)]
    private void ShowNations(Player player)
    {
        var list = ListFor(player);
        player.Tell(new s_c_heavyweight_panel
        {
            announce = list.announce ?? list.allyAnnounce, nCanGetTimes = CanClaim(player, Wars) ? 1 : 0,
        });
    }

    [Answer("Country", 212)]
    private void ClaimNations(Player player)
    {
        if (!Claim(player, Wars, Terms._heavyweight_awards)) return;
        player.Tell(new s_c_get_heavyweight_result { nCanGetTimes = 0 });
    }

    [Answer("Country", 223)]
    private void ShowCamps(Player player)
    {
        var list = ListFor(player);
        var war = list.campWarAnnounce ?? list.allycampWarAnnounce;
        // The day counts here, also while it is fought.
        if (war is not null) war.startTime = Camps.Book.Next!.Time;
        player.Tell(new s_c_campWar_heavyweight_panel { announce = war, nCanGetTimes = CanClaim(player, Camps) ? 1 : 0 });
    }

    [Answer("Country", 224)]
    private void ClaimCamps(Player player)
    {
        if (!Claim(player, Camps, Terms._camp_war_heavyweight_awards)) return;
        player.Tell(new s_c_get_campWar_heavyweight_result { nCanGetTimes = 0 });
    }

    [Answer("Country", 227)]
    private void ShowGuilds(Player player) => player.Tell(new s_c_guildDomainWar_heavyweight_panel
    {
        nCanGetTimes = CanClaimForGuild(player) ? 1 : 0, guildList = [.. Guilds.SelectMany(guilds => guilds.Wars(player))],
    });

    [Answer("Country", 228)]
    private void ClaimGuilds(Player player)
    {
        if (!CanClaimForGuild(player))
        {
            player.Refuse("WAR_NO_GIFT");
            return;
        }
        player.Today<GuildWarGifts>()[GuildGift] = 1;
        player.Reward(Parse.Piles(JsonDB.Get_GuildDomainWarPublicCfgDB(1)?._heavyweight_awards ?? ""));
        player.Tell(new s_c_get_guildDomainWar_heavyweight_result { nCanGetTimes = 0 });
    }

    /// <summary>How loudly each side is cheered for, by kind and side.</summary>
    public sealed class Cheers
    {
        public Dictionary<string, int> Given { get; set; } = [];

        /// <summary>How many events of a kind are over.</summary>
        public Dictionary<string, int> Rounds { get; set; } = [];
    }

    /// <summary>For whom a player has cheered.</summary>
    public sealed class Cheered
    {
        public Dictionary<string, Cheering> Kinds { get; set; } = [];

        public Cheering Of(string kind, int round)
        {
            if (Kinds.GetValueOrDefault(kind) is { } known && known.Round == round) return known;
            return Kinds[kind] = new() { Round = round };
        }
    }

    public sealed class Cheering
    {
        public int Round { get; set; }

        /// <summary>The side; empty while he can still choose.</summary>
        public string Silver { get; set; } = "";

        public string Gold { get; set; } = "";
    }

    /// <summary>The last war of each event whose gift he has.</summary>
    public sealed class WarGifts
    {
        public Dictionary<string, int> Taken { get; set; } = [];
    }

    public sealed class GuildWarGifts : Daily;
}
