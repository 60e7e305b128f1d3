using CommonSpace;

namespace Lantern.Practice;

/// <summary>How players get to know each other: requests, recommendations, and the search for a name.</summary>
public sealed class Introductions : Service
{
    private const int Page = 1296;
    private const int Agreed = 1, All = 1;
    private const int RecommendWindow = 63, Recommended = 100, Found = 200;
    private const int MostRecommended = 8, MostFound = 30;

    /// <summary>Milliseconds until somebody of the company answers: one who is here, and one who has to look in first.</summary>
    private const int Answering = 1500, LookingIn = 5000;

    /// <summary>Milliseconds until somebody asks a newcomer.</summary>
    private const int GettingSettled = 60_000;

    protected internal override void Greet(Player player)
    {
        if (player.Keep<Friends>().Requests.Count > 0) player.Tell(Requests(player));
    }

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points) =>
        points[Page] = points[Functions.Friends] = player.Keep<Friends>().Requests.Count(id => World.Characters.Find(id) is not null);

    /// <summary>One of his nation would like to know him.</summary>
    protected internal override void Opened(Player player, int function)
    {
        if (function != Functions.Friends || player.IsCompany) return;
        World.After(GettingSettled, () =>
        {
            var shy = World.Get<Company>().With("requester").Find(member => member.Role.Nation == player.Role.Nation);
            if (shy is not null && Relations.Of(player, shy.Role) == 0 && World.Reach(player.Role.Id) is { } wanted) Ask(shy, wanted);
        });
    }

    protected internal override void Furnish(Player player)
    {
        var relations = World.Get<Relations>();
        var (company, own) = (World.Get<Company>(), player.Role.Nation);
        foreach (var mate in company.With("friend").Concat(company.With("leader")).Concat(company.With("giver").Take(3)))
        {
            relations.Befriend(player, mate);
            relations.AddIntimacy(player, mate, mate.Level * 3);
        }
        foreach (var rival in company.With("rival")) relations.Change(player, rival, Relations.Enemy);
        foreach (var loud in company.With("anchor").Where(one => one.Role.Nation != own)) relations.Change(player, loud, Relations.Blocked);
        player.Keep<Friends>().Requests.AddRange(company.With("requester").Select(one => one.Role.Id));
    }

    [Answer]
    private void Change(Player player, cReqFriendChange ask)
    {
        if (!player.Needs(Functions.Friends)) return;
        if (ask.roleid == player.Role.Id || World.Reach(ask.roleid) is not { } other)
        {
            player.Refuse("WORLD_NOT_HERE");
            return;
        }
        if (ask.title == Relations.Friend)
        {
            Ask(player, other);
            return;
        }
        if (ask.title is not (Relations.Enemy or Relations.Blocked or < 1)) return;
        World.Get<Relations>().Change(player, other, Math.Max(0, ask.title));
        if (ask.title != Relations.Blocked) return;
        // Neither may become a friend by a request from before.
        Withdraw(player, other);
        Withdraw(other, player);
    }

    private void Withdraw(Player player, Player asker)
    {
        if (player.Keep<Friends>().Requests.Remove(asker.Role.Id)) player.Tell(Requests(player));
    }

    [Answer("FriendSystem", 100)]
    private void Decide(Player player, FriendProto.C_S_HandleRequest ask)
    {
        var waiting = player.Keep<Friends>().Requests;
        var answered = waiting.Where(id => ask.nOneKey == All || id.ToString() == ask.strTargetRoleID).ToArray();
        waiting.RemoveAll(answered.Contains);
        if (ask.nAgree != Agreed) return;
        foreach (var other in answered.Select(World.Reach).OfType<Player>()) Befriend(player, other);
    }

    [Answer("FriendSystem", 101)]
    private void AreTheyHere(Player player, FriendProto.C_S_ReqStrangerData ask)
    {
        player.Tell(new FriendProto.S_C_SendStrangerData { list = [.. ask.sRoleIdList.Take(MostFound).Select(State)] });

        FriendProto.StrangerDataStu State(string id) =>
            new() { sRoleId = id, nOnlineState = World.Players.Exists(one => one.Role.Id.ToString() == id) ? 1 : 0 };
    }

    /// <summary>Others of his age first, so that a newcomer is not offered a king.</summary>
    [Answer("friendwnd", 100)]
    private void Recommend(Player player)
    {
        var strangers = World.Players.Where(one => one != player && Relations.Of(player, one.Role) == 0).ToArray();
        World.Chance.Shuffle(strangers);
        Show(player, Recommended, strangers.OrderBy(one => Math.Abs(one.Level - player.Level) / 15).Take(MostRecommended));
    }

    /// <summary>The panel asks twice when it opens; one list is enough.</summary>
    [Answer("friendwnd ", 100)]
    private void AskedTwice(Player player)
    {
    }

    [Answer("friendwnd", 200)]
    private void Find(Player player, FriendWndMsg.MSG_C2S_FriendFind ask)
    {
        var name = ask.strPlayerName.Trim();
        Show(player, Found, World.Characters.All()
            .Where(role => role != player.Role && (role.Id.ToString() == ask.strRoleID
                || (name.Length > 0 && role.Name.Contains(name, StringComparison.OrdinalIgnoreCase))))
            .OrderBy(role => role.Name.Length).Take(MostFound).Select(role => World.Reach(role.Id)!));
    }

    private void Ask(Player player, Player other)
    {
        var waiting = other.Keep<Friends>().Requests;
        if (Relations.Of(player, other.Role) == Relations.Friend) player.Refuse("FRIEND_ALREADY", other.Name);
        else if (player.Keep<Friends>().Requests.Contains(other.Role.Id))
        {
            Befriend(player, other);
            player.Alert(Starter.Say("WORLD_BEFRIENDED", other.Name));
        }
        else if (Relations.Blocks(other, player.Role) || Shields.Blocks(other, Shields.Friends))
        {
            player.Refuse("FRIEND_NO_REQUESTS", other.Name);
        }
        else if (other.IsCompany)
        {
            var before = Relations.Of(player, other.Role);
            World.After(World.Players.Contains(other) ? Answering : LookingIn, () => Accept(player, other, before));
        }
        else
        {
            player.Alert(Starter.Say("FRIEND_ASKED", other.Name));
            if (waiting.Contains(player.Role.Id)) return;
            waiting.Add(player.Role.Id);
            var (role, face) = (player.Role, Face(player));
            other.Tell(new S_C_Been_Friend_By
            {
                ullRoleID = role.Id, name = role.Name, job = role.Job, gender = role.Gender, level = player.Level,
                combat_effectiveness = player.Power, head_icon = face.nHeadId, head_bg_id = face.nHeadBgId, countryId = role.Nation,
            });
        }
    }

    /// <summary>Unless the player has thought of something else meanwhile.</summary>
    private void Accept(Player player, Player member, int before)
    {
        if (World.Reach(player.Role.Id) is not { } asker || World.Reach(member.Role.Id) is not { } friend) return;
        if (Relations.Of(asker, friend.Role) == before) Befriend(friend, asker);
    }

    /// <summary>Whoever says yes knows it; the one who asked is told.</summary>
    private void Befriend(Player player, Player asker)
    {
        player.Keep<Friends>().Requests.Remove(asker.Role.Id);
        asker.Keep<Friends>().Requests.Remove(player.Role.Id);
        World.Get<Relations>().Befriend(player, asker);
        asker.Alert(Starter.Say("WORLD_BEFRIENDED", player.Name));
    }

    private FriendProto.S_C_SendAllRequestInfo Requests(Player player)
    {
        var askers = player.Keep<Friends>().Requests.Select(World.Reach).OfType<Player>();
        return new() { listInfo = [.. askers.Select(one => new FriendProto.sRequestInfo { PlayerInfo = Face(one) })] };
    }

    internal static PlayerFacadeInfo Face(Player player) => new()
    {
        strRoleID = player.Role.Id.ToString(), strRoleName = player.Name, nGender = player.Role.Gender, nJob = player.Role.Job,
        nLevel = player.Level, nCE = player.Power, nHeadId = HeadIcons.Worn(player.Role),
        nHeadBgId = Looks.Of(player).GetValueOrDefault(Looks.Frame), nCountry = player.Role.Nation,
    };

    private static void Show(Player player, int talk, IEnumerable<Player> people) =>
        player.Tell(RecommendWindow, talk, new FriendWndMsg.MSG_S2C_FriendRecommends { recommends = [.. people.Select(Card)] });

    private static FriendWndMsg.MSG_S2C_FriendRecommendNode Card(Player player) => new()
    {
        strRoleID = player.Role.Id.ToString(), strPlayerName = player.Name, iGender = player.Role.Gender, iJob = player.Role.Job,
        iLevel = player.Level, iRebornLevel = Awakening.Stage(player), iCE = (int)Math.Min(player.Power, int.MaxValue),
        iHeadIcon = HeadIcons.Worn(player.Role), iHeadBgIcon = Looks.Of(player).GetValueOrDefault(Looks.Frame),
    };
}
