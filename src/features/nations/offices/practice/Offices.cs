namespace Lantern.Practice;

/// <summary>Who holds an office in his nation and what it allows, with whom the nation is allied, and what it can spend.</summary>
public sealed class Offices : Service
{
    private const int Window = 128, Changed = 25;
    private const int FirstFunds = 10_000, DailyTaxes = 2_000;

    /// <summary>0 for none.</summary>
    public int Of(Player player) => World.Get<Company>().PartOf(player.Role)?.Office ?? player.Keep<NationOffice>().Id;

    public country_officeDB? RightsOf(Player player) => JsonDB.Get_country_officeDB(Of(player));

    /// <summary>0 for none.</summary>
    public int AllyOf(int nation) => World.Keep<Nations>().Allies.GetValueOrDefault(nation);

    public int FundsOf(int nation) => World.Keep<Nations>().Funds.GetValueOrDefault(nation, FirstFunds);

    /// <summary>From the nation's treasury: all of it, or nothing.</summary>
    public bool Spend(int nation, int amount)
    {
        if (FundsOf(nation) < amount) return false;
        World.Keep<Nations>().Funds[nation] = FundsOf(nation) - amount;
        return true;
    }

    protected internal override void Introduce(Player player, cNotifyCharacterLoad character) =>
        (character.officeId, character.mAllyNation) = (Of(player), AllyOf(player.Role.Nation));

    protected internal override void MayUseMicrophone(MicrophoneRight right) =>
        right.Granted |= !right.OfGuild && RightsOf(right.Player) is { _toSpeak: 1 };

    protected internal override void DayTurned(int days)
    {
        foreach (var nation in JsonDB.country_baseDBDict.Keys) World.Keep<Nations>().Funds[nation] = FundsOf(nation) + DailyTaxes * days;
    }

    [Command("office")]
    private string Take(Player player, int office)
    {
        if (office != 0 && JsonDB.Get_country_officeDB(office) is null) return "Offices: " + string.Join(", ", JsonDB.country_officeDBDict.Values.Select(row => $"{row._office_id} {row._name}"));
        player.Keep<NationOffice>().Id = office;
        player.Tell(Window, Changed, new Country.s_c_office_change { newOffice = office });
        return office == 0 ? "You hold no office." : $"You are {JsonDB.Get_country_officeDB(office)!._name} of your nation.";
    }

    /// <summary>Clients learn it when they load their character.</summary>
    [Command("ally")]
    private string Ally(Player player, int nation)
    {
        var (own, allies) = (player.Role.Nation, World.Keep<Nations>().Allies);
        if (nation == own || nation != 0 && JsonDB.Get_country_baseDB(nation) is not { _country_show: 1 }) return "/ally 2, or /ally 0 for none";
        foreach (var one in (int[])[own, nation])
        {
            if (allies.Remove(one, out var former)) allies.Remove(former);
        }
        if (nation != 0) (allies[own], allies[nation]) = (nation, own);
        return "It shows when you come back into the world.";
    }

    public sealed class NationOffice
    {
        public int Id { get; set; }
    }

    public sealed class Nations
    {
        public Dictionary<int, int> Allies { get; set; } = [];

        public Dictionary<int, int> Funds { get; set; } = [];
    }
}
