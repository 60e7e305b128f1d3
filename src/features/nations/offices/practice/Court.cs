using Country;

namespace Lantern.Practice;

/// <summary>What players read of their nation, and what its officers decide: the notice, the offices, who keeps silent.</summary>
public sealed class Court : Service
{
    public const int Nation = 1313;

    private const int LongestNotice = 100;
    private const int MostLifeguards = 10;

    /// <summary>Seconds for which somebody may not speak to his nation.</summary>
    private const int Silence = 600;

    /// <summary>How an office is named where the commander is meant.</summary>
    private const int Commander = 0;

    private const int Appoint = 1;

    public override int Function => Nation;

    private Offices Offices => World.Get<Offices>();

    /// <summary>Sends everybody of a nation what it is and has now.</summary>
    public void Tell(int nation)
    {
        foreach (var player in Offices.Here(nation).Where(player => player.Client is not null && player.HasOpen(Nation))) Show(player);
    }

    protected internal override void Greet(Player player) => Show(player);

    protected internal override void Speaking(Speech speech)
    {
        if (speech.Channel is Channel.Nation or Channel.Allies && speech.Speaker.Keep<NationHush>().Until > World.Seconds) speech.Refusal = "NATION_SILENCED";
    }

    [Answer("Country", 100)]
    private void Show(Player player)
    {
        var nation = Offices.Of(player.Role.Nation);
        var data = new s_c_country_base_data
        {
            countryId = nation.Id, techLevel = nation.Keep<NationResearch>().Level, power = Shorten(Offices.PowerOf(nation.Id)), funds = nation.Funds,
            notice = nation.Notice, guildName = Offices.RulersOf(nation.Id)?.FullName ?? "", commander = CommanderOf(nation),
        };
        data.officeList.AddRange(Officers(nation));
        data.soldierList.AddRange(Lifeguards(nation));
        foreach (var (suitor, asked) in nation.Suitors) data.applyList.Add(new ApplyNode { applyCountryId = suitor, applyTime = asked, state = Offices.StateOf(suitor) });
        (data.remainDonate, data.totalDonate) = (NationGifts.Remaining(player), NationGifts.PerDay);
        (data.dailyCourage, data.totalCourage) = (NationGifts.Earned(player), NationGifts.MostCourage);
        player.Tell(data);
    }

    [Answer("Country", 102)]
    private void ChangeNotice(Player player, c_s_country_edit_notice ask)
    {
        if (!Offices.May(player, rights => rights._notice_edit_ctl == 1)) return;
        var nation = Offices.Of(player.Role.Nation);
        var text = (ask.notice ?? "").Trim();
        nation.Notice = text.Length > LongestNotice ? text[..LongestNotice] : text;
        foreach (var other in Offices.Here(nation.Id)) other.Tell(new s_c_country_edit_notice { newNotice = nation.Notice });
    }

    /// <summary>Whom an officer is about to appoint. The client would appoint a nameless one without asking.</summary>
    [Answer("Country", 103)]
    private void Name(Player player, c_s_country_get_role_name ask)
    {
        if (Find(player, ask.roleId) is { } other) player.Tell(new s_c_country_get_role_name { roleName = other.Role.Name });
    }

    [Answer("Country", 104)]
    private void Change(Player player, c_s_country_appointment_office ask)
    {
        if (!Offices.May(player, rights => rights._appointment_ctl == 1) || Find(player, ask.roleId) is not { } other) return;
        if (!(ask.tp == Appoint ? Give(player, other, ask.office) : Take(player, other, ask.office))) return;
        var nation = Offices.Of(player.Role.Nation);
        var news = new s_c_country_appointment_office { office = ask.office, tp = ask.tp, commander = CommanderOf(nation) };
        news.officeList.AddRange(Officers(nation));
        news.soldierList.AddRange(Lifeguards(nation));
        player.Tell(news);
    }

    [Answer("Country", 115)]
    private void Hush(Player player, c_s_country_deny_chat ask)
    {
        if (!Offices.May(player, rights => rights._denyChat_ctl > 0) || Find(player, ask.targetRoleId) is not { } other) return;
        if (Offices.Of(other) is > 0 and <= Offices.Lifeguard && Offices.Of(other) <= Offices.Of(player))
        {
            player.Refuse("OFFICE_E");
            return;
        }
        other.Keep<NationHush>().Until = World.Seconds + Silence;
        other.Alert(Starter.Say("NATION_SILENCED"));
        player.Alert(Starter.Say("NATION_HUSHED", other.Name));
    }

    /// <summary>Somebody of the player's own nation, or the reason why not.</summary>
    private Player? Find(Player player, ulong role)
    {
        if (World.Reach((long)role) is { } other && other.Role.Nation == player.Role.Nation) return other;
        player.Refuse("NATION_NOT_OURS");
        return null;
    }

    /// <summary>The king is crowned, not appointed; and he stays what he is.</summary>
    private bool Give(Player player, Player other, int office)
    {
        var nation = Offices.Of(player.Role.Nation);
        var held = Offices.Of(other);
        if (office != Commander && (office == Offices.King || held == Offices.King || other == player)) return player.Refuse("OFFICE_E");
        if (office == Commander)
        {
            if (nation.Commander == other.Role.Id) return player.Refuse("NATION_HOLDS_OFFICE", other.Name);
            nation.Commander = other.Role.Id;
        }
        else if (JsonDB.Get_country_officeDB(office) is null) return false;
        else if (held == office) return player.Refuse("NATION_HOLDS_OFFICE", other.Name);
        else if (office == Offices.Lifeguard && Lifeguards(nation).Count() >= MostLifeguards) return player.Refuse("NATION_GUARD_FULL", MostLifeguards);
        else Offices.Appoint(other, office);
        if (Offices.RightsOf(player) is { _appointment_broadcast: 1 })
        {
            var title = office == Commander ? Starter.Say("P&N_A_P&1") : JsonDB.Get_country_officeDB(office)!._name;
            var news = Herald.Note(Starter.Say("NATION_APPOINTED", other.Name, title));
            foreach (var hearer in Offices.Here(nation.Id)) hearer.Tell(news);
        }
        return true;
    }

    private bool Take(Player player, Player other, int office)
    {
        var nation = Offices.Of(player.Role.Nation);
        if (office == Commander)
        {
            if (nation.Commander != other.Role.Id) return false;
            nation.Commander = 0;
            return true;
        }
        if (Offices.Of(other) != office) return false;
        if (office == Offices.King || office == Offices.Of(player)) return player.Refuse("OFFICE_E");
        Offices.Appoint(other, 0);
        return true;
    }

    /// <summary>With the guard who has served longest.</summary>
    private IEnumerable<OfficeRoleData> Officers(Nation nation) =>
        from officer in nation.Officers.OrderBy(officer => officer.Value.Since).DistinctBy(officer => officer.Value.Office)
        let role = World.Characters.Find(officer.Key)
        where role is not null
        select new OfficeRoleData
        {
            office = officer.Value.Office, roleId = (ulong)role.Id, name = role.Name, gender = role.Gender, job = role.Job,
            weapon = Looks.Weapon(role), cloth = Looks.Cloth(role),
        };

    private IEnumerable<SodierInfo> Lifeguards(Nation nation) =>
        from officer in nation.Officers
        where officer.Value.Office == Offices.Lifeguard
        let role = World.Characters.Find(officer.Key)
        where role is not null
        select new SodierInfo
        {
            roleId = (ulong)role.Id, name = role.Name, office = officer.Value.Office, guildName = World.Get<Guilds>().Of(role)?.FullName ?? "",
            online = World.Players.Exists(player => player.Role == role) ? 1 : 0, joinTime = officer.Value.Since,
        };

    private CommanderInfo CommanderOf(Nation nation) => new() { roleId = (ulong)nation.Commander, name = World.Characters.Find(nation.Commander)?.Name ?? "" };

    /// <summary>The record has no room for more.</summary>
    private static int Shorten(long power) => (int)Math.Min(power, int.MaxValue);

    public sealed class NationHush
    {
        public int Until { get; set; }
    }
}
