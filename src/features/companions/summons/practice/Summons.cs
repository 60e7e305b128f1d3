using Summon;

namespace Lantern.Practice;

/// <summary>Things that call others to one's side: the team, the nation, the guild or friends.</summary>
public sealed class Summons : Service
{
    private const int TeamFlare = 2056, NationBeacon = 2057, GuildBanner = 2058, FriendDrum = 2061;
    private const int Accepted = 2;

    /// <summary>Seconds that a call can be answered, and that one of the company stays.</summary>
    private const int Open = 60;

    /// <summary>So many of the company come at once.</summary>
    private const int Crowd = 3;

    /// <summary>Milliseconds until the first of them is there, and from one to the next.</summary>
    private const int OnTheWay = 2000, BetweenFriends = 1500;

    private const float Apart = 1.6f;

    /// <summary>Who was called, by whom and with what, and until when he may follow.</summary>
    private readonly Dictionary<(long Called, int Caller, int Item), long> calls = [];

    protected internal override void Greet(Player player) => player.Tell(new S_C_SendSummonTime
    {
        summonData = [.. JsonDB.SummonDBDict.Keys.Select(item => new SummonCountDown { nItemId = item, nCountDown = Rest(player, item) })],
    });

    /// <summary>Whether he has the rank is said by the client, which names the thing.</summary>
    [Answer("Summon", 300)]
    private void MayUse(Player player, C_S_ReqSummonCanUse ask)
    {
        if (JsonDB.Get_SummonDB(ask.nItemId) is not { } row) return;
        player.Tell(new S_C_CanUseSummonRet { nItemId = ask.nItemId, nResult = MayCall(player, row) ? 1 : 0 });
    }

    [Answer("Summon", 100)]
    private void Call(Player player, C_S_UseSummon ask)
    {
        if (JsonDB.Get_SummonDB(ask.nItemId) is not { } row || !MayCall(player, row)) return;
        if (!HasRank(player, row))
        {
            player.Refuse("P&S_U_P&8", JsonDB.Get_itemdefDB(row._nItemId)!._name);
            return;
        }
        var called = Hearers(player, row).ToArray();
        if (called.Length == 0)
        {
            player.Refuse("SUMMON_NOBODY");
            return;
        }
        if (!player.Pay(new Pile(row._nItemId, 1))) return;
        player.Keep<SummonRests>().Until[row._nItemId] = World.Time.ToUnixTimeSeconds() + row._cd_time;
        player.Did(Deed.Used, row._nItemId);
        player.Tell(new S_C_UseSuccess { nItemId = row._nItemId });
        // The quick list may be opened only later.
        Greet(player);
        var (text, most) = (Speech.Plain(ask.sEditText), 2 * row._text_length_limit);
        if (text.Length > most) text = text[..most];
        foreach (var other in called.Where(other => !other.IsCompany)) Ask(other, player, row._nItemId, text);
        foreach (var (i, friend) in called.Where(other => other.IsCompany).Take(Crowd).Index())
        {
            World.After(OnTheWay + BetweenFriends * i, () => Come(friend, player, i + 1));
        }
    }

    /// <summary>Nobody follows a call that he never got, or one that is over.</summary>
    [Answer("Summon", 200)]
    private void Reply(Player player, C_S_ClickAccept ask)
    {
        var isOpen = calls.Remove((player.Role.Id, ask.nUserId, ask.nItemId), out var until) && until >= World.Now;
        // The notice leads to whoever called last, and he may still wait.
        var isAwaited = calls.Any(call =>
            call.Key.Called == player.Role.Id && call.Key.Item == ask.nItemId && call.Value > Math.Max(until, World.Now));
        if (!isAwaited) TellNotice(player, ask.nItemId, 0);
        if (ask.nType != Accepted) return;
        if (!isOpen || World.Players.FirstOrDefault(other => Name(other) == ask.nUserId) is not { Place: { } place } caller)
        {
            player.Refuse("SUMMON_OVER");
        }
        else if (!IsReached(place) || player.Dead || player.Place?.IsPrivate != false) player.Refuse("SUMMON_NOT_HERE");
        else if (player.NeedsLevel(place.Row._need_level))
        {
            var (x, y) = place.Footing.Stop(caller.X, caller.Y, caller.X + 1, caller.Y + 1);
            World.Get<Travel>().Go(player, place, x, y, anew: true);
        }
    }

    /// <summary>One of the company calls the player.</summary>
    [Command("summon")]
    private void BeCalled(Player player)
    {
        if (!player.NeedsLevel(JsonDB.Get_SummonDB(FriendDrum)!._openLevel)) return;
        var caller = World.Players.Where(other => other.IsCompany)
            .Where(other => other.Place is { } place && IsReached(place) && place.Row._need_level <= player.Level)
            .OrderBy(other => other.Place == player.Place).FirstOrDefault();
        if (caller is not null) Ask(player, caller, FriendDrum, Starter.Say("SUMMON_HELP"));
    }

    private static int Name(Player player) => (int)player.Role.Id;

    private static void TellNotice(Player player, int item, int seconds) =>
        player.Tell(2042, 5, new S_C_Ntfy_DisSummonIcon { nButtonCountDown = new() { nItemId = item, nCountDown = seconds } });

    /// <summary>Where feet can go, others can follow.</summary>
    private static bool IsReached(Place place) => !place.IsPrivate && JsonDB.mapconnectDBDict.Values.Any(way => way._tomapid == place.Id);

    private int Rest(Player player, int item) =>
        (int)Math.Max(0, player.Keep<SummonRests>().Until.GetValueOrDefault(item) - World.Time.ToUnixTimeSeconds());

    private bool MayCall(Player player, SummonDB row)
    {
        if (!player.NeedsLevel(row._openLevel) || player.Count(row._nItemId) == 0 || player.Place is not { } place) return false;
        if (Rest(player, row._nItemId) is > 0 and var rest) return player.Refuse("SUMMON_RESTS", (rest + 59) / 60);
        return IsReached(place) || player.Refuse("SUMMON_NOT_HERE");
    }

    private bool HasRank(Player player, SummonDB row)
    {
        var office = World.Get<Offices>().Of(player);
        return (row._guildOfficerLimit == 0 || World.Get<Guilds>().TitleOf(player.Role) >= row._guildOfficerLimit)
            && (row._officerLimit == 0 || office >= 1 && office <= row._officerLimit);
    }

    /// <summary>Those who are here, and the company wherever it is.</summary>
    private IEnumerable<Player> Hearers(Player player, SummonDB row)
    {
        var company = Starter.Company.Select(part => World.Reach(part.Id)).OfType<Player>();
        var grown = World.Players.Where(other => !other.IsCompany && other.Level >= row._openLevel);
        return grown.Concat(company).Where(other => other.Role != player.Role && !Relations.Blocks(other, player.Role)
            && row._nItemId switch
            {
                TeamFlare => World.Get<Teams>().Together(player, other),
                NationBeacon => other.Role.Nation == player.Role.Nation,
                GuildBanner => World.Get<Guilds>().Together(player, other),
                FriendDrum => Relations.Of(player, other.Role) == Relations.Friend,
                _ => false,
            });
    }

    private void Ask(Player player, Player caller, int item, string text)
    {
        calls[(player.Role.Id, Name(caller), item)] = World.Now + Open * 1000L;
        player.Tell(new S_C_UseSummonRet { nUserId = Name(caller), nItemId = item, str1 = caller.Name, str2 = text });
        TellNotice(player, item, Open);
    }

    /// <summary>He stays a while; whoever is in the caller's team goes on with him.</summary>
    private void Come(Player friend, Player caller, int place)
    {
        if (caller.Place is not { } ground || !IsReached(ground) || friend.Place?.IsPrivate == true) return;
        var company = World.Get<Company>();
        var (x, y) = ground.Footing.Stop(caller.X, caller.Y, caller.X + Apart * place, caller.Y + 1);
        friend = company.Call(friend, ground, x, y);
        World.Get<Chat>().ToNearby(friend, Starter.Say("SUMMON_COMING", caller.Name));
        if (World.Get<Teams>().Together(friend, caller)) company.Follow(friend, caller);
        else World.After(Open * 1000L, () => company.Dismiss(friend));
    }

    public sealed class SummonRests
    {
        /// <summary>When each thing can be used again, in seconds.</summary>
        public Dictionary<int, long> Until { get; set; } = [];
    }
}
