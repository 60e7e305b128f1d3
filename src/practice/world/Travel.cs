namespace Lantern.Practice;

/// <summary>Brings characters into the world, from map to map, and out of it.</summary>
public sealed class Travel : Service
{
    private const int Complete = 10102;

    /// <summary>Run flags: other players and monsters may run.</summary>
    private const int EverybodyRuns = 3;

    public void Enter(Player player)
    {
        var role = player.Role;
        var start = Starter.Starts[role.Job];
        if (World.Find(role.Map) is null) (role.Map, role.X, role.Y) = (start.Map, start.X, start.Y);
        (player.Id, player.Name, player.Level, player.Life, player.Mana) = (World.NewId(), role.Name, role.Level, role.Life, role.Mana);
        (player.X, player.Y, player.Direction) = (role.X, role.Y, role.Direction);
        if (player.Client is not null) player.Client.Player = player;
        World.Players.Add(player);
        if (World.Get<Veterans>() is { FromTheStart: true } veterans && !player.IsCompany) veterans.Grow(player);
        Introduce(player);
        World.Get<Openings>().CatchUp(player);
        Show(player, World.Find(role.Map, role.Line) ?? World.Find(role.Map)!);
        player.Tell(new cNotifyEveryDayWindowid { windowId = Complete });
        World.Each(service => service.Arrived(player));
    }

    /// <summary>Shows a client its character as if it had just come: nation and ally are told in no other way.</summary>
    public void Reload(Player player)
    {
        if (player.Client is null || player.Place is not { } place) return;
        Introduce(player);
        if (!place.IsPrivate) Go(player, place, player.X, player.Y, anew: true);
    }

    public void Leave(Player player)
    {
        if (!World.Players.Remove(player)) return;
        World.Each(service => service.Left(player));
        player.Store();
        player.Place?.Remove(player);
        World.Get<Records>().Ask();
    }

    /// <summary>Takes a character to a point of this or another map.</summary>
    /// <param name="anew">
    /// Even its own map is left and entered again, which ends all that a client was doing there. So is every flight that a player
    /// asked for: on a road he would walk away again at once.
    /// </param>
    public void Go(Player player, string map, float x, float y, int line = 0, bool anew = false)
    {
        // On its own map a character stays on its line, unless it asks for another.
        var stays = line == 0 && player.Place?.Id == map;
        var place = stays ? player.Place : World.Find(map, Math.Max(1, line));
        if (place is not null) Go(player, place, x, y, anew);
    }

    /// <summary>Out of a private place, to where he stood before.</summary>
    public void GoBack(Player player)
    {
        if (player.WayBack is { } back) Go(player, back.Place, back.X, back.Y, direction: back.Direction);
    }

    /// <param name="direction">Where he looks there; else as he does now.</param>
    public void Go(Player player, Place place, float x, float y, bool anew = false, int? direction = null)
    {
        if (!Place.Holds(x, y)) return;
        if (place == player.Place && !anew)
        {
            // A walk by hand ends there; a road goes on from there.
            World.Get<Walking>().Put(player, x, y, Walking.Halt);
            return;
        }
        if (!place.IsPrivate) player.WayBack = null;
        else if (player.Place is { IsPrivate: false } open) player.WayBack = (open, player.X, player.Y, player.Direction);
        // The client compares the two maps when it hears that it left: all of this must reach it in one piece.
        foreach (var thing in player.Place?.Things ?? []) if (thing != player) player.Tell(new cNotifyMapBye { id = thing.Id });
        player.Place?.Remove(player);
        player.Tell(new cNotifyMapLeave());
        (player.X, player.Y, player.Direction, player.HasJustCome) = (x, y, direction ?? player.Direction, true);
        Show(player, place);
        // The clock of a run or an event would go on elsewhere.
        player.Tell(new cNotifyFBCountDown { limittime = 0 });
        World.Each(service => service.Arrived(player));
    }

    /// <summary>Whoever comes to a land looks into it, not back at its gate.</summary>
    public void Arrive(Player player, string map, float x, float y)
    {
        player.Direction = Inwards(x, y);
        Go(player, map, x, y, anew: true);
    }

    /// <summary>The direction from a point to the middle of a map.</summary>
    public static int Inwards(float x, float y) => Towards(x, y, Place.Size / 2, Place.Size / 2);

    /// <summary>The direction from one point to another.</summary>
    public static int Towards(float x, float y, float toX, float toY) =>
        (int)MathF.Round(MathF.Atan2(toX - x, y - toY) / (MathF.PI / 4)) & 7;

    private void Introduce(Player player)
    {
        // The client empties its bags when it hears of the character: all that it owns must come after that.
        player.Renew();
        var character = Load(player);
        World.Each(service => service.Introduce(player, character));
        player.Tell(character);
        player.Renew();
        World.Each(player, service => service.Greet(player));
    }

    private static void Show(Player player, Place place)
    {
        var row = place.Row;
        player.Tell(new cNotifyMapEnter
        {
            mapKey = $"{place.Id}#{place.Line}", mMapFile = row._vdm, mName = row._mapname,
            mX = player.X, mY = player.Y, mDir = player.Facing,
            runFlags = EverybodyRuns, pkMode = AttackModes.Allowed(place),
        });
        player.Tell(new cNotifyMapOption
        {
            mapId = place.Id, mOptionPKProhibit = place.NoDuels ? 1 : 0, mOptionPKAllow = place.NoDuels ? 0 : 1,
            mOptionAutoAlive = place.RaisesItsDead ? 1 : 0, mNotmount = place.NoRiding ? 1 : 0,
        });
        // Signposts are nobody to be listed on a map.
        foreach (var person in place.Things.OfType<Person>().Where(person => JsonDB.Get_npcgenDB(person.Spawn.Kind)?._name_show != "1"))
        {
            player.Tell(new cNotifyMapMiniNpc
            {
                mMapID = place.Id, mX = person.X, mY = person.Y,
                mNpcName = person.Name, mAliasName = person.Name, mNpcDefId = person.Spawn.Kind,
            });
        }
        // On a slow machine each needs a long frame: those around him appear first.
        foreach (var thing in place.Things.OrderBy(player.Distance)) foreach (var message in thing.Introduce()) player.Tell(message);
        place.Add(player);
        foreach (var message in player.Present()) player.Tell(message);
    }

    private static cNotifyCharacterLoad Load(Player player) => new()
    {
        roleID = player.Role.Id, mName = player.Name, mID = player.Id, mX = player.X, mY = player.Y, mDir = player.Facing,
        mCloth = Looks.Cloth(player.Role), mWeapon = Looks.Weapon(player.Role), mExperience = player.Role.Experience, mLevel = player.Level,
        mHp = player.Life, mMaxHp = player.MostLife, mMp = player.Mana, mMaxMp = player.MostMana,
        mJob = player.Role.Job, mGender = player.Role.Gender, mCreatTime = player.Role.Created, mNation = player.Role.Nation,
        mFromServerID = player.World.Settings?.ServerId ?? 1,
    };
}
