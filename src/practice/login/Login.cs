namespace Lantern.Practice;

/// <summary>From the first message of a client to a character that stands in the world.</summary>
public sealed class Login : Service
{
    /// <summary>Results of the answers to login, creation and entry.</summary>
    private const int Good = 100, Refused = 101, NameTaken = 102, NameTooLong = 103, NameForbidden = 104, NoMoreRoles = 105;
    public const int LongestName = 20;

    [Answer]
    private void Authenticate(Client client, cReqAuthenticate ask)
    {
        // An intranet build has nobody who could sign for the account; whoever brings a sign must bring the right one.
        var known = ask.session_id.Length == 0 ? !World.Tickets.Needed : World.Tickets.Holds(ask.uid, ask.session_id);
        if (known && ask.uid.Length > 0) client.Account = ask.uid;
        client.Tell(new cResAuthenticate { result = known && ask.uid.Length > 0 ? Good : Refused });
    }

    [Answer]
    private void List(Client client, cReqListCharacter ask)
    {
        client.ServerId = ask.areaid;
        client.Tell(new cResListCharacter
        {
            mCurServerId = ask.areaid,
            characters = [.. World.Characters.Of(client.Account).Select(role => Entry(role))],
            nations = [.. Nations.InPlay.Select(nation => new cResListCharacter.Nation { nation = nation, state = 1 })],
        });
    }

    [Answer]
    private void Create(Client client, cReqCreateCharacter ask)
    {
        // A long name is cut while it is typed, maybe behind a blank that nobody sees.
        ask.chrname = ask.chrname.Trim();
        var result = client.Account.Length == 0 ? Refused : Judge(client, ask);
        var role = result == Good ? World.Get<Newcomers>().Make(client.Account, ask, client.ServerId) : null;
        client.Tell(new cResCreateCharacter
        {
            result = result, ullRoleID = role?.Id ?? 0, resname = ask.chrname, mCreatTime = role?.Created ?? 0,
            job = ask.job, gender = ask.gender, level = role?.Level ?? 0, country = ask.country,
        });
    }

    [Answer]
    private void Delete(Client client, cReqDeleteCharacter ask)
    {
        var role = World.Characters.Of(client.Account).Find(role => role.Name == ask.chrname);
        if (role is not null) Delete(role);
        client.Tell(new cResDeleteCharacter { result = role is null ? Refused : Good, name = ask.chrname });
    }

    [Answer]
    private void Enter(Client client, cReqEnterGame ask)
    {
        var role = World.Characters.Of(client.Account).Find(role => role.Id == ask.charcter_uid);
        if (role is null || client.Player is not null)
        {
            client.Tell(new cResEnterGame { result = Refused });
            return;
        }
        PutOut(role);
        Crossing.Land(role);
        client.Tell(new cResEnterGame { result = Good });
        World.Get<Travel>().Enter(new Player(World, role) { Client = client });
    }

    public static bool IsProperName(string name) =>
        name.Length > 0 && name == name.Trim() && name.All(sign => char.IsLetterOrDigit(sign) || sign is ' ' or '-' or '\'');

    /// <summary>Whoever comes last holds the character.</summary>
    private void PutOut(Role role)
    {
        if (World.Players.Find(player => player.Role == role) is not { } former) return;
        former.Client?.Close("1#" + Starter.Say("WORLD_SECOND_LOGIN"));
        World.Get<Travel>().Leave(former);
    }

    private void Delete(Role role)
    {
        PutOut(role);
        var player = World.Reach(role.Id)!;
        World.Each(service => service.Deleted(player));
        World.Characters.Remove(role);
    }

    /// <summary>An account may have as many characters as the selection panel has places.</summary>
    private int Judge(Client client, cReqCreateCharacter ask)
    {
        var places = Math.Max(1, Parse.Number(JsonDB.Get_global_configDB("NEED_MORE_ROLES_NO")?._var ?? ""));
        var name = ask.chrname;
        if (World.Characters.Of(client.Account).Count >= places) return NoMoreRoles;
        if (name.Length > LongestName) return NameTooLong;
        if (!IsProperName(name)) return NameForbidden;
        if (World.Characters.Find(name) is not null) return NameTaken;
        if (!Starter.Starts.ContainsKey(ask.job) || ask.gender is not (200 or 201)) return Refused;
        return JsonDB.Get_country_baseDB(ask.country) is { _country_show: 1 } ? Good : Refused;
    }

    private InterChar Entry(Role role) => new()
    {
        roleId = role.Id, mName = role.Name, mLevel = role.Level, mJob = role.Job, mGender = role.Gender, country = role.Nation,
        weapon = Looks.Weapon(role), cloth = Looks.Cloth(role), nCE = role.Power,
        wing = Looks.Of(World.Reach(role.Id)!).GetValueOrDefault(Looks.Wings),
        guild = World.Get<Guilds>().Of(role)?.FullName ?? "", mServerID = Crossing.ServerOf(role),
    };
}
