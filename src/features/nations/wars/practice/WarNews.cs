using Country;

namespace Lantern.Practice;

/// <summary>What lies ahead for a player's nation, its ally and his guild. He can cheer for one side of each, and claim a gift before it begins.</summary>
public sealed class WarNews : Service
{
    private const int Notices = 1323, Heavyweights = 1365, GuildHeavyweights = 2223, GuildGift = 1;
    private const string NationKind = "1", GuildKind = "2", EscortKind = "3", CampKind = "4", Escort = "princess";
    private const int SilverLike = 1, GoldLike = 2, Silver = 19017, Whole = 10_000;

    /// <summary>Cheers that each side has from the start, so that the first does not decide all.</summary>
    private const int Crowd = 10;

    public override int Function => Court.Nation;

    private static country_miscDB Terms => JsonDB.Get_country_miscDB(1)!;

    private NationWars Nations => World.Get<NationWars>();

    private CampWars Camps => World.Get<CampWars>();

    private Cheers Crowds => World.Keep<Cheers>();

    private IEnumerable<IGuildWarNews> Guilds => World.Services.OfType<IGuildWarNews>();

    /// <summary>Rewards as <c>common_front_award_show</c> has them.</summary>
    public static IEnumerable<Pile> Awards(int id) =>
        (JsonDB.Get_common_front_award_showDB(id)?._award ?? []).SelectMany(band => band._value).Select(award => new Pile(award._value_x, award._value_y));

    /// <summary>After a declaration or an end: everybody's list is another one.</summary>
    public void Tell()
    {
        foreach (var player in World.Players.Where(player => player.Client is not null && Serves(player)).ToArray()) Greet(player);
    }

    /// <summary>The next one begins without cheers.</summary>
    public void Over(string timed)
    {
        Forget(timed == Nations.Event ? NationKind : timed == Camps.Event ? CampKind : timed == Escort ? EscortKind : GuildKind);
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

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        points[Notices] = Cheerable(player).Any(war => player.Keep<Cheered>().Of(war.Kind, Crowds.Rounds.GetValueOrDefault(war.Kind)) is { Silver: "" }) ? 1 : 0;
        points[Heavyweights] = CanClaim(player, Camps) ? 1 : 0;
        points[GuildHeavyweights] = CanClaimForGuild(player) ? 1 : 0;
    }

    private static CampWarStu? Camp(Declaration? war, bool fought) =>
        war is null ? null : new() { attackCountryId = war.Attacker, defenseCountryId = war.Defender, startTime = fought ? -1 : war.Time };

    private static WarAnnounce? Nation(Declaration? war) => war is null ? null : new() { attackCountryId = war.Attacker, defenseCountryId = war.Defender, warTime = war.Time };

    private static bool Concerns(Declaration? war, int nation) => war is not null && nation > 0 && (war.Attacker == nation || war.Defender == nation);

    private s_c_country_declareWar_list ListFor(Player player)
    {
        var offices = World.Get<Offices>();
        var (own, ally, rights) = (player.Role.Nation, offices.AllyOf(player.Role.Nation), offices.RightsOf(player));
        var (war, camp) = (Nations.Book.Next, Camps.Book.Next);
        var list = new s_c_country_declareWar_list
        {
            announce = Concerns(war, own) ? Nation(war) : null, allyAnnounce = !Concerns(war, own) && Concerns(war, ally) ? Nation(war) : null,
            campWarAnnounce = Concerns(camp, own) ? Camp(camp, Camps.Battle is not null) : null, allycampWarAnnounce = !Concerns(camp, own) && Concerns(camp, ally) ? Camp(camp, Camps.Battle is not null) : null,
            campWarCanReq = rights is { _declareWar_ctl: 1 } && camp is null ? 1 : 0, GuildDomainWarCanReq = Guilds.Any(guilds => guilds.MayRequest(player)) ? 1 : 0,
        };
        var (escort, princess) = (World.Keep<PrincessEscort.Declaration>(), World.Get<TimedEvents>()[Escort]);
        if (escort.By > 0 && (princess.Runs || World.Get<TimedEvents>().NextStart(Escort) is not null))
        {
            var start = princess.Runs ? -1 : (int)World.Get<TimedEvents>().NextStart(Escort)!.Value.ToUnixTimeSeconds();
            var news = new EscortPrincessStu { attackCountryId = escort.By, defenseCountryId = escort.Through, startTime = start };
            if (own == escort.By || own == escort.Through) list.escortAnnounce = news;
            else if (ally > 0 && (ally == escort.By || ally == escort.Through)) list.allyEscortAnnounce = news;
        }
        else if (rights is { _escortPrincessDrclare: 1 }) list.canReqEscort = 1;
        list.guildList.AddRange(Guilds.SelectMany(guilds => guilds.Wars(player)));
        AddLikes(player, NationKind, list.announce?.likeInfo, list.announce?.attackCountryId, list.announce?.defenseCountryId);
        AddLikes(player, NationKind, list.allyAnnounce?.likeInfo, list.allyAnnounce?.attackCountryId, list.allyAnnounce?.defenseCountryId);
        AddLikes(player, EscortKind, list.escortAnnounce?.likeInfo, list.escortAnnounce?.attackCountryId, list.escortAnnounce?.defenseCountryId);
        AddLikes(player, EscortKind, list.allyEscortAnnounce?.likeInfo, list.allyEscortAnnounce?.attackCountryId, list.allyEscortAnnounce?.defenseCountryId);
        AddLikes(player, CampKind, list.campWarAnnounce?.likeInfo, list.campWarAnnounce?.attackCountryId, list.campWarAnnounce?.defenseCountryId);
        AddLikes(player, CampKind, list.allycampWarAnnounce?.likeInfo, list.allycampWarAnnounce?.attackCountryId, list.allycampWarAnnounce?.defenseCountryId);
        foreach (var guilds in list.guildList) AddLikes(player, GuildKind, guilds.likeInfo, [.. guilds.sWarringGuild.Select(guild => guild.sGuildName)]);
        return list;
    }

    private void AddLikes(Player player, string kind, List<PlayerLikeInfo>? likes, params object?[] sides)
    {
        var mine = player.Keep<Cheered>().Of(kind, Crowds.Rounds.GetValueOrDefault(kind));
        likes?.AddRange(sides.Select(side => side?.ToString() ?? "").Select(side => new PlayerLikeInfo { sId = side, nSilverFlag = mine.Silver == side ? 1 : 0, nGlodFlag = mine.Gold == side ? 1 : 0 }));
    }

    /// <summary>What is announced to him and has not begun, with its sides.</summary>
    private IEnumerable<(string Kind, string[] Sides)> Cheerable(Player player)
    {
        var list = ListFor(player);
        if ((list.announce ?? list.allyAnnounce) is { } war && Nations.Battle is null) yield return (NationKind, [.. war.likeInfo.Select(side => side.sId ?? "")]);
        if ((list.escortAnnounce ?? list.allyEscortAnnounce) is { startTime: > 0 } escort) yield return (EscortKind, [.. escort.likeInfo.Select(side => side.sId ?? "")]);
        if ((list.campWarAnnounce ?? list.allycampWarAnnounce) is { startTime: > 0 } camp) yield return (CampKind, [.. camp.likeInfo.Select(side => side.sId ?? "")]);
        foreach (var guilds in list.guildList.Where(guilds => guilds.warTime > 0)) yield return (GuildKind, [.. guilds.likeInfo.Select(side => side.sId ?? "")]);
    }

    private IEnumerable<advance_like_ratio_node> Ratios(string kind, params string[] sides)
    {
        var counts = sides.Select(side => Crowd + Crowds.Given.GetValueOrDefault(kind + ":" + side)).ToArray();
        return sides.Select((side, i) => new advance_like_ratio_node { sId = side, nRatio = counts[i] * Whole / counts.Sum() });
    }

    private void Forget(string kind)
    {
        Crowds.Rounds[kind] = Crowds.Rounds.GetValueOrDefault(kind) + 1;
        foreach (var key in Crowds.Given.Keys.Where(key => key.StartsWith(kind + ":", StringComparison.Ordinal)).ToArray()) Crowds.Given.Remove(key);
    }

    [Answer("Country", 160)]
    private void ShowRatio(Player player, c_s_advance_like_ratio ask)
    {
        var news = new s_c_advance_like_ratio();
        news.list.AddRange(Ratios(ask.nType ?? "", ask.sId ?? "", ask.sEnemyId ?? ""));
        player.Tell(news);
    }

    /// <summary>One silver and one golden cheer for each event. The favourite's friends are paid less.</summary>
    [Answer("Country", 161)]
    private void Cheer(Player player, c_s_advance_do_like ask)
    {
        var (kind, side) = (ask.nType ?? "", ask.sId ?? "");
        if (side.Length == 0 || Cheerable(player).FirstOrDefault(war => war.Kind == kind && war.Sides.Contains(side)) is not { Sides: { } sides } || JsonDB.Get_WarAdvanceGiveALikeDB(Parse.Number(kind)) is not { } terms)
        {
            player.Refuse("WAR_CHEER_LATE");
            return;
        }
        var mine = player.Keep<Cheered>().Of(kind, Crowds.Rounds.GetValueOrDefault(kind));
        if ((ask.nLikeType == SilverLike ? mine.Silver : mine.Gold).Length > 0)
        {
            player.Refuse("WAR_CHEERED");
            return;
        }
        var ratio = Ratios(kind, sides).First(one => one.sId == side).nRatio;
        if (!player.Pay(ask.nLikeType == SilverLike ? new Pile(Silver, terms._SilverConsume) : Costs.InJade(player, terms._GoldConsume))) return;
        if (ask.nLikeType == SilverLike) mine.Silver = side;
        else mine.Gold = side;
        player.Reward(ask.nLikeType == SilverLike ? Parse.Piles(terms._SilverAwards) : Prize(terms, ratio));
        Crowds.Given[kind + ":" + side] = Crowds.Given.GetValueOrDefault(kind + ":" + side) + (ask.nLikeType == SilverLike ? SilverLike : GoldLike);
        var news = new s_c_advance_do_like_succ { nType = kind, sId = side, nLikeType = ask.nLikeType, nLikeFlag = 1 };
        news.list.AddRange(Ratios(kind, sides));
        player.Tell(news);
    }

    private static IEnumerable<Pile> Prize(WarAdvanceGiveALikeDB terms, int ratio) => terms._GoldAwards.Split('#').Select(band => band.Split('*'))
        .Where(band => Parse.Numbers(band[0], '-') is [var lowest, var highest] && lowest <= ratio && ratio <= highest).SelectMany(band => Parse.Piles(band[1]));

    private bool CanClaim(Player player, NationalWar war)
    {
        var (own, ally) = (player.Role.Nation, World.Get<Offices>().AllyOf(player.Role.Nation));
        return war.Book.Next is { } next && player.HasOpen(Heavyweights) && (Concerns(next, own) || Concerns(next, ally)) && player.Keep<WarGifts>().Taken.GetValueOrDefault(war.Event) != next.Number;
    }

    private bool CanClaimForGuild(Player player) => player.HasOpen(GuildHeavyweights) && Guilds.Any(guilds => guilds.Wars(player).Any()) && !player.Today<GuildWarGifts>().ContainsKey(GuildGift);

    /// <summary>Pays the gift of the war that is ahead; false when there is none, or it was claimed.</summary>
    private bool Claim(Player player, NationalWar war, DBVector3[] gift)
    {
        if (!CanClaim(player, war)) return player.Refuse("WAR_NO_GIFT");
        player.Keep<WarGifts>().Taken[war.Event] = war.Book.Next!.Number;
        player.Reward(gift.Select(award => new Pile(award._value_x, award._value_y)));
        return true;
    }

    [Answer("Country", 211)]
    private void ShowNations(Player player) => player.Tell(new s_c_heavyweight_panel { announce = ListFor(player) is var list ? list.announce ?? list.allyAnnounce : null, nCanGetTimes = CanClaim(player, Nations) ? 1 : 0 });

    [Answer("Country", 212)]
    private void ClaimNations(Player player)
    {
        if (Claim(player, Nations, Terms._heavyweight_awards)) player.Tell(new s_c_get_heavyweight_result { nCanGetTimes = 0 });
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
        if (Claim(player, Camps, Terms._camp_war_heavyweight_awards)) player.Tell(new s_c_get_campWar_heavyweight_result { nCanGetTimes = 0 });
    }

    [Answer("Country", 227)]
    private void ShowGuilds(Player player)
    {
        var news = new s_c_guildDomainWar_heavyweight_panel { nCanGetTimes = CanClaimForGuild(player) ? 1 : 0 };
        news.guildList.AddRange(Guilds.SelectMany(guilds => guilds.Wars(player)));
        player.Tell(news);
    }

    [Answer("Country", 228)]
    private void ClaimGuilds(Player player)
    {
        if (!CanClaimForGuild(player)) player.Refuse("WAR_NO_GIFT");
        else
        {
            player.Today<GuildWarGifts>()[GuildGift] = 1;
            player.Reward(Parse.Piles(JsonDB.Get_GuildDomainWarPublicCfgDB(1)?._heavyweight_awards ?? ""));
            player.Tell(new s_c_get_guildDomainWar_heavyweight_result { nCanGetTimes = 0 });
        }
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
