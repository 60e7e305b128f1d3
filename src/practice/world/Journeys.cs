using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Lantern.Practice;

/// <summary>Quick ways: the ferryman's boat, and shoes that fly.</summary>
public sealed class Journeys : Service
{
    private const int CheckWindow = 998, BeforeFlight = 2, AfterFlight = 3;
    private const int ShoesWindow = 1007, StrengthWindow = 128, StrengthTalk = 70;

    /// <summary>Somebody who knows the way takes a traveller to one of his maps.</summary>
    [Answer("misc", 115)]
    private void Ride(Player player, Misc.C_S_NpcTransfer ask)
    {
        if (player.Place?.Find<Person>(ask.nNpcId) is not { } person || player.Distance(person) > Rules.TalkReach) return;
        var maps = person.Row._is_map_npc.Split('#');
        if (maps.Length == 2 && maps[1].Split('|').Contains(ask.sDestMapId) && IsOpen(player, ask.sDestMapId)) Arrive(player, ask.sDestMapId);
    }

    /// <summary>No nation is stronger than another here.</summary>
    [Answer("Country", 220)]
    private void Strengths(Player player)
    {
        var answer = new Country.S_C_CountryStengthData();
        answer.list.AddRange(JsonDB.country_baseDBDict.Keys.Select(nation => new Country.CountryStengthDataNode { nCountry = nation, state = 1 }));
        player.Tell(StrengthWindow, StrengthTalk, answer);
    }

    [Answer("ClientOperThroughServer", 200)]
    private void GoHome(Player player, string map)
    {
        var home = Starter.Starts[player.Role.Job];
        World.Get<Travel>().Go(player, home.Map, home.X, home.Y);
    }

    [Answer("ClientOperThroughServer", 300)]
    private void MayFly(Player player, string map) => Tell(player, BeforeFlight, CanFly(player, map));

    [Answer("ClientOperThroughServer", 301)]
    private void Flown(Player player) => Tell(player, AfterFlight, !player.Dead);

    [Answer]
    private void Fly(Player player, cReqFly ask)
    {
        if (CanFly(player, ask.maptag) && Pay(player)) World.Get<Travel>().Go(player, ask.maptag, ask.newx, ask.newy);
    }

    [Answer("flying_shoes", 100)]
    private void UseShoes(Player player, FlyingShoes.C_S_UseFlyingShoes ask)
    {
        if (!CanFly(player, ask.sMapId) || !Pay(player)) return;
        World.Get<Travel>().Go(player, ask.sMapId, ask.nX, ask.nY);
        player.Tell(ShoesWindow, 1, new FlyingShoes.S_C_UseSuccess { nTaskId = ask.nTaskId });
    }

    private void Arrive(Player player, string map)
    {
        var row = JsonDB.Get_mapinfoDB(map)!;
        World.Get<Travel>().Go(player, map, row._trans_x, row._trans_y);
    }

    private static bool CanFly(Player player, [NotNullWhen(true)] string? map) => !player.Dead && IsOpen(player, map)
        && JsonDB.FlyingShoesDBDict.Values.Any(shoes => player.Level >= shoes._openLevel && shoes._sCanFlyMapId.Split(';').Contains(map));

    private static bool IsOpen(Player player, [NotNullWhen(true)] string? map)
    {
        if (map is null || JsonDB.Get_mapinfoDB(map) is not { } row) return false;
        if (player.Level >= row._need_level) return true;
        player.Alert(Starter.Say("WORLD_GATE_CLOSED", row._need_level));
        return false;
    }

    private bool Pay(Player player) => JsonDB.FlyingShoesDBDict.Values.FirstOrDefault() is { } shoes && World.Get<Bags>().Take(player, Parse.Piles(shoes._cost));

    private static void Tell(Player player, int talk, bool yes) =>
        player.Tell(new cResCommonLuaMsg { windowid = CheckWindow, talkid = talk, record = Encoding.ASCII.GetBytes(yes ? "0" : "-1") });
}
