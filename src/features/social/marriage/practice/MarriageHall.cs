using CommonSpace;
using MarrySystem;

namespace Lantern.Practice;

/// <summary>Where those who look for somebody hang their notices, and follow each other.</summary>
public sealed class MarriageHall : Service
{
    private const int Plain = 1, Promoted = 2;
    private const int Followed = 1, Fans = 2;
    private const int LongestNotice = 48, MostFollowed = 50;

    /// <summary>What a notice offers its reader.</summary>
    private const int Follow = 0, Befriend = 1, Propose = 2, Nothing = 3;

    /// <summary>What the lists of people offer.</summary>
    private const int AddFriend = 0, AskToMarry = 1, Contact = 2;

    /// <summary>Milliseconds until somebody of the company follows back, or answers a notice.</summary>
    private const int FollowingBack = 3000, Reading = 10_000;

    public override int Function => Functions.Marriage;

    private List<SeekingNotice> Notices => World.Keep<SeekingNotices>().All;

    /// <summary>He looks for nobody any more.</summary>
    public void Withdraw(Player player) => Notices.RemoveAll(notice => notice.Role == player.Role.Id);

    protected internal override void CompanyArrived()
    {
        foreach (var row in Starter.Rows("seekers.csv"))
        {
            if (Starter.Company.Find(part => part.Name == row["name"]) is not { } part || World.Reach(part.Id) is not { } member) continue;
            if (World.Get<Marriages>().SpouseOf(member) is null && !Notices.Exists(notice => notice.Role == part.Id))
            {
                Notices.Add(new() { Role = part.Id, Text = row["text"], Paid = Plain, Posted = World.Seconds - Notices.Count });
            }
        }
    }

    [Answer("marrySystem", 101)]
    private void Show(Player player)
    {
        player.Tell(new S_C_MarriageSeekingPanel
        {
            listInfo = [.. from notice in Notices
                let other = World.Reach(notice.Role)
                where other is not null
                select new SeekingInfo
                {
                    ullRoleId = (ulong)notice.Role, PlayerInfo = Face(other),
                    sOnlineState = new() { bOnline = World.Players.Contains(other) },
                    strNotice = notice.Text, nPayFlag = notice.Paid, nPostTime = (ulong)notice.Posted, nIsFriend = OfferOf(player, other),
                }],
        });
    }

    [Answer("marrySystem", 102)]
    private void Post(Player player, C_S_MarriageSeeking ask)
    {
        var posted = Hang(player, Speech.Plain(ask.strLable), ask.nMoneyType);
        player.Tell(new S_C_MarrySeekingResult { bResult = posted });
        if (!posted) return;
        player.Alert(Starter.Say("MARRY_POSTED"));
        World.After(Reading, () => Interest(player.Role.Id));
    }

    [Answer("marrySystem", 108)]
    private void List(Player player, C_S_Relationship_Panel ask)
    {
        if (ask.nRelationType is not (Followed or Fans)) return;
        var people = ask.nRelationType == Followed ? player.Keep<FollowedPlayers>().Roles : FansOf(player);
        player.Tell(new S_C_Relationship_Panel
        {
            nRelationType = ask.nRelationType,
            listRelationship = [.. people.Select(World.Reach).OfType<Player>().Select(other => new Relationship_Data
            {
                ullRoleId = (ulong)other.Role.Id, PlayerInfo = Face(other),
                sOnlineState = new() { bOnline = World.Players.Contains(other) },
                ullMateRoleId = (ulong)other.Keep<Marriages.Marriage>().Spouse, nIntimacy = Relations.Intimacy(player, other.Role),
                nButtonState = ButtonOf(player, other),
            })],
        });
    }

    [Answer("marrySystem", 109)]
    private void FollowSomebody(Player player, C_S_Attention_Somebody ask)
    {
        if (!long.TryParse(ask.strTargetRoleId, out var id) || World.Reach(id) is not { } other) player.Refuse("WORLD_NOT_HERE");
        else if (other == player) player.Refuse("ALERT_MARRY_NOT_CONCERN_SELF");
        else if (Relations.Blocks(other, player.Role)) player.Refuse("FRIEND_NO_REQUESTS", other.Name);
        else if (Begin(player, other))
        {
            player.Alert(Starter.Say("MARRY_FOLLOWING", other.Name));
            player.Tell(new S_C_Attention_Somebody { ullRoleId = (ulong)id, nButtonResult = OfferOf(player, other) });
            if (other.IsCompany) World.After(FollowingBack, () => FollowBack(other.Role.Id, player.Role.Id));
        }
    }

    [Answer("marrySystem", 110)]
    private void Unfollow(Player player, C_S_Rem_Relationship ask)
    {
        if (!long.TryParse(ask.strTargetRoleId, out var id)) return;
        if (ask.nRelationType == Followed) player.Keep<FollowedPlayers>().Roles.Remove(id);
        else if (ask.nRelationType == Fans) World.Characters.Find(id)?.Keep<FollowedPlayers>().Roles.Remove(player.Role.Id);
        List(player, new() { nRelationType = ask.nRelationType });
    }

    /// <summary>A wish for flowers was sent to the chat, where whoever reads it finds the way; there is nothing else to do.</summary>
    [Answer("flower", 105)]
    private void Wish(Player player)
    {
    }

    /// <summary>Whoever has one already pays again, and has the new one instead.</summary>
    private bool Hang(Player player, string text, int kind)
    {
        if (World.Get<Marriages>().SpouseOf(player) is not null) return player.Refuse("ALERT_MARRY_GET_MARRIED_ALREADY");
        if (text.Length == 0) return player.Refuse("ALERT_MARRY_NO_INPUT_NOTICE");
        if (kind is not (Plain or Promoted)) return false;
        var terms = JsonDB.Get_marriageDB(1)!;
        var price = kind == Promoted ? terms._up_need : terms._normal_need;
        if (!player.Pay(new Pile(price._key, price._value))) return false;
        Withdraw(player);
        if (text.Length > LongestNotice) text = text[..LongestNotice];
        Notices.Add(new() { Role = player.Role.Id, Text = text, Paid = kind, Posted = World.Seconds });
        return true;
    }

    private IEnumerable<long> FansOf(Player player) =>
        World.Characters.All().Where(role => role.Keep<FollowedPlayers>().Roles.Contains(player.Role.Id)).Select(role => role.Id);

    /// <summary>False when he cannot follow any more people.</summary>
    private bool Begin(Player player, Player other)
    {
        var followed = player.Keep<FollowedPlayers>().Roles;
        if (followed.Contains(other.Role.Id)) return true;
        if (followed.Count >= MostFollowed) return player.Refuse("MARRY_FOLLOWS_MANY", MostFollowed);
        followed.Add(other.Role.Id);
        other.Alert(Starter.Say("MARRY_FOLLOWED", player.Name));
        return true;
    }

    private void FollowBack(long member, long player)
    {
        if (World.Reach(member) is not { } one || World.Reach(player) is not { } other) return;
        if (!one.Keep<FollowedPlayers>().Roles.Contains(player)) Begin(one, other);
    }

    /// <summary>Somebody has read the notice: a friend proposes, a stranger wants to get to know him first.</summary>
    private void Interest(long seeker)
    {
        if (World.Reach(seeker) is not { Client: not null } player || World.Get<Marriages>().SpouseOf(player) is not null) return;
        var suitor = World.Get<Marriages>().SuitorsOf(player)
            .MaxBy(member => (Relations.Of(player, member.Role) == Relations.Friend, Relations.Intimacy(player, member.Role)));
        if (suitor is null) return;
        FollowBack(suitor.Role.Id, seeker);
        var areFriends = Relations.Of(player, suitor.Role) == Relations.Friend;
        if (areFriends) World.Get<Proposals>().Ask(suitor, player, RingRules.Items[0], Starter.Say("MARRY_SUIT"));
        else World.Get<Company>().Act(suitor, new cReqFriendChange { roleid = seeker, title = Relations.Friend });
    }

    private static int OfferOf(Player player, Player other)
    {
        if (player == other) return Nothing;
        if (!player.Keep<FollowedPlayers>().Roles.Contains(other.Role.Id)) return Follow;
        return Relations.Of(player, other.Role) == Relations.Friend ? Propose : Befriend;
    }

    private int ButtonOf(Player player, Player other)
    {
        if (Relations.Of(player, other.Role) != Relations.Friend) return AddFriend;
        return other.Keep<Marriages.Marriage>().Spouse == 0 && World.Get<Marriages>().SpouseOf(player) is null ? AskToMarry : Contact;
    }

    private static PlayerFacadeInfo Face(Player player)
    {
        var face = Introductions.Face(player);
        // Nobody stands above him who would have to be asked.
        (face.strParentRoleID, face.nWeekCharm) = ("0", player.Keep<FlowerBook>().Charm);
        return face;
    }

    public sealed class SeekingNotices
    {
        public List<SeekingNotice> All { get; set; } = [];
    }

    public sealed class SeekingNotice
    {
        public long Role { get; set; }

        public string Text { get; set; } = "";

        public int Paid { get; set; }

        public int Posted { get; set; }
    }

    public sealed class FollowedPlayers
    {
        public List<long> Roles { get; set; } = [];
    }
}
