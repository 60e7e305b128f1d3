using System.Text;
using chart;
using MarrySystem;

namespace Lantern.Practice;

/// <summary>Who is married to whom, and what the two share.</summary>
public sealed class Marriages : Service
{
    private const int Chart = 152;

    /// <summary>What a couple of the company feel for each other, for each level of the younger.</summary>
    private const int OldLove = 20;

    // States of a character, as clients know them.
    private const int Single = 0, Married = 3, Divorced = 4;

    public override int Function => Functions.Marriage;

    /// <summary>Also one who is away, to read and write; none for a single.</summary>
    public Player? SpouseOf(Player player) => player.Keep<Marriage>().Spouse is > 0 and var id ? World.Reach(id) : null;

    public Role? SpouseRole(Player player) => World.Characters.Find(player.Keep<Marriage>().Spouse);

    /// <summary>Those of the company who are free to marry the player.</summary>
    public IEnumerable<Player> SuitorsOf(Player player) => World.Get<Company>().With("single")
        .Where(member => member.Role.Nation == player.Role.Nation && member.Role.Gender != player.Role.Gender && SpouseOf(member) is null);

    /// <summary>Whether the two could marry. If not, the player is told why.</summary>
    public bool May(Player player, Player other)
    {
        if (player == other) return player.Refuse("M_H_I_D_1");
        if (player.Role.Nation != other.Role.Nation) return player.Refuse("NoJieHun");
        if (player.Role.Gender == other.Role.Gender) return player.Refuse("NoJieHun_2");
        if (SpouseOf(player) is not null || SpouseOf(other) is not null) return player.Refuse("ALERT_MARRY_GET_MARRIED_ALREADY");
        if (!other.IsCompany && !other.HasOpen(Functions.Marriage)) return player.Refuse("MARRY_TOO_YOUNG", other.Name);
        return Relations.Of(player, other.Role) == Relations.Friend || player.Refuse("MARRIED_NEED_FRIENDTIP");
    }

    /// <summary>Either may be away.</summary>
    /// <param name="ring">The item; who wears a better one from before keeps it.</param>
    public void Marry(Player one, Player other, int ring)
    {
        (one.Keep<Marriage>().Spouse, other.Keep<Marriage>().Spouse) = (other.Role.Id, one.Role.Id);
        foreach (var player in (Player[])[one, other])
        {
            player.Keep<Marriage>().WeddingDay = 0;
            World.Get<WeddingRings>().PutOn(player, ring);
            World.Get<MarriageHall>().Withdraw(player);
            if (!player.IsCompany) player.Did(Deed.Played, Functions.Marriage);
            Tell(player);
        }
    }

    /// <summary>Both keep their rings.</summary>
    public void Part(Player player)
    {
        if (SpouseOf(player) is not { } mate) return;
        foreach (var one in (Player[])[player, mate])
        {
            one.Keep<Marriage>().End();
            Tell(one);
        }
        World.Get<Weddings>().DropParted();
    }

    /// <summary>Sends the couple's page to whoever of the two is here.</summary>
    public void ShowBoth(Player player)
    {
        foreach (var one in (Player?[])[player, SpouseOf(player)])
        {
            if (one?.Client is not null) Show(one);
        }
    }

    protected internal override void Start() => World.Get<Charts>().Add(
        Chart, Couples, (player, row) => row.nUIID == player.Role.Id || row.subParamRank.Contains(player.Role.Id));

    protected internal override void Greet(Player player)
    {
        // Characters can be deleted, also those that are married.
        if (player.Keep<Marriage>().Spouse > 0 && SpouseRole(player) is null)
        {
            player.Keep<Marriage>().End();
            World.Get<Weddings>().DropParted();
        }
        player.Tell(StateOf(player));
    }

    /// <summary>Over his head stands whose partner he is; who has parted needs to be told that this is over.</summary>
    protected internal override IEnumerable<BinaryMessage> Present(Player player)
    {
        if (player.Keep<Marriage>() is not ({ Spouse: > 0 } or { HasParted: true })) return [];
        return [Routes.Message(new S_C_DisMateTitle { nID = (int)player.Id, strMateName = SpouseRole(player)?.Name ?? "" })];
    }

    /// <summary>The couples of the company found each other long ago.</summary>
    protected internal override void CompanyArrived()
    {
        foreach (var part in Starter.Company.Where(part => part.Spouse.Length > 0))
        {
            var named = Starter.Company.Find(other => other.Name == part.Spouse)?.Id ?? 0;
            if (World.Reach(part.Id) is not { } member || World.Reach(named) is not { } mate) continue;
            member.Keep<Marriage>().Spouse = named;
            if (member.Keep<Marriage>().WeddingDay == 0) member.Keep<Marriage>().WeddingDay = World.Seconds;
            if (Relations.Intimacy(member, mate.Role) > 0) continue;
            World.Get<Relations>().AddIntimacy(member, mate, OldLove * Math.Min(member.Level, mate.Level));
        }
    }

    [Answer("marrySystem", 100)]
    private void Show(Player player)
    {
        if (SpouseOf(player) is not { } mate)
        {
            player.Tell(new S_C_MarriagePanel { strTargetRoleId = "0" });
            return;
        }
        player.Tell(new S_C_MarriagePanel
        {
            strTargetRoleId = mate.Role.Id.ToString(), nMateOnlineState = World.Players.Contains(mate) ? 1 : 0,
            nMarryDay = (ulong)player.Keep<Marriage>().WeddingDay, nLoveValue = Relations.Intimacy(player, mate.Role),
            nWingId = WeddingRings.ItemOf(player),
            nMyRingLevel = player.Keep<WeddingRing>().Level, nMateRingLevel = mate.Keep<WeddingRing>().Level,
        });
    }

    [Answer("marrySystem", 112)]
    private void Divorce(Player player, C_S_Divorce ask)
    {
        if (SpouseOf(player) is not { } mate || !ask.bLeave) return;
        var price = JsonDB.Get_marriageDB(1)!._divorce_need;
        if (!player.Pay(new Pile(price._key, price._value))) return;
        Part(player);
        player.Alert(Starter.Say("MARRY_PARTED", mate.Name));
        World.Get<Letters>().Inform(mate, Starter.Say("MARRY_LETTER_TITLE"), Starter.Say("MARRY_PARTED", player.Name));
    }

    /// <summary>Marries the player to somebody of the company, or to the one who is named.</summary>
    [Command("marry")]
    private string Marry(Player player, string name = "")
    {
        Part(player);
        var mate = SuitorsOf(player).FirstOrDefault(member => member.Name.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (mate is null) return Starter.Say("MARRY_NOBODY");
        World.Get<Relations>().Befriend(player, mate);
        Marry(player, mate, RingRules.Items[0]);
        return Starter.Say("MARRY_WED", player.Name, mate.Name);
    }

    /// <summary>Each of them once, the groom first.</summary>
    private IEnumerable<SingleChartData> Couples() =>
        from one in World.Get<Charts>().Everybody()
        let other = SpouseOf(one)
        where other is not null && (one.Role.Gender, one.Role.Id).CompareTo((other.Role.Gender, other.Role.Id)) < 0
        select RowOf(one, other);

    private SingleChartData RowOf(Player groom, Player bride)
    {
        var charts = World.Get<Charts>();
        var (row, hers) = (charts.RowOf(groom, Relations.Intimacy(groom, bride.Role), bride.Role.Id), charts.RowOf(bride, 0));
        row.szParam.Add(Encoding.UTF8.GetBytes(bride.Name));
        (row.nWifeLevel, row.nWifeJob, row.nWifeGender, row.nWifeVip) = (hers.level, hers.job, hers.nGender, hers.vip);
        (row.nWifeHeadID, row.nWifeHeadBgID, row.WifeGuildName) = (hers.nHeadID, hers.nHeadBgID, hers.guildName);
        return row;
    }

    private static S_C_MateRoleID StateOf(Player player) => new()
    {
        strMateRoleID = player.Keep<Marriage>().Spouse.ToString(),
        nMarryState = player.Keep<Marriage>() switch { { Spouse: > 0 } => Married, { HasParted: true } => Divorced, _ => Single },
    };

    private static void Tell(Player player)
    {
        player.Tell(StateOf(player));
        player.Renew();
        player.ShowLooks();
    }

    public sealed class Marriage
    {
        /// <summary>His role id.</summary>
        public long Spouse { get; set; }

        /// <summary>Was married once, and is not now unless there is a spouse.</summary>
        public bool HasParted { get; set; }

        /// <summary>In seconds since 1970; 0 before the party.</summary>
        public int WeddingDay { get; set; }

        public void End() => (Spouse, HasParted, WeddingDay) = (0, true, 0);
    }
}
