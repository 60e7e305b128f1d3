using Country;

namespace Lantern.Practice;

/// <summary>
/// Players who leave their nation for another one. Each nation lets so many in and out a day, and the strongest are closed or dear.
/// </summary>
public sealed class NationMoves : Service
{
    /// <summary>How strong the nations are on each player's page, which makes the price.</summary>
    private readonly Dictionary<Player, List<ChangeCountryNode>> shown = [];

    private Offices Offices => World.Get<Offices>();

    private static country_miscDB? Terms => JsonDB.Get_country_miscDB(1);

    protected internal override void DayTurned(int days)
    {
        foreach (var doors in Offices.All.Select(nation => nation.Keep<NationDoors>())) (doors.In, doors.Out) = (0, 0);
    }

    protected internal override void Left(Player player) => shown.Remove(player);

    [Answer("Country", 200)]
    private void Show(Player player)
    {
        shown[player] = [.. JsonDB.country_baseDBDict.Values.Select(row => Describe(row._country_id))];
        player.Tell(new s_c_country_change_ui_data { countryList = shown[player] });
    }

    private ChangeCountryNode Describe(int nation)
    {
        var doors = DoorsOf(nation);
        return new()
        {
            cid = nation,
            state = Offices.StateOf(nation),
            guildName = Offices.RulersOf(nation)?.FullName ?? "",
            dailyInNum = doors.In,
            dailyOutNum = doors.Out,
        };
    }

    private NationDoors DoorsOf(int nation) => Offices.Of(nation).Keep<NationDoors>();

    /// <summary>Clients ask without a price, and for a superior nation without a question, so all of it is checked here.</summary>
    [Answer("Country", 201)]
    private void Move(Player player, c_s_country_change ask)
    {
        var (own, other) = (player.Role.Nation, ask.targetCId);
        if (Terms is not { } terms) return;
        if (other == own) player.Refuse("C_N_M_TIP");
        else if (JsonDB.Get_country_baseDB(other) is not { _country_show: 1 } row) player.Refuse("LOCK_Nation_Tip");
        else if (Offices.StateOf(other) == CountryState.enStateSuper) player.Refuse("NATION_SUPERIOR", row._name);
        else if (Offices.Of(player) == Offices.King) player.Refuse("NATION_KING_STAYS");
        else if (player.Place is not { IsPrivate: false }) player.Refuse("NATION_BUSY");
        else if (DoorsOf(own).Out >= terms._daily_out_num) player.Refuse("NATION_NOBODY_OUT");
        else if (DoorsOf(other).In >= terms._daily_in_num) player.Refuse("NATION_NOBODY_IN", row._name);
        else if (shown.GetValueOrDefault(player)?.Find(nation => nation.cid == other) is { } seen && seen.state != Offices.StateOf(other))
        {
            player.Refuse("NATION_NEW_PRICE", row._name);
            Show(player);
        }
        else if (player.Pay(PriceOf(terms, Offices.StateOf(other))))
        {
            DoorsOf(own).Out++;
            DoorsOf(other).In++;
            Offices.Move(player, other);
            player.Alert(Starter.Say("NATION_WELCOME", row._name));
            Show(player);
        }
    }

    /// <summary>Entries of a state, a money and an amount; the last one of a state counts.</summary>
    private static IEnumerable<Pile> PriceOf(country_miscDB terms, CountryState state)
    {
        var entries = Parse.Groups(terms._change_country_cost).Where(entry => entry[0] == (int)state);
        return entries.TakeLast(1).Select(entry => new Pile(entry[1], entry[2]));
    }

    /// <summary>Who came and went today.</summary>
    public sealed class NationDoors
    {
        public int In { get; set; }

        public int Out { get; set; }
    }
}
