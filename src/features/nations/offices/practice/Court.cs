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
        if (speech.Channel is not (Channel.Nation or Channel.Allies)) return;
        if (speech.Speaker.Keep<NationHush>().Until > World.Seconds) speech.Refusal = "NATION_SILENCED";
    }

    [Answer("Country", 100)]
    private void Show(Player player)
    {
        var nation = Offices.Of(player.Role.Nation);
        player.Tell(new s_c_country_base_data
        {
            countryId = nation.Id,
            techLevel = nation.Keep<NationResearch>().Level,
            power = Shorten(Offices.PowerOf(nation.Id)),
            funds = nation.Funds,
            notice = nation.Notice,
            guildName = Offices.RulersOf(nation.Id)?.FullName ?? "",
            officeList = [.. Officers(nation)],
            soldierList = [.. Lifeguards(nation)],
            commander = CommanderOf(nation),
            applyList = [.. nation.Suitors.Select(suitor => Describe(suitor.Key, suitor.Value))],
            remainDonate = NationGifts.Remaining(player),
            totalDonate = NationGifts.PerDay,
            dailyCourage = NationGifts.Earned(player),
            totalCourage = NationGifts.MostCourage,
        });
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
        player.Tell(new s_c_country_appointment_office
        {
            office = ask.office,
            tp = ask.tp,
            officeList = [.. Officers(nation)],
            soldierList = [.. Lifeguards(nation)],
            commander = CommanderOf(nation),
        });
    }

    [Answer("Country", 115)]
    private void Hush(Player player, c_s_country_deny_chat ask)
    {
        if (!Offices.May(player, rights => rights._denyChat_ctl > 0) || Find(player, ask.targetRoleId) is not { } other) return;
        // Nobody silences his equals, nor whoever stands above him.
        if (Offices.Of(other) > 0 && Offices.Of(other) <= Offices.Of(player))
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
        if (!(office == Commander ? GiveCommand(player, other) : GiveOffice(player, other, office))) return false;
        if (Offices.RightsOf(player) is not { _appointment_broadcast: 1 }) return true;
        var title = office == Commander ? Starter.Say("P&N_A_P&1") : JsonDB.Get_country_officeDB(office)!._name;
        var news = Herald.Note(Starter.Say("NATION_APPOINTED", other.Name, title));
        foreach (var hearer in Offices.Here(player.Role.Nation)) hearer.Tell(news);
        return true;
    }

    private bool GiveCommand(Player player, Player other)
    {
        var nation = Offices.Of(player.Role.Nation);
        if (nation.Commander == other.Role.Id) return player.Refuse("NATION_HOLDS_OFFICE", other.Name);
        nation.Commander = other.Role.Id;
        return true;
    }

    private bool GiveOffice(Player player, Player other, int office)
    {
        var held = Offices.Of(other);
        if (office == Offices.King || held == Offices.King || other == player) return player.Refuse("OFFICE_E");
        if (JsonDB.Get_country_officeDB(office) is null) return false;
        if (held == office) return player.Refuse("NATION_HOLDS_OFFICE", other.Name);
        var guards = Lifeguards(Offices.Of(player.Role.Nation)).Count();
        if (office == Offices.Lifeguard && guards >= MostLifeguards) return player.Refuse("NATION_GUARD_FULL", MostLifeguards);
        Offices.Appoint(other, office);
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
            office = officer.Value.Office,
            roleId = (ulong)role.Id,
            name = role.Name,
            gender = role.Gender,
            job = role.Job,
            weapon = Looks.Weapon(role),
            cloth = Looks.Cloth(role),
        };

    private IEnumerable<SodierInfo> Lifeguards(Nation nation) =>
        from officer in nation.Officers
        where officer.Value.Office == Offices.Lifeguard
        let role = World.Characters.Find(officer.Key)
        where role is not null
        select new SodierInfo
        {
            roleId = (ulong)role.Id,
            name = role.Name,
            office = officer.Value.Office,
            guildName = World.Get<Guilds>().Of(role)?.FullName ?? "",
            online = World.Players.Exists(player => player.Role == role) ? 1 : 0,
            joinTime = officer.Value.Since,
        };

    /// <summary>Nobody where he has none, or whose character is gone.</summary>
    private CommanderInfo CommanderOf(Nation nation) =>
        World.Characters.Find(nation.Commander) is { } role ? new() { roleId = (ulong)role.Id, name = role.Name } : new();

    private ApplyNode Describe(int suitor, int asked) => new()
    {
        applyCountryId = suitor, applyTime = asked, state = Offices.StateOf(suitor),
    };

    /// <summary>The record has no room for more.</summary>
    private static int Shorten(long power) => (int)Math.Min(power, int.MaxValue);

    public sealed class NationHush
    {
        public int Until { get; set; }
    }
}
