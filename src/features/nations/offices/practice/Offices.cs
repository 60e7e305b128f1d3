using Country;

namespace Lantern.Practice;

/// <summary>The nations: who holds their offices and what these allow, with whom they are allied, and what they can spend.</summary>
public sealed class Offices : Service
{
    public const int King = 1, Lifeguard = 9;

    private const int Window = 128, OwnOffice = 25;
    private const int DailyTaxes = 2_000;

    /// <summary>Percent of all nations' power with which one is superior to the rest.</summary>
    private const int SuperiorShare = 50;

    /// <summary>Those that players can belong to.</summary>
    public IEnumerable<Nation> All => Nations.InPlay.Select(Of);

    private NationBook Book => World.Keep<NationBook>();

    public Nation Of(int nation)
    {
        if (Book.Nations.TryGetValue(nation, out var known)) return known;
        return Book.Nations[nation] = new Nation { Id = nation };
    }

    /// <summary>The office that he holds; 0 for none.</summary>
    public int Of(Player player) => Of(player.Role.Nation).Officers.GetValueOrDefault(player.Role.Id)?.Office ?? 0;

    /// <summary>What his office allows; none without an office.</summary>
    public country_officeDB? RightsOf(Player player) => JsonDB.Get_country_officeDB(Of(player));

    /// <summary>Whether his office allows it; else he is told so.</summary>
    public bool May(Player player, Func<country_officeDB, bool> right) =>
        (RightsOf(player) is { } rights && right(rights)) || player.Refuse("OFFICE_E");

    /// <summary>Who holds an office, here or away. Of several lifeguards, one.</summary>
    public Player? HolderOf(int nation, int office)
    {
        var role = Of(nation).Officers.FirstOrDefault(officer => officer.Value.Office == office).Key;
        return role == 0 ? null : World.Reach(role);
    }

    /// <summary>Its people in the world, the company too.</summary>
    public IEnumerable<Player> Here(int nation) => World.Players.Where(player => player.Role.Nation == nation);

    /// <summary>Combat power of all its people.</summary>
    public long PowerOf(int nation) => World.Characters.All().Where(role => role.Nation == nation).Sum(role => role.Power);

    /// <summary>The most powerful one is strong, and superior when it outweighs all others together.</summary>
    public CountryState StateOf(int nation)
    {
        var powers = All.ToDictionary(one => one.Id, one => PowerOf(one.Id));
        if (!powers.TryGetValue(nation, out var own)) return CountryState.enStateNone;
        return own < powers.Values.Max() ? CountryState.enStateNormal
            : own * 100 > powers.Values.Sum() * SuperiorShare ? CountryState.enStateSuper : CountryState.enStateStrong;
    }

    /// <summary>The map of its royal city; empty for a nation that is not in play.</summary>
    public static string CityOf(int nation)
    {
        var cities = JsonDB.mapinfoDBDict.Where(map => map.Key.StartsWith(Maps.RoyalCity, StringComparison.Ordinal));
        return cities.FirstOrDefault(map => map.Value._county == nation).Key ?? "";
    }

    /// <summary>The guild that holds its royal city.</summary>
    public Guild? RulersOf(int nation) => CityOf(nation) is { Length: > 0 } city ? World.Get<Guilds>().HolderOf(city) : null;

    /// <summary>0 for none.</summary>
    public int AllyOf(int nation) => Of(nation).Ally;

    /// <summary>Ends what alliances both have, and allies them. With nobody else it only ends the one.</summary>
    public void Ally(int nation, int other)
    {
        var concerned = new[] { nation, AllyOf(nation), other, AllyOf(other) }.Where(one => one > 0).Distinct().ToArray();
        foreach (var one in concerned) Of(one).Ally = 0;
        if (other != 0)
        {
            (Of(nation).Ally, Of(other).Ally) = (other, nation);
            Of(nation).Suitors.Remove(other);
            Of(other).Suitors.Remove(nation);
        }
        var people = concerned.SelectMany(Here).Where(player => player.Client is not null);
        foreach (var player in people.ToArray()) World.Get<Travel>().Reload(player);
    }

    public int FundsOf(int nation) => Of(nation).Funds;

    /// <summary>From the nation's treasury: all of it, or nothing.</summary>
    public bool Spend(int nation, int amount)
    {
        if (amount < 0 || FundsOf(nation) < amount) return false;
        Give(nation, -amount);
        return true;
    }

    public void Give(int nation, int amount)
    {
        Of(nation).Funds = (int)Math.Clamp((long)FundsOf(nation) + amount, 0, int.MaxValue);
        World.Get<Court>().Tell(nation);
    }

    /// <summary>
    /// Gives him an office of his nation, or takes his with 0. All but lifeguards are one of a kind: whoever was it is it no more.
    /// </summary>
    public void Appoint(Player player, int office)
    {
        var nation = Of(player.Role.Nation);
        if (office is not (0 or Lifeguard))
        {
            var others = nation.Officers.Where(officer => officer.Value.Office == office && officer.Key != player.Role.Id);
            foreach (var (role, _) in others.ToArray())
            {
                nation.Officers.Remove(role);
                if (World.Reach(role) is { } former) TellOffice(former, office);
            }
        }
        var held = Of(player);
        var crowned = office == King || held == King;
        if (office == 0) nation.Officers.Remove(player.Role.Id);
        else nation.Officers[player.Role.Id] = new(office, World.Seconds);
        TellOffice(player, office == 0 ? held : 0);
        if (crowned) World.Get<RoyalStatue>().TellKings();
        World.Get<Court>().Tell(nation.Id);
        World.Get<WarNews>().Tell();
    }

    /// <summary>He belongs to another nation from now on, and holds no office there.</summary>
    public void Move(Player player, int nation)
    {
        Retire(player);
        // Teams are of one nation.
        World.Get<Teams>().Quit(player);
        player.Role.Nation = nation;
        World.Get<Travel>().Reload(player);
    }

    protected internal override void Introduce(Player player, cNotifyCharacterLoad character) =>
        (character.officeId, character.mAllyNation) = (Of(player), AllyOf(player.Role.Nation));

    protected internal override IEnumerable<BinaryMessage> Present(Player player) =>
        Of(player) > 0 && player.Place is not { IsMasked: true } ? [Show(player)] : [];

    protected internal override void MayUseMicrophone(MicrophoneRight right) =>
        right.Granted |= !right.OfGuild && RightsOf(right.Player) is { _toSpeak: 1 };

    protected internal override void Speaking(Speech speech)
    {
        speech.Office = Of(speech.Speaker);
        var ally = AllyOf(speech.Speaker.Role.Nation);
        if (speech.Channel == Channel.Allies && ally > 0) speech.Hearers.UnionWith(Here(ally));
    }

    /// <summary>The company's officers hold their offices until a player takes them.</summary>
    protected internal override void CompanyArrived()
    {
        if (Book.IsSeeded) return;
        Book.IsSeeded = true;
        foreach (var part in Starter.Company.Where(part => part.Office > 0))
        {
            Of(part.Nation).Officers[part.Id] = new(part.Office, World.Seconds);
        }
    }

    protected internal override void DayTurned(int days)
    {
        foreach (var nation in All) Give(nation.Id, DailyTaxes * Math.Min(days, 7));
    }

    protected internal override void Deleted(Player player) => Retire(player);

    /// <summary>He serves his nation no more, neither in an office nor as its commander.</summary>
    private void Retire(Player player)
    {
        var nation = Of(player.Role.Nation);
        if (nation.Commander == player.Role.Id) nation.Commander = 0;
        Appoint(player, 0);
    }

    /// <param name="lost">The office that he has no more; 0 for none.</param>
    private void TellOffice(Player player, int lost)
    {
        if (lost > 0)
        {
            var news = Starter.Say("NATION_DISMISSED", JsonDB.Get_country_officeDB(lost)!._name);
            World.Get<Letters>().Inform(player, Nations.NameOf(player.Role.Nation), news);
        }
        player.Tell(Window, OwnOffice, new s_c_office_change { newOffice = Of(player) });
        World.Get<Alliances>().TellSuitors(player);
        player.Place?.Tell(Show(player), player);
    }

    /// <summary>The title over his head.</summary>
    private BinaryMessage Show(Player player) =>
        Routes.Message(new s_c_Inform_office_change { srcId = (int)player.Id, newOffice = Of(player) });

    /// <summary>Lends an office.</summary>
    [Command("office")]
    private string Take(Player player, int office)
    {
        if (office != 0 && JsonDB.Get_country_officeDB(office) is null)
        {
            return "Offices: " + string.Join(", ", JsonDB.country_officeDBDict.Values.Select(row => $"{row._office_id} {row._name}"));
        }
        Appoint(player, office);
        return office == 0 ? "You hold no office." : $"You are {JsonDB.Get_country_officeDB(office)!._name} of your nation.";
    }

    [Command("ally")]
    private string Befriend(Player player, int nation)
    {
        var own = player.Role.Nation;
        if (nation != 0 && (nation == own || !All.Any(other => other.Id == nation))) return "/ally 2, or /ally 0 for none";
        Ally(own, nation);
        return nation == 0 ? "Your nation has no ally." : $"Your nation is allied with {Nations.NameOf(nation)}.";
    }

    public sealed class NationBook
    {
        public SortedDictionary<int, Nation> Nations { get; set; } = [];

        /// <summary>The company's officers were appointed once.</summary>
        public bool IsSeeded { get; set; }
    }
}
