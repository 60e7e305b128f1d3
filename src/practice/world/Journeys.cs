using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Lantern.Practice;

/// <summary>Quick ways: the ferryman's boat, shoes that fly, and the way out of closed places.</summary>
public sealed class Journeys : Service
{
    private const int CheckWindow = 998, Home = 1, BeforeFlight = 2, AfterFlight = 3;
    private const int ShoesWindow = 1007, StrengthWindow = 128, StrengthTalk = 70;
    private const int ToCity = 1, OutOfMap = 10, ToCourt = 16, HomeButton = 3, AllDay = 999999999;
    private const string RoyalCity = "zc";

    /// <summary>Grounds without a road, and whom their features let in.</summary>
    private readonly Dictionary<string, Func<Player, bool>> grounds = [];

    /// <summary>Flights and rides to that map are free, for whoever is let in.</summary>
    /// <param name="admits">False tells him why not.</param>
    public void Admit(string map, Func<Player, bool> admits) => grounds[map] = admits;

    /// <summary>Shoes go where feet could. Lairs, caves and the grounds of events have no road: their features let people in.</summary>
    public static bool IsWithinReach(Player player, string map) =>
        player.Place?.Id == map || JsonDB.mapconnectDBDict.Values.Any(way => way._tomapid == map);

    /// <summary>Somebody who knows the way takes a traveller to one of his maps.</summary>
    [Answer("misc", 115)]
    private void Ride(Player player, Misc.C_S_NpcTransfer ask)
    {
        if (player.Place?.Find<Person>(ask.nNpcId) is not { } person || player.Distance(person) > Rules.TalkReach)
        {
            player.Refuse("D_C_L_10601");
            return;
        }
        var maps = person.Row._is_map_npc.Split('#');
        if (maps.Length != 2 || !maps[1].Split('|').Contains(ask.sDestMapId) || !IsOpen(player, ask.sDestMapId)) return;
        if (!grounds.TryGetValue(ask.sDestMapId, out var admits) || admits(player)) Arrive(player, ask.sDestMapId);
    }

    [Answer("Country", 220)]
    private void Strengths(Player player) => player.Tell(StrengthWindow, StrengthTalk, new Country.S_C_CountryStengthData
    {
        list = [.. JsonDB.country_baseDBDict.Keys.Select(nation => new Country.CountryStengthDataNode
        {
            nCountry = nation, state = (int)World.Get<Offices>().StateOf(nation),
        })],
    });

    /// <summary>A map that is meant to be left says that he may stay all day. Where the button flies him home, no clock runs.</summary>
    protected internal override void Arrived(Player player)
    {
        if (player.Place!.Row is not { _show_leave: > 0, _leavebtn_type: not HomeButton }) return;
        if (World.Get<Instances>().Of(player) is not null || Crossing.IsGround(player.Place.Id)) return;
        player.Tell(new cNotifyFBCountDown { limittime = AllDay });
    }

    [Answer("ClientOperThroughServer", 200)]
    private void MayGoHome(Player player, string map)
    {
        var may = CanFly(player, map) && IsHome(player, map);
        player.Tell(CheckWindow, Home, new ServerOperBackClientSpace.ServerOperBack { nFunc = 1, nSure = may ? 1 : 0 });
    }

    [Answer("ClientOperThroughServer", 300)]
    private void MayFly(Player player, string map) => Tell(player, BeforeFlight, CanFly(player, map));

    [Answer("ClientOperThroughServer", 301)]
    private void Flown(Player player) => Tell(player, AfterFlight, !player.Dead);

    /// <summary>The way out of a closed place and the way home are free.</summary>
    [Answer]
    private void Fly(Player player, cReqFly ask)
    {
        if (ask.type == OutOfMap && player.WayBack is not null) World.Get<Travel>().GoBack(player);
        else if (ask.type == OutOfMap) Leave(player);
        else if (ask.type == ToCourt && ask.maptag == Crossing.Court) World.Get<Crossing>().GoToCourt(player);
        else if (ask.type == ToCity && ask.maptag is { } city && IsHome(player, city))
        {
            if (CanFly(player, city)) Arrive(player, city);
        }
        else if (ask.maptag is { } map && map != player.Place?.Id && grounds.TryGetValue(map, out var admits))
        {
            Enter(player, map, admits, ask.newx, ask.newy);
        }
        else Carry(player, ask.maptag, ask.newx, ask.newy);
    }

    [Answer("flying_shoes", 100)]
    private void UseShoes(Player player, FlyingShoes.C_S_UseFlyingShoes ask)
    {
        if (!Carry(player, ask.sMapId, ask.nX, ask.nY)) return;
        player.Tell(ShoesWindow, 1, new FlyingShoes.S_C_UseSuccess { nTaskId = ask.nTaskId });
    }

    private void Enter(Player player, string map, Func<Player, bool> admits, float x, float y)
    {
        if (!player.MayBeCarriedOff() || !IsOpen(player, map) || !admits(player)) return;
        if (World.Find(map)?.Footing.Stand(x, y) is { } ground) World.Get<Travel>().Go(player, map, ground.X, ground.Y);
    }

    /// <summary>Nobody pays for a flight that cannot land.</summary>
    private bool Carry(Player player, string? map, float x, float y)
    {
        if (!CanFly(player, map)) return false;
        if (!Place.Holds(x, y) || World.Find(map)?.Footing.Stand(x, y) is not { } ground)
        {
            player.Alert(Starter.Say("WORLD_NO_LANDING"));
            return false;
        }
        // On a slow line a second tap comes when he is there already.
        var isThere = player.HasJustCome && player.Place?.Id == map && player.Distance(ground.X, ground.Y) < 1;
        if (!isThere && !Pay(player)) return false;
        World.Get<Travel>().Go(player, map, ground.X, ground.Y, anew: true);
        return true;
    }

    private void Leave(Player player)
    {
        if (player.Place is not { Row._show_leave: > 0 } place) return;
        var (crossing, city) = (World.Get<Crossing>(), Starter.Starts[player.Role.Job]);
        if (Crossing.IsGround(place.Id) && crossing.TakeHome(player)) return;
        var way = JsonDB.mapconnectDBDict.Values.FirstOrDefault(way => way._srcmapid == place.Id);
        if (way is not null) World.Get<Travel>().Arrive(player, way._tomapid, way._tomapx, way._tomapy);
        // Whoever came to a lair from the shared server gets out and home in one.
        else if (!crossing.TakeHome(player, city.Map, city.X, city.Y)) Arrive(player, city.Map);
    }

    private void Arrive(Player player, string map)
    {
        var row = JsonDB.Get_mapinfoDB(map)!;
        World.Get<Travel>().Arrive(player, map, row._trans_x, row._trans_y);
    }

    /// <summary>Where he began, or the royal city of his nation.</summary>
    private bool IsHome(Player player, string map) => Starter.Starts[player.Role.Job].Map == map
        || map.StartsWith(RoyalCity, StringComparison.Ordinal) && JsonDB.Get_mapinfoDB(map)?._county == player.Role.Nation;

    private static bool CanFly(Player player, [NotNullWhen(true)] string? map)
    {
        if (!player.MayBeCarriedOff() || !IsOpen(player, map) || !player.World.Get<Crossing>().Reaches(player, map)) return false;
        return IsWithinReach(player, map) || player.Refuse("WORLD_NO_FLIGHT");
    }

    private static bool IsOpen(Player player, [NotNullWhen(true)] string? map)
    {
        if (map is null || JsonDB.Get_mapinfoDB(map) is not { } row) return false;
        if (player.Level >= row._need_level) return true;
        player.Alert(Starter.Say("WORLD_GATE_CLOSED", row._need_level));
        return false;
    }

    /// <summary>With a pair of shoes, or else with the fare.</summary>
    private bool Pay(Player player)
    {
        if (player.VipSeconds > 0) return true;
        var bags = World.Get<Bags>();
        var office = World.Get<Offices>().Of(player);
        if (ShoeRules.Choose(player.Level, office, HasPair) is not { } chosen) return false;
        return bags.Take(player, HasPair(chosen._nItemId) ? [new Pile(chosen._nItemId, 1)] : Parse.Piles(chosen._cost));

        bool HasPair(int shoes) => bags.Count(player, shoes) > 0;
    }

    private static void Tell(Player player, int talk, bool yes) =>
        player.Tell(new cResCommonLuaMsg { windowid = CheckWindow, talkid = talk, record = Encoding.ASCII.GetBytes(yes ? "0" : "-1") });
}
